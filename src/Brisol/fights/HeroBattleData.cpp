/*
 * Keeps the client's view of the heroes in step with the server's. Squad and pack live in the
 * player's record and are changed here by the server's messages; from them UpHeroPackData builds
 * the lists that are shown, so it must run after each change to either. A request is checked here
 * first and then sent, but it changes neither squad nor pack: that waits for the answer. An
 * only-id of 0 marks an empty place throughout.
 */
#include "Brisol/fights/HeroBattleData.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/CharacterChange.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;

namespace {

constexpr std::int32_t kBestQuality = 10;

// The span looks straight into the player's record, so writing through it changes the record.
// Without a player it is empty, and loops over it do nothing.
std::span<CHeroData> Squad() {
    LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player ? std::span<CHeroData>(player->Features().sHeroSquad) : std::span<CHeroData>();
}
std::span<CHeroData> Pack() {
    LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player ? std::span<CHeroData>(player->Features().sHeroPack) : std::span<CHeroData>();
}

// Returns false so that a check can show its reason and end the request in one statement.
bool Refuse(eString_client_EnumType why) {
    MessageTipsLogic::Tip(CString_clientTable::GetString(why));
    return false;
}

}  // namespace

void HeroBattleData::RegisterMessages() {
    OnAnswer<&HeroBattleData::RefreshHeroBattleMsg>();
    OnAnswer<&HeroBattleData::RefreshUpdateSquadHeroInfo>();
    // The chosen hero belongs to the old character and must not outlive the change.
    CharacterChange::Add([] { m_cSelhero = {}; });
}

void HeroBattleData::RefreshHeroBattleMsg(const MsgHeader&, const MSG_S_C_ACK_HeroBattle& message) {
    const std::span<CHeroData> squad = Squad();
    // A refused change leaves the squad as it was; the lists and the windows are refreshed all the
    // same.
    if (!squad.empty() && message.stResult == MSG_S_C_ACK_HeroBattle::e_Succeed)
        std::copy(message.sHeroSquad.begin(), message.sHeroSquad.end(), squad.begin());
    UpHeroPackData();
    UIUpdate::NeedUpdateUI();
}

void HeroBattleData::RefreshUpdateSquadHeroInfo(const MsgHeader&,
                                                const MSG_S_C_ACK_UpdateSquadHeroInfo& message) {
    const CHeroData& hero = message.sHeroData;
    // A fighting hero may stand in both squad and pack, so both copies are replaced. The test for
    // 0 keeps a message without a hero from matching the empty places.
    for (const std::span<CHeroData> heroes : {Squad(), Pack()})
        for (CHeroData& known : heroes)
            if (hero.nOnlyHeroID != 0 && known.nOnlyHeroID == hero.nOnlyHeroID) known = hero;
    if (m_cSelhero.nOnlyHeroID == hero.nOnlyHeroID) m_cSelhero = hero;
    UpHeroPackData();
    UIUpdate::NeedUpdateUI();
}

std::uint32_t HeroBattleData::GetHeroPower() {
    std::uint32_t power = 0;
    for (const CHeroData& hero : Squad()) power += hero.nFight;
    return power;
}

std::int32_t HeroBattleData::GetHeroFight(const CHeroData& hero, std::int32_t nQuality) {
    const CHeroPair* row = CHeroTable::Instance()->GetHeroPair(hero.ustHeroCsvID);
    if (!row) return 0;
    const double transfers = hero.ustTransfer;
    // At level 10 without transfers this is 10 - 1 = 9 steps; with 2 transfers it is 5 * 10 + 200
    // - 1 = 249. A hero of level 1 without transfers has 0 steps, so only the initial power and
    // the equipment count.
    const double steps = (2 * transfers + 1) * hero.nLevel + 50 * transfers * transfers - 1;
    return CutTo<std::int32_t>(double{GetHeroEquipAddVar(hero)} + row->m_nInitialPower +
                               Cfg_Data::Instance()->GetHeroUpPowerbyQuality(nQuality) * steps);
}

float HeroBattleData::GetHeroEquipAddVar(const CHeroData& hero) {
    SCharItem equip;
    // The rating is made from a bare item that holds nothing but the id, so nothing else about the
    // piece enters into it.
    equip.itembaseinfo.ustItemID = CutTo<std::uint16_t>(static_cast<double>(hero.nEquipID));
    return hero.nOnlyHeroID != 0 ? LogicCommon::GetEquipFighting(equip) : 0;
}

