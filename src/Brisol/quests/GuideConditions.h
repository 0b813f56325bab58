#pragma once
#include <cstdint>
#include <vector>

struct CGuidePair;
struct CGuideStepCfgPair;

/// When a guide of the tutorial begins, when it has become needless, and when the player has done a step.
struct GuideConditions {
    /// All that the guide asks for before it may begin.
    static bool IsGuideMeetConditions(const CGuidePair& guide);
    /// The player has done without the guide what it would teach, or has nothing to do it with.
    static bool CheckGuideFinishedConditions(const CGuidePair& guide);
    /// A quest that the guide belongs to is over.
    static bool IsGuidePast(const CGuidePair& guide);
    /// True for a step without a test of its own.
    static bool IsGuideStepFinish(const CGuideStepCfgPair& step);

    /// Battles tell: the monsters of the last battle, by the monster table, and whether it was won.
    static inline std::vector<std::int32_t> LastMonsters;
    static inline bool LastFightResult = false;
};
