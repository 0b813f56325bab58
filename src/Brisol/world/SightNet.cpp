/*
 * Turns the server's messages about others in sight into creatures and moves on the map. An
 * arrival either tells a known creature that it is in sight again or makes a new one and places
 * it; changes of position then find it by id and go through Move. Ids are used again, so players
 * and creatures are also compared by what they are before a known one is kept. The local player is
 * left out everywhere but in OnCharInfo and as a target in Move. Without
 * GameMain::m_GameMainPlayer only OnCharInfo has an effect.
 */
#include "Brisol/world/SightNet.h"

#include "Brisol/messages/CEnterMySightPackage.h"
#include "Brisol/messages/CPosChangePackage.h"
#include "Brisol/messages/CVantrelCommon.h"
#include "Brisol/messages/MovementMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/messages/SightMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/world/CItem.h"
#include "Brisol/world/CMonster.h"
#include "Brisol/world/CPlayer.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/GameDropItemMgr.h"
#include "Brisol/world/Moving.h"
#include "Brisol/world/SkillUse.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/SlowStep.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"

namespace {

// OnPlayer, OnItem and OnItems get places in thousandths, so 12500 is 12.5; the other handlers use
// them as they come.
constexpr float kThousandth = 0.001f;

/// Null for the local player, whom nobody else moves here, and for unknown ones.
CBiology* Find(std::int64_t uid) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player && player->GetUid() != uid ? Creatures::Instance()->FindBiology(uid) : nullptr;
}
/// Somebody else, in a scene that is there.
bool IsVisible(std::int64_t uid) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player && player->Body() && player->GetUid() != uid;
}

template <typename T>
T& Enter(std::unique_ptr<T> creature, Vec2 place, float heading) {
    // Placed and turned before it is added, so that nobody finds it in the list at the wrong spot.
    creature->Walk().Warp(place);
    creature->Walk().TurnTo(heading);
    return Creatures::Instance()->Add(std::move(creature));
}
/// What one player tells of himself to another.
void Fill(SMsgZS_PropertyPublic& look, const MsgPlayerEnterMySight& message) {
    look.nSex = message.sex;
    look.nOccupation = message.profession;
    // A negative level becomes 0; the bare cast would make 65535 of -1.
    look.nLevel = static_cast<std::uint16_t>(std::max<std::int16_t>(message.stLevel, 0));
    look.nHPCur = message.nHp;
    look.nHPMaxCur = message.nHpMax;
    look.nMPCur = message.nMp;
    look.nMaxMP = message.nMpMax;
    look.nPKMode = 0;
    look.x = CutTo<std::uint16_t>(static_cast<float>(message.fX) * kThousandth);
    look.y = CutTo<std::uint16_t>(static_cast<float>(message.fY) * kThousandth);
    look.fCurDir = static_cast<float>(message.vDirY) * kThousandth;
    look.nMoveSpeedLevel =
        GameLogicManager::GetChangeClientMove(static_cast<float>(message.fMoveRate) * kThousandth);
    look.byCampeID = message.ucGodClan;
    look.nVipLevel = message.stVipLevel;
}
void Begin(CBiology& monster, const MsgNPCEnterMySight& message) {
    if (auto* fighter = dynamic_cast<CMonster*>(&monster)) {
        fighter->m_isLed = true;
        fighter->m_bFristEnterScene = message.bBornStatus;
        // Level and speed are set only when the message has them; otherwise those from its making
        // stay.
        if (message.stLevel > 0) fighter->SetLevel(message.stLevel);
    }
    if (message.fMoveRate > 0) monster.Walk().speed = CMonster::SpeedOf(message.fMoveRate);
    monster.GetWounds().SetHp(message.nHp, message.nHpMax);
}
std::int32_t ModelOf(const MsgNPCEnterMySight& message) {
    constexpr std::int32_t kUsualMonster = 1000;
    // OnCreature both makes and compares monsters by this number; comparing the raw 0 would
    // replace such a monster each time it comes into sight.
    return message.stModelID == 0 ? kUsualMonster : message.stModelID;
}
/// Who comes by that message. Players and things have messages of their own.
bool IsCreature(eCharType type) {
    using enum eCharType;
    // Pets and player robots are let through, though OnCreature makes neither and only asks for
    // the name of a new one.
    return type == eNPC_CHAR || type == eMONSTER_CHAR || type == eMONSTER_NORMAL_CHAR ||
           type == eMONSTER_ENMITY_CHAR || type == ePET_CHAR || type == ePLAYERROBOT_CHAR;
}
void AskName(std::int16_t id) {
    Send(MsgQueryCharInfo{.stChar = id});
}

