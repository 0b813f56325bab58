#pragma once
#include <string>
#include <vector>

#include "platform/ui/Label.h"
#include "platform/ui/Sprite.h"

/// Gives its object's UITexture the picture that belongs to what a label says, such as a town's to its name:
///     <PictureByText label="Label_CityName"><pictures text="临江城" texture="town_2"/></PictureByText>
/// With any other text the picture stays as it is.
class PictureByText : public Component {
public:
    struct Picture {
        std::string text, texture;
        void Fields(FieldVisitor& v) {
            v("text", text);
            v("texture", texture);
        }
    };
    Ref<Label> label;
    std::vector<Picture> pictures;

    void LateUpdate(const FrameTime&) override {
        if (!label || label->Text() == m_shown) return;
        m_shown = label->Text();
        UITexture* picture = Owner()->Get<UITexture>();
        for (const Picture& known : pictures)
            if (picture && known.text == m_shown) picture->SetTextureName(known.texture);
    }
    void Fields(FieldVisitor& v) override {
        v("label", label);
        v("pictures", pictures);
    }

private:
    std::string m_shown;
};
