#include "Brisol/world/CBiologyEnmity.h"

#include <algorithm>

const CBiologyEnmity::Enmity* CBiologyEnmity::Find(std::int64_t id) const {
    const auto found =
        std::find_if(m_lst.begin(), m_lst.end(), [id](const Enmity& one) { return one.id == id; });
    return found == m_lst.end() ? nullptr : &*found;
}

std::int32_t CBiologyEnmity::GetEnmity(std::int64_t nOnlyId) const {
    const Enmity* found = Find(nOnlyId);
    return found ? found->value : 0;
}

void CBiologyEnmity::FastFillEnmity(std::int64_t nOnlyId, std::int32_t nEnmity) {
    for (Enmity& one : m_lst)
        if (one.id == nOnlyId) return void(one.value = std::max(one.value, nEnmity));
    m_lst.push_back({nOnlyId, 0});
}

bool CBiologyEnmity::RemoveEnmity(std::int64_t nOnlyId) {
    return std::erase_if(m_lst, [nOnlyId](const Enmity& one) { return one.id == nOnlyId; }) > 0;
}

std::int64_t CBiologyEnmity::GetMaxEnmityChar() const {
    const Enmity* most = nullptr;
    for (const Enmity& one : m_lst)
        if (!most || one.value >= most->value) most = &one;
    return most ? most->id : 0;
}

void CBiologyEnmity::UpdateEnmity(double seconds) {
    constexpr double kStep = 1;
    constexpr std::int32_t kForgotten = -11;
    if ((m_sinceStep += seconds) < kStep) return;
    m_sinceStep = 0;
    for (Enmity& one : m_lst) --one.value;
    std::erase_if(m_lst, [](const Enmity& one) { return one.value <= kForgotten; });
}
