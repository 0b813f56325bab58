/*
 * Looks after the book each hero carries in sTianShu: three attributes that grow within a level,
 * four slots for moves, and a name. Study, ChangeMoves and Rename each check the request, take the
 * price if there is one, change the book and finish with Tell, which sends the result together
 * with the book as it then stands. The change must therefore be made before Tell is called.
 * AddBook turns the same record into bonuses for fights.
 */
#include <algorithm>

#include "Brisol/config/SystemCommon.h"
#include "Brisol/messages/TalentMessages.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/tables/TianShuTables.h"
#include "platform/DrawByWeight.h"
#include "platform/Utf8.h"
#include "server/Game.h"
#include "server/Heroes.h"

// The heavenly books of heroes.

namespace {

using Answer = Msg_S_C_Ack_TianShu_Data;

constexpr int kSlots = 4;
constexpr std::size_t kLongestName = 10;
constexpr int kStepsToFull = 10;  // of an attribute, without luck

void Tell(Player& player, std::int64_t heroId, Answer::emResult result, Answer answer = {}) {
    answer.byResult = result;
    answer.n64HeroOnlyID = heroId;
    if (TOVUHeroInfo* hero = player.FindHero(heroId)) {
        // Fight data is brought up to date before the hero is shown, so the client gets figures
        // that include the change. A failure sends the book too, but doesn't show the hero again.
        UpdateFightData(player, *hero);
        answer.sData = hero->sTianShu;
        player.Send(answer);
        if (result == Answer::emRE_Success || result == Answer::emRE_TuPo) player.ShowHero(*hero);
    } else {
        player.Send(answer);
    }
}

/// One row by its chance; none of an empty list.
template <typename Row>
const Row* Draw(Game& game, const std::vector<const Row*>& rows) {
    const auto drawn = DrawByWeight(game.random, rows, &Row::m_nWeight);
    return drawn == rows.end() ? nullptr : *drawn;
}

void Study(Player& player, const Msg_C_S_Req_TianShu_UpLevel& request) {
    TOVUHeroInfo* hero = player.FindHero(request.n64HeroOnlyID);
    const CTianShu_LvTable& levels = player.game.Table<CTianShu_LvTable>();
    const CTianShu_LvPair* level = hero ? levels.Find(hero->sTianShu.byLevel) : nullptr;
    // The last level can't be studied any further, neither to grow an attribute nor to break
    // through.
    if (!level || level->m_nLevel >= levels.GetLevelMax() ||
        hero->nLevel < SystemCommon::Instance()->nTianShu_OpenTianShuLv)
        return Tell(player, request.n64HeroOnlyID, Answer::emRE_Fail);
    STianShuData& book = hero->sTianShu;
    // Holds a reference into the book, so that writing to value changes the hero's record itself.
    struct Growth {
        std::uint16_t& value;
        int most;
    };
    const Growth attributes[] = {
        {book.ustAtt, level->m_nAttMax}, {book.ustDef, level->m_nDefMax}, {book.ustHp, level->m_nHpMax}};
    std::vector<std::uint8_t> open;
    for (std::uint8_t i = 0; i < std::size(attributes); ++i)
        if (attributes[i].value < attributes[i].most) open.push_back(i);
    // With every attribute at its most, the request means a step to the next level and costs that
    // price instead. Nothing in the book has changed yet if the payment fails.
    const SReward& price = open.empty() ? level->m_ThroughItem : level->m_ConsumeItem;
    if (!player.Take(price.nItemID, price.nItemCnt))
        return Tell(player, hero->nOnlyHeroID, Answer::emRE_NotItem);
    if (open.empty()) {
        ++book.byLevel;
        // Progress starts again from zero, because AddBook adds it on top of the totals that
        // belong to the new level.
        book.ustAtt = book.ustDef = book.ustHp = 0;
        return Tell(player, hero->nOnlyHeroID, Answer::emRE_TuPo);
    }
    // Relies on Int leaving out its upper bound: with two open attributes it draws 0 or 1. Full
    // attributes aren't in the list, so a paid step is never wasted on one.
    const std::uint8_t which =
        open[static_cast<std::size_t>(player.game.random.Int(0, static_cast<int>(open.size())))];
    // The binding is const, but value is still a reference to the book, which is why it can be
    // assigned below.
    const auto [value, most] = attributes[which];
    const CTianShu_BlPair* luck =
        Draw(player.game, player.game.Table<CTianShu_BlTable>().FindAll([](const auto&) { return true; }));
    // With a most of 250 and a value of 240, a step is 25; luck of 2 makes it 50, and the limit
    // cuts it to the 10 that are left. A most below 10 still grows by at least 1.
    const int gain =
        std::min(std::max(most / kStepsToFull, 1) * (luck ? luck->m_nProportion : 1), most - value);
    value = static_cast<std::uint16_t>(value + gain);
    Answer answer;
    // Counted from 1 for the client: attack, defence, health. The luck row is named below if it
    // multiplied the gain, otherwise 0 is sent.
    answer.byIndex = static_cast<std::uint8_t>(which + 1);
    answer.ustAddVar = static_cast<std::uint16_t>(gain);
    answer.ustBlCsvID = static_cast<std::uint16_t>(luck && luck->m_nProportion > 1 ? luck->m_nID : 0);
    Tell(player, hero->nOnlyHeroID, Answer::emRE_Success, answer);
}

// Moves.

bool IsOpen(const STianShuData& book, int slot) {
    return book.byLevel >= SystemCommon::Instance()->GetTianShuOpenLevelByIndex(slot);
}
/// A move that is not among those.
std::uint8_t DrawMove(Player& player, const std::array<std::uint8_t, kSlots>& others) {
    const auto* row =
        Draw(player.game,
             player.game.Table<CTianShu_ResetTable>().FindAll([&others](const CTianShu_ResetPair& move) {
                 return std::count(others.begin(), others.end(), move.m_nSkillID) == 0;
             }));
    // 0, the mark of an empty slot, when no move is left to draw.
    return static_cast<std::uint8_t>(row ? row->m_nSkillID : 0);
}

// Serves three wishes: an index below four fills that free slot, bReset pays for a new set of
// moves in reserve, and anything else puts the reserve into use. Until then the old moves stay, so
// the player may keep them.
void ChangeMoves(Player& player, const Msg_C_S_Req_TianShu_Reset& request) {
    const SystemCommon& rules = *SystemCommon::Instance();
    TOVUHeroInfo* hero = player.FindHero(request.n64HeroOnlyID);
    const auto answer = [&](Answer::emResult result) { Tell(player, request.n64HeroOnlyID, result); };
    if (!hero) return answer(Answer::emRE_Fail);
    STianShuData& book = hero->sTianShu;
    if (request.byIndex < kSlots) {  // a free slot gets its first move
        std::uint8_t& slot = book.bySkillID[request.byIndex];
        // A filled slot is refused, or its free first draw could be repeated at will.
        if (slot != 0 || !IsOpen(book, request.byIndex)) return answer(Answer::emRE_Fail);
        slot = DrawMove(player, book.bySkillID);
        return answer(Answer::emRE_Success);
    }
    if (book.byLevel < rules.nTianShu_OpenReset) return answer(Answer::emRE_Fail);
    if (request.bReset) {
        if (!player.Take(rules.nTianShu_ResetItemID, rules.nTianShu_ResetItemCount))
            return answer(Answer::emRE_NotItem);
        // Emptied first, so that the old reserve doesn't limit the new draw. Each draw then sees
        // those before it, which keeps the set free of duplicates; slots not yet open remain 0.
        book.byReserveID = {};
        for (int slot = 0; slot < kSlots; ++slot)
            if (IsOpen(book, slot))
                book.byReserveID[static_cast<std::size_t>(slot)] = DrawMove(player, book.byReserveID);
        return answer(Answer::emRE_Success);
    }
    if (book.byReserveID == std::array<std::uint8_t, kSlots>{}) return answer(Answer::emRE_Fail);
    // Taking the reserve empties it, so one paid draw can be put into use once.
    book.bySkillID = std::exchange(book.byReserveID, {});
    answer(Answer::emRE_Success);
}

void Rename(Player& player, const Msg_C_S_Req_TianShu_ChangeName& request) {
    TOVUHeroInfo* hero = player.FindHero(request.n64HeroOnlyID);
    if (!hero || request.szName.empty() || CharacterCount(request.szName) > kLongestName)
        return Tell(player, request.n64HeroOnlyID, Answer::emRE_Fail);
    // An empty stored name means the book still bears the usual one. Asking for that name stores
    // nothing, and the first real change stays free.
    const bool isFirst = hero->sTianShu.szName.empty();
    if (isFirst && request.szName == SystemCommon::Instance()->strTianShu_Name)  // that is what it's called
        return Tell(player, request.n64HeroOnlyID, Answer::emRE_Success);
    // Take comes last in the condition because it removes the silver: a first name or an unchanged
    // one must not reach it.
    if (!isFirst && hero->sTianShu.szName != request.szName &&
        !player.Take(kSilverItem, SystemCommon::Instance()->nTianShu_ResetNameNeedSilver))
        return Tell(player, request.n64HeroOnlyID, Answer::emRE_NotItem);
    hero->sTianShu.szName = request.szName;
    Tell(player, request.n64HeroOnlyID, Answer::emRE_Success);
}

void AddBook(Player& player, const TOVUHeroInfo& hero, FightBonus& bonus) {
    enum { kAttack = 1, kDefence, kHealth, kPercent = 100, kBaseAttributes = 4 };
    enum { kRaisesBase = 7, kRaisesAttack };  // types of moves; the others show in battles
    const STianShuData& book = hero.sTianShu;
    if (const CTianShu_LvPair* level = player.game.Table<CTianShu_LvTable>().Find(book.byLevel)) {
        // The level's total and the progress within the level add up: a total of 300 and 40 gained
        // give 340.
        bonus.AddFight(kAttack, level->m_nTotalAtt + book.ustAtt);
        bonus.AddFight(kDefence, level->m_nTotalDef + book.ustDef);
        bonus.AddFight(kHealth, level->m_nTotalHp + book.ustHp);
    }
    for (const std::uint8_t id : book.bySkillID) {
        const CTianShu_ZSPair* move = id == 0 ? nullptr : player.game.Table<CTianShu_ZSTable>().Find(id);
        if (!move) continue;
        // The strength of a move follows the level of the book, not a level of its own.
        const int value = static_cast<int>(move->GetAddProVar(move->GetZhaoShiLevel(book.byLevel)));
        if (move->m_nType == kRaisesAttack) bonus.AddFight(kPercent + kAttack, value);
        // The type is part of the loop's condition, so moves of other types add nothing to the
        // four base attributes.
        for (int i = 0; move->m_nType == kRaisesBase && i < kBaseAttributes; ++i) bonus.AddBase(i, value);
    }
}

const Rules kBooks("Books", [](Game& game) {
    game.OnRequest(Study);
    game.OnRequest(ChangeMoves);
    game.OnRequest(Rename);
    game.OnFightData(AddBook);
});

}  // namespace