std::int32_t HeroBattleData::GetHeroBattleByOnlyHeroID(std::uint32_t nOnlyHeroID) {
    const std::span<CHeroData> squad = Squad();
    const auto found = std::find_if(squad.begin(), squad.end(), [nOnlyHeroID](const CHeroData& hero) {
        return hero.nOnlyHeroID == nOnlyHeroID;
    });
    // Gives the index in the squad, or -1. Id 0 must be ruled out, as it would otherwise find the
    // first empty place.
    return nOnlyHeroID == 0 || found == squad.end() ? -1 : static_cast<std::int32_t>(found - squad.begin());
}

std::int32_t HeroBattleData::GetHeroPackNum() {
    return static_cast<std::int32_t>(
        std::ranges::count_if(Pack(), [](const CHeroData& hero) { return hero.nOnlyHeroID != 0; }));
}

void HeroBattleData::UpdateHeroPack(std::span<const CHeroData> lst) {
    const std::span<CHeroData> pack = Pack();
    // Copies no more than the pack can hold; with a shorter list the places behind it keep what
    // they had. The squad's copies are then brought up to date from the pack.
    std::copy_n(lst.begin(), std::min(lst.size(), pack.size()), pack.begin());
    for (const CHeroData& hero : pack)
        if (const std::int32_t place = GetHeroBattleByOnlyHeroID(hero.nOnlyHeroID); place >= 0)
            Squad()[static_cast<std::size_t>(place)] = hero;
    UpHeroPackData();
}

void HeroBattleData::UpHeroPackData() {
    m_mapHeroData.clear();
    // Heroes who fight are left out of the groups, since the full list below already begins with
    // them. The player needn't be checked here: without one the pack is empty.
    for (const CHeroData& hero : Pack())
        if (hero.nOnlyHeroID != 0 && !GameMain::m_GameMainPlayer->IsFightHeroByOnlyID(hero.nOnlyHeroID))
            m_mapHeroData[hero.nQuality].push_back(hero);
    m_mapHeroAllData.clear();
    for (const CHeroData& hero : Squad())
        if (hero.nOnlyHeroID != 0) m_mapHeroAllData.push_back(hero);
    // After the squad come the others from quality 10 down to 1. A hero of a quality outside that
    // range is in its group but not in this list.
    for (std::int32_t quality = kBestQuality; quality > 0; --quality)
        if (const std::vector<CHeroData>* group = GetHeroList(quality))
            m_mapHeroAllData.insert(m_mapHeroAllData.end(), group->begin(), group->end());
}

const std::vector<CHeroData>* HeroBattleData::GetHeroList(std::int32_t nQuality) {
    const auto found = m_mapHeroData.find(nQuality);
    // The pointer holds only until the next UpHeroPackData, which clears the map. Null means that
    // no free hero has this quality.
    return found == m_mapHeroData.end() ? nullptr : &found->second;
}

bool HeroBattleData::SendMsg_C_S_Req_HeroBattle(Change eType, const CHeroData& hero, const CHeroData& target,
                                                std::int32_t nNewIndex) {
    using Request = Msg_C_S_Req_HeroBattle;
    const std::int32_t place = GetHeroBattleByOnlyHeroID(hero.nOnlyHeroID);
    const std::int32_t other = GetHeroBattleByOnlyHeroID(target.nOnlyHeroID);
    Request request{.nHeroBattleType = eType, .nOnlyHeroID = hero.nOnlyHeroID};
    if (hero.nOnlyHeroID == 0) return false;
    // Chosen even if the request is refused further down.
    m_cSelhero = hero;
    switch (eType) {
        case Request::eHeroBattle_AddHero:
            if (place >= 0) return Refuse(eEnumType_Part18);
            break;
        case Request::eHeroBattle_DownHero:
            if (hero.bMain) return Refuse(eEnumType_HeroBattleMain);
            if (place < 0) return false;
            request.stTargetIndex = static_cast<std::uint16_t>(place);
            break;
        case Request::eHeroBattle_ChangeHero:
            // The newcomer must not be in the squad yet, and the one who leaves must be in it and
            // not be the main hero.
            if (other >= 0) return Refuse(eEnumType_Part18);
            if (hero.bMain) return Refuse(eEnumType_HeroBattleMain);
            if (place < 0 || target.nOnlyHeroID == 0) return false;
            request.stIndex = static_cast<std::uint16_t>(place);
            request.nTargetOnlyHeroID = target.nOnlyHeroID;
            break;
        case Request::eHeroBattle_SwapHero: {
            // A target in the squad gives the place to swap with; otherwise nNewIndex does, so a
            // hero can also move to an empty place. The range is checked before the casts, where
            // -1 would become 65535.
            const std::int32_t to = other >= 0 ? other : nNewIndex;
            if (place < 0 || to < 0 || to >= std::ssize(Squad())) return false;
            request.stIndex = static_cast<std::uint16_t>(place);
            request.stTargetIndex = static_cast<std::uint16_t>(to);
            break;
        }
        default:
            return false;
    }
    Send(request);
    return true;
}
