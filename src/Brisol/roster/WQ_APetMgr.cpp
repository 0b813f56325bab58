/*
 * Holds the player's pets in the places the server gave them and answers lookups from there.
 * Lookups pass over empty places and return pointers into the store, so a pointer should not be
 * kept across a sync or a Flush. Two kinds of version tell windows about changes: one for the
 * whole store, and one for each unique id.
 */
#include "Brisol/roster/WQ_APetMgr.h"

#include "Brisol/messages/MsgMgr.h"
#include "Brisol/messages/PetMessages.h"
#include "Brisol/tables/PetTables.h"
#include "Brisol/tables/SharedRecords.h"
#include "Brisol/ui/UICommon.h"

WQ_APetMgr* WQ_APetMgr::Instance() {
    static WQ_APetMgr* Inst = new WQ_APetMgr;
    return Inst;
}

template <typename Test>
const WQ_APetMgr::Pet* WQ_APetMgr::FindIf(Test test) const {
    for (const Pet& pet : m_sAllAPetData.apetData)
        if (!pet.Null() && test(pet)) return &pet;
    return nullptr;
}

const WQ_APetMgr::Pet* WQ_APetMgr::GetAPetData(std::int64_t onlyId) const {
    return FindIf([onlyId](const Pet& pet) { return pet.n64APetOnlyID == onlyId; });
}
const WQ_APetMgr::Pet* WQ_APetMgr::GetAPetDataByMasterHeroOnlyID(std::int64_t heroOnlyId) const {
    return FindIf([heroOnlyId](const Pet& pet) {
        // Without the test for 0, a search for hero 0 would find the first pet that nobody
        // carries.
        return pet.n64MasterHeroOnlyID != 0 && pet.n64MasterHeroOnlyID == heroOnlyId;
    });
}
const WQ_APetMgr::Pet* WQ_APetMgr::GetAPetDataByCsvID(std::uint8_t kind) const {
    return FindIf([kind](const Pet& pet) { return pet.byAttPetCsvID == kind; });
}
const WQ_APetMgr::Pet* WQ_APetMgr::GetAPetDataByIdx(std::int32_t place) const {
    const auto& pets = m_sAllAPetData.apetData;
    // Places count from 1 and the store from 0, so place 1 is element 0. The range is tested
    // before the element is touched.
    return WQCommon::UsableAPetIdx(place) && !pets[static_cast<std::size_t>(place - 1)].Null()
               ? &pets[static_cast<std::size_t>(place - 1)]
               : nullptr;
}

std::vector<const WQ_APetMgr::Pet*> WQ_APetMgr::GetAPetDatas(std::uint8_t kind,
                                                             std::int64_t heroOnlyId) const {
    std::vector<const Pet*> pets;
    for (const Pet& pet : m_sAllAPetData.apetData)
        if (!pet.Null() && (kind == 0 || pet.byAttPetCsvID == kind)) pets.push_back(&pet);
    // Tuples compare field by field and false sorts before true; the minus signs put higher values
    // first. For hero 7, his own pet of level 3 leads, then free pets of level 20 and 5, then one
    // of level 50 carried by hero 9. The unique id comes last to settle ties.
    const auto rank = [heroOnlyId](const Pet* pet) {
        return std::tuple(heroOnlyId == 0 || pet->n64MasterHeroOnlyID != heroOnlyId,
                          pet->n64MasterHeroOnlyID != 0, -pet->stLevel, -pet->stGradeLevel, -pet->byQuality,
                          pet->byAttPetCsvID, pet->n64APetOnlyID);
    };
    std::sort(pets.begin(), pets.end(), [&rank](const Pet* a, const Pet* b) { return rank(a) < rank(b); });
    return pets;
}

std::vector<std::int64_t> WQ_APetMgr::GetAPetDatasIdx(std::uint8_t kind, std::int64_t heroOnlyId) const {
    std::vector<std::int64_t> ids;
    for (const Pet* pet : GetAPetDatas(kind, heroOnlyId)) ids.push_back(pet->n64APetOnlyID);
    return ids;
}

std::uint32_t WQ_APetMgr::VerSingleSuperSoldiers(std::int64_t onlyId) const {
    const auto found = m_verAttributePetData.find(onlyId);
    // 0 stands for an id that was never reported.
    return found == m_verAttributePetData.end() ? 0 : found->second;
}

std::int32_t WQ_APetMgr::GetAPetCount() const {
    const auto& pets = m_sAllAPetData.apetData;
    return static_cast<std::int32_t>(
        std::count_if(pets.begin(), pets.end(), [](const Pet& pet) { return !pet.Null(); }));
}

std::string WQ_APetMgr::GetAPetName(std::int32_t kind, std::int32_t quality, std::int32_t grade) {
    const CAttributePet_wqPair* row = CAttributePet_wqTable::Instance()->GetAttributePet_wqPair(kind);
    if (!row) return {};
    // The quality's colour is opened first and closed by "[-]" at the end, so the grade is
    // coloured too. Grade 2 adds "+2", grade 0 adds nothing.
    return UICommon::QualityColorString(quality) + row->m_strName +
           (grade > 0 ? "+" + std::to_string(grade) : "") + "[-]";
}

void WQ_APetMgr::SyncData_AttributePetData(std::int32_t place, const Pet& pet) {
    auto& pets = m_sAllAPetData.apetData;
    if (!WQCommon::UsableAPetIdx(place)) return;
    pets[static_cast<std::size_t>(place - 1)] = pet;
    // Raises the version of this one id. The version of the whole store rises through
    // SyncData_NowShowAPetOnlyID, which the handler of a report calls as well.
    ++m_verAttributePetData[pet.n64APetOnlyID];
}

// Sends up to two requests, one for the pet that walks beside the player and one for those carried
// by heroes. The store is left as it is, so the caller has to clear it afterwards.
bool WQ_APetMgr::DisableAllApet() const {
    const bool shown = NowShowAPetOnlyID() > 0;
    const bool carried = FindIf([](const Pet& pet) { return pet.n64MasterHeroOnlyID > 0; }) != nullptr;
    if (shown) Send(Msg_C_S_Req_TOVU_APet_Show{});
    if (carried) Send(Msg_C_S_Req_TOVU_APet_Wear{});
    return shown || carried;
}
