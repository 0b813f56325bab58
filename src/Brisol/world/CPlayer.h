#pragma once
#include <memory>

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

    /// Sits up on a mount, by the resource of its model. It carries the player until DownRide, or until the
    /// player is struck, strikes or falls.
    void UpRide(std::int32_t nMountResID);
    virtual void DownRide() { m_rideEnt.reset(); }
    bool IsRiding() const { return m_rideEnt != nullptr; }
    std::int32_t MountResID() const { return m_rideEnt ? m_rideEnt->ResID() : 0; }

    /// Nobody sees it, though it is there; see GamePlayerMgr.
    void SetHide(bool bNeedHide);

    void Configure() override;
    ColorConfigure GetTextColor() const override { return ColorConfigure::CC_BIOLOGY_MonsterNameColor_White; }
    void SetCharInfo(const MsgAckCharInfo& info) override;
    void Update(const FrameTime& time) override;
    void PlayWalk() override;

protected:
    void SetUsualSpeed() { Walk().speed = m_speed; }
    /// The title stands over its head where the player wants it.
    void SetTitle(std::uint32_t ownAttribute, const std::string& title);

private:
    std::uint32_t m_characterID;
    std::int32_t m_resId;
    float m_speed = 5;
    bool m_bHide = false;
    std::unique_ptr<Figure> m_rideEnt;
};
