/*
 * Makes the texts that explain a hero's values and lays them out on a paper. ShowTips finds the
 * hero, gets the upper text from GetAttrDesc and the lower one from GetAttrTips, and gives both to
 * ShowText, which measures and places them. Most texts and attributes are found by subtracting the
 * first type of a range, so the order of eTipsType and of the string enum must stay in step. An
 * empty upper text hides the window.
 */
#include "Brisol/roster/WQ_Profile_TipsLogic.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/TableCommon.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/tables/MingGeTables.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"

using enum eString_client_EnumType;
using enum eTipsType;

namespace {

constexpr std::int32_t Number(eTipsType type) {
    return static_cast<std::int32_t>(type);
}
// Works only while the strings of a series follow each other in the enum: index 2 gives the third
// string of the series.
constexpr eString_client_EnumType TextAfter(eString_client_EnumType first, std::int32_t index) {
    return static_cast<eString_client_EnumType>(static_cast<std::int32_t>(first) + index);
}
// Both ends belong to the range, and any type put between them in the enum joins it.
constexpr bool IsBetween(eTipsType type, eTipsType first, eTipsType last) {
    return type >= first && type <= last;
}

/// The fighting attributes that have no place on the hero's sheet.
std::string GetDetailAttrTips(const CHero& hero) {
    // Attributes 9 to 15 take their strings from one series and 16 to 23 from another, each
    // counted from its own start. Attribute 18 gets the third string of the second series.
    constexpr std::int32_t kFirst = 9, kFirstByWeapon = 16, kLast = 23;
    std::string text;
    for (std::int32_t type = kFirst; type <= kLast; ++type) {
        const auto line = type < kFirstByWeapon
                              ? TextAfter(eEnumType_AttrInfoShouLiao, type - kFirst)
                              : TextAfter(eEnumType_AttrInfo_TS_DaoMian, type - kFirstByWeapon);
        text += (text.empty() ? "" : "\n") + UICommon::GetString(line, hero.GetFightAttribute(type));
    }
    return text;
}

std::string GetMingGeAttrTips(const CHero& hero) {
    // Pairs sort by attribute and then by value. Stones that raise the same attribute are not
    // added up but get a line each.
    std::vector<std::pair<std::int32_t, std::int32_t>> raised;  // attributes and by how much
    // Empty stones and stones without a table row give no line. A level below 1 is read as level
    // 1.
    for (const SHeroMingGe& stone : hero.m_HeroInfo.sMingGe)
        if (const auto* row =
                stone.IsNull() ? nullptr : CMingGe_wqTable::Instance()->GetMingGe_wqPair(stone.ustMingGeID))
            raised.emplace_back(row->m_nProid, row->GetProByLevel(std::max<std::int32_t>(stone.ustLevel, 1)));
    // Brings equal attributes together: {5,30}, {2,10}, {5,20} become {2,10}, {5,20}, {5,30}.
    std::sort(raised.begin(), raised.end());
    std::string text;
    for (const auto& [attribute, value] : raised)
        text += FormatText("{0}{1}：[47763b]{2}[-]", text.empty() ? "" : "\n",
                           TableCommon::GetFightAttriTitle(attribute), value);
    return text.empty() ? UICommon::GetString(eEnumType_WQ_MingGe_Err19) : text;
}

/// Where a fighting attribute comes from, and how much of it the hero's health lets count.
std::string GetFightAttrTips(const CHero& hero, std::int32_t attribute) {
    // The coefficient is a fraction and is shown in percent: 0.8 is passed as 80. This line is
    // always there, so each source below can begin with a line break.
    std::string text = UICommon::GetString(
        eEnumType_StateTips, Cfg_Data::Instance()->GetHeroHealthCoefficient(hero.GetHealth()) * 100,
        LogicCommon::FormatHealthStatus(hero.GetHealth()));
    const DataWeight::SStoreIntData data = hero.GetFightAttrData(attribute);
    const std::pair<std::int32_t, eString_client_EnumType> sources[] = {
        {data.nbase, eEnumType_RoleAddAttrTips},
        {data.item_extra, eEnumType_EquipAddAttrTips},
        {data.skill_extra, eEnumType_XiuWeiAddAttrTips},
        {data.auras_extra, eEnumType_DanYaoAddAttrTips},
        {data.other_extra, eEnumType_JingMaiAddAttrTips}};
    // Only sources above zero get a line. With a base of 120, nothing from items and 30 from
    // skills, two lines follow the one about health.
    for (const auto& [value, line] : sources)
        if (value > 0) text += "\n" + UICommon::GetString(line, value);
    return text;
}

/// What the hero was born with for a proficiency, and what it adds to skills now.
std::string GetSkillAttrTips(const CHero& hero, std::int32_t kind) {
    const std::string title = TableCommon::GetPotentialTitle(kind);
    const CHeroPair* row = CHeroTable::Instance()->GetHeroPair(hero.HeroID());
    // A hero without a table row counts as born with 0, which leaves the first line out.
    const float born = row ? row->GetBronRepair(kind).GetAptitudeProportionalValue() : 0;
    std::string text;
    if (born > 0) text = UICommon::GetString(eEnumType_SkillAttrTips, title, FormatText("{0:F3}", born));
    const std::uint16_t reached = hero.m_HeroInfo.GetKungFunRepairAll(static_cast<enumTovu_XiuWei>(kind));
    // With nothing reached the text may be empty altogether, and ShowText then keeps no room for
    // it.
    if (reached == 0) return text;
    // Turned into percent: 0.002 for a point and 150 points reached give 30.00.
    const float adds = Cfg_Data::Instance()->GetWuxue_XiuweiAddArrtValue(static_cast<std::uint16_t>(kind)) *
                       static_cast<float>(reached) * 100;
    return text + (text.empty() ? "" : "\n") +
           UICommon::GetString(eEnumType_SkillAttrPerTips, title, FormatText("{0:F2}", adds));
}

}  // namespace

