#pragma once
#include <memory>

#include "Brisol/ui/Logic.h"
#include "Brisol/worldmap/WQ_GameMain_FightUI.h"

class WQ_GameMain_FightBuffs;
class WQ_GameMain_FightElixirs;
class WQ_GameMain_FightFeatures;
class WQ_GameMain_FightMap;
class WQ_GameMain_FightProbe;
class WQ_GameMain_FightTasks;
class WQ_GameMain_FightTower;

/// The fight tab: the map of the world, or on the player's way through a map what one needs there. Each of
/// its panels is a class of its own, WQ_GameMain_Fight...
class WQ_GameMain_FightLogic : public LogicOf<WQ_GameMain_FightLogic, WQ_GameMain_FightUI> {
public:
    WQ_GameMain_FightLogic();
    ~WQ_GameMain_FightLogic() override;

    enum class Mode { WorldMap, Probe, Tower };
    /// By the map that the player is on.
    static Mode GetMode();

    WQ_GameMain_FightElixirs& Elixirs() { return *m_elixirs; }
    /// The buttons at the lower edge; battles hide them.
    void SetOperateVisible(bool bVisible);
    /// The squad has found something that the player can take.
    static bool HaveHangReward();

    void SetVisible(bool bShow) override;
    void UpdateUI(const FrameTime& time) override;
    void Refresh() override;
    void RefreshTime() override;
    void CheckAlert() override;
    bool HasAlert() const override { return HaveHangReward(); }

    using Logic::BindClick;  // for the panels

protected:
    void InitData() override;

private:
    const std::unique_ptr<WQ_GameMain_FightMap> m_map;
    const std::unique_ptr<WQ_GameMain_FightProbe> m_probe;
    const std::unique_ptr<WQ_GameMain_FightTasks> m_tasks;
    const std::unique_ptr<WQ_GameMain_FightTower> m_tower;
    const std::unique_ptr<WQ_GameMain_FightBuffs> m_buffs;
    const std::unique_ptr<WQ_GameMain_FightElixirs> m_elixirs;
    const std::unique_ptr<WQ_GameMain_FightFeatures> m_features;
};
