/*
 * Works out a hero's proficiency from two arrays of TOVUHeroInfo: what is the hero's own and what
 * manuals lend. Changes go through the setters into one array each; proficiency readers pass
 * through GetKungFunRepairAll, which joins both, so the class and group lookups count lent points
 * too. Every such addition uses one helper that holds the cap.
 */
#include "Brisol/messages/HeroRecords.h"

namespace {

constexpr int kMaxXiuWei = 1500;

// Guards the array index: table numbers are cast to the enum unchecked, so both ends need the
// test.
bool Exists(enumTovu_XiuWei kind) {
    return kind >= enumTovu_XiuWei::eProficient_DaoFa && kind < enumTovu_XiuWei::eProficient_Max;
}

/// What the server sends is a 16-bit sum, so a negative amount takes away.
std::uint16_t Add(std::uint16_t value, std::uint16_t amount) {
    // The sum is an int and is cut to 16 bits before the cap applies: 100 plus 65531 (-5) gives
    // 65631, which becomes 95. 1400 plus 200 gives 1500.
    return std::min<std::uint16_t>(value + amount, kMaxXiuWei);
}

}  // namespace

std::uint16_t TOVUHeroInfo::GetKungFunRepairAll(enumTovu_XiuWei emXiuWei) const {
    if (!Exists(emXiuWei)) return 0;
    const auto kind = static_cast<std::size_t>(emXiuWei);
    return Add(ustKungFuRepair[kind], ustTmpKungFuRepair[kind]);
}

void TOVUHeroInfo::SetKungFuRepair(enumTovu_XiuWei emXiuWei, std::uint16_t nAddVar) {
    if (!Exists(emXiuWei)) return;
    std::uint16_t& value = ustKungFuRepair[static_cast<std::size_t>(emXiuWei)];
    value = Add(value, nAddVar);
}

void TOVUHeroInfo::SetKungFuRepairToMijiSkill(enumTovu_XiuWei emXiuWei, std::uint16_t nAddVar) {
    if (!Exists(emXiuWei)) return;
    std::uint16_t& value = ustTmpKungFuRepair[static_cast<std::size_t>(emXiuWei)];
    value = Add(value, nAddVar);
}

std::uint16_t TOVUHeroInfo::SumXiuWeiValue() const {
    int sum = 0;
    for (int kind = 0; kind < std::ssize(ustKungFuRepair); ++kind)
        sum += GetKungFunRepairAll(static_cast<enumTovu_XiuWei>(kind));
    // Fits in 16 bits: seven kinds of at most 1500 make 10500.
    return static_cast<std::uint16_t>(sum);
}

std::uint16_t TOVUHeroInfo::GetXiuWeiVar(int nType) const {
    // Groups are tested first, so a number that names a group is not read as a kind. Other numbers
    // go on to the kind lookup, which gives 0 if there is no such kind.
    switch (static_cast<enumTovu_XiuWei_Group>(nType)) {
        case enumTovu_XiuWei_Group::eProficientGrp_WaiGong:
            return GetSkillClassMaxXiuwei(enumTovu_SkillClass::eWqSKillClass_WaiGong);
        case enumTovu_XiuWei_Group::eProficientGrp_NeiGong:
            return GetSkillClassMaxXiuwei(enumTovu_SkillClass::eWqSkillClass_NeiGong);
        case enumTovu_XiuWei_Group::eProficientGrp_QingGong:
            return GetSkillClassMaxXiuwei(enumTovu_SkillClass::eWqSkillClass_QingGong);
    }
    return GetKungFunRepairAll(static_cast<enumTovu_XiuWei>(nType));
}

std::uint16_t TOVUHeroInfo::GetSkillClassMaxXiuwei(enumTovu_SkillClass skillClass) const {
    using enum enumTovu_XiuWei;
    const auto best = [this](std::initializer_list<enumTovu_XiuWei> kinds) {
        std::uint16_t value = 0;
        for (const enumTovu_XiuWei kind : kinds) value = std::max(value, GetKungFunRepairAll(kind));
        return value;
    };
    switch (skillClass) {
        case enumTovu_SkillClass::eWqSKillClass_WaiGong:
            return best({eProficient_DaoFa, eProficient_JianShu, eProficient_QiangGun, eProficient_QuanJiao});
        case enumTovu_SkillClass::eWqSkillClass_NeiGong:
            return best({eProficient_ChunYin, eProficient_ChunYang});
        case enumTovu_SkillClass::eWqSkillClass_QingGong:
            return best({eProficient_QingGong});
        default:
            return 0;
    }
}

std::uint16_t TOVUHeroInfo::GetSkillClassMaxXiuwei() const {
    using enum enumTovu_SkillClass;
    return GetSkillClassMaxXiuwei(eWqSKillClass_WaiGong) + GetSkillClassMaxXiuwei(eWqSkillClass_NeiGong) +
           GetSkillClassMaxXiuwei(eWqSkillClass_QingGong);
}

std::uint16_t TOVUHeroInfo::GetBaseAtt(enumTovu_BaseAttr emType) const {
    const auto type = static_cast<std::size_t>(emType);
    // A negative value turns into a huge size_t, so one comparison covers both ends.
    return type < ustBaseAttrAddPoint.size() ? ustBaseAttrAddPoint[type] : 0;
}

int TOVUHeroInfo::GetTianFuCount() const {
    // Counts by what is not free, so gaps may lie anywhere: 3 zeros in 10 places give 7.
    return static_cast<int>(ubyTianFu.size() - std::count(ubyTianFu.begin(), ubyTianFu.end(), 0));
}
