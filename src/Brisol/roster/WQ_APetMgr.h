#pragma once
#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "Brisol/messages/PetRecords.h"

/// The player's companion pets as the server has last reported them. A hero carries one at most, and one
/// walks beside the player.
class WQ_APetMgr {
public:
    using Pet = STovu_AttributePetData;
    static WQ_APetMgr* Instance();

    /// The pet that walks beside the player, or 0. Whoever shows it in the world follows this id.
    std::int64_t NowShowAPetOnlyID() const { return m_sAllAPetData.n64NowShow_APetOnlyID; }

    /// Rises with all that the server says of pets. A window that has seen both versions knows them as they
    /// are.
    std::uint32_t Ver_AllAPetData() const { return m_verAllAPetData; }
    /// Rises with each report of this pet, and stays when the pet is gone.
    std::uint32_t VerSingleSuperSoldiers(std::int64_t onlyId) const;

    // Null when there is no such pet.

    const Pet* GetAPetData(std::int64_t onlyId) const;
    const Pet* GetAPetDataByMasterHeroOnlyID(std::int64_t heroOnlyId) const;
    /// The first one of a kind.
    const Pet* GetAPetDataByCsvID(std::uint8_t kind) const;
    /// By the server's place, 1 to 100.
    const Pet* GetAPetDataByIdx(std::int32_t place) const;

    /// Of one kind, or of all with 0: that of the hero first, then those that nobody carries, the best first.
    std::vector<const Pet*> GetAPetDatas(std::uint8_t kind = 0, std::int64_t heroOnlyId = 0) const;
    /// The same by their unique ids.
    std::vector<std::int64_t> GetAPetDatasIdx(std::uint8_t kind = 0, std::int64_t heroOnlyId = 0) const;
    std::int32_t GetAPetCount() const;
    bool HaAnyAPet() const { return GetAPetCount() > 0; }
    /// In the colour of its quality, with its grade from 1 on; empty for an unknown kind.
    static std::string GetAPetName(std::int32_t kind, std::int32_t quality, std::int32_t grade);

    // For the server's answers.

    void SyncData_NowShowAPetOnlyID(std::int64_t onlyId) {
        m_sAllAPetData.n64NowShow_APetOnlyID = onlyId;
        ++m_verAllAPetData;
    }
    /// Places outside of 1 to 100 are ignored.
    void SyncData_AttributePetData(std::int32_t place, const Pet& pet);
    void SyncDataFromServer(const STovu_AllAPetData& all) {
        m_sAllAPetData = all;
        ++m_verAllAPetData;
    }
    void Flush() { m_sAllAPetData = {}; }
    /// The server has closed the feature: asks it to take all pets off. False when there was none to take
    /// off.
    bool DisableAllApet() const;

private:
    template <typename Test>
    const Pet* FindIf(Test test) const;

    STovu_AllAPetData m_sAllAPetData;
    std::uint32_t m_verAllAPetData = 0;
    std::map<std::int64_t, std::uint32_t> m_verAttributePetData;  // by unique id
};
