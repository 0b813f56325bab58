#pragma once
#include <utility>
#include <vector>

#include "Brisol/tables/ItemCounts.h"
#include "Brisol/ui/FillList.h"

class Label;

/// A small cell in a list of rewards.
struct RewardCell : RowBinder {
    std::uint16_t ItemID = 0;
};

namespace detail {
using Rewards = std::vector<std::pair<std::uint16_t, std::int64_t>>;
Rewards KnownRewards(const ItemCounts& rewards);
void BindReward(RewardCell& cell);
void ShowReward(RewardCell& cell, const Rewards::value_type& reward, Label* number);
}  // namespace detail

/// Lists items and their numbers; a press tells about the item. Cells are of a class like
/// Item_RewardItemCtrl.
template <typename Cell>
void FillRewards(Component* list, Component* model, const ItemCounts& rewards,
                 Label* (Cell::*number)() const) {
    const detail::Rewards known = detail::KnownRewards(rewards);
    FillList<Cell>(
        list, model, known.size(), [](Cell& cell) { detail::BindReward(cell); },
        [&](Cell& cell, std::size_t i) { detail::ShowReward(cell, known[i], (cell.*number)()); });
}