void WalkTo(CBiology& creature, Vec2 place) {
    // Players follow in their own way; others walk, and who can't get there on foot is set there
    // at once.
    if (auto* player = dynamic_cast<CPlayer*>(&creature))
        player->Follow(place);
    else if (!creature.MoveToPos(place))
        creature.Walk().Warp(place);
}

/// Things stay where they are.
bool CanGo(const CBiology& creature) {
    return creature.IsPlayer() || creature.IsPet() || creature.IsNpc() ||
           (creature.IsBaseMonster() && !creature.IsTrap() && !creature.IsBox());
}

void Move(CBiology& creature, const POSCHANGEINFO& info) {
    using enum CPosChangePackage::MsgType;
    constexpr float kNear = 1, kOff = 3;  // metres
    constexpr std::uint32_t kUsualBlowOfMonsters = 1800;
    const Vec2 place(info.vPos.x, info.vPos.z), end(info.vEndPos.x, info.vEndPos.z);
    CBiology* target = Creatures::Instance()->FindBiology(info.nTargetID);  // also the local player
    const bool isPlayer = creature.IsPlayer() && !creature.IsPlayerRobot();
    // Real players heed only the types numbered below PACK_MSG_UNPLAYERMOVINGTOPOS, so the order
    // of that enum matters. Robots count as others here.
    if (!CanGo(creature) || (isPlayer && info.nType >= PACK_MSG_UNPLAYERMOVINGTOPOS)) return;
    switch (info.nType) {
        case PACK_MSG_PLAYERPOS:
        case PACK_MSG_PLAYERVERIFYPOS:
            return;
        case PACK_MSG_PLAYERPOSANDDIR:
            if (!creature.IsPlayer()) return;
            [[fallthrough]];
        case PACK_MSG_PLAYERDIR:
            // A type with place and direction turns first and then goes on to the walk; the one
            // with direction only ends here.
            creature.Walk().TurnTo(info.vDir.y);
            if (info.nType == PACK_MSG_PLAYERDIR) return;
            [[fallthrough]];
        case PACK_MSG_PLAYERMOVINGPOS:
        case PACK_MSG_PLAYERMOVINGPOSANDDIR:
            // A player gets each new place; another that is already walking isn't sent elsewhere
            // by it.
            if (isPlayer || !creature.Walk().IsMoving()) WalkTo(creature, place);
            return;
        case PACK_MSG_UNPLAYERVERIFYPOS:  // who is about there goes on with what it does
            if (creature.NeedVerifyPos(place, kNear)) WalkTo(creature, place);
            return;
        case PACK_MSG_UNPLAYERMOVINGTOPOS:
            // Start and end the same is no walk, so not even a far-off creature is moved.
            if (place == end) return;
            // Only who is more than 3 metres from the start is set there first; 2 metres off, it
            // walks to the end from where it is.
            if (glm::distance(creature.GetPlace(), place) > kOff) creature.Walk().Warp(place);
            return WalkTo(creature, end);
        case PACK_MSG_UNPLAYERCLOSINGTOLOCKTARGET:
            if (!target)
                return DebugCustom::LogError("MsgUnPlayerClosingToLockTarget Error! TargetID=" +
                                             std::to_string(info.nTargetID));
            creature.SetTarget(*target);
            // A monster tries to close in to the range of its usual blow; where that fails it
            // walks to the target's own place, as others do at once.
            if (creature.IsBaseMonster() &&
                CloseIn(creature, *target, SkillUse::GetCasterRange(kUsualBlowOfMonsters)))
                return;
            if (creature.IsBaseMonster() && GlobleConfig::m_bLogAction)
                DebugCustom::Log("怪物追击目标，靠近失败，走到目标点");
            return WalkTo(creature, target->GetPlace());
        default:
            return DebugCustom::LogError("Error CPosChangePackage.MsgType!");
    }
}

}  // namespace

