// The player's values by number: money, experience, attributes and times.
#include "Brisol/messages/BiologyPropID.h"
#include "Brisol/messages/CBaseFightInfo.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "platform/Numbers.h"

namespace {

/// The VIP level with the card in use, by the kind of the card.
std::int64_t VipLevel(const SCharInfoClient2& record) {
    // A card can only raise the bought level, never lower it. A bought level of 3 with a card of
    // kind 0 stays 3; with a card of kind 3 it becomes 4.
    const SVipCard& card = record.otherdataclient_5.sVipCard;
    constexpr std::int32_t kLevels[] = {2, 1, 2, 4};
    const std::int32_t bought = record.baseinfo.liveinfo.bIsVIP;
    // The kind is compared as an unsigned size, so a negative one would also count as too large
    // and never reach the table.
    if (!card.bUseVipCard || card.shType >= std::size(kLevels)) return bought;
    return std::max(bought, kLevels[card.shType]);
}

/// Tells a change of a further currency, as far as the flags ask for it.
void TellChange(std::uint8_t btNoticeModel, const std::string& name, std::int64_t difference) {
    using Notice = ENOTIFICATION_MODEL;
    // Two of the flags cover both directions, the other two one direction each. A difference of 0
    // is told under none of them.
    const bool either = Notice::IS_SHOW_DIFF(btNoticeModel) || Notice::IS_SHOW_ALL(btNoticeModel);
    const bool up = difference > 0 && (either || Notice::IS_SHOW_UP(btNoticeModel));
    const bool down = difference < 0 && (either || Notice::IS_SHOW_DOWN(btNoticeModel));
    if (!up && !down) return;
    using enum eString_client_EnumType;
    // The amount is shown without its sign, as the chosen text already says gain or loss: a
    // difference of -500 gives the text for a loss with "500".
    MessageTipsLogic::TipAfterFight(
        UICommon::GetString(up ? eEnumType_GetItemInfo : eEnumType_Tips_Simple_LostSomething, name,
                            LogicCommon::FormatCommonNumString(std::abs(difference))));
}

// The items that name the currencies are numbered in the order of the currency types, so the
// currency with index 2 has item 113.
constexpr std::int32_t kFirstCurrencyItem = 111;
bool IsCurrency(enUpdataType type) {
    // Relies on the currency types standing in one unbroken run of the enum. The distance from the
    // first one is the index used by GetCurrencyByType and SetCurrencyByType.
    return type >= TYPE_CharAttr_LingGuangSan && type <= TYPE_CharAttr_NiZhuanXuanJing;
}

/// How a value of the record is read and, where the server changes it alone, written.
struct Place {
    // Null where the type can't be read; GetData then answers kNoData.
    std::int64_t (*read)(const SCharInfoClient2&) = nullptr;
    // Null where a single value isn't written; UpdateData then leaves the record alone but still
    // reports success.
    void (*write)(SCharInfoClient2&, std::int64_t) = nullptr;
};

/// A plain field, given as a lambda without captures; a narrow one takes the low bits.
template <typename F>
constexpr Place Field(F) {
    // The lambda type is created anew inside each function with F{}, so nothing is captured and
    // both functions convert to plain pointers. Its auto& parameter lets the same lambda serve the
    // const record for reading and the mutable one for writing.
    return {[](const SCharInfoClient2& record) { return static_cast<std::int64_t>(F{}(record)); },
            [](SCharInfoClient2& record, std::int64_t value) {
                auto& field = F{}(record);
                // decltype gives a reference type here, so the reference has to come off before
                // the value can be cast to the field's own type.
                field = static_cast<std::remove_reference_t<decltype(field)>>(value);
            }};
}
/// A fight attribute, which the server sends in layers.
template <auto Attribute>
constexpr Place Fight() {
    // Only the reader is set. UpdateData therefore passes over these types; ApplyAttrs changes the
    // attributes directly through its own map.
    return {[](const SCharInfoClient2& record) -> std::int64_t {
        return (record.baseinfo.fight.*Attribute).GetFinalVal();
    }};
}
// Like the fight attributes, the elements can only be read here. Attack and defence share one
// entry of sElements, so both templates must be given the same index for the same element.
template <int Index>
constexpr Place ElementAttack() {
    return {[](const SCharInfoClient2& r) -> std::int64_t {
        return r.baseinfo.fight.sElements[Index].GetFinal_Att();
    }};
}
template <int Index>
constexpr Place ElementDefence() {
    return {[](const SCharInfoClient2& r) -> std::int64_t {
        return r.baseinfo.fight.sElements[Index].GetFinal_Def();
    }};
}
/// Strength, constitution, agility, intelligence, magic, charm: writing leaves the base layer alone.
template <int Index>
constexpr Place Base() {
    return {
        [](const SCharInfoClient2& r) -> std::int64_t { return r.baseinfo.BaseAttr[Index].GetFinalVal(); },
        [](SCharInfoClient2& record, std::int64_t value) {
            auto& attribute = record.baseinfo.BaseAttr[Index];
            // The order matters: clear first, then put the value into nbase, then update the final
            // value from it. ApplyAttrs takes the same steps for the fight attributes.
            attribute.Clear();
            attribute.nbase = static_cast<std::int32_t>(value);
            attribute.UpdateFinal();
        }};
}

// One entry for each number up to and including TYPE_MAX, hence the size of one more. The table is
// built on the first call and shared from then on. A type that isn't set below keeps two null
// pointers, which GetData and UpdateData both test for. A new plain value needs just one line
// here, and one in kRecord if the server sends it singly.
const std::array<Place, TYPE_MAX + 1>& Places() {
    static const auto kPlaces = [] {
        using F = FightingDataLV2;
        std::array<Place, TYPE_MAX + 1> at;
        at[TYPE_HP] = Field([](auto& r) -> auto& { return r.baseinfo.TemporaryInfo.nHp; });
        // The percentage counts in ten-thousandths: an sHPMax of 4000 with an sHPMaxPer of 2500
        // gives 4000 * 1.25 = 5000. Dividing by 10000.0 keeps the fraction, which a division of
        // integers would lose, and the cast drops what remains after the point. UpdateData uses
        // this result as the cap for health.
        at[TYPE_HPMAX] = {[](const SCharInfoClient2& record) -> std::int64_t {
            const F& fight = record.baseinfo.fight;
            return static_cast<std::int64_t>(fight.sHPMax.GetFinalVal() *
                                             (1 + fight.sHPMaxPer.GetFinalVal() / 10000.0));
        }};
        at[TYPE_MP] = Field([](auto& r) -> auto& { return r.baseinfo.TemporaryInfo.nMp; });
        at[TYPE_MPMAX] = Fight<&F::sMPMax>();
        at[TYPE_EXP] = Field([](auto& r) -> auto& { return r.baseinfo.TemporaryInfo.dwExp; });
        at[TYPE_EXPNOTUSED] = Field([](auto& r) -> auto& { return r.baseinfo.TemporaryInfo.dwExpNotUsed; });
        at[TYPE_MONEY] = Field([](auto& r) -> auto& { return r.baseinfo.liveinfo.dwMoney; });
        at[TYPE_Silver] = Field([](auto& r) -> auto& { return r.baseinfo.liveinfo.dwSilver; });
        at[TYPE_GLOD] = Field([](auto& r) -> auto& { return r.baseinfo.liveinfo.dwRMBGold; });
        at[TYPE_BINDMONEY] = Field([](auto& r) -> auto& { return r.baseinfo.liveinfo.dwBindMoney; });
        at[TYPE_BINDSILVER] = Field([](auto& r) -> auto& { return r.baseinfo.liveinfo.dwBindSilver; });
        at[TYPE_PHYSICATT] = Fight<&F::sAtt>();
        // Both numbers read the same attribute; the record lookup makes no difference between the
        // defence and its maximum.
        at[TYPE_PHYSICDEF] = at[TYPE_PHYSICDEFMAX] = Fight<&F::sDef>();
        // The number is the position in BaseAttr, which has constitution before agility. Swapping
        // two of them would show and write the wrong attribute.
        at[TYPE_STRENGTH_LEVEL] = Base<0>();
        at[TYPE_CONSTITUTION_LEVEL] = Base<1>();
        at[TYPE_AGILITY_LEVEL] = Base<2>();
        at[TYPE_INTELLIGENCE_LEVEL] = Base<3>();
        at[TYPE_MAGIC_LEVEL] = Base<4>();
        at[TYPE_CHARM_LEVEL] = Base<5>();
        at[TYPE_EXACT] = Fight<&F::sHitRate>();
        at[TYPE_DODGE] = Fight<&F::sDodgeRate>();
        // Written only: it is read with GetExploit.
        at[TYPE_EXPLOIT].write = Field([](auto& r) -> auto& { return r.baseinfo.liveinfo.dwExploit; }).write;
        at[TYPE_CRITICALATTACKRATE] = Fight<&F::sCritRate>();
        at[TYPE_NORMALATTACKRATE] = Fight<&F::sAttSpeed>();
        at[TYPE_LEVEL] = Field([](auto& r) -> auto& { return r.baseinfo.liveinfo.ustLevel; });
        // The indexes 0 to 3 mean frost, blaze, thunder and poison, in the attack lines as in the
        // defence lines further down.
        at[Type_Element_Frost_Att] = ElementAttack<0>();
        at[Type_Element_Blaze_Att] = ElementAttack<1>();
        at[Type_Element_Thunder_Att] = ElementAttack<2>();
        at[Type_Element_Poison_Att] = ElementAttack<3>();
        at[Type_Element_Frost_Def] = ElementDefence<0>();
        at[Type_Element_Blaze_Def] = ElementDefence<1>();
        at[Type_Element_Thunder_Def] = ElementDefence<2>();
        at[Type_Element_Poison_Def] = ElementDefence<3>();
        at[TYPE_CRITICALATTACKMUL] = Fight<&F::sCritMul>();
        at[TYPE_DamDeepen] = Fight<&F::fDamDeepen>();
        at[TYPE_DamCut] = Fight<&F::fDamCut>();
        at[TYPR_SKILLEXP] = Field([](auto& r) -> auto& { return r.baseinfo.TemporaryInfo.dwSkillExp; });
        at[TYPR_SKILLEXPNOTUSE] =
            Field([](auto& r) -> auto& { return r.baseinfo.TemporaryInfo.dwSkillExpNotUsed; });
        // Reads as 0 rather than kNoData, and without a writer an update changes nothing.
        at[TYPE_Pkvalue].read = [](const SCharInfoClient2&) { return std::int64_t{0}; };
        at[TYPE_VIPLEVELBYRMB] = Field([](auto& r) -> auto& { return r.baseinfo.liveinfo.bIsVIP; });
        // Reading takes the card into account, while writing sets the bought level alone. After
        // writing 1 with a card of kind 3 in use, reading still gives 4. The line must stay below
        // the one for TYPE_VIPLEVELBYRMB, whose writer it copies.
        at[TYPE_VIPLEVEL] = {&VipLevel, at[TYPE_VIPLEVELBYRMB].write};
        at[TYPE_GODSVALUE] = Field([](auto& r) -> auto& { return r.baseinfo.liveinfo.nValarValue; });
        at[TYPE_BATTLEVALUE] = Field([](auto& r) -> auto& { return r.baseinfo.liveinfo.nBattleValue; });
        at[TYPE_STAMINA] = Field([](auto& r) -> auto& { return r.baseinfo.TemporaryInfo.sStamina.stValue; });
        at[TYPE_STAMINAMAX] =
            Field([](auto& r) -> auto& { return r.baseinfo.TemporaryInfo.sStamina.stValueMax; });
        at[TYPE_ENERGY] = Field([](auto& r) -> auto& { return r.baseinfo.TemporaryInfo.sEnergy.stValue; });
        at[TYPE_ENERGYMAX] =
            Field([](auto& r) -> auto& { return r.baseinfo.TemporaryInfo.sEnergy.stValueMax; });
        at[TYPE_EXACTVALUE] = Fight<&F::sHitValue>();
        at[TYPE_DODGEVALUE] = Fight<&F::sDodgeValue>();
        at[TYPE_COUNTERVALUE] = Fight<&F::sCounterValue>();
        at[TYPE_COUNTER] = Fight<&F::sCounterRate>();
        at[TYPE_CRITVALUE] = Fight<&F::sCritValue>();
        at[TYPE_CRITDEFVALUE] = Fight<&F::sCritDefValue>();
        at[TYPE_CRITDEF] = Fight<&F::sCritDefRate>();
        at[TYPE_AUTOMATICEXP] = Field([](auto& r) -> auto& { return r.baseinfo.liveinfo.dwAutomaticExp; });
        at[TYPE_AUTOMATICMONEY] =
            Field([](auto& r) -> auto& { return r.baseinfo.liveinfo.dwAutomaticMoney; });
        at[TYPE_AUTOMATICPOTENTIAL] =
            Field([](auto& r) -> auto& { return r.baseinfo.liveinfo.dwAutomaticPotential; });
        at[TYPE_LOTTERY_TICKET] =
            Field([](auto& r) -> auto& { return r.otherdataclient_9.m_sLotteryLog.nLotteryTicket; });
        at[TYPE_WUSHIPOINT] =
            Field([](auto& r) -> auto& { return r.otherdataclient_9.m_sWuShiShopLog.nWuShiPoint; });
        at[TYPE_SHENGWANGPOINT] =
            Field([](auto& r) -> auto& { return r.otherdataclient_9.m_sShengWangShopLog.nShengWangPoint; });
        at[TYPE_ACCTOTALSHENGWANGPOINT] = Field([](auto& r) -> auto& {
            return r.otherdataclient_9.m_sShengWangShopLog.i64nAccTotalShengWangPoint;
        });
        at[TYPE_PET_LEVELUP_ITEMNUM] =
            Field([](auto& r) -> auto& { return r.otherdataclient_9.nPetLevelupItemNum; });
        at[TYPE_PET_GRADELV_ITEMNUM] =
            Field([](auto& r) -> auto& { return r.otherdataclient_9.nPetGradelvItemNum; });
        return at;
    }();
    return kPlaces;
}

}  // namespace

