/*
 * Holds the hero objects, the places that departed heroes have left, and the confirmed squad as
 * ids. Records come in through SetHeroes and UpdataHero, which reuse the object of a known id, so
 * pointers to it stay good until the hero goes. Removal also frees the hero's squad position and
 * tells WQ_HeroBattleData. Lookups skip the null places.
 */
#include "Brisol/player/GameHeroMgr.h"

#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/player/WQ_HeroBattleData.h"
#include "Brisol/tables/HeroGrowthTables.h"
#include "Utilites/DebugCustom.h"
#include "platform/Numbers.h"

GameHeroMgr* GameHeroMgr::GetInstance() {
    static GameHeroMgr* Inst = new GameHeroMgr;
    return Inst;
}

void GameHeroMgr::SetHeroes(std::span<const TOVUHeroInfo> heroes) {
    // The old roster is set aside, so Held sees only heroes already taken from the new one. That
    // is how a repeated id is skipped.
    auto before = std::exchange(m_heroes, {});
    m_left.clear();
    for (const TOVUHeroInfo& info : heroes) {
        if (info.nOnlyHeroID < 1 || Held(info.nOnlyHeroID)) continue;
        // The known object moves over before UpdataHero looks for it, or a second one would be
        // made. The move leaves a null behind, hence the test for null here and below.
        for (auto& hero : before)
            if (hero && hero->OnlyID() == info.nOnlyHeroID) m_heroes.push_back(std::move(hero));
        UpdataHero(info);
    }
    // What remains is no longer in m_heroes, so DelHero only clears the squad and battle data; the
    // objects themselves die with this local list.
    for (const auto& gone : before)
        if (gone) DelHero(gone->OnlyID());
}

CHero& GameHeroMgr::UpdataHero(const TOVUHeroInfo& info) {
    CHero* hero = Held(info.nOnlyHeroID);
    if (hero) {
        hero->m_HeroInfo = info;
    } else {
        // Without a free place, the end is entered as one: with three heroes, index 3 is pushed,
        // the list grows to four and the hero goes there. If places 0 and then 2 were left, 2 is
        // filled first.
        if (m_left.empty()) m_left.push_back(m_heroes.size());
        m_heroes.resize(std::max(m_heroes.size(), m_left.back() + 1));
        hero = (m_heroes[m_left.back()] = std::make_unique<CHero>(info)).get();
        m_left.pop_back();
    }
    hero->ReCalculateFighting();
    return *hero;
}

void GameHeroMgr::DelHero(std::int64_t onlyId) {
    for (std::size_t i = 0; i < m_heroes.size(); ++i)
        if (m_heroes[i] && m_heroes[i]->OnlyID() == onlyId) {
            // The place is emptied, not erased: erasing would shift the later heroes and make the
            // indexes in m_left wrong.
            m_heroes[i].reset();
            m_left.push_back(i);
        }
    std::replace(m_squad.begin(), m_squad.end(), onlyId, std::int64_t{0});
    WQ_HeroBattleData::GetInstance()->DelBattleHeroInfo(onlyId);
}

void GameHeroMgr::ClearAll() {
    m_heroes.clear();
    m_left.clear();
    m_squad = {};
    WQ_HeroBattleData::GetInstance()->UpdateBattleHeroPos();
}

void GameHeroMgr::UpDataHeroBattle(const Squad& squad) {
    // The old squad is reset before the new one is marked, so a hero in both ends up fighting.
    // Held is asked because free positions hold 0, which FindHero would log.
    for (const std::int64_t id : m_squad)
        if (CHero* hero = Held(id)) hero->SetState(eHeroState::eHS_Normal);
    m_squad = squad;
    for (const std::int64_t id : m_squad)
        if (CHero* hero = Held(id)) hero->SetState(eHeroState::eHS_Fight);
    WQ_HeroBattleData::GetInstance()->UpdateBattleHeroPos();
}

