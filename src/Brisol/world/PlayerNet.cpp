/*
 * Carries the server's news about the local player into LocalPlayer: its data, record, power and
 * quests. RegisterMessages binds the handlers, which then run whenever such a message comes in.
 * Attributes, level-ups, VIP levels and exits can concern others, too, so their handlers compare
 * the header's m_stID with the player's own id and look for anybody else in Creatures. Handlers
 * that need the player drop the message while there is none. Many end with UIUpdate::NeedUpdateUI,
 * after the new values are stored, and changed quest states go on to the listeners of
 * OnQuestChanged.
 */
#include "Brisol/world/PlayerNet.h"

#include "Brisol/combat/FightingPower.h"
#include "Brisol/config/SystemCommon.h"
#include "Brisol/items/GeneralGetItemTipsBoxLogic.h"
#include "Brisol/messages/AdvertMessages.h"
#include "Brisol/messages/BiologyPropID.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/ControlMessages.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/PlayerMessages.h"
#include "Brisol/messages/RankingMessages.h"
#include "Brisol/player/BattleSpeed.h"
#include "Brisol/player/CharVar.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/PlayerPower.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/state/BattleState.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/tables/GuideTables.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/ui/CenterEffectLogic.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/eSound_Type.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/Creatures.h"
#include "PellorEngine/GlobleConfig.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/Format.h"

namespace {
// Read anew at each call and null while nobody is in the game, which is why the handlers test it
// first.
LocalPlayer* Player() {
    return GameMain::m_GameMainPlayer;
}

/// Not when only guides went on for which no other guide waits.
bool ConcernsGuides(const MsgTellCharVar& message) {
    // One state that matters is enough for the whole message. Both ends belong to the guides'
    // range: were it 100 to 199, quests 99 and 200 would count at once, while 150 would count only
    // if IsNeedCheckTaskState says so.
    const SystemCommon& common = *SystemCommon::Instance();
    return std::any_of(message.states.begin(), message.states.end(), [&](const MsgTellCharVar_State& state) {
        return state.stQuestId < common.m_nGuideQuestId_Begin ||
               state.stQuestId > common.m_nGuideQuestId_End ||
               CGuideTable::Instance()->IsNeedCheckTaskState(state.stQuestId);
    });
}
}  // namespace

void PlayerNet::RegisterMessages() {
    // Bound with OnMessage, so the handler ends the wait by itself, once it knows that the message
    // concerns somebody present.
    OnMessage<&PlayerNet::OnAttributes>();
    OnAnswer<&PlayerNet::OnLevelUp>();
    OnAnswer<&PlayerNet::OnVipLevel>();
    OnAnswer<&PlayerNet::OnPower>();
    OnAnswer<&PlayerNet::OnPowerPoint>();
    OnAnswer<&PlayerNet::OnMoneyChange>();
    OnAnswer<&PlayerNet::OnSilver>();
    OnAnswer<&PlayerNet::OnJustice>();
    OnAnswer<&PlayerNet::OnCharVar>();
    OnAnswer<&PlayerNet::OnLastSaveTime>();
    OnAnswer<&PlayerNet::OnOtherCurrency>();
    OnMessage<&PlayerNet::OnExploit>();
    OnMessage<&PlayerNet::OnExit>();
    // They only end the wait.
    OnAnswer<MSG_S_C_ACK_GetItem>();
    OnAnswer<Msg_S_C_Control_Model>();
    OnAnswer<Msg_S_C_FirstOpenServerTime>();
    OnAnswer<Msg_S_C_Send_AdsDataInfo>();
    OnAnswer<Msg_S_C_Ack_RankingList>();
    OnAnswer<Msg_S_C_Ack_RankingList_Signle>();
    OnAnswer<Msg_S_C_Ack_Tovu_ResetMap>();
}

void PlayerNet::OnAttributes(const MsgHeader& header, const MsgCharAttrChanged& message) {
    // Counts from 1 to 49 are accepted; 0 or 50 is logged and nothing of the message is applied.
    constexpr std::int32_t kMost = 49;
    const bool isPlayer = Player() && header.m_stID == Player()->GetUid();
    // Stays null for the player himself, so that below a creature that isn't null means somebody
    // else.
    CBiology* creature = Player() && !isPlayer ? Creatures::Instance()->FindBiology(header.m_stID) : nullptr;
    if (!isPlayer && !creature) return;
    // Before the check of the count, so that a message that is refused there still ends the wait.
    UIUpdate::ShowWait(false);
    if (message.iChangeCount < 1 || message.iChangeCount > kMost)
        return DebugCustom::LogError("MsgCharAttrChanged ProcessMsg out of index ");
    if (creature) {
        creature->ApplyAttrs(message.changes);
        return;
    }
    Player()->ApplyAttrs(message.changes);
    // Worked out after ApplyAttrs, as it has to rest on the new attributes.
    Player()->Record().visual.fightPower.m_Player =
        static_cast<std::int32_t>(FightingPower::GetFightingPowerData(*Player()));
    // The record is complete without a body; speed and occupation are handed on only when one is
    // there.
    if (CMainRolePlayer* body = Player()->Body()) {
        body->SetMoveSpeed(Player()->GetMoveSpeed());
        for (const SCharAttrChange& change : message.changes)  // others see it; the record keeps its own
            if (change.ustWhichAttr == CharAttr_Profession)
                body->PropertyPublic().nOccupation = static_cast<std::uint8_t>(change.data.i64Value);
    }
    UIUpdate::NeedUpdateUI();
}

