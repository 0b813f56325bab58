// The player's values by number: money, experience, attributes and times.
#include "Brisol/config/LogicCommon.h"
#include "Brisol/items/CItemDetail.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/world/LocalPlayer.h"
#include "platform/Numbers.h"

namespace {

/// The VIP level with the card in use, by the kind of the card.
std::int32_t VipLevel(const SCharInfoClient2& record) {
    const SVipCard& card = record.otherdataclient_5.sVipCard;
    // Indexed by the kind of the card: kinds 0 and 2 give level 2, kind 1 gives 1 and kind 3 gives
    // 4.
    constexpr std::int32_t kLevels[] = {2, 1, 2, 4};
    const std::int32_t bought = record.baseinfo.liveinfo.bIsVIP;
    // The kind is checked against the table before it is used as an index; a kind of 4 or more
    // leaves the bought level. A negative one would count as huge in this unsigned comparison and
    // end here too.
    if (!card.bUseVipCard || card.shType >= std::size(kLevels)) return bought;
    // A card raises the level but never lowers it: bought level 1 with a card of kind 3 gives 4,
    // while bought level 3 with kind 1 stays 3.
    return std::max(bought, kLevels[card.shType]);
}

/// Tells a change of a further currency, as far as the flags ask for it.
void TellChange(std::uint8_t btNoticeModel, const std::string& name, std::int64_t difference) {
    using Notice = ENOTIFICATION_MODEL;
    const bool either = Notice::IS_SHOW_DIFF(btNoticeModel) || Notice::IS_SHOW_ALL(btNoticeModel);
    const bool up = difference > 0 && (either || Notice::IS_SHOW_UP(btNoticeModel));
    const bool down = difference < 0 && (either || Notice::IS_SHOW_DOWN(btNoticeModel));
    // A difference of 0 is neither up nor down, so an amount sent again unchanged is not told,
    // whatever the flags say.
    if (!up && !down) return;
    using enum eString_client_EnumType;
    // The choice of the string tells gain from loss, so the number goes in without its sign: a
    // difference of -50 is passed on as 50.
    MessageTipsLogic::Tip(
        UICommon::GetString(up ? eEnumType_GetItemInfo : eEnumType_Tips_Simple_LostSomething, name,
                            LogicCommon::FormatCommonNumString(static_cast<double>(std::abs(difference)))));
}

// The items that name the currencies in sTeamBattle follow one another from here: index 2 is named
// by item 113.
constexpr std::int32_t kFirstCurrencyItem = 111;

// The field decides the type of the cast. Nothing is limited here; a cap, like that on health, has
// to be applied to the value before.
template <typename T>
void Store(T& field, std::int64_t value) {
    field = static_cast<T>(value);
}

}  // namespace

