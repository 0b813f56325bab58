#pragma once
#include <cstdint>
#include <vector>

/// Whom a creature bears a grudge, and how strong it is. It fades by one point a second, and is forgotten
/// some time after it has come to nothing.
class CBiologyEnmity {
public:
    void Clear() { *this = {}; }
    bool HasEnmity(std::int64_t nOnlyId) const { return Find(nOnlyId) != nullptr; }
    /// 0 for somebody unknown.
    std::int32_t GetEnmity(std::int64_t nOnlyId) const;
    /// Raises it to that, and never lowers it. The first time only makes the other known.
    void FastFillEnmity(std::int64_t nOnlyId, std::int32_t nEnmity);
    /// False for somebody unknown.
    bool RemoveEnmity(std::int64_t nOnlyId);
    /// Whom it hates most, the last of several; 0 for nobody.
    std::int64_t GetMaxEnmityChar() const;
    void UpdateEnmity(double seconds);

private:
    struct Enmity {
        std::int64_t id;
        std::int32_t value;
    };
    const Enmity* Find(std::int64_t id) const;

    std::vector<Enmity> m_lst;
    double m_sinceStep = 0;
};
