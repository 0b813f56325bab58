#include "Brisol/tables/SharedRecords.h"

#include "PellorEngine/ListCell.h"

namespace {
/// Fills two numbers from "a*b". False when there are two values and one is no number.
template <typename A, typename B>
bool ReadPair(std::string_view text, A& first, B& second) {
    if (Split(text, '*').size() != 2) return true;
    const auto pair = ListValues<A, B>(text);
    if (pair) std::tie(first, second) = *pair;
    return pair.has_value();
}
}  // namespace

bool AttributeEffect::ParseValueCfg(std::string_view strValueCfg) {
    const std::vector<std::string_view> values = Split(strValueCfg, '*');
    if (values.size() != 3) return false;
    const auto number = [&values](std::size_t i) { return ParseNumber<std::int32_t>(values[i]).value_or(0); };
    *this = AttributeEffect(static_cast<EAttriType>(number(0)), number(1), number(2));
    return true;
}

std::vector<AttributeEffect> AttributeEffect::ParseList(std::string_view strList) {
    std::vector<AttributeEffect> effects;
    for (std::string_view part : ListParts(strList))
        if (const AttributeEffect effect(part); effect.IsValid()) effects.push_back(effect);
    return effects;
}

bool ReadItemCounts(std::string_view cell, ItemCounts& items, std::size_t max) {
    for (std::string_view part : ListParts(cell)) {
        if (max-- == 0) break;
        const auto item = ListValues<std::uint16_t, std::int64_t>(part);
        if (!item) return false;
        items.emplace(std::get<0>(*item), std::get<1>(*item));
    }
    return true;
}

bool CAchCfg::AddItemInfo(std::string_view strInfo) {
    return ReadPair(strInfo, ustItemID, nItemCnt);
}
bool CAchCfg::SetLevelInterval(std::string_view strInfo) {
    return ReadPair(strInfo, nMinLevel, nMaxLevel);
}