void PlayerNet::OnLevelUp(const MsgHeader& header, const MsgCharacterLevelup& message) {
    if (!Player()) return;
    // Anybody's rise is shown where he stands. The cast gives null for an unknown id and for
    // creatures that aren't players, and then nothing is shown.
    if (auto* who = dynamic_cast<CPlayer*>(Creatures::Instance()->FindBiology(header.m_stID)))
        who->ShowLevelUp();
    if (header.m_stID != Player()->GetUid()) return;
    GameLogicManager::GetInstance()->AutoSound(eSound_Type::eRC_Sound_LevelUp);
    if (auto* effects = CenterEffectLogic::GetInstance())
        effects->ShowEffect(eCEffectType::e_effect_PlayerLevelUp);
    // The level is stored before the guides are looked at, so that those which depend on it find
    // the new one.
    Player()->UpdateData(TYPE_LEVEL, message.ustNewLevel);
    UIUpdate::NeedUpdateUI();
    UIUpdate::NowUpdateGuide();
}

// The own one never goes down this way.
void PlayerNet::OnVipLevel(const MsgHeader& header, const MsgUpdateVipLevel& message) {
    if (!Player()) return;
    const bool isMe = header.m_stID == Player()->GetUid();
    // With level 5 at present, a message with 5 or 4 ends here, before the figure is touched. For
    // other players the level is taken as it comes.
    if (isMe && message.nVipLevel <= Player()->GetData(TYPE_VIPLEVEL)) return;
    if (auto* player = dynamic_cast<CPlayer*>(Creatures::Instance()->FindBiology(header.m_stID)))
        player->SetPlayerVipLevel(message.nVipLevel);
    if (!isMe) return;
    Player()->UpdateData(TYPE_VIPLEVEL, message.nVipLevel);
    UIUpdate::NeedUpdateUI();
}

void PlayerNet::OnPower(const MsgHeader&, const MsgChangePower& message) {
    if (Player()) Player()->Power().ChangePower(message.stPower, message.stPowerMax);
}

void PlayerNet::OnPowerPoint(const MsgHeader&, const MsgChangePowerPoint& message) {
    if (Player()) Player()->Power().ChangePowerPoint(message.stPoint, message.stPointMax);
}

void PlayerNet::OnExploit(const MsgHeader&, const MsgTellExploit& message) {
    if (Player()) Player()->UpdateData(TYPE_EXPLOIT, message.dwExploit);
}

void PlayerNet::OnExit(const MsgHeader& header, const MsgExit&) {
    if (!Player()) return;
    const CBiology* who = Creatures::Instance()->FindBiology(header.m_stID);
    // For the player himself there is just a notice, and his figure stays. Other players vanish
    // from the map; monsters and unknown ids are left alone.
    if (header.m_stID == Player()->GetUid())
        MessageBoxLogic::ShowAlarm(eString_client_EnumType::eEnumType_ExitGame_WarmInfo);
    else if (who && who->IsPlayer())
        Creatures::Instance()->DeleteBiology(header.m_stID);
}

// Only tells: the sum comes with the attributes.
void PlayerNet::OnMoneyChange(const MsgHeader&, const MsgMoneyChange& message) {
    // 64 bits leave std::abs room even for the lowest 32-bit number. The sign is written apart
    // from the amount: -50 becomes " -" and "50", and 0 tells nothing.
    const std::int64_t change = message.nChangeNum;
    if (change != 0)
        MessageTipsLogic::Tip(CString_clientTable::GetString(eString_client_EnumType::eEnumType_Money) +
                              (change > 0 ? " +" : " -") + std::to_string(std::abs(change)));
}

void PlayerNet::OnJustice(const MsgHeader&, const Msg_S_C_Ack_Tovu_Justice& message) {
    using enum eString_client_EnumType;
    if (!Player()) return;
    // The text carries the direction, so the number goes in without its sign: -30 takes the text
    // for a loss, with 30. A change of 0 picks a text as well, but shows none.
    const auto text = message.nAddVar > 0 ? eEnumType_WQ_Justice_add : eEnumType_WQ_Justice_dec;
    if (message.nAddVar != 0)
        MessageTipsLogic::TipAfterFight(
            FormatText(CString_clientTable::GetString(text), std::abs(std::int64_t{message.nAddVar})));
    // The new sum is stored even when the change is 0. It lies in the record's ustTransfer.
    Player()->Record().baseinfo.liveinfo.ustTransfer =
        CutTo<std::uint16_t>(static_cast<double>(message.nJustice));
    UIUpdate::NeedUpdateUI();
}