CHero* GameHeroMgr::FindHero(std::int64_t onlyId) const {
    CHero* hero = Held(onlyId);
    if (!hero) DebugCustom::LogWarning("not find hero,OnlyID=" + NumberText(onlyId));
    return hero;
}
CHero* GameHeroMgr::FindHeroByCsvID(std::uint16_t heroId) const {
    return FindIf([heroId](const CHero& hero) { return hero.HeroID() == heroId; });
}
CHero* GameHeroMgr::GetMainHero() const {
    return FindIf([](const CHero& hero) { return hero.IsMainHero(); });
}

std::vector<CHero*> GameHeroMgr::GetHeroList() const {
    std::vector<CHero*> heroes;
    for (const auto& hero : m_heroes)
        if (hero) heroes.push_back(hero.get());
    return heroes;
}
std::vector<CHero*> GameHeroMgr::GetHeroListByState(eHeroState state) const {
    std::vector<CHero*> heroes = GetHeroList();
    std::erase_if(heroes, [state](const CHero* hero) { return !hero->IsState(state); });
    return heroes;
}

void GameHeroMgr::SortHero(std::vector<CHero*>& heroes) {
    // The last pass decides, so quality leads. Its swaps reach across the list: levels 30, 20, 10
    // with qualities 1, 1, 2 end as 10, 20, 30.
    for (const auto value : {&CHero::GetLevel, &CHero::GetQuality})
        for (std::size_t i = 0; i < heroes.size(); ++i)
            for (std::size_t j = i + 1; j < heroes.size(); ++j)
                if ((heroes[i]->*value)() < (heroes[j]->*value)()) std::swap(heroes[i], heroes[j]);
}

std::int32_t GameHeroMgr::GetHeroListCount() const {
    using enum eHeroState;
    return GetHeroListCount(eHS_Normal) + GetHeroListCount(eHS_Fight) + GetHeroListCount(eHS_Experience);
}

std::vector<CHero*> GameHeroMgr::GetBattleHeroes() const {
    std::vector<CHero*> heroes;
    for (const std::int64_t id : m_squad)
        if (CHero* hero = id > 0 ? FindHero(id) : nullptr) heroes.push_back(hero);
    return heroes;
}

bool GameHeroMgr::MainHeroIsFight() const {
    const CHero* hero = GetMainHero();
    return hero && hero->IsState(eHeroState::eHS_Fight);
}

std::uint32_t GameHeroMgr::GetBattleFightPower() const {
    std::uint32_t sum = 0;
    for (const std::int64_t id : WQ_HeroBattleData::GetInstance()->GetBattleHeroIDsList())
        if (const CHero* hero = id > 0 ? FindHero(id) : nullptr) sum += hero->GetFight();
    const CHero* main = GetMainHero();
    // The sum is also 0 when none of the arranged ids is found; the main hero stands in then too.
    return sum == 0 && main ? main->GetFight() : sum;
}

void GameHeroMgr::BattleHeroAddExp(std::int32_t exp) {
    for (CHero* hero : GetBattleHeroes()) {
        // Only the experience changes here, not the level. With 500 needed, 450 plus 60 makes 510
        // and sends the request.
        hero->m_HeroInfo.nExp += exp;
        const CExpAndLevelPair* level = CExpAndLevelTable::Instance()->GetExpAndLevelPair(hero->GetLevel());
        if (level && hero->m_HeroInfo.nExp >= level->m_lLvexp)
            Send(Msg_C_S_Req_Tovu_Hero_Info{.dwOnlyHeroID = hero->OnlyID()});
    }
}

void GameHeroMgr::CheckHeroBreachTime() const {
    Msg_C_S_Req_Tovu_Skill_AutoBreachTime request;
    std::size_t count = 0;
    // No time is compared here: whoever has a BreachMiJiID is entered, until the request's array
    // is full.
    for (const CHero* hero : GetHeroList())
        if (hero->BreachMiJiID() != 0 && count < request.dwOnlyHeroID.size())
            request.dwOnlyHeroID[count++] = hero->OnlyID();
    if (count > 0) Send(request);
}