void SightNet::RegisterMessages() {
    OnMessage<&SightNet::OnPlayer>();
    OnMessage<&SightNet::OnPlayers>();
    OnMessage<&SightNet::OnCreature>();
    OnMessage<&SightNet::OnItem>();
    OnMessage<&SightNet::OnItems>();
    OnMessage<&SightNet::OnExit>();
    OnMessage<&SightNet::OnCharInfo>();
    OnMessage<&SightNet::OnPosChange>();
    OnMessage<&SightNet::OnMoveTarget>();
    OnMessage<&SightNet::OnVerifyPos>();
}

void SightNet::OnPlayer(const MsgHeader& header, const MsgPlayerEnterMySight& message) {
    const std::int16_t id = header.m_stID;
    if (!IsVisible(id) || eCharType{message.stCharType} != eCharType::ePLAYER_CHAR) return;
    const Vec2 place = Vec2(message.fX, message.fY) * kThousandth,
               goal = Vec2(message.fWantToTargetX, message.fWantToTargetY) * kThousandth;
    // Null also when the id now belongs to something that isn't a player; then a new one is made.
    auto* player = dynamic_cast<CPlayer*>(Find(id));
    const float heading = static_cast<float>(message.vDirY) * kThousandth;
    // The id alone isn't enough: another character may have got it since.
    if (player && player->GetDBid() == message.dwPlayerCharacterID) {
        player->Follow(place);
        // Who walks keeps the heading of his walk.
        if (!player->Walk().IsMoving()) player->Walk().TurnTo(heading);
    } else {
        player = dynamic_cast<CPlayer*>(
            &Enter(Creatures::CreateBiology(tEntity_Class::tEntity_Class_Player, id,
                                            static_cast<std::int32_t>(message.dwPlayerCharacterID),
                                            message.stModelID),
                   place, heading));
    }
    player->OnMsgEnterMySight();
    Fill(player->PropertyPublic(), message);
    player->GetWounds().SetHp(message.nHp, message.nHpMax);
    player->GetWounds().SetMp(message.nMp);
    player->GetWounds().SetMaxMp(message.nMpMax);
    // A maximum of 0 doesn't count as dead: 0 of 500 is killed, 0 of 0 isn't.
    player->m_bKilled = message.nHp < 1 && message.nHpMax > 0;
    if (message.fMoveRate > 0) player->SetMoveSpeed(static_cast<float>(message.fMoveRate) * kThousandth);
    // A goal of 0 on either axis is none, and one within a metre isn't walked to.
    if (goal.x > 0 && goal.y > 0 && glm::distance(place, goal) > 1) player->GoTo(goal);
    AskName(id);
}

void SightNet::OnPlayers(const MsgHeader&, const MsgEnterMySightPack& message) {
    // Each piece brings its own header, with the id that OnPlayer needs; the pack's isn't used.
    for (const CEnterMySightPackage::Player& player : CEnterMySightPackage::LoadPackMsg(message))
        OnPlayer(player.header, player.message);
}

void SightNet::OnCreature(const MsgHeader& header, const MsgNPCEnterMySight& message) {
    const std::int16_t id = header.m_stID;
    const eCharType type{message.stCharType};
    if (!IsVisible(id) || !IsCreature(type)) return;
    const tEntity_Class kind = CVantrelCommon::GetEntityType(type);
    const Vec2 place(message.fX, message.fY);
    const float heading = message.vDir[1];
    // The same one as before; ids are given again.
    CBiology* known = Find(id);
    const SlowStep step(known ? "MsgNPCEnterMySight" : "NewCharEnterMySight");
    const auto* monster = dynamic_cast<const CMonster*>(known);
    // A living creature of the same class, and for monsters the same model, stays, and the place
    // and health in the message aren't applied here. A dead one makes room for a new one.
    if (known && !known->IsDied() && known->GetClassId() == kind &&
        (!monster || monster->MonsterID() == ModelOf(message)))
        return known->OnMsgEnterMySight();
    if (GlobleConfig::m_bLogKeyAction)
        DebugCustom::LogWarning("m_npcSight1.nHp" + std::to_string(message.nHp));
    // The client makes these by itself.
    if (kind == tEntity_Class::tEntity_Class_Pet || kind == tEntity_Class::tEntity_Class_PlayerRobot)
        return AskName(id);
    const bool isMonster = kind == tEntity_Class::tEntity_Class_Monster;
    auto somebody = Creatures::CreateBiology(kind, id, isMonster ? ModelOf(message) : message.stModelID);
    // Where none could be made, no name is asked for either.
    if (!somebody) return;
    CBiology& added = Enter(std::move(somebody), place, heading);
    if (isMonster) Begin(added, message);
    AskName(id);
}