// Reads straight from the record and caches nothing, so what UpdateData or ApplyAttrs changed
// shows at once. A type without a case gives kNoData, which UpdateData refuses, so a caller can
// tell it from a real amount of 0.
std::int64_t LocalPlayer::GetData(enUpdataType enType) const {
    const SCharBaseInfo& base = m_charinfo->baseinfo;
    const SCharLiveInfo& live = base.liveinfo;
    const SCharTemporaryInfo& now = base.TemporaryInfo;
    const FightingDataLV2& fight = base.fight;
    const SCharOtherDataClient_9& features = Features();
    switch (enType) {
        case TYPE_HP:
            return now.nHp;
        case TYPE_HPMAX:
            return fight.sHPMax.GetFinalVal();
        case TYPE_MP:
            return now.nMp;
        case TYPE_MPMAX:
            return fight.sMPMax.GetFinalVal();
        case TYPE_EXP:
            return now.dwExp;
        case TYPE_EXPNOTUSED:
            return now.dwExpNotUsed;
        case TYPE_MONEY:
            return live.dwMoney;
        case TYPE_Silver:
            return live.dwSilver;
        case TYPE_GLOD:
            return live.dwRMBGold;
        case TYPE_BINDMONEY:
            return live.dwBindMoney;
        case TYPE_BINDSILVER:
            return live.dwBindSilver;
        case TYPE_PHYSICATT:
            return fight.sAtt.GetFinalVal();
        case TYPE_PHYSICDEF:
        case TYPE_PHYSICDEFMAX:
            return fight.sDef.GetFinalVal();
        case TYPE_STRENGTH_LEVEL:
        case TYPE_CONSTITUTION_LEVEL:
        case TYPE_AGILITY_LEVEL:
        case TYPE_INTELLIGENCE_LEVEL:
        case TYPE_MAGIC_LEVEL:
            // The enumerators from TYPE_STRENGTH_LEVEL on have to stay consecutive and in the
            // order of BaseAttr, since their distance is the index: TYPE_STRENGTH_LEVEL itself
            // reads BaseAttr[0]. UpdateData writes by the same distance.
            return base.BaseAttr[enType - TYPE_STRENGTH_LEVEL].GetFinalVal();
        case TYPE_CHARM_LEVEL:
            return base.BaseAttr[5].GetFinalVal();
        case TYPE_EXACT:
            return fight.sHitRate.GetFinalVal();
        case TYPE_DODGE:
            return fight.sDodgeRate.GetFinalVal();
        case TYPE_CRITICALATTACKRATE:
            return fight.sCritRate.GetFinalVal();
        case TYPE_NORMALATTACKRATE:
            return fight.sAttSpeed.GetFinalVal();
        case TYPE_CRITICALATTACKMUL:
            return fight.sCritMul.GetFinalVal();
        case TYPE_LEVEL:
            return live.ustLevel;
        case Type_Element_Frost_Att:
        case Type_Element_Blaze_Att:
        case Type_Element_Thunder_Att:
        case Type_Element_Poison_Att:
            // Attack and defence types each count from their own frost enumerator, so both groups
            // must list the elements in the order of sElements.
            return fight.sElements[enType - Type_Element_Frost_Att].GetFinal_Att();
        case Type_Element_Frost_Def:
        case Type_Element_Blaze_Def:
        case Type_Element_Thunder_Def:
        case Type_Element_Poison_Def:
            return fight.sElements[enType - Type_Element_Frost_Def].GetFinal_Def();
        case TYPE_DamDeepen:
            return fight.fDamDeepen.GetFinalVal();
        case TYPE_DamCut:
            return fight.fDamCut.GetFinalVal();
        case TYPR_SKILLEXP:
            return now.dwSkillExp;
        case TYPR_SKILLEXPNOTUSE:
            return now.dwSkillExpNotUsed;
        case TYPE_Pkvalue:
            return 0;
        case TYPE_VIPLEVEL:
            return VipLevel(*m_charinfo);
        case TYPE_VIPLEVELBYRMB:
            return live.bIsVIP;
        case TYPE_GODSVALUE:
            return live.nValarValue;
        case TYPE_BATTLEVALUE:
            return live.nBattleValue;
        case TYPE_STAMINA:
            return now.sStamina.stValue;
        case TYPE_STAMINAMAX:
            return now.sStamina.stValueMax;
        case TYPE_ENERGY:
            return now.sEnergy.stValue;
        case TYPE_ENERGYMAX:
            return now.sEnergy.stValueMax;
        case TYPE_EXACTVALUE:
            return fight.sHitValue.GetFinalVal();
        case TYPE_DODGEVALUE:
            return fight.sDodgeValue.GetFinalVal();
        case TYPE_COUNTERVALUE:
            return fight.sCounterValue.GetFinalVal();
        case TYPE_COUNTER:
            return fight.sCounterRate.GetFinalVal();
        case TYPE_CRITVALUE:
            return fight.sCritValue.GetFinalVal();
        case TYPE_CRITDEFVALUE:
            return fight.sCritDefValue.GetFinalVal();
        case TYPE_CRITDEF:
            return fight.sCritDefRate.GetFinalVal();
        case TYPE_AUTOMATICEXP:
            return live.dwAutomaticExp;
        case TYPE_AUTOMATICMONEY:
            return live.dwAutomaticMoney;
        case TYPE_AUTOMATICPOTENTIAL:
            return live.dwAutomaticPotential;
        case TYPE_LOTTERY_TICKET:
            return features.m_sLotteryLog.nLotteryTicket;
        case TYPE_WUSHIPOINT:
            return features.m_sWuShiShopLog.nWuShiPoint;
        case TYPE_SHENGWANGPOINT:
            return features.m_sShengWangShopLog.nShengWangPoint;
        case TYPE_ACCTOTALSHENGWANGPOINT:
            return features.m_sShengWangShopLog.i64nAccTotalShengWangPoint;
        case TYPE_PET_LEVELUP_ITEMNUM:
            return features.nPetLevelupItemNum;
        case TYPE_PET_GRADELV_ITEMNUM:
            return features.nPetGradelvItemNum;
        case TYPE_CharAttr_LingGuangSan:
        case TYPE_CharAttr_PoZhangShi:
        case TYPE_CharAttr_NiZhuanXuanJing:
            return GetCurrencyByType(enType - TYPE_CharAttr_LingGuangSan);
        default:
            return kNoData;
    }
}

