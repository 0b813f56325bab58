/*
 * Keeps grudges in a flat list with one entry for each id. AddEnmityList alone puts an entry in,
 * while the setters change only somebody who is listed already. UpdateEnmity has to be called with
 * the time that has passed, since it lowers all the points and drops whoever has sunk far enough.
 */
#include "Brisol/world/CBiologyEnmity.h"

#include <algorithm>

#include "PellorEngine/GlobleConfig.h"
#include "platform/Numbers.h"

const tagEnmity* CBiologyEnmity::Find(std::int64_t id) const {
    const auto found = std::find(m_lst.begin(), m_lst.end(), tagEnmity{.nID = id});
    return found == m_lst.end() ? nullptr : &*found;
}

std::int32_t CBiologyEnmity::GetEnmity(std::int64_t nID) const {
    const tagEnmity* found = Find(nID);
    return found ? found->nEnmity : 0;
}

bool CBiologyEnmity::SetEnmity(std::int64_t nID, std::int32_t nEnmity) {
    tagEnmity* found = Find(nID);
    if (found) found->nEnmity = nEnmity;
    return found;
}

bool CBiologyEnmity::AddEnmityList(std::int64_t nID) {
    if (Find(nID)) return false;
    m_lst.push_back({.nID = nID});
    return true;
}

bool CBiologyEnmity::AddEnmity(std::int64_t nID, std::int32_t nEnmity) {
    return SetEnmity(nID, CutTo<std::int32_t>(static_cast<double>(GetEnmity(nID)) + nEnmity));
}

// The floor also lifts: an entry that has faded to -5 comes back to 0 here, and its time until it
// is forgotten begins anew.
bool CBiologyEnmity::DecEnmity(std::int64_t nID, std::int32_t nEnmity) {
    const double left = static_cast<double>(GetEnmity(nID)) - nEnmity;
    return SetEnmity(nID, CutTo<std::int32_t>(std::max(left, 0.0)));
}

void CBiologyEnmity::FastFillEnmity(std::int64_t nID, std::int32_t nEnmity) {
    if (!AddEnmityList(nID)) SetEnmity(nID, std::max(GetEnmity(nID), nEnmity));
}

bool CBiologyEnmity::RemoveEnmity(std::int64_t nID) {
    return std::erase(m_lst, tagEnmity{.nID = nID}) > 0;
}

std::int64_t CBiologyEnmity::GetMaxEnmityChar() const {
    const tagEnmity* most = nullptr;
    // Takes equals as well, so of several with the same points the one added last wins.
    for (const tagEnmity& one : m_lst)
        if (!most || one.nEnmity >= most->nEnmity) most = &one;
    return most ? most->nID : 0;
}

void CBiologyEnmity::UpdateEnmity(double seconds) {
    // Fading goes on below zero: an entry at 0 is dropped by the eleventh step from there.
    constexpr std::int32_t kForgotten = -11;
    if ((m_dwLastDecEnmityTime += seconds) < GlobleConfig::UpdateEnmityRate) return;
    m_dwLastDecEnmityTime = 0;
    for (tagEnmity& one : m_lst) --one.nEnmity;
    std::erase_if(m_lst, [](const tagEnmity& one) { return one.nEnmity <= kForgotten; });
}