// Currencies lie in an array of their own and are answered before the table is asked. Other types
// index the table directly, so enType must be between 0 and TYPE_MAX.
std::int64_t LocalPlayer::GetData(enUpdataType enType) const {
    if (IsCurrency(enType)) return GetCurrencyByType(enType - TYPE_CharAttr_LingGuangSan);
    const Place& place = Places()[enType];
    return place.read ? place.read(*m_charinfo) : kNoData;
}

// False is returned for kNoData alone. True doesn't prove a change: it is also the answer for a
// type without a writer. btNoticeModel matters for currencies only, as other values change without
// a tip.
bool LocalPlayer::UpdateData(enUpdataType enType, std::int64_t dwValue, std::uint8_t btNoticeModel) {
    if (dwValue == kNoData) return false;
    if (IsCurrency(enType)) {
        const std::int32_t currency = enType - TYPE_CharAttr_LingGuangSan;
        SetCurrencyByType(currency, dwValue, static_cast<std::uint16_t>(kFirstCurrencyItem + currency),
                          btNoticeModel);
        return true;
    }
    const Place& place = Places()[enType];
    if (!place.write) return true;
    // Taken before the write, while the record still holds the old value. A type that can't be
    // read, such as TYPE_EXPLOIT, gets a rise of 0.
    const std::int64_t rise = place.read ? dwValue - place.read(*m_charinfo) : 0;
    // Health is cut to the maximum known at this moment: 5200 with a maximum of 5000 is stored as
    // 5000. The maximum must therefore be up to date before the health arrives, which ApplyAttrs
    // sees to.
    if (enType == TYPE_HP) dwValue = std::min(dwValue, GetData(TYPE_HPMAX));
    if (enType == TYPE_MP) dwValue = std::min(dwValue, GetData(TYPE_MPMAX));
    // Keeps the size of the latest gain, not the total: going from 30 to 50 points stores 20. A
    // loss or an unchanged value leaves the former gain standing.
    if (enType == TYPE_SHENGWANGPOINT && rise > 0) YBShengWang = rise;
    if (enType == TYPE_PET_LEVELUP_ITEMNUM && rise > 0) YBQiYiGuo = rise;
    place.write(*m_charinfo, dwValue);
    return true;
}