// False means that kNoData came in and nothing was touched. True doesn't say that a field took the
// value, since a type without a case gives true too. The value replaces the old one and isn't
// added to it. btNoticeModel counts only for the three currencies at the end.
bool LocalPlayer::UpdateData(enUpdataType enType, std::int64_t dwValue, std::uint8_t btNoticeModel) {
    if (dwValue == kNoData) return false;
    SCharBaseInfo& base = m_charinfo->baseinfo;
    SCharLiveInfo& live = base.liveinfo;
    SCharTemporaryInfo& now = base.TemporaryInfo;
    SCharOtherDataClient_9& features = Features();
    // The charm level and the five others share these steps. GetData answers with the final value
    // and not with nbase, so UpdateFinal has to follow once the new base is stored.
    const auto setBase = [&base, dwValue](std::int32_t index) {
        base.BaseAttr[index].Clear();
        Store(base.BaseAttr[index].nbase, dwValue);
        base.BaseAttr[index].UpdateFinal();
    };
    switch (enType) {
        case TYPE_HP:
            // Capped by the maximum as the record has it now: with a maximum of 500, a value of
            // 620 is stored as 500. A raised maximum therefore has to be written before the health
            // that needs it. No lower limit is applied.
            Store(now.nHp, std::min(dwValue, GetData(TYPE_HPMAX)));
            break;
        case TYPE_MP:
            Store(now.nMp, std::min(dwValue, GetData(TYPE_MPMAX)));
            break;
        case TYPE_EXP:
            now.dwExp = dwValue;
            break;
        case TYPE_EXPNOTUSED:
            now.dwExpNotUsed = dwValue;
            break;
        case TYPE_MONEY:
            Store(live.dwMoney, dwValue);
            break;
        case TYPE_Silver:
            Store(live.dwSilver, dwValue);
            break;
        case TYPE_GLOD:
            Store(live.dwRMBGold, dwValue);
            break;
        case TYPE_BINDMONEY:
            Store(live.dwBindMoney, dwValue);
            break;
        case TYPE_BINDSILVER:
            Store(live.dwBindSilver, dwValue);
            break;
        case TYPE_STRENGTH_LEVEL:
        case TYPE_CONSTITUTION_LEVEL:
        case TYPE_AGILITY_LEVEL:
        case TYPE_INTELLIGENCE_LEVEL:
        case TYPE_MAGIC_LEVEL:
            setBase(enType - TYPE_STRENGTH_LEVEL);
            break;
        case TYPE_CHARM_LEVEL:
            setBase(5);
            break;
        case TYPE_PROFESSION:
            Store(base.aptotic.usProfession, dwValue);
            break;
        case TYPE_LEVEL:
            Store(live.ustLevel, dwValue);
            break;
        case TYPR_SKILLEXP:
            now.dwSkillExp = dwValue;
            break;
        case TYPR_SKILLEXPNOTUSE:
            now.dwSkillExpNotUsed = dwValue;
            break;
        case TYPE_VIPLEVEL:
        case TYPE_VIPLEVELBYRMB:
            // Both types write the bought level, and the card is left alone. After 1 is written
            // while a card of kind 0 is in use, TYPE_VIPLEVEL still reads 2.
            Store(live.bIsVIP, dwValue);
            break;
        case TYPE_GODSVALUE:
            Store(live.nValarValue, dwValue);
            break;
        case TYPE_BATTLEVALUE:
            Store(live.nBattleValue, dwValue);
            break;
        case TYPE_STAMINA:
            Store(now.sStamina.stValue, dwValue);
            break;
        case TYPE_STAMINAMAX:
            Store(now.sStamina.stValueMax, dwValue);
            break;
        case TYPE_ENERGY:
            Store(now.sEnergy.stValue, dwValue);
            break;
        case TYPE_ENERGYMAX:
            Store(now.sEnergy.stValueMax, dwValue);
            break;
        case TYPE_AUTOMATICEXP:
            Store(live.dwAutomaticExp, dwValue);
            break;
        case TYPE_AUTOMATICMONEY:
            Store(live.dwAutomaticMoney, dwValue);
            break;
        case TYPE_AUTOMATICPOTENTIAL:
            Store(live.dwAutomaticPotential, dwValue);
            break;
        case TYPE_EXPLOIT:
            Store(live.dwExploit, dwValue);
            break;
        case TYPE_LOTTERY_TICKET:
            Store(features.m_sLotteryLog.nLotteryTicket, dwValue);
            break;
        case TYPE_WUSHIPOINT:
            Store(features.m_sWuShiShopLog.nWuShiPoint, dwValue);
            break;
        case TYPE_SHENGWANGPOINT: {
            std::int32_t& points = features.m_sShengWangShopLog.nShengWangPoint;
            // points refers to the field itself, so the gain must be taken before Store: going
            // from 30 to 45 leaves 15 in YBShengWang. When the points fall or stay, the last gain
            // is kept.
            if (dwValue > points) YBShengWang = dwValue - points;
            Store(points, dwValue);
            break;
        }
        case TYPE_ACCTOTALSHENGWANGPOINT:
            features.m_sShengWangShopLog.i64nAccTotalShengWangPoint = dwValue;
            break;
        case TYPE_PET_LEVELUP_ITEMNUM:
            if (dwValue > features.nPetLevelupItemNum) YBQiYiGuo = dwValue - features.nPetLevelupItemNum;
            features.nPetLevelupItemNum = dwValue;
            break;
        case TYPE_PET_GRADELV_ITEMNUM:
            features.nPetGradelvItemNum = dwValue;
            break;
        case TYPE_CharAttr_LingGuangSan:
        case TYPE_CharAttr_PoZhangShi:
        case TYPE_CharAttr_NiZhuanXuanJing: {
            const std::int32_t currency = enType - TYPE_CharAttr_LingGuangSan;
            std::int64_t& amount = features.stCurrency.sTeamBattle[currency];
            const CItemCommon* item =
                CItemDetail::GetTheItemDetail()->GetItemByID(kFirstCurrencyItem + currency);
            // amount is still the old one here, so the difference has to be told before the new
            // value is stored. A currency whose item isn't found is stored all the same, only
            // without a tip, as there is no name for it.
            if (item) TellChange(btNoticeModel, item->strItemName, dwValue - amount);
            amount = dwValue;
            break;
        }
        default:
            break;
    }
    return true;
}