void PlayerNet::OnSilver(const MsgHeader&, const MsgRMBGoldChange& message) {
    if (!Player()) return;
    // Serves both kinds of silver, which are told with the same item and the same text.
    const auto set = [](enUpdataType type, std::uint32_t amount) {
        // kNoData stands for an amount that the message doesn't give: the old one stays.
        if (amount == LocalPlayer::kNoData) return;
        // Has to be taken before UpdateData overwrites the old amount: from 100 to 130 the gain is
        // 30. Losses are stored, too, but not told.
        const std::int64_t gain = amount - Player()->GetData(type);
        Player()->UpdateData(type, amount);
        MessageTipsLogic* tips = MessageTipsLogic::GetInstance();
        // Each floor of the tower tells its own gains.
        if (gain <= 0 || !tips || (BattleState::IsFight && BattleState::IsTower)) return;
        if (auto* box = GeneralGetItemTipsBoxLogic::GetInstance())  // which is enough
            return box->AddGetItem(kSilverItem, static_cast<std::uint32_t>(gain));
        tips->ShowTips(CString_clientTable::GetString(eString_client_EnumType::eEnumType_Silver) + " +" +
                           std::to_string(gain),
                       MessageTipsLogic::ETipsListType::eType_Delay_Fight);
    };
    set(TYPE_Silver, message.dwNumber);
    set(TYPE_BINDSILVER, message.dwNumberBind);
    // Gold and VIP level are taken as they come: there is no test for kNoData, nor OnVipLevel's
    // comparison with the present level.
    Player()->UpdateData(TYPE_GLOD, message.dwRMBGold);
    Player()->UpdateData(TYPE_VIPLEVEL, message.shVIPLevel);
    UIUpdate::NeedUpdateUI();
}

void PlayerNet::OnCharVar(const MsgHeader&, const MsgTellCharVar& message) {
    if (!Player() || message.states.empty()) return;
    CharVar& waiting = *CharVar::Instance();
    waiting.FirstEnterWorld = message.m_bFristEnterTheWorld;
    // A copy, because clearing and changing the quests below destroys the old states that each new
    // one is compared with. If a quest stood at 3 and the first message after entering says 3
    // again, it is stored anew but nobody is told.
    const PlayerQuests before = Player()->Quests();
    // On the first entry the message replaces the whole list: quests that it doesn't name are
    // gone, without a call of OnQuestChanged for them.
    if (message.m_bFristEnterTheWorld) Player()->Quests().ClearQuestList();
    if (message.states.size() > 1) waiting.NeedRefAllTasks();
    for (const MsgTellCharVar_State& state : message.states) {
        const std::int32_t old = before.GetCharVar(state.stQuestId);
        Player()->Quests().ChangeQuestState(state.stQuestId, state.chState);
        // This one variable is also mirrored in GlobleConfig, before the listeners are called, so
        // that they find both places up to date.
        if (state.stQuestId == GlobleConfig::FBLayerAndDfficultyVar)
            GlobleConfig::FBLayerAndDfficulty = state.chState;
        // Called in the midst of the loop: states further on in the message aren't applied yet. A
        // quest named twice is compared with the state before the message both times, so 1
        // followed by 2 and 3 reports 1 as the old state twice.
        if (old != state.chState) OnQuestChanged(state.stQuestId, old);
    }
    // Counts these messages up to 2 and stays there: 0, 1, 2, 2.
    if (COtherInfo& other = Player()->m_OtherData; other.FirstTaskNum <= 1) ++other.FirstTaskNum;
    Player()->SetReturnVarValue();
    UIUpdate::NeedUpdateUI();
    if (ConcernsGuides(message)) UIUpdate::NowUpdateGuide();
    UIUpdate::NeedMapCollider = true;
}

void PlayerNet::OnLastSaveTime(const MsgHeader&, const Msg_S_C_Ack_UpdateLastSaveTime& message) {
    if (!Player()) return;
    // Has to be taken before the new time is stored. A score that rises from it sets the fight's
    // speed anew; one that stays equal or falls doesn't.
    const std::int32_t before = LogicCommon::CalcFightSpeedUpScore();
    Player()->Update_LastSaveTime(message.shType, message.nTime);
    // A card has just been bought: the server counts on it, too.
    if (LogicCommon::CalcFightSpeedUpScore() > before) BattleSpeed::FirstHeroFightSpeed();
    UIUpdate::NeedUpdateUI();
}

void PlayerNet::OnOtherCurrency(const MsgHeader&, const Msg_S_C_Ack_OtherCurrency& message) {
    if (!Player()) return;
    Player()->SetCurrencyData(message.stCurrency);
    UIUpdate::NeedUpdateUI();
}
