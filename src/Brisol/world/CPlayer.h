#pragma once
#include <array>
#include <memory>

#include "Brisol/messages/SMsgZS_PropertyPublic.h"
#include "Brisol/tables/SharedRecords.h"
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
            tEntity_Class kind = tEntity_Class::tEntity_Class_Player,
            tEntity_Class childKind = tEntity_Class::tEntity_Class_None);

    ~CPlayer() override;

    std::uint32_t GetDBid() const override { return static_cast<std::uint32_t>(m_PropertyPublic.nPDBID); }
    /// What it shows to others. Its mount, the being that it is and its companion are there as the resources
    /// of their models; 0 and kNone stand for none. Set before it is in the scene, they are there from the
    /// beginning.
    SMsgZS_PropertyPublic& PropertyPublic() { return m_PropertyPublic; }
    const SMsgZS_PropertyPublic& PropertyPublic() const { return m_PropertyPublic; }
    /// What only its player sees; the server doesn't tell it this way.
    SMsgZS_PropertyPrivate& PropertyPrivate() { return m_PropertyPrivate; }
    static constexpr std::uint32_t kNone = 0xffffffff;
    /// Walks to where the server has just seen it. Such reports come twice a second.
    void Follow(Vec2 place);
    /// Walks there at its own speed.
    void GoTo(Vec2 place) {
        SetUsualSpeed();
        MoveToPos(place);
    }
    /// Metres a second.
    void SetMoveSpeed(float speed) { m_speed = Walk().speed = speed; }

    /// Sits up on a mount, by the resource of its model. It carries the player until DownRide, or until the
    /// player is struck, strikes or falls.
    void UpRide(std::int32_t nMountResID);
    virtual void DownRide();
    bool IsRiding() const { return m_rideEnt != nullptr; }
    std::int32_t MountResID() const { return m_rideEnt ? m_rideEnt->ResID() : 0; }

    /// Turns into another being, by the resource of its model, and back with 0, as soon as it can. For that
    /// it gets off its mount. Until it is back it doesn't dodge.
    void Reving(std::int32_t nResID) {
        m_PropertyPublic.dwHeTiID = nResID > 0 ? static_cast<std::uint32_t>(nResID) : kNone;
    }
    bool IsReving() const { return IsSet(m_PropertyPublic.dwHeTiID); }
    /// A spirit that floats at the player's side, by the resource of its model; 0 for none.
    void SetGodEnt(std::int32_t nResID);
    const Figure* GodEnt() const { return m_godEnt.get(); }

    /// Another item in a place, or 0 for none: then what everybody wears there is seen.
    void SetEquip(eEquipType equipType, std::uint32_t uEquipID);
    /// Puts on all that it has, as it is seen now.
    void EquipAllItem();
    /// Where one sees a piece of that kind.
    static eComponent Equip2Component(eEquipType equipType, eComponentType kind);

    void SetPlayerVipLevel(std::int32_t nVipLevel) { m_PropertyPublic.nVipLevel = nVipLevel; }

    /// Its side on a battlefield.
    std::uint8_t GetCampId() const override { return m_PropertyPublic.byCampeID; }
    /// The battle that it takes part in, and its side among the gods.
    StCharBattle& GetBattleProperty() { return m_stCharBattle; }
    bool IsInBattle() const { return m_stCharBattle.nBattleID != -1; }
    StCharGods& GetGodsProperty() { return m_stCharGods; }
    bool IsSameGods(const CPlayer& other) const {
        return m_stCharGods.enmGodClan == other.m_stCharGods.enmGodClan;
    }
    /// What stands over its head besides the name: the title, where the player wants that, or on a
    /// battlefield the sign of its side.
    virtual void SetTitle();
    /// A word over it tells that it has risen a level, once no battle hides it.
    void ShowLevelUp() { m_hasRisen = true; }
    /// It bears another title, or none.
    void SetReputeName(std::string name);
    /// It wants its title shown, or no longer.
    void ChangeOwnAttribute();

    void OnMsgEnterMySight() override;
    bool PushCommand(StateID id) override;
    using CBiology::PushCommand;
    bool IsNative() const override { return GetDBid() == 0; }
    void OnRiding() override;
    void OnReving() override;
    void Configure() override;
    void OnModelLoaded() override;
    /// It strikes its normal attacks one after the other, and then the first again.
    std::uint32_t GetNormalAttackIndex() const override { return m_uNormalAttackSkillIndex; }
    void LoopPlayerActionIndex(std::uint32_t uMaxIndex) override {
        m_uNormalAttackSkillIndex = m_uNormalAttackSkillIndex < uMaxIndex ? m_uNormalAttackSkillIndex + 1 : 1;
    }
    /// The same for all players, unless it is another being.
    float GetHeadNameHeight() const override;
    ColorConfigure GetTextColor() const override { return ColorConfigure::CC_NAME_NORMAL; }
    void SetCharInfo(const MsgAckCharInfo& info) override;
    void Update(const FrameTime& time) override;
    void PlayWalk() override;
    /// Others who belong to a team of dancers dance on wherever they have gone to.
    bool AutoExecuteAI(StateID fromId) override;

protected:
    /// Is dressed like the other one, and has the same company.
    void CopyLook(const CPlayer& other);
    void SetUsualSpeed() { Walk().speed = m_speed; }
    /// What it looks like, unless it is another being at the moment.
    void ShowModel(std::int32_t nResID);
    std::int32_t ModelResId() const { return m_resId; }
    /// It has died, or has risen.
    virtual void ShowLook();

    std::uint32_t m_dwOwnAttribute = 0;
    std::string m_wszReputeName;

private:
    static bool IsSet(std::uint32_t id) { return id != 0 && id != kNone; }
    void BodyStarIng();
    void ChangeEquipment(eEquipType equipType);
    void SoundDead();
    void GodFollow(double seconds);
    void ShowGodName(std::int32_t nResID);
    void Ride();

    SMsgZS_PropertyPublic m_PropertyPublic;
    SMsgZS_PropertyPrivate m_PropertyPrivate;
    std::uint32_t m_starEffect = 0, m_nbodystar = 0;  // of the strengthening: in the table, and its handle
    StCharBattle m_stCharBattle;
    StCharGods m_stCharGods;
    std::int32_t m_resId;
    std::int32_t m_revEnt = 0;  // the being that it is; 0: itself
    float m_speed = 5;
    std::uint32_t m_uNormalAttackSkillIndex = 1;
    bool m_isDead = false, m_hasRisen = false;
    std::array<std::uint32_t, static_cast<std::size_t>(eEquipType::EET_MAX)> lstEquips{};
    std::unique_ptr<Figure> m_rideEnt, m_godEnt;
    Vec3 m_godPlace{0};
    float m_godHeading = 0;
    Ref<BiologyHUDLogic> m_GodNameModule;  // the companion's
    std::uint32_t m_tempEnt = 0;           // is seen until the model is there
};

/// Somebody's captive, who has no name of his own and fights nobody.
class CServant : public CPlayer {
public:
    explicit CServant(std::int64_t uid) : CPlayer(uid, 0, 0, tEntity_Class::tEntity_Class_SlavePerson) {}
    void SetCharInfo(const MsgAckCharInfo&) override {}
};