// Goes through the list twice: first for the attributes of fight, then for the values that
// UpdateData writes. No number stands in both tables, and a number found in neither is passed
// over, apart from 19 and 20. Numbers 0, 23, 24 and 32 all carry health, so with several of them
// in one list the last wins.
void LocalPlayer::ApplyAttrs(const std::vector<SCharAttrChange>& lstPropData) {
    // Where the server's attribute stands in the record. Its experience has number 4; the level comes by a
    // message of its own.
    static const std::map<std::uint16_t, enUpdataType> kRecord = {
        {0, TYPE_HP},
        {2, TYPE_MP},
        {4, TYPE_EXP},
        {5, TYPE_EXPNOTUSED},
        {23, TYPE_HP},
        {24, TYPE_HP},
        {27, TYPE_PROFESSION},
        {32, TYPE_HP},
        {33, TYPE_MP},
        {45, TYPE_STRENGTH_LEVEL},
        {46, TYPE_AGILITY_LEVEL},
        {47, TYPE_CONSTITUTION_LEVEL},
        {49, TYPE_CHARM_LEVEL},
        {62, TYPR_SKILLEXP},
        {101, TYPE_STAMINA},
        {102, TYPE_STAMINAMAX},
        {104, TYPE_ENERGY},
        {105, TYPE_ENERGYMAX},
        {125, TYPE_AUTOMATICEXP},
        {126, TYPE_AUTOMATICMONEY},
        {127, TYPE_AUTOMATICPOTENTIAL},
        {128, TYPE_MONEY},
        {129, TYPE_LOTTERY_TICKET},
        {130, TYPE_WUSHIPOINT},
        {131, TYPE_SHENGWANGPOINT},
        {132, TYPE_PET_LEVELUP_ITEMNUM},
        {133, TYPE_PET_GRADELV_ITEMNUM},
        {134, TYPE_CharAttr_LingGuangSan},
        {135, TYPE_CharAttr_PoZhangShi},
        {136, TYPE_CharAttr_NiZhuanXuanJing},
    };
    FightingDataLV2& fight = m_charinfo->baseinfo.fight;
    // Built anew on each call, unlike kRecord, because its pointers lead into this player's
    // record; a static table would keep pointing at the first one.
    const std::map<std::uint16_t, DataWeight::SStoreIntData*> attributes = {
        {1, &fight.sHPMax},        {3, &fight.sMPMax},         {6, &fight.sAtt},
        {7, &fight.sDef},          {13, &fight.sHitRate},      {14, &fight.sDodgeRate},
        {15, &fight.sCounterRate}, {17, &fight.sAttSpeed},     {34, &fight.sCritRate},
        {51, &fight.sCritMul},     {52, &fight.fDamDeepen},    {53, &fight.fDamCut},
        {54, &fight.sHitValue},    {55, &fight.sDodgeValue},   {56, &fight.sCounterValue},
        {57, &fight.sCritValue},   {58, &fight.sCritDefValue}, {59, &fight.sCritDefRate},
    };
    // The highest health first, for it caps the present one.
    for (const SCharAttrChange& change : lstPropData)
        if (const auto found = attributes.find(change.ustWhichAttr); found != attributes.end()) {
            found->second->Clear();
            found->second->nbase = CutTo<std::int32_t>(static_cast<double>(change.data.i64Value));
            found->second->UpdateFinal();
        }
    for (const SCharAttrChange& change : lstPropData) {
        // These two numbers only turn the flag, and in the order of the list: 19 followed by 20
        // leaves m_bDied false.
        if (change.ustWhichAttr == 19) m_bDied = true;
        if (change.ustWhichAttr == 20) m_bDied = false;
        if (const auto found = kRecord.find(change.ustWhichAttr); found != kRecord.end())
            UpdateData(found->second, change.data.i64Value);
    }
}

