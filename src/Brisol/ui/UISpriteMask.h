#pragma once
#include "platform/ui/Sprite.h"

/// A sprite of which one sees only what another picture covers, such as a face in a round frame:
///     <UISpriteMask width="96" height="96" atlas="faces" sprite="monk" mask="round"/>
class UISpriteMask : public Sprite {
public:
    /// The picture of that name; its alpha counts. Without one, all of the sprite is there.
    void SetMask(std::string name);
    int m_nAtlasPadding =
        1;  // pixels by which the mask is larger than the sprite, at its right and lower edge
    void Draw(WidgetPainter& painter) override;
    void Fields(FieldVisitor& v) override;

private:
    std::string m_mask;
    std::shared_ptr<const Texture> m_picture;  // found when it is first needed
};