// Works in two passes over the same list: first the layered fight attributes, then movement, death
// and the plain values. The values are new totals, not differences, so healing and skill costs
// simply overwrite health or mana. If several entries concern the same value, the last in the list
// wins. Attributes that no branch and neither map knows are passed over.
void LocalPlayer::ApplyAttrs(const std::vector<SCharAttrChange>& lstPropData) {
    // Where the server's attribute stands in the record. Its experience has number 4; the level comes by a
    // message of its own.
    static const std::map<std::uint16_t, enUpdataType> kRecord = {
        {CharAttr_HP, TYPE_HP},
        {CharAttr_MP, TYPE_MP},
        {CharAttr_Exp, TYPE_EXP},
        {CharAttr_ExpNotUsed, TYPE_EXPNOTUSED},
        {CharAttr_HPHeal, TYPE_HP},
        {CharAttr_HPRestoreEatDrug, TYPE_HP},
        {CharAttr_Profession, TYPE_PROFESSION},
        {CharAttr_SkillHPCost, TYPE_HP},
        {CharAttr_SkillMPCost, TYPE_MP},
        {CharAttr_Strength, TYPE_STRENGTH_LEVEL},
        {CharAttr_Agility, TYPE_AGILITY_LEVEL},
        {CharAttr_Constitution, TYPE_CONSTITUTION_LEVEL},
        {CharAttr_Charm, TYPE_CHARM_LEVEL},
        {CharAttr_SkillExp, TYPR_SKILLEXP},
        {CharAttr_Stamina, TYPE_STAMINA},
        {CharAttr_StaminaMax, TYPE_STAMINAMAX},
        {CharAttr_Energy, TYPE_ENERGY},
        {CharAttr_EnergyMax, TYPE_ENERGYMAX},
        {CharAttr_Smelt, TYPE_SMELT},
        {CharAttr_AutomaticExp, TYPE_AUTOMATICEXP},
        {CharAttr_AutomaticMoney, TYPE_AUTOMATICMONEY},
        {CharAttr_AutomaticPotential, TYPE_AUTOMATICPOTENTIAL},
        {CharAttr_Money, TYPE_MONEY},
        {CharAttr_LotteryTicket, TYPE_LOTTERY_TICKET},
        {CharAttr_WuShiPoint, TYPE_WUSHIPOINT},
        {CharAttr_ShengWangPoint, TYPE_SHENGWANGPOINT},
        {CharAttr_PetLevelupItemNum, TYPE_PET_LEVELUP_ITEMNUM},
        {CharAttr_PetGradelvItemNum, TYPE_PET_GRADELV_ITEMNUM},
        {CharAttr_LingGuangSan, TYPE_CharAttr_LingGuangSan},
        {CharAttr_PoZhangShi, TYPE_CharAttr_PoZhangShi},
        {CharAttr_NiZhuanXuanJing, TYPE_CharAttr_NiZhuanXuanJing},
    };
    // The map below holds addresses inside this player's record, so it is built for each call,
    // whereas kRecord holds numbers alone and can be static.
    FightingDataLV2& fight = m_charinfo->baseinfo.fight;
    // Rates come with whole records.
    const std::map<std::uint16_t, DataWeight::SStoreIntData*> attributes = {
        {CharAttr_HPMax, &fight.sHPMax},
        {CharAttr_MPMax, &fight.sMPMax},
        {CharAttr_PhysicAtt, &fight.sAtt},
        {CharAttr_PhysicDef, &fight.sDef},
        {CharAttr_NormalAttackRate, &fight.sAttSpeed},
        {CharAttr_DamDeepen, &fight.fDamDeepen},
        {CharAttr_DamCut, &fight.fDamCut},
        {CharAttr_ExactValue, &fight.sHitValue},
        {CharAttr_DodgeValue, &fight.sDodgeValue},
        {CharAttr_CounterValue, &fight.sCounterValue},
        {CharAttr_CritValue, &fight.sCritValue},
        {CharAttr_CritDefValue, &fight.sCritDefValue},
    };
    // The highest health first, for it caps the present one.
    for (const SCharAttrChange& change : lstPropData)
        if (const auto found = attributes.find(change.ustWhichAttr); found != attributes.end()) {
            // The value replaces what the attribute held before; it isn't added to it.
            found->second->Clear();
            found->second->nbase = CutTo<std::int32_t>(static_cast<double>(change.data.i64Value));
            found->second->UpdateFinal();
        }
    // Needs the first pass finished. Say the old maximum is 500 and the list holds health 900
    // followed by a maximum of 1000, without a percentage: in a single pass the health would be
    // cut to 500, this way it becomes 900.
    for (const SCharAttrChange& change : lstPropData) {
        // Movement goes through UpdateSingleData, which takes the whole data and not just
        // i64Value, so it can't be in the map above.
        if (change.ustWhichAttr == CharAttr_MoveRate) {
            fight.UpdateSingleData(efightAttr_MoveRate, change.data);
            fight.sMoveRate.UpdateFinal();
        }
        // Only the flag changes here; health comes by entries of its own. If a list holds both
        // death and revival, the later one decides.
        if (change.ustWhichAttr == CharAttr_Death) m_bDied = true;
        if (change.ustWhichAttr == CharAttr_Relive) m_bDied = false;
        if (const auto found = kRecord.find(change.ustWhichAttr); found != kRecord.end())
            UpdateData(found->second, change.data.i64Value);
    }
}

