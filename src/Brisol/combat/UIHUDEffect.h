#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "platform/Curve.h"
#include "platform/SceneObject.h"
#include "platform/ui/Label.h"

class Panel;
class Texture;

/// How floating texts and numbers look and move. The curves run over seconds of real time; lengths are canvas
/// units.
struct UIHUDConfig {
    int nSize = 24;  // of texts; pictures are as large
    Label::Effect effect = Label::Effect::Outline;
    Color fontColor{};
    std::string spriteAltas = "ui";
    Curve x_offsetCurve{{{0, 0}, {3, 40}}};
    Curve y_offsetCurve{{{0, 0}, {3, 40}}};
    Curve alphaCurve{{{1, 1}, {3, 0}}};
    Curve scaleCurve{{{0, 0}, {0.25f, 1}}};
    float m_ScaleCrit = 1.5f;
};

/// What an entry shows.
enum HUDType { HUDT_NULL, HUDT_TEXT, HUDT_TEXTURE, HUDT_SPRITE, HUDT_MULTI_SPRITE };

/// The texts and numbers that rise from one place, or from one creature of the world. A number takes the
/// place of the one before. Of other things what comes later stands lowest and lifts what is still there, so
/// that nothing covers anything. `stay` is how long an entry rests before it moves.
class UIHUDEffect : public Component {
public:
    using CopiedAnew = void;

    /// Whom it follows; without one it stays where its object is. Out of the camera's sight it is hidden.
    Ref<SceneObject> target;
    Vec3 offsetFromTarget{0, 1.8f, 0};  // metres

    void AddText(std::string text, Color color, float stay, const UIHUDConfig& config);
    void AddTexture(std::shared_ptr<Texture> texture, float stay, const UIHUDConfig& config);
    void AddSprite(const std::string& name, float stay, const UIHUDConfig& config);
    /// Pictures side by side, such as the digits of a number. Those that the atlas lacks are left out.
    void AddSprite(const std::vector<std::string>& names, float stay, const UIHUDConfig& config, bool isCrit,
                   HUDType type = HUDT_MULTI_SPRITE);
    /// To a place on the canvas; what rises already stays where it is.
    void GoTo(Vec3 place);
    void DeleteAll();
    void SetVisible(bool isVisible);

    void LateUpdate(const FrameTime& time) override;
    void OnDisable() override { DeleteAll(); }

private:
    struct Entry {
        Ref<SceneObject> object;
        Ref<Panel> panel;
        float age = 0, stay = 0, size = 1, height = 0;
        Vec2 begin{0};  // from where the object is now
        UIHUDConfig config;
        bool isShown = true;
        HUDType type = HUDT_NULL;
    };
    static void Delete(Entry& entry);
    /// Uses one that has had its time again.
    Entry& NewEntry(HUDType type, const UIHUDConfig& config, float stay, float height);
    template <typename T>
    T* NewPart(Entry& entry, const char* name);
    void Follow();

    std::vector<Entry> m_LstEntry;  // the latest last
    bool m_IsVisible = true;
};
