/*
 * Decides whether a hero may be dismissed and carries out the request. Ask runs the checks of
 * WhyNot, has the player confirm, runs them again and then sends the message to the server; the
 * roster isn't changed here. WhyNot gives the first obstacle as a text id, while IsPossible covers
 * only what rules a hero out by nature or through a quest.
 */
#include "Brisol/roster/HeroDismissal.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CQuestMgr.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/tables/TaskTables.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"

using enum eString_client_EnumType;

namespace {

const CHeroPair* RowOf(const CHero& hero) {
    return CHeroTable::Instance()->GetHeroPair(hero.HeroID());
}
bool Practises(std::int64_t heroOnlyId) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    // A practice that has ended still binds its hero, as long as the player's record names that
    // hero.
    return player && (player->IsHeroPractice() || player->IsHeroPracticeEnd()) &&
           player->Features().sPracticeHero.nOnlyHeroID == heroOnlyId;
}

/// A step of that quest asks for the hero in the squad.
bool HasInSquad(const Quest& quest, const CHeroPair& hero) {
    for (const QuestState& step : quest.stState)
        for (const Reward& need : step.stNextState)
            if (step.wszOpenUI == "队伍" && need.wszItem.ends_with(hero.m_strName)) return true;
    return false;
}
/// Who has come along with a quest under way stays until its end.
bool IsCompanionOfQuests(const CHeroPair& hero) {
    for (const CTaskHelpPair& row : CTaskHelpTable::Instance()->Rows()) {
        const LocalPlayer* player = GameMain::m_GameMainPlayer;
        // Quests that aren't active yet are passed over, as is everything when there is no player.
        if (!player || player->GetCharVar(row.m_nId) <= eQuestNotActiveState) continue;
        const Quest* quest = CQuestMgr::Instance()->GetQuest(row.m_nId);
        if (quest && HasInSquad(*quest, hero)) return true;
    }
    return false;
}

}  // namespace

bool HeroDismissal::IsPossible(const CHero& hero) {
    const CHeroPair* row = RowOf(hero);
    return !hero.IsMainHero() && row && row->m_nCanDissolve != 0 && !IsCompanionOfQuests(*row);
}

eString_client_EnumType HeroDismissal::WhyNot(std::int64_t heroOnlyId) {
    const CHero* hero = GameHeroMgr::GetInstance()->FindHero(heroOnlyId);
    if (!hero) return eEnumType_WQ_Home_DissolvHero_Condition_Err2;
    if (!RowOf(*hero)) return eEnumType_WQ_Home_DissolvHero_Condition_Err3;
    if (hero->IsMainHero()) return eEnumType_WQ_Home_DissolvHero_Condition_Err4;
    // The missing row and the main hero have been answered above, so this reason is left for
    // heroes whose row forbids it and for companions of a quest.
    if (!IsPossible(*hero)) return eEnumType_WQ_Home_DissolvHero_Condition_Err9;
    if (hero->IsState(eHeroState::eHS_Fight)) return eEnumType_WQ_Home_DissolvHero_Condition_Err5;
    const auto& worn = hero->m_HeroInfo.vEquip;
    // One piece still worn is enough to refuse; a hero without any equipment slots passes.
    if (!std::all_of(worn.begin(), worn.end(), [](const SCharItem& item) { return item.IsNull(); }))
        return eEnumType_WQ_Home_DissolvHero_Condition_Err6;
    if (Cfg_Data::Instance()->m_bDissolve_Hero_Check_Break_Skill && hero->HasBreakSkill())
        return eEnumType_WQ_Home_DissolvHero_Condition_Err7;
    return Practises(heroOnlyId) ? eEnumType_WQ_Home_DissolvHero_Condition_Err8 : eEnumType_None;
}

void HeroDismissal::Ask(std::int64_t heroOnlyId, Component* button) {
    // Shows the tip itself and returns true if the hero has to stay. With the client check
    // switched off in Cfg_Data it lets everything through, and the decision is left to the server.
    const auto stays = [heroOnlyId] {
        const eString_client_EnumType why =
            Cfg_Data::Instance()->m_bDissolve_Hero_Client_Check ? WhyNot(heroOnlyId) : eEnumType_None;
        if (why != eEnumType_None) MessageTipsLogic::Tip(why);
        return why != eEnumType_None;
    };
    if (stays()) return;
    // The hero that was asked about goes, whoever is looked at by then.
    const auto answer = [heroOnlyId, stays, button = Ref<Component>(button)](bool yes) {
        // Checked a second time because the hero may have joined a fight or put something on while
        // the question was open.
        if (yes && !stays()) AskServer(button.Get(), Msg_C_S_Req_Tovu_Dissolve_Hero{heroOnlyId});
    };
    MessageBoxLogic::ShowAlarm(eEnumType_WQ_Home_DissolvHero_Ask_Tips, answer, eShowYesOrNoType::eTypeYesNo);
}
