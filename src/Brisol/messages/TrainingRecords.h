/*
 * Holds plain records for training values, with small lookups on two of them. Unused places are
 * marked by an attribute index of -1, and the lookups return copies, so changing a result doesn't
 * change the record.
 */
#pragma once
#include "Brisol/messages/MessageLimits.h"
#include "Utilites/net/Message.h"

// Training of older characters, which no message carries any more.

struct SBaseAtt_Coefficient {
    std::int32_t nType = 0;
    float nCoefficient1 = 0;
    float nCoefficient2 = 0;
    float nCoefficient3 = 0;
    float nCoefficient4 = 0;
};
static_assert(wire_size<SBaseAtt_Coefficient> == 20);

struct SAttrUp {
    std::int8_t cType = 0;
    std::int16_t stWhichAttr = 0;
};

struct SGodPro {
    // -1 stands for no attribute, as 0 could be a real index.
    std::int16_t stProIndex = -1;
    std::uint8_t ucLevel = 1;
    std::uint32_t dwExp = 0;
};
static_assert(wire_size<SGodPro> == 7);

struct SHeroTeamElement {
    std::int64_t nOnlyId = 0;
    std::uint16_t nItemID = 0;
    std::uint8_t ucCallType = 0;

    // Compares all three fields, so the same hero with another call type is a different element.
    bool operator==(const SHeroTeamElement&) const = default;
};
static_assert(wire_size<SHeroTeamElement> == 11);

struct S_TrainData {
    std::int16_t stUnSaveValue = 0;
    std::int16_t stAttrIndex = -1;
    std::int32_t nValue = 0;
};
static_assert(wire_size<S_TrainData> == 8);

struct S_TotalTrain {
    bool bHaveUnSaveValue = false;
    // 33 - 1 = 32 bytes at 8 for each entry means that MAX_TRAINATTR is 4.
    std::array<S_TrainData, MESSAGELEN_DEFINE::MAX_TRAINATTR> sTrain{};

    /// An empty entry when the attribute isn't trained.
    S_TrainData GetTrainAttrData(int stIndex) const {
        // The first match wins. Asking for -1 finds the first unused place, which holds the same
        // values as the empty entry unless somebody has written to it.
        for (const S_TrainData& train : sTrain)
            if (train.stAttrIndex == stIndex) return train;
        return {};
    }
    bool IsNeedSaveTrain() const {
        // The flag isn't enough: one negative unsaved value blocks the saving. With the flag set,
        // the values 3, 0, 0, 0 give true and 3, -1, 0, 0 give false. Unused places hold 0 and
        // don't get in the way.
        return bHaveUnSaveValue && std::none_of(sTrain.begin(), sTrain.end(), [](const S_TrainData& train) {
                   return train.stUnSaveValue < 0;
               });
    }
};
static_assert(wire_size<S_TotalTrain> == 33);

struct S_WingsTocultivate {
    S_TrainData sTrain{};

    S_TrainData GetTrainAttrData(int stIndex) const {
        // The same lookup for a single entry; a miss gives index -1 and value 0.
        return sTrain.stAttrIndex == stIndex ? sTrain : S_TrainData{};
    }
};
static_assert(wire_size<S_WingsTocultivate> == 8);
