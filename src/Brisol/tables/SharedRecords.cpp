/*
 * Turns text cells of the game tables into typed values: attribute effects, item counts, the star
 * arrays of the wanted tasks, and the item and level pairs of an achievement. A list is cut into
 * parts first, then each part at '*'. What counts as a failure differs by method, so callers must
 * know whether a false result left the record untouched.
 */
#include "Brisol/tables/SharedRecords.h"

#include "PellorEngine/ListCell.h"
#include "Utilites/DebugCustom.h"

namespace {
/// Fills two numbers from "a*b". False when there are two values and one is no number.
template <typename A, typename B>
bool ReadPair(std::string_view text, A& first, B& second) {
    // Another count of values isn't an error: "5*10*2" gives true and leaves both fields as they
    // were.
    if (Split(text, '*').size() != 2) return true;
    const auto pair = ListValues<A, B>(text);
    if (pair) std::tie(first, second) = *pair;
    return pair.has_value();
}
}  // namespace

bool AttributeEffect::ParseValueCfg(std::string_view strValueCfg) {
    const std::vector<std::string_view> values = Split(strValueCfg, '*');
    if (values.size() != 3) return false;
    // A type that is no number becomes 0, which is eType_None, so "x*1*5" parses with true but
    // fails IsValid.
    const auto number = [&values](std::size_t i) { return ParseNumber<std::int32_t>(values[i]).value_or(0); };
    *this = AttributeEffect(static_cast<EAttriType>(number(0)), number(1), number(2));
    return true;
}

std::vector<AttributeEffect> AttributeEffect::ParseList(std::string_view strList) {
    std::vector<AttributeEffect> effects;
    const auto add = [&effects](std::string_view part) {
        // The constructor drops the result of ParseValueCfg; a part without three values keeps the
        // default eType_Max and is refused by IsValid.
        const AttributeEffect effect(part);
        if (effect.IsValid()) effects.push_back(effect);
        return effect.IsValid();
    };
    if (!ForEachPart(strList, add))
        DebugCustom::LogError("can't read the effects \"" + std::string(strList) + '"');
    return effects;
}

bool ReadItemCounts(std::string_view cell, ItemCounts& items, std::size_t max) {
    return ListEach<std::uint16_t, std::int64_t>(cell, [&](std::uint16_t item, std::int64_t count) {
        // The limit counts pairs, not different items: with max 2, "5*1|5*2|7*3" adds 3 to item 5
        // and nothing to item 7.
        if (max == 0) return;
        --max;
        items[item] += count;
    });
}

bool STableWanted::AddWanted(std::string_view szText, std::string_view szText1, std::string_view szText2,
                             std::string_view szText3) {
    const auto experience = PartNumbers<float>(szText);
    const auto automatic = PartNumbers<std::int32_t>(szText1);
    const auto once = PartNumbers<std::int32_t>(szText2);
    const auto all = PartNumbers<std::int32_t>(szText3);
    const auto isFull = [](const auto& numbers) { return numbers && numbers->size() == 5; };
    // All four are checked before the first copy, so a failure leaves no half-filled record, and
    // five values each fit the arrays exactly.
    if (!isFull(experience) || !isFull(automatic) || !isFull(once) || !isFull(all)) return false;
    std::copy(experience->begin(), experience->end(), fAmplificationExp.begin());
    std::copy(automatic->begin(), automatic->end(), nAutoRefRate.begin());
    std::copy(once->begin(), once->end(), nOnceRefRate.begin());
    std::copy(all->begin(), all->end(), nAllRefRate.begin());
    return true;
}

bool CAchCfg::AddItemInfo(std::string_view strInfo) {
    return ReadPair(strInfo, ustItemID, nItemCnt);
}
bool CAchCfg::SetLevelInterval(std::string_view strInfo) {
    return ReadPair(strInfo, nMinLevel, nMaxLevel);
}
