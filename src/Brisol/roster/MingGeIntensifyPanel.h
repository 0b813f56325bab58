#pragma once
#include <cstdint>
#include <map>

class CHero;
class SceneObject;
class WQ_Hero_MingGeLogic;
struct CMingGe_Exp_wqPair;
struct SHeroMingGe;

/// The panel of the fate-stone window in which a hero's stone eats others from the bag to rise in level.
class MingGeIntensifyPanel {
public:
    explicit MingGeIntensifyPanel(WQ_Hero_MingGeLogic& window) : m_window(window) {}

    void InitData();
    bool IsOpen() const;
    /// For the stone in the socket that the window looks at.
    void Show();
    void Close();
    void Refresh();
    /// The chosen stones were eaten.
    void ClearChoice() { m_chosen.clear(); }

private:
    const SHeroMingGe* Stone() const;
    /// What the stone's level takes; none at the highest level.
    const CMingGe_Exp_wqPair* Need() const;
    std::int64_t ChosenExp() const;
    void ReferenceMingGeSliderExp();
    void ReferenceMingGeIntensifyItem();
    void Evt_SelectIntensifyItemClick(SceneObject* row);
    void Evt_DelectItemClick(SceneObject* button);
    void OneclickSelection(SceneObject*);
    void Button_FilterateQualityOnButtonClick(SceneObject*);
    void Button_IntensifyOnButtonClick(SceneObject*);

    WQ_Hero_MingGeLogic& m_window;
    std::map<std::int32_t, std::int32_t> m_chosen;  // stones to eat, by id
    bool m_bFilterateQuality = true;                // the one-tap choice spares good stones
};
