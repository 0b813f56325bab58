#pragma once
#include "Brisol/tables/SharedRecords.h"
#include "Brisol/world/CPlayer.h"
#include "Brisol/world/GameSceneItemMgr.h"

struct CstoryPair;

/// Somebody or something of the story table, who is only there for a cutscene.
class CSceneItem : public CBiology {
public:
    CSceneItem(eSceneItemType type, std::int64_t uid);
    ~CSceneItem() override;

    /// In the story table. Configure shows it.
    std::int32_t m_nStoryID = 0;
    /// Metres above the ground, and how far it leans forwards and to the side, in degrees.
    float height = 0;
    Vec2 tilt{0};
    /// What else is known of it. Its health is that of its wounds.
    S_NpcProperty& PropertyPublic() { return m_PropertyPublic; }
    std::int32_t GetLevel() const { return m_PropertyPublic.nLevel; }

    /// Plays a clip so often instead of standing, until its next walk. The effect comes when the clip asks
    /// for it.
    void SyncAction(const std::string& clip, std::int32_t nPlayCnt, std::int32_t nEffectID);
    /// Stands again.
    void StopAnimation();

    void Configure() override;
    void Update(const FrameTime& time) override;
    bool IsNative() const override { return true; }
    void SetCharInfo(const MsgAckCharInfo&) override {}

private:
    const CstoryPair* FindStory() const;
    /// Whether a clip plays.
    bool CheckAnim(double seconds);
    void CheckEffect();

    eSceneItemType m_type;
    S_NpcProperty m_PropertyPublic;
    std::uint32_t m_effect = 0;  // what one sees of an effect
    std::string m_clip;
    std::int32_t m_nRepeat_PlayCnt = 0;
    std::int32_t m_nRepeat_EffectID = -1;
    double m_played = 0;  // seconds
};

/// Somebody of a cutscene who looks like the player.
class CScenePlayer : public CPlayer {
public:
    CScenePlayer(std::int64_t uid, const CPlayer& player);
    bool IsNative() const override { return true; }
    void SetCharInfo(const MsgAckCharInfo&) override {}
};
