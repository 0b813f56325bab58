#pragma once
#include <cstdint>
#include <vector>

inline constexpr std::uint32_t ENMITY_NOTINLIST = 0xFFFFFFFF;
inline constexpr std::int32_t NULLID = 65535;

struct tagEnmity {
    std::int64_t nID = 0;
    std::int32_t nEnmity = 0;
    std::uint32_t nDecEnmityRate = 0;
    bool bNeedOpenFightState = false;

    bool operator==(const tagEnmity& other) const { return nID == other.nID; }
};

/// How strong a grudge somebody bears others, by their ids. Questions about somebody unknown answer 0 or
/// false.
class IEnmityChar {
public:
    virtual ~IEnmityChar() = default;

    virtual bool HasEnmity(std::int64_t nID) const = 0;
    virtual std::int32_t GetEnmity(std::int64_t nID) const = 0;
    virtual bool SetEnmity(std::int64_t nID, std::int32_t nEnmity) = 0;
    /// Makes somebody known. False when he is already.
    virtual bool AddEnmityList(std::int64_t nID) = 0;
    virtual bool RemoveEnmity(std::int64_t nID) = 0;
    virtual bool AddEnmity(std::int64_t nID, std::int32_t nEnmity) = 0;
    /// Never below 0.
    virtual bool DecEnmity(std::int64_t nID, std::int32_t nEnmity) = 0;
    /// Raises it to that, and never lowers it. The first time only makes the other known.
    virtual void FastFillEnmity(std::int64_t nID, std::int32_t nEnmity) = 0;
    /// Whom he hates most, the last of several; 0 for nobody.
    virtual std::int64_t GetMaxEnmityChar() const = 0;
    virtual void ClearAllEnmity() = 0;
};

/// Whom a creature bears a grudge, and how strong it is. It fades by one point a second, and is forgotten
/// some time after it has come to nothing.
class CBiologyEnmity : public IEnmityChar {
public:
    void ClearAllEnmity() override { *this = {}; }
    bool HasEnmity(std::int64_t nID) const override { return Find(nID) != nullptr; }
    std::int32_t GetEnmity(std::int64_t nID) const override;
    bool SetEnmity(std::int64_t nID, std::int32_t nEnmity) override;
    bool AddEnmityList(std::int64_t nID) override;
    bool RemoveEnmity(std::int64_t nID) override;
    bool AddEnmity(std::int64_t nID, std::int32_t nEnmity) override;
    bool DecEnmity(std::int64_t nID, std::int32_t nEnmity) override;
    void FastFillEnmity(std::int64_t nID, std::int32_t nEnmity) override;
    std::int64_t GetMaxEnmityChar() const override;
    void UpdateEnmity(double seconds);

private:
    const tagEnmity* Find(std::int64_t id) const;
    tagEnmity* Find(std::int64_t id) {
        return const_cast<tagEnmity*>(static_cast<const CBiologyEnmity*>(this)->Find(id));
    }

    std::vector<tagEnmity> m_lst, m_damagelst;
    double m_dwLastDecEnmityTime = 0;
};