// The types with a text of their own are taken first. All others pick a string by index, and a
// type outside the known range gives an empty text, which keeps the window hidden.
std::string WQ_Profile_TipsLogic::GetAttrDesc(const CHero& hero, eTipsType type) {
    if (type == eTips_Detail) return GetDetailAttrTips(hero);
    if (type == eTips_MingGePro) return GetMingGeAttrTips(hero);
    if (type == eTips_TianFu)
        return UICommon::GetString(eEnumType_WQ_HeroZiZhi_Tips5, hero.GetBaseAttributeByZizhi() * 100);
    if (type < eTips_Level || type >= eTips_Max) return {};
    // The profile tab shows the same values, but for the experience.
    std::int32_t index = Number(type);
    // Moves the types of the profile tab onto the strings of the others: eTips_Profile_Level
    // becomes index 0, and eTips_Profile_Injury gets the index of eTips_Injury.
    if (IsBetween(type, eTips_Profile_Level, eTips_Profile_FightPower)) index -= Number(eTips_Profile_Level);
    if (IsBetween(type, eTips_Profile_Injury, eTips_Profile_Add_HP))
        index -= Number(eTips_Profile_Injury) - Number(eTips_Injury);
    return UICommon::GetString(TextAfter(eEnumType_LevelTips, index));
}

std::string WQ_Profile_TipsLogic::GetAttrTips(const CHero& hero, eTipsType type) {
    // Fighting attributes are counted from 1, so the first type of the range asks for attribute 1
    // and the third for attribute 3. The profile range below works alike.
    if (IsBetween(type, eTips_Add_Attack, eTips_Add_Ward))
        return GetFightAttrTips(hero, Number(type) - Number(eTips_Add_Attack) + 1);
    if (IsBetween(type, eTips_Profile_Add_Attack, eTips_Profile_Add_HP))
        return GetFightAttrTips(hero, Number(type) - Number(eTips_Profile_Add_Attack) + 1);
    // Proficiencies are counted from 0, unlike the attributes above, so nothing is added.
    if (IsBetween(type, eTips_Dao, eTips_QingGong))
        return GetSkillAttrTips(hero, Number(type) - Number(eTips_Dao));
    if (IsBetween(type, eTips_F1_BiLi, eTips_F1_NeiLi))
        return UICommon::GetString(TextAfter(eEnumType_F1BiLiTipsEx, Number(type) - Number(eTips_F1_BiLi)));
    return type == eTips_Detail ? UICommon::GetString(eEnumType_AttDetailWarmTips) : "";
}