std::int64_t LocalPlayer::GetAllMoney() const {
    const SCharLiveInfo& live = m_charinfo->baseinfo.liveinfo;
    // Widened before adding, as the sum may outgrow 32 bits: 2,000,000,000 of each kind makes
    // 4,000,000,000.
    return std::int64_t{live.dwMoney} + live.dwBindMoney;
}
std::int64_t LocalPlayer::GetAllSliver() const {
    const SCharLiveInfo& live = m_charinfo->baseinfo.liveinfo;
    return std::int64_t{live.dwSilver} + live.dwBindSilver;
}

// Low numbers stand for values of the player instead of items in the bag, so costs of both sorts
// can be checked with one call.
std::int64_t LocalPlayer::GetMaterial(std::int32_t nItemID) const {
    switch (nItemID) {
        case 1:
            // Money without the bound part, unlike silver below, which counts both.
            return GetData(TYPE_MONEY);
        case 2:
            return GetAllSliver();
        case 3:
            return GetData(TYPE_AUTOMATICEXP);
        case 4:
            return GetData(TYPE_AUTOMATICPOTENTIAL);
        case 5:
            return GetData(TYPE_STAMINA);
        case 6:
            // This number has no value behind it and always counts as none.
            return 0;
        case 7:
            return GetData(TYPE_AUTOMATICMONEY);
        default:
            // Item numbers have 16 bits here, so nItemID must fit into them.
            return GetItemCount(static_cast<std::uint16_t>(nItemID));
    }
}

