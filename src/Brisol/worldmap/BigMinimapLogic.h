#pragma once
#include "Brisol/worldmap/BigMinimapUI.h"
#include "Brisol/worldmap/MinimapLogicOf.h"

/// The map of a wild place or of a floor of the tower: it fills with what the player has seen.
class BigMinimapLogic : public MinimapLogicOf<BigMinimapLogic, BigMinimapUI, eUI_BigMinimap> {
public:
    void SetVisible(bool bShow) override;
    void UpdateUI(const FrameTime& time) override;
    /// Marks the border of the present map at once, for it doesn't fill like the rest.
    void BuildBorder();
    /// A mark comes or goes, by the number of its point.
    void ProcessMapPoint(std::int64_t nID, bool bHidden);
    /// Another picture takes the place of the map's until the player goes elsewhere.
    void ChangeMask(std::shared_ptr<Texture> picture);

    bool NeedReBuildBorder = true;

protected:
    void InitData() override;

private:
    /// From the middle of the picture, in its own units.
    Vec2 UpdatePos(Vec2 place) const;

    Ref<SceneObject> m_borderOf;  // the scene
    std::vector<Ref<SceneObject>> m_dicbianInfo;
};
