#pragma once
#include <array>
#include <memory>

#include "Brisol/world/CBiology.h"

enum class eEquipType : std::int32_t {
    EET_body,
    EET_head,
    EET_hand_l,
    EET_hand_r,
    EET_Armor,
    EET_Wing,
    EET_MAX,
};

/// Somebody who plays: another player here, or the local one's body, see CMainRolePlayer.
class CPlayer : public CBiology {
public:
    /// By the number of the character. Without a model of its own it looks like everybody.
    CPlayer(std::int64_t uid, std::uint32_t characterID, std::int32_t nResID = 0,
            tEntity_Class kind = tEntity_Class::tEntity_Class_Player);

    std::uint32_t GetDBid() const { return m_characterID; }
    /// Walks to where the server has just seen it. Such reports come twice a second.
    void Follow(Vec2 place);
    /// Walks there at its own speed.
    void GoTo(Vec2 place) {
        SetUsualSpeed();
        Walk().MoveTo(place);
    }
    /// Metres a second.
    void SetMoveSpeed(float speed) { m_speed = Walk().speed = speed; }

    /// Sits up on a mount, by the resource of its model. It carries the player until DownRide, or until the
    /// player is struck, strikes or falls.
    void UpRide(std::int32_t nMountResID);
    virtual void DownRide() { m_rideEnt.reset(); }
    bool IsRiding() const { return m_rideEnt != nullptr; }
    std::int32_t MountResID() const { return m_rideEnt ? m_rideEnt->ResID() : 0; }

    /// Turns into another being, by the resource of its model, and back with 0. For that it gets off its
    /// mount; false when it can't now. Until then it doesn't dodge.
    bool Reving(std::int32_t nResID);
    bool IsReving() const { return m_dwHeTiID > 0; }
    /// A spirit that floats at the player's side, by the resource of its model; 0 for none.
    void SetGodEnt(std::int32_t nResID);
    const Figure* GodEnt() const { return m_godEnt.get(); }

    /// Another item in a place, or 0 for none: then what everybody wears there is seen.
    void SetEquip(eEquipType equipType, std::uint32_t uEquipID);
    /// Where one sees a piece of that kind.
    static eComponent Equip2Component(eEquipType equipType, eComponentType kind);

    /// Nobody sees it, though it is there; see GamePlayerMgr.
    void SetHide(bool bNeedHide);

    /// Its side on a battlefield.
    std::uint8_t GetCampId() const { return m_byCampeID; }
    void SetCampId(std::uint8_t byCampeID) { m_byCampeID = byCampeID; }
    /// What stands over its head besides the name: the title, where the player wants that, or on a
    /// battlefield the sign of its side.
    virtual void SetTitle();
    /// It bears another title, or none.
    void SetReputeName(std::string name);
    /// It wants its title shown, or no longer.
    void ChangeOwnAttribute();

    void Configure() override;
    void OnModelLoaded() override;
    ColorConfigure GetTextColor() const override { return ColorConfigure::CC_NAME_NORMAL; }
    void SetCharInfo(const MsgAckCharInfo& info) override;
    void Update(const FrameTime& time) override;
    void PlayWalk() override;
    /// Others who belong to a team of dancers dance on wherever they have gone to.
    bool AutoExecuteAI() override;

protected:
    void SetUsualSpeed() { Walk().speed = m_speed; }
    /// What it looks like, unless it is another being at the moment.
    void ShowModel(std::int32_t nResID);
    /// It has died, or has risen.
    virtual void ShowLook();

    std::uint8_t m_ucSex = 0;  // 0 for men
    std::uint32_t m_dwOwnAttribute = 0;
    std::string m_wszReputeName;

private:
    void ChangeEquipment(eEquipType equipType);
    void SoundDead();
    void GodFollow(double seconds);
    void Ride();

    std::uint32_t m_characterID;
    std::int32_t m_resId;
    std::int32_t m_dwHeTiID = 0;
    std::uint8_t m_byCampeID = 3;  // none
    float m_speed = 5;
    bool m_bHide = false, m_isDead = false;
    std::array<std::uint32_t, static_cast<std::size_t>(eEquipType::EET_MAX)> lstEquips{};
    std::unique_ptr<Figure> m_rideEnt, m_godEnt;
    Vec3 m_godPlace{0};
    float m_godHeading = 0;
    std::uint32_t m_tempEnt = 0;  // is seen until the model is there
};

/// Somebody's captive, who has no name of his own and fights nobody.
class CServant : public CPlayer {
public:
    explicit CServant(std::int64_t uid) : CPlayer(uid, 0, 0, tEntity_Class::tEntity_Class_SlavePerson) {}
    void SetCharInfo(const MsgAckCharInfo&) override {}
};
