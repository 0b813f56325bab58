/*
 * Turns what a player owns into strength and brings wounded heroes back to health. Train goes hero
 * by hero through skills, meridians and pills, and then does what concerns the main hero, his
 * pets, gifts, stones, gems and talents. Nearly everything is tried by sending the request, with
 * few checks beforehand; loops that cost something go on while the last request has taken
 * something. Market decides what a meridian step may cost, and Heal stands apart, to be called
 * after a lost battle.
 */
#include "evening/Training.h"

#include "Brisol/config/XiangQianConfig.h"
#include "Brisol/items/CXiangQianMgr.h"
#include "Brisol/messages/ActivityMessages.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/PetMessages.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/messages/TalentMessages.h"
#include "Brisol/tables/CTianFu_wqTable.h"
#include "Brisol/tables/MartialCheatsTables.h"
#include "Brisol/tables/MeridianTables.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/tables/RecruitTables.h"
#include "Brisol/tables/SharedEnums.h"

namespace {

// The pills have the numbers 5721 to 5727, one for each attribute.
constexpr int kProficiency = 5721, kProficiencies = 7;  // pills for each

// Numbers outside 0 to 65535 wrap around, so ids and counts must fit before they come here.
std::uint16_t Short(std::int64_t number) {
    return static_cast<std::uint16_t>(number);
}

void RaiseSkills(StoryPlayer& story, std::int64_t hero) {
    story.talk.Say(Msg_C_S_Req_Tovu_Skill_AutoBreachTime{{hero}});
    // Each manual is tried for each hero, without a look at whether he can learn it. Learning
    // comes first, as the later requests are about a manual he has.
    for (const CMartialCheatsPair& manual : story.talk.game.Table<CMartialCheatsTable>().Rows()) {
        const std::uint16_t id = Short(manual.m_nMijiId);
        story.talk.Say(Msg_C_S_Req_Tovu_Miji_Learn{hero, id});
        story.Repeat(Msg_C_S_Req_Tovu_MIJI_UpLevel{hero, id});
        story.talk.Say(Msg_C_S_Req_Tovu_MIJI_UpLevel{hero, id, true});  // a breakthrough, until tomorrow
        story.talk.Say(Msg_C_S_Req_Tovu_JifaMiji{hero, id});            // the last ones are the best
    }
}

/// What the next step of a meridian takes; nothing when the hero can't go on.
ItemCounts NeedsOf(StoryPlayer& story, const TOVUHeroInfo& hero, const CHeroJingMai_wqPair& vein) {
    using Answer = Msg_S_C_Ack_Tovu_JingMai_Grasp;
    const std::uint16_t number = Short(vein.m_nID);
    // Finding out is itself an attempt: when it succeeds, the meridian is open afterwards and the
    // next point is priced instead. An answer must come, since it is used unchecked.
    switch (
        story.talk.Ask<Answer>(Msg_C_S_Req_Tovu_Hero_JingMai_Grasp{hero.nOnlyHeroID, number})->m_emResualt) {
        case Answer::emRE_XiuWeiTooLow:
            // The attribute's index picks the pill: index 2 gives 5723. One is asked for at a
            // time, and the next round looks whether that was enough.
            return {{Short(kProficiency + vein.sNeddAttribute.stIndex), 1}};
        case Answer::emRE_MaterialNotEnough:
            return {{vein.sNeedItem.stItemID, vein.sNeedItem.stItemCount}};
        case Answer::emRE_Success:
        case Answer::emRE_AlreadyLearned: {
            // Meridians are numbered from 1 and stored from 0, so number 3 lies in vJingMai[2].
            // With nXueWei at 4, point 5 is looked up; without such a point nothing is needed and
            // OpenMeridian stops.
            const TOVUCharJingMai& open = hero.vJingMai[number - 1u];
            const auto* point =
                story.talk.game.Table<CHeroXueWei_wqTable>().GetXueWei(number, open.nCeng, open.nXueWei + 1);
            return point ? ItemCounts{{point->m_nItemID, point->m_nItemCount}} : ItemCounts();
        }
        default:
            return {};
    }
}
/// Step by step, as long as each costs a hundredth of what he has.
void OpenMeridian(StoryPlayer& story, Market& market, const TOVUHeroInfo& hero,
                  const CHeroJingMai_wqPair& vein) {
    const std::int64_t id = hero.nOnlyHeroID;
    const std::uint16_t number = Short(vein.m_nID);
    for (bool goesOn = true; goesOn;) {
        const ItemCounts needs = NeedsOf(story, hero, vein);
        const std::optional<std::int64_t> price = market.PriceOf(needs);
        // Nothing needed, no price or too high a price each end it. A step for 40 is taken from
        // 4000 on.
        if (needs.empty() || !price || *price * 100 > story.player.Count(kMoneyItem)) return;
        market.Buy(needs);
        // NeedsOf names one thing at most, so the first entry is the whole need.
        const std::uint16_t thing = needs.begin()->first;
        // What was bought decides the request: a pill is swallowed, a meridian at layer 0 is
        // opened, and an open one gets its next point.
        if (thing >= kProficiency && thing < kProficiency + kProficiencies)
            story.talk.Say(Msg_C_S_Req_Tovu_UseItem{id, thing, 1});
        else if (hero.vJingMai[number - 1u].nCeng == 0)
            story.talk.Say(Msg_C_S_Req_Tovu_Hero_JingMai_Grasp{id, number});
        else
            story.talk.Say(Msg_C_S_Req_Tovu_Hero_JingMai_Practice{
                id, number, Short(hero.vJingMai[number - 1u].nXueWei + 1)});
        // A request that took nothing was refused; without this check the same step would be tried
        // for ever.
        goesOn = !story.player.LastHeard().taken.empty();
    }
}

void TakePills(StoryPlayer& story, std::int64_t hero) {
    // The end is not included, so 5771 is the last. The range also covers the pills of the
    // meridians and both cures that Heal uses.
    constexpr std::uint16_t kFirst = 5701, kEnd = 5772;
    for (std::uint16_t pill = kFirst; pill < kEnd; ++pill)
        if (const std::int64_t count = story.player.Count(pill))
            story.talk.Say(Msg_C_S_Req_Tovu_UseItem{hero, pill, Short(count)});
}

/// Each of the four moves comes for nothing, once its place is open.
void ReadBook(StoryPlayer& story, std::int64_t hero) {
    constexpr std::uint8_t kMoves = 4;
    story.Repeat(Msg_C_S_Req_TianShu_UpLevel{hero});
    for (std::uint8_t place = 0; place < kMoves; ++place)
        story.talk.Say(Msg_C_S_Req_TianShu_Reset{false, hero, place});
}

void RaisePets(StoryPlayer& story, std::int64_t master) {
    for (const STovu_AttributePetData& pet : story.player.Kept<STovu_AllAPetData>("pets").apetData) {
        // Places without a pet are kept in the list and have to be passed over.
        if (pet.Null()) continue;
        story.talk.Say(Msg_C_S_Req_TOVU_APet_Wear{pet.n64APetOnlyID, master});
        story.Repeat(Msg_C_S_Req_TOVU_APet_Upgrade_Level{pet.n64APetOnlyID});
        story.Repeat(Msg_C_S_Req_TOVU_APet_Upgrade_GradeLevel{pet.n64APetOnlyID});
    }
}

/// Who has a free socket wears a fate stone; what is left over feeds those of the main hero.
void UseFateStones(StoryPlayer& story) {
    for (const bool isMany : {true, false}) story.Repeat(Msg_C_S_Req_Tovu_MingGeRandom{true, isMany});
    const auto& bag = story.player.record.otherdataclient_9.m_sMingGeBag.sMingGeBag;
    const std::size_t sockets = story.player.MainHero().sMingGe.size();
    for (const TOVUHeroInfo* hero : story.Squad())
        for (std::size_t place = 0; place < sockets; ++place)
            for (const MingGeBagItem& stone : std::array(bag))
                if (!stone.IsNull() && hero->sMingGe[place].IsNull())
                    story.talk.Say(Msg_C_S_Req_Tovu_MingGeMosaic{
                        hero->nOnlyHeroID, static_cast<std::uint8_t>(place), stone.ustMingGeID});
    for (std::size_t place = 0; place < sockets; ++place) {
        Msg_C_S_Req_Tovu_MingGeUpLevel meal{story.player.MainHero().nOnlyHeroID,
                                            static_cast<std::uint8_t>(place)};
        // Copied anew for each socket, because the one before may have eaten from the bag. curItem
        // must have room for the whole bag.
        std::ranges::copy(bag, meal.curItem.begin());
        story.talk.Say(meal);
    }
}

/// To the first one who hasn't joined yet.
void GiveGifts(StoryPlayer& story) {
    // Rows whose status is 0 are left out, as are those whose hero is already with him.
    const auto isStranger = [&story](const CRelationshipHero_wqPair& row) {
        return row.m_nStatus > 0 && std::ranges::none_of(story.player.heroes, [&row](const auto& hero) {
                   return hero.ustHeroCsvID == row.m_nHeroID;
               });
    };
    // The first in the table stays the same until he joins, so gifts of several evenings go to one
    // person.
    const auto* stranger = story.talk.game.Table<CRelationshipHero_wqTable>().FindIf(isStranger);
    if (!stranger) return;
    const std::uint16_t relation = Short(stranger->m_nRelationID), hero = Short(stranger->m_nHeroID);
    for (const ItemRow* gift : story.talk.game.Items().FindAll([](const ItemRow& item) {
             return item.raises == static_cast<int>(emDanYaoShowType::eType_Relation);
         }))
        story.Repeat(Msg_C_S_Req_Tovu_RelationHero_GiveGift{relation, hero, Short(gift->id), 1});
    // Asked after the gifts, whether or not they were enough; if not, the next call of Train goes
    // on with the same person.
    story.talk.Say(Msg_C_S_Req_Tovu_RelationHero_Recruit{relation, hero});
}

/// The best ones of the bag into the holes that have worse.
void SetGems(StoryPlayer& story) {
    const XiangQianConfig& config = *XiangQianConfig::Instance();
    const SXiangQian& gems = story.player.Kept<SXiangQian>("gems");
    for (std::size_t position = 0; position < gems.m_sMember.size(); ++position)
        for (std::size_t hole = 0; hole < CXiangQianMgr::kHoles; ++hole) {
            const std::uint16_t where = CXiangQianMgr::WhereOf(position, hole);
            for (std::uint16_t place = 0; place < story.player.BagSize(); ++place) {
                const std::uint16_t gem = story.player.bag[place].itembaseinfo.ustItemID;
                const CXQ_GemCfg* kind = config.GetGemCfgByItemID(gem);
                // Read again for each place of the bag, so a gem just set is the new measure. With
                // level 2 in the hole and 3 and then 5 in the bag, both are set in turn and 5
                // stays.
                const int now = gems.m_sMember[position].m_sHole[hole].ustGemLev;
                if (!kind ||
                    kind->m_byGemTypeID != config.m_sXPosition[position].m_sHoleCfg[hole].m_byXGemTypeID ||
                    CXiangQianMgr::LevelOf(gem) <= now)
                    continue;
                // A hole that holds a gem is emptied before the better one goes in.
                if (now > 0) story.talk.Say(MsgUnEquip{.ustWhere = where});
                story.talk.Say(MsgEquipToWhere{place, where});
            }
        }
}
void UseGems(StoryPlayer& story) {
    constexpr std::uint16_t kSecondLevel = 532, kLast = 570;
    // The best gems leave the bag before any are combined. The second call sets what combining has
    // made.
    SetGems(story);
    // Goes upwards, so a gem made here can still go into one with a higher number in the same
    // pass.
    for (std::uint16_t gem = kSecondLevel; gem <= kLast; ++gem)
        story.Repeat(Msg_C_S_Req_HeCheng{gem});  // of what is left over
    SetGems(story);
}

/// As long as a talent is a poor one; the two best stay.
void ChangeTalents(StoryPlayer& story) {
    constexpr int kPoor = 2;
    const TOVUHeroInfo& hero = story.player.MainHero();
    do {
        std::vector<std::pair<int, std::uint16_t>> talents;
        // An id of 0 is an empty place and isn't looked up. Talents for which IsXianTian holds
        // don't take part.
        for (const std::uint8_t id : hero.ubyTianFu)
            if (const auto* talent = id ? story.talk.game.Table<CTianFu_wqTable>().Find(id) : nullptr;
                talent && !talent->IsXianTian())
                talents.emplace_back(talent->m_nQuality, id);
        std::ranges::sort(talents, std::greater());
        // After sorting the poorest is last, so one look at it tells whether any is left to
        // change.
        if (talents.empty() || talents.back().first > kPoor) return;
        Msg_C_S_Req_Tovu_Hero_TianFu_Reset change{hero.nOnlyHeroID};
        // Qualities 4, 3 and 1 lock the first two; 4, 2 and 1 lock only the 4. The last is never
        // locked, so at least one can change.
        for (std::size_t i = 0; i + 1 < talents.size() && i < change.ustLockTianFuID.size(); ++i)
            if (talents[i].first > kPoor) change.ustLockTianFuID[i] = talents[i].second;
        story.talk.Say(change);
    } while (!story.player.LastHeard().taken.empty());
}

}  // namespace

void Train(StoryPlayer& story, Market& market) {
    for (const TOVUHeroInfo* hero : story.Squad()) {
        RaiseSkills(story, hero->nOnlyHeroID);
        // TakePills follows the meridians because it uses up every pill in its range, including
        // those that OpenMeridian takes one at a time.
        for (const CHeroJingMai_wqPair& vein : story.talk.game.Table<CHeroJingMai_wqTable>().Rows())
            OpenMeridian(story, market, *hero, vein);
        TakePills(story, hero->nOnlyHeroID);
    }
    const std::int64_t main = story.player.MainHero().nOnlyHeroID;
    ReadBook(story, main);
    RaisePets(story, main);
    GiveGifts(story);
    UseFateStones(story);
    UseGems(story);
    ChangeTalents(story);
}

void Heal(StoryPlayer& story) {
    constexpr std::uint16_t kSalve = 5709, kPill = 5701;
    for (const TOVUHeroInfo* hero : story.Squad())
        for (const std::uint16_t cure : {kSalve, kPill})
            while (hero->ustHealthState < 90 && (story.player.Count(cure) > 0 || story.Buy(cure, 1)))
                story.talk.Say(Msg_C_S_Req_Tovu_UseItem{hero->nOnlyHeroID, cure, 1});
}