std::int64_t LocalPlayer::GetCurrencyByType(std::int32_t nType) const {
    const auto& amounts = Features().stCurrency.sTeamBattle;
    // An index outside the array reads as 0, the same as a currency that the player has none of.
    return nType >= 0 && nType < std::ssize(amounts) ? amounts[nType] : 0;
}

void LocalPlayer::SetCurrencyByType(std::int32_t nType, std::int64_t nNum, std::uint16_t ItemID,
                                    std::uint8_t btNoticeModel) {
    auto& amounts = Features().stCurrency.sTeamBattle;
    if (nType < 0 || nType >= std::ssize(amounts)) return;
    // The tip must come before the new amount is stored, since the difference is taken from the
    // old one. A currency whose item isn't known is changed without a tip.
    if (const CItemCommon* currency = CItemDetail::GetTheItemDetail()->GetItemByID(ItemID))
        TellChange(btNoticeModel, currency->strItemName.empty() ? "Unknow" : currency->strItemName,
                   nNum - amounts[nType]);
    amounts[nType] = nNum;
}
// Replaces all amounts at once and tells nothing, unlike SetCurrencyByType.
void LocalPlayer::SetCurrencyData(const SCurrency& sTeamBattle) {
    Features().stCurrency = sTeamBattle;
}

std::int64_t LocalPlayer::GetLastTime(std::int32_t shType) const {
    const auto& times = m_charinfo->otherdataclient_6.sLast_SaveTime.nLastTime;
    // 0 is also the answer for a kind outside the array, so it can't be told from a stored 0.
    return shType >= 0 && shType < std::ssize(times) ? times[shType] : 0;
}
void LocalPlayer::Update_LastSaveTime(std::int32_t shType, std::int64_t uTime) {
    auto& times = m_charinfo->otherdataclient_6.sLast_SaveTime.nLastTime;
    // A time for a kind outside the array is dropped without notice.
    if (shType >= 0 && shType < std::ssize(times)) times[shType] = uTime;
}
