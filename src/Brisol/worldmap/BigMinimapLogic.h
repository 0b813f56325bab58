#pragma once
#include "Brisol/worldmap/BigMinimapUI.h"
#include "Brisol/worldmap/MinimapLogicOf.h"

/// A piece of the border on the map's picture; its beginning is marked.
struct SBianLine {
    Vec3 vecStartPos{0}, vecEndPos{0};
    Quat m_Rot{1, 0, 0, 0};
};

/// The map of a wild place or of a floor of the tower: it fills with what the player has seen.
class BigMinimapLogic : public MinimapLogicOf<BigMinimapLogic, BigMinimapUI> {
public:
    void SetVisible(bool bShow) override;
    void UpdateUI(const FrameTime& time) override;
    /// Marks the border of the present map at once, for it doesn't fill like the rest.
    void BuildBorder();
    /// The map that somebody has painted of the present scene lies below all that is drawn of it.
    void ChangeBigMiniMap();

    bool NeedReBuildBorder = true;

protected:
    void InitData() override;

private:
    /// From the middle of the picture, in its own units.
    Vec2 UpdatePos(Vec2 place) const;

    Ref<SceneObject> m_borderOf;  // the scene
    std::vector<Ref<SceneObject>> m_dicbianInfo;
};