std::int64_t LocalPlayer::GetAllMoney() const {
    const SCharLiveInfo& live = m_charinfo->baseinfo.liveinfo;
    // The first amount is widened before the sum, so two amounts of 1,500,000,000 give
    // 3,000,000,000, which a 32-bit int couldn't hold.
    return std::int64_t{live.dwMoney} + live.dwBindMoney;
}
std::int64_t LocalPlayer::GetAllSliver() const {
    const SCharLiveInfo& live = m_charinfo->baseinfo.liveinfo;
    return std::int64_t{live.dwSilver} + live.dwBindSilver;
}

// The numbers 1 to 7 stand for values of the player and never reach GetItemCount, so no real item
// can be asked for by them. Money counts without the bound part, silver with it: 100 silver and 50
// bound give 150 for number 2.
std::int64_t LocalPlayer::GetMaterial(std::int32_t nItemID) const {
    switch (nItemID) {
        case 1:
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
            return 0;
        case 7:
            return GetData(TYPE_AUTOMATICMONEY);
        default:
            // The count is asked for by a 16-bit id, so nItemID has to lie between 0 and 65,535; a
            // larger one would be cut to its low 16 bits.
            return GetItemCount(static_cast<std::uint16_t>(nItemID));
    }
}

std::int64_t LocalPlayer::GetCurrencyByType(std::int32_t nType) const {
    const auto& amounts = Features().stCurrency.sTeamBattle;
    // std::ssize is signed, so a negative nType is compared as negative and gives 0, like one past
    // the end.
    return nType >= 0 && nType < std::ssize(amounts) ? amounts[nType] : 0;
}

std::int64_t LocalPlayer::GetLastTime(std::int32_t shType) const {
    const auto& times = m_charinfo->otherdataclient_6.sLast_SaveTime.nLastTime;
    return shType >= 0 && shType < std::ssize(times) ? times[shType] : 0;
}
void LocalPlayer::Update_LastSaveTime(std::int32_t shType, std::int64_t uTime) {
    auto& times = m_charinfo->otherdataclient_6.sLast_SaveTime.nLastTime;
    // A kind outside the array is dropped without a sign, and GetLastTime answers 0 for it, so
    // both sides keep the same range.
    if (shType >= 0 && shType < std::ssize(times)) times[shType] = uTime;
}
