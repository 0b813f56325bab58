#pragma once
#include "Brisol/world/CBiology.h"

/// Somebody who plays: another player here, or the local one's body, see CMainRolePlayer.
class CPlayer : public CBiology {
public:
    /// By the number of the character. Without a model of its own it looks like everybody.
    CPlayer(std::int64_t uid, std::uint32_t characterID, std::int32_t nResID = 0);

    std::uint32_t GetDBid() const { return m_characterID; }
    /// Walks to where the server has just seen it. Such reports come twice a second.
    void Follow(Vec2 place);
    /// Metres a second.
    void SetMoveSpeed(float speed) { m_speed = Walk().speed = speed; }

    void Configure() override;
    ColorConfigure GetTextColor() const override { return ColorConfigure::CC_BIOLOGY_MonsterNameColor_White; }
    void SetCharInfo(const MsgAckCharInfo& info) override;

private:
    std::uint32_t m_characterID;
    std::int32_t m_resId;
    float m_speed = 5;
};
