#pragma once
#include <cstdint>
#include <tuple>

/// The area that a cast of a skill hits, with the statuses that it gives.
struct CPartDamge {
    std::uint16_t shCastType = 11;  // CItemDetail::enumCastType; 11 is no cast
    float fRadius = 0;
    float fRadiusSearchDelta = 2;  // the search for targets reaches so much farther
    float fAngle = 0;              // degrees
    float fWidth = 0;
    float fHeight = 0;
    float fCastDistance = 0;
    std::uint16_t shStatusID_AddMe = 0;
    std::uint16_t shstatusLevel_AddMe = 0;
    std::uint16_t shStatusID_AddTarget = 0;
    std::uint16_t shstatusLevel_AddTarget = 0;
    std::uint16_t shCampFlag = 0;  // the side that is hit
    std::uint16_t shAOEPointCount = 0;

private:
    auto Hit() const {
        return std::tie(shCastType, fRadius, fAngle, fWidth, fHeight, fCastDistance, shStatusID_AddMe,
                        shstatusLevel_AddMe, shStatusID_AddTarget, shstatusLevel_AddTarget, shCampFlag,
                        shAOEPointCount);
    }

public:
    /// How far targets are searched stays.
    void Clear() { *this = {.fRadiusSearchDelta = fRadiusSearchDelta}; }
    /// Whether both hit the same; the search for targets makes no difference.
    bool operator==(const CPartDamge& other) const { return Hit() == other.Hit(); }
};