void WQ_Profile_TipsLogic::InitData() {
    BindClick(GetUI()->GetButton_CloseObject(), &WQ_Profile_TipsLogic::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
}

void WQ_Profile_TipsLogic::ShowTips(bool bShow, eTipsType type, SceneObject* beside,
                                    std::int64_t heroOnlyId) {
    // The hero is looked up only for showing. Hiding and an unknown hero therefore end the same
    // way, with the window closed.
    const CHero* hero = bShow ? GameHeroMgr::GetInstance()->FindHero(heroOnlyId) : nullptr;
    if (!hero) return SetVisible(false);
    // Without a widget beside it ShowText centres the paper and adds the heading and the close
    // button, which the long lists need to be closed.
    const bool stays = type == eTips_Detail || type == eTips_MingGePro;
    ShowText(GetAttrDesc(*hero, type), GetAttrTips(*hero, type), stays ? nullptr : beside);
}

void WQ_Profile_TipsLogic::ShowText(const std::string& text, const std::string& more, SceneObject* beside) {
    SetVisible(!text.empty());
    if (text.empty() || !GetUI()) return;
    const auto& ui = *GetUI();
    SceneObject* panel = ui.GetPanel_WQ_Profile_TipsObject();
    Label *first = ui.GetLabel_TipsObject(), *second = ui.GetLabel_AttrTipsObject();
    if (!panel || !first || !second || !ui.GetPaperObject()) return;
    // The texts must be set before the sizes are read, since the printed height depends on them.
    first->SetText(text);
    second->SetText(more);

    // In one column on a paper, above the finger if there is room, and never beyond the sides.
    constexpr float kEdge = 28, kGap = 14, kAbove = 50, kSide = 350, kTop = 630, kHeading = 78;
    // The paper's height is made of the heading, both texts and an edge above and below. A first
    // label 300 wide with 60 of text, and 40 in the second, give without heading 356 by 170: 60 +
    // (40 + 14) + 56.
    const float upper = first->PrintedSize().y;
    const float lower = more.empty() ? 0 : second->PrintedSize().y + kGap;
    const float heading = beside ? 0 : kHeading;
    const Vec2 size(static_cast<float>(first->Width()) + 2 * kEdge, heading + upper + lower + 2 * kEdge);
    Vec2 middle{0, 0};
    // With no widget to stand beside, the middle stays at the origin of the panel.
    if (const Widget* touched = beside ? beside->Get<Widget>() : nullptr) {
        const Rect at = touched->RectIn(*panel);
        const float half = size.x / 2;
        // Follows the touched widget sideways but keeps the paper within 350 of the middle: at a
        // width of 356 its centre stays between -172 and 172. The limits are in order only while
        // the label is at most 644 wide.
        middle.x = std::clamp(at.x + at.width / 2, half - kSide, kSide - half);
        middle.y = at.Top() + kAbove + size.y / 2;
        // Too high above means below instead. For a paper 170 high over a widget whose top is at
        // 520, the centre would be 655 and the upper edge 740, beyond 630. With the widget's lower
        // edge at 480 the centre becomes 345.
        if (middle.y + size.y / 2 > kTop) middle.y = at.y - kAbove - size.y / 2;
    }
    const float left = middle.x - static_cast<float>(first->Width()) / 2;
    // The labels are placed by their upper left corner. In the example above the first starts at
    // 345 + 85 - 28 = 402 and the second at 402 - 60 - 14 = 328. The gap must be the one counted
    // in the height, or the lower edge would not fit.
    const float top = middle.y + size.y / 2 - heading - kEdge;
    ui.GetPaperObject()->SetSize(static_cast<int>(size.x), static_cast<int>(size.y));
    ui.GetPaperObject()->Owner()->SetPosition({middle, 0});
    first->Owner()->SetPosition({left, top, 0});
    second->Owner()->SetPosition({left, top - upper - kGap, 0});
    if (SceneObject* words = ui.GetHeadingObject()) {
        words->SetActive(!beside);
        words->SetPosition({middle.x, middle.y + size.y / 2, 0});
    }
    // Shown and hidden together with the heading, and set 44 inwards from the paper's upper right
    // corner.
    if (Button* close = ui.GetButton_CloseObject()) {
        close->Owner()->SetActive(!beside);
        close->Owner()->SetPosition({middle + size / 2.f - Vec2(44, 44), 0});
    }
}
