#pragma once
#include <algorithm>
#include <bit>
#include <cstdint>
#include <initializer_list>
#include <iterator>

#include "Utilites/ScrambledInt.h"
#include "Utilites/StreamWrapper.h"
#include "platform/Numbers.h"

/// Fighting attributes as a stack of layers, one for each source, and their sum. A source changes its own
/// layer only. All of them are message records too.
struct DataWeight {
    /// The sum of whole numbers, which wraps.
    static std::int32_t Wrap(std::initializer_list<std::int32_t> values) {
        std::uint32_t sum = 0;
        for (const std::int32_t value : values) sum += static_cast<std::uint32_t>(value);
        return static_cast<std::int32_t>(sum);
    }

    template <typename T>
    struct StoreData {
        using Value = std::conditional_t<std::is_same_v<T, ScrambledInt>, std::int32_t, T>;

        T nbase{};
        T item_extra{};
        T status_extra{};
        T skill_extra{};
        T other_extra{};
        T auras_extra{};
        T final{};  // as of the last message or UpdateFinal

        static constexpr T StoreData::*kLayers[] = {&StoreData::nbase,        &StoreData::item_extra,
                                                    &StoreData::status_extra, &StoreData::skill_extra,
                                                    &StoreData::other_extra,  &StoreData::auras_extra};

        /// The sum of the layers as they are now; whole numbers wrap.
        Value GetFinalVal() const {
            Value sum = nbase;
            for (std::size_t i = 1; i < std::size(kLayers); ++i) sum = Sum(sum, this->*kLayers[i]);
            return sum;
        }
        void UpdateFinal() { final = GetFinalVal(); }
        void Clear() { *this = {}; }
        /// Files hold the layers only: call UpdateFinal after reading.
        void Transfer(StreamWrapper& stream) {
            for (const auto layer : kLayers) stream(this->*layer);
        }

        friend StoreData operator+(const StoreData& a, const StoreData& b) {
            StoreData sum;
            for (const auto layer : kLayers) sum.*layer = Sum(a.*layer, b.*layer);
            sum.UpdateFinal();
            return sum;
        }
        /// Each layer is cut towards zero by itself.
        friend StoreData operator*(const StoreData& data, float factor) {
            StoreData product;
            for (const auto layer : kLayers) product.*layer = Scale(data.*layer, factor);
            product.UpdateFinal();
            return product;
        }

    private:
        static Value Sum(Value a, Value b) {
            if constexpr (std::is_same_v<Value, std::int32_t>)
                return Wrap({a, b});
            else
                return a + b;
        }
        static Value Scale(Value value, float factor) {
            if constexpr (std::is_same_v<Value, std::int32_t>)
                return CutTo<Value>(static_cast<float>(value) * factor);
            else
                return value * factor;
        }
    };

    using SSignedStoreData = StoreData<std::int32_t>;
    using SUnsignedStoreData = SSignedStoreData;
    using SBoolStoreData = StoreData<bool>;  // true as soon as one layer is
    using SStoreFloatData = StoreData<float>;
    using SStoreIntData = StoreData<ScrambledInt>;  // hidden from those who search the memory

    /// Eight bytes that hold a number of one kind or another.
    struct SingleUnion {
        std::int64_t _lVal = 0;

        std::int8_t _sbVal() const { return static_cast<std::int8_t>(_lVal); }
        std::int16_t _shVal() const { return static_cast<std::int16_t>(_lVal); }
        std::int32_t _iVal() const { return static_cast<std::int32_t>(_lVal); }
        float _fVal() const { return std::bit_cast<float>(_iVal()); }
        void Clear() { _lVal = 0; }
        void Transfer(StreamWrapper& stream) { stream(_lVal); }

        friend SingleUnion operator+(SingleUnion a, SingleUnion b) {
            return {static_cast<std::int64_t>(static_cast<std::uint64_t>(a._lVal) +
                                              static_cast<std::uint64_t>(b._lVal))};
        }
    };

    /// Attack and defence of one element.
    struct Element {
        std::int32_t item_stAtt = 0;
        std::int32_t item_stDef = 0;
        std::int32_t exec_stAtt = 0;
        std::int32_t exec_stDef = 0;
        std::int32_t status_stAtt = 0;
        std::int32_t status_stDef = 0;
        std::int32_t other_stAtt = 0;
        std::int32_t other_stDef = 0;
        std::int32_t auras_stAtt = 0;
        std::int32_t auras_stDef = 0;
        std::int32_t final_Att = 0;
        std::int32_t final_Def = 0;

        /// The sum of the layers, not below 0.
        std::int32_t GetFinal_Att() const { return std::max(0, SumAtt()); }
        std::int32_t GetFinal_Def() const { return std::max(0, SumDef()); }
        void UpdateFinal_Att() { final_Att = GetFinal_Att(); }
        void UpdateFinal_Def() { final_Def = GetFinal_Def(); }
        void ClearAtt() {
            item_stAtt = exec_stAtt = status_stAtt = other_stAtt = auras_stAtt = final_Att = 0;
        }
        void ClearDef() {
            item_stDef = exec_stDef = status_stDef = other_stDef = auras_stDef = final_Def = 0;
        }

        /// Its final values are the plain sums and may be below 0.
        friend Element operator*(const Element& e, float factor) {
            const auto scale = [factor](std::int32_t value) {
                return CutTo<std::int32_t>(static_cast<float>(value) * factor);
            };
            Element product{scale(e.item_stAtt),  scale(e.item_stDef),   scale(e.exec_stAtt),
                            scale(e.exec_stDef),  scale(e.status_stAtt), scale(e.status_stDef),
                            scale(e.other_stAtt), scale(e.other_stDef),  scale(e.auras_stAtt),
                            scale(e.auras_stDef)};
            product.final_Att = product.SumAtt();
            product.final_Def = product.SumDef();
            return product;
        }

    private:
        std::int32_t SumAtt() const {
            return Wrap({item_stAtt, exec_stAtt, status_stAtt, other_stAtt, auras_stAtt});
        }
        std::int32_t SumDef() const {
            return Wrap({item_stDef, exec_stDef, status_stDef, other_stDef, auras_stDef});
        }
    };
};
