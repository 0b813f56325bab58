#pragma once
#include <memory>
#include <vector>

#include "platform/Math.h"
#include "platform/Object.h"

class Button;
class Label;
class SceneObject;
class ScrollView;
class Texture;
class UITexture;
class Widget;

/// What both minimaps do: the map in the corner of the screen follows the player, a touch makes it large, and
/// then it can be moved and brought nearer.
class MapView {
public:
    struct Parts {
        Ref<SceneObject> area;  // holds the map, small or large
        Ref<ScrollView> scroll;
        Ref<Widget> map;  // is scaled, and holds the marks
        Ref<UITexture> picture;
        Ref<SceneObject> mark;  // the model of all marks
        Ref<Button> small;
        Ref<Widget> background;  // of the large map
        Ref<Label> name;
        std::vector<Ref<SceneObject>> onlyLarge;
        Ref<Widget> loading{};  // shown as long as there is no picture
    };
    /// Of the picture and of the marks on it.
    struct Scales {
        float small = 1, large = 1, smallMarks = 1, largeMarks = 1;
    };

    /// The scales are asked for when they are needed: settings come later than windows.
    void Init(Parts parts, Scales (*scales)());

    void SetLarge(bool isLarge);
    /// Marks what is there now.
    void Refresh();
    /// Takes away the mark of what is used up, by the number of its point among MapPoints.
    void ProcessMapPoint(std::int32_t nPoint);
    /// The map's picture.
    void ChangeMask(std::shared_ptr<Texture> picture);
    /// Each frame while it is shown.
    void Update();

private:
    bool IsComplete() const;
    void ChoosePicture();
    Vec2 ToPicture(Vec2 place) const;
    void FollowPlayer();
    void ScaleMarks();
    void PlaceNames(float scale) const;
    void Zoom();

    Parts m_parts;
    Scales (*m_scales)() = nullptr;
    Vec2 m_smallWindow{0};
    std::shared_ptr<Texture> m_painted;  // as last seen
    bool m_hasDrawn = false;
    bool m_isLarge = false;
};