void SightNet::OnItem(const MsgHeader& header, const MsgItemEnterMySight& message) {
    constexpr int kMine = -1;
    const std::int16_t id = header.m_stID;
    if (!IsVisible(id)) return;
    if (CBiology* known = Find(id)) return known->OnMsgEnterMySight();
    // An owner of -1 stands for the local player and is changed to his own number; cast as it is,
    // it would be 4294967295.
    CItem::Drop drop{.itemId = message.ustItemId,
                     .count = message.ustItemCount,
                     .owner = message.nMasterID == kMine ? GameMain::m_GameMainPlayer->GetDBid()
                                                         : static_cast<std::uint32_t>(message.nMasterID),
                     .quality = message.m_szQualityES,
                     .intensifyLevel = message.m_nIntensifyLevelES};
    if (message.byClientDisplayDelaySecond > 0) drop.protection = message.byClientDisplayDelaySecond;
    if (CItem* item = GameDropItemMgr::AddDropItem(id, drop, Vec2(message.fX, message.fY) * kThousandth))
        item->PushCommand(StateID::Born);
}

void SightNet::OnItems(const MsgHeader& header, const MsgItemExEnterMySight& message) {
    const std::int16_t id = header.m_stID;
    if (!IsVisible(id)) return;
    if (CBiology* known = Find(id)) return known->OnMsgEnterMySight();
    auto heap = std::make_unique<CItemEx>(id);
    // Slots with item number 0 are empty and bring nothing into the heap.
    for (const SDropItem_ItemCharEx& piece : message.sItemCharEx)
        if (piece.m_usItemID != 0) heap->AddElement(piece);
    Enter(std::move(heap), Vec2(message.fX, message.fY) * kThousandth, 0);
}

void SightNet::OnExit(const MsgHeader& header, const MsgExitMySight& message) {
    // Nothing is taken out of Creatures here; the creature itself is told whether it died or just
    // went.
    if (CBiology* creature = Find(header.m_stID)) creature->OnMsgExitMySight(message.bDie);
}

void SightNet::OnCharInfo(const MsgHeader&, const MsgAckCharInfo& message) {
    if (CBiology* creature = Creatures::Instance()->FindBiology(message.stChar))  // also the local player
        creature->SetCharInfo(message);
}

void SightNet::OnPosChange(const MsgHeader&, const MsgPosChange& message) {
    // An unknown id is passed over, and the rest of the pack still counts.
    for (const POSCHANGEINFO& info : CPosChangePackage::LoadPackMsg(message))
        if (CBiology* creature = Find(info.nID)) Move(*creature, info);
}

void SightNet::OnMoveTarget(const MsgHeader& header, const MsgHitchMoveTargetPos& message) {
    // The goal is used as it comes, not in thousandths as in OnPlayer.
    if (auto* player = dynamic_cast<CPlayer*>(Find(header.m_stID)))
        player->GoTo({message.vTargetPos[0], message.vTargetPos[1]});
}

void SightNet::OnVerifyPos(const MsgHeader& header, const MsgVerifyPlayerMovingPos& message) {
    // Only the place is taken from the message, so he keeps the heading he has.
    if (auto* creature = dynamic_cast<CPlayer*>(Find(header.m_stID)))
        creature->PlayerFlyToPos({message.vPos[0], message.vPos[1]}, creature->Walk().Heading());
}
