/*
 * Shows a hero's attributes and lets the player try out free points on the four base ones before
 * confirming them. Trial points live only in nAddAttrValue: AddCurPoint changes them, and Refresh
 * then shows what they would bring, without touching the hero. Confirm sends them to the server.
 * Once the points given to the hero differ from m_given, Refresh drops the trial ones. The hero is
 * kept by id and looked up anew each time, and the window closes if it is gone.
 */
#include "Brisol/roster/WQ_Profile_AttributeLogic.h"

#include "Brisol/config/SystemCommon.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/TableCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/roster/HeroOfAnswer.h"
#include "Brisol/roster/WQ_HeroDataNet.h"
#include "Brisol/roster/WQ_Profile_DanYaoLogic.h"
#include "Brisol/roster/WQ_Profile_TipsLogic.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/ui/HeldButton.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"

using enum eString_client_EnumType;
using Self = WQ_Profile_AttributeLogic;

namespace {

// Sizes of the loops and tables below. A table with too few entries would be filled up with null
// member pointers, which ShowFight would then follow.
constexpr std::int32_t kBase = 4, kFight = 8, kSkill = 7;

// Relies on the tips of a group having consecutive values in the order of their labels.
eTipsType TipsFrom(eTipsType first, std::int32_t index) {
    return static_cast<eTipsType>(static_cast<std::int32_t>(first) + index);
}

using Fight = FightingHeroDataLV2;

/// What a point of a base attribute adds to the fighting attributes, in hundredths.
struct Growth {
    DataWeight::SStoreIntData Fight::*fight;
    // Index into kBases and nAddAttrValue alike.
    std::int32_t base;
    std::int32_t SFightingLV2Cfg::*hundredths;
};
// Row i belongs to label i + 1 and to GetFightAttribute(i + 1), so the order can't be changed here
// alone.
constexpr Growth kGrowth[kFight] = {{&Fight::sAttack, 0, &SFightingLV2Cfg::nTovu_Coefficient_Attack},
                                    {&Fight::sDef, 3, &SFightingLV2Cfg::nTovu_Coefficient_Def},
                                    {&Fight::sHPMax, 2, &SFightingLV2Cfg::nTovu_Coefficient_HPMax},
                                    {&Fight::sDamCut, 2, &SFightingLV2Cfg::nTovu_Coefficient_DamCut},
                                    {&Fight::sHit, 0, &SFightingLV2Cfg::nTovu_Coefficient_Hit},
                                    {&Fight::sDodge, 1, &SFightingLV2Cfg::nTovu_Coefficient_Dodge},
                                    {&Fight::sSpeed, 1, &SFightingLV2Cfg::nTovu_Coefficient_Speed},
                                    {&Fight::sWard, 3, &SFightingLV2Cfg::nTovu_Coefficient_Ward}};
// In the order of nAddAttrValue and of GetBaseAttribute.
constexpr DataWeight::SStoreIntData Fight::*kBases[kBase] = {&Fight::sBiLi, &Fight::sShenFa, &Fight::sGenGu,
                                                             &Fight::sNeiLi};

// The factor on each point given: 0.2 from the hero makes 1.2.
float Aptitude(const CHero& hero) {
    return 1 + hero.GetBaseAttributeByZizhi();
}

}  // namespace

void WQ_Profile_AttributeLogic::InitData() {
    using enum eTipsType;
    using enum emDanYaoShowType;
    const auto& ui = *GetUI();
    for (int i = 0; i < kFight; ++i)
        BindTips(ui.GetLabel_FightAttrObject(i + 1), TipsFrom(eTips_Add_Attack, i));
    for (int i = 0; i < kSkill; ++i) BindTips(ui.GetLabel_SkillAttrObject(i + 1), TipsFrom(eTips_Dao, i));
    for (int i = 0; i < kBase; ++i) {
        BindTips(ui.GetLabel_titleAttrObject(i + 1), TipsFrom(eTips_F1_BiLi, i));
        BindTips(ui.GetLabel_BaseAttriObject(i + 1), TipsFrom(eTips_F1_BiLi, i));
        // Plus and minus share their handlers and differ only in the step. The handlers copy
        // button and step, as the pairs they come from last only as long as the loop.
        for (const auto& [button, points] : {std::pair(ui.GetButton_AddBaseAttriObject(i + 1), 1),
                                             {ui.GetButton_SubBaseAttriObject(i + 1), -1}}) {
            if (!button) continue;
            BindClick(button->Owner(), [this, i, points = points](SceneObject*) { AddCurPoint(i, points); });
            constexpr float kRepeat = 0.1f;
            // AddCurPoint redraws the window before the button is asked, so for the plus button
            // the answer already takes the new point into account.
            HeldButton::Add(
                button, kRepeat,
                [this, i, button = button, points = points](bool) {
                    AddCurPoint(i, points);
                    return button->Enabled();  // off when there is nothing more to give or take
                },
                HeldButton::Pace::Faster);
        }
    }
    BindTips(ui.GetLabel_LeftAttPointNumObject(), eTips_CurPoint);
    for (const auto& [button, type] : {std::pair(ui.GetButton_FightAttr_RestoreObject(), eType_FightAtt),
                                       {ui.GetButton_SkillAttr_RestoreObject(), eType_XiuWeiSkill},
                                       {ui.GetButton_BaseAttr_RestoreObject(), eType_BaseAtt}})
        if (button) BindClick(button->Owner(), [this, type = type](SceneObject*) { ShowPills(type); });
    BindClick(ui.GetButton_DetailObject(), &Self::Button_DetailOnButtonClick);
    BindClick(ui.GetButton_ResetObject(), &Self::Button_ResetOnButtonClick);
    BindClick(ui.GetButton_ConfirmObject(), &Self::Button_ConfirmOnButtonClick);
    BindClick(ui.GetButton_CloseObject(), &Self::Button_CloseOnButtonClick, &Logic::OnBtnCloseWindowPress);
}

// The tip shows on the press and goes on the release. The hero's id is read at that moment, not
// when binding, so a single binding serves whichever hero the window shows.
void WQ_Profile_AttributeLogic::BindTips(Component* widget, eTipsType type) {
    if (!widget) return;
    UIMessageManager::GetInstance()->AddPressNotify(
        widget->Owner(), [this, type](SceneObject* pressed, bool down) {
            OnBtnPress(pressed, down);
            if (auto* tips = WQ_Profile_TipsLogic::GetInstance())
                tips->ShowTips(down, type, pressed, CurOnlyHeroID);
        });
}

const CHero* WQ_Profile_AttributeLogic::Hero() const {
    return GameHeroMgr::GetInstance()->FindHero(CurOnlyHeroID);
}

// Trial points belong to the hero shown before, so they are dropped before the window shows the
// new one.
void WQ_Profile_AttributeLogic::ShowAttribute(std::int64_t nOnlyHeroID) {
    CurOnlyHeroID = nOnlyHeroID;
    nAddAttrValue = {};
    SetVisible(true);
}

void WQ_Profile_AttributeLogic::Refresh() {
    const CHero* hero = Hero();
    if (!hero) return SetVisible(false);
    // A change in the points given means that the server has added or reset some. Trial points
    // kept beyond that could be counted twice. While nothing changes they survive the redraw,
    // which AddCurPoint needs. The comparison must come before m_given is overwritten.
    if (m_given != hero->m_HeroInfo.ustBaseAttrAddPoint) nAddAttrValue = {};
    m_given = hero->m_HeroInfo.ustBaseAttrAddPoint;
    ShowFight(*hero);
    for (int kind = 0; kind < kSkill; ++kind)
        SetText(GetUI()->GetLabel_SkillAttrObject(kind + 1),
                std::to_string(hero->m_HeroInfo.GetKungFunRepairAll(static_cast<enumTovu_XiuWei>(kind))));
    ShowBase(*hero);
}

void WQ_Profile_AttributeLogic::ShowBase(const CHero& hero) const {
    const auto& ui = *GetUI();
    const std::int32_t left = GetCurCanAddPoint(hero);
    for (int i = 0; i < kBase; ++i) {
        const std::int32_t points = nAddAttrValue[static_cast<std::size_t>(i)];
        const std::int32_t value = hero.GetBaseAttribute(i);
        // The first number leaves the trial points out: a value of 50 with 3 points and aptitude
        // 1.2 shows 50, then +3 and x1.2.
        SetText(ui.GetLabel_BaseAttriObject(i + 1),
                points < 1 ? std::to_string(value)
                           : FormatText("{0} [47763b]+{1} (x{2})[-]", value, points, Aptitude(hero)));
        // The plus button has three states: hidden at the maximum, shown but off when no points
        // are left, otherwise on with an alert. The minus button shows only for trial points,
        // since given ones come back only through a reset.
        const bool full = IsMaxBaseAttr(hero, i);
        if (Button* more = ui.GetButton_AddBaseAttriObject(i + 1)) {
            more->Owner()->SetActive(!full);
            more->SetEnabled(!full && left > 0);
            UICommon::ShowAlert(more->Owner(), !full && left > 0);
        }
        ShowWidget(ui.GetButton_SubBaseAttriObject(i + 1), points > 0);
    }
    SetText(ui.GetLabel_LeftAttPointNumObject(), std::to_string(left));
    // Confirm needs a trial point, while reset needs one given earlier; trial points alone don't
    // turn it on.
    if (Button* confirm = ui.GetButton_ConfirmObject()) confirm->SetEnabled(nAddAttrValue != Points{});
    if (Button* reset = ui.GetButton_ResetObject()) reset->SetEnabled(m_given != decltype(m_given){});
}

// Works out the gain by applying the trial points to a copy of the hero and comparing both. The
// hero itself stays as the server sent it.
void WQ_Profile_AttributeLogic::ShowFight(const CHero& hero) const {
    const SFightingLV2Cfg growth = SystemCommon::Instance()->GetFightingLV2CfgByQuality(hero.GetQuality());
    // Rounded, because a float can lie a hair below its hundredth and a plain cast would lose one.
    const std::int64_t aptitude = std::lround(Aptitude(hero) * 100);
    CHero after = hero;  // talents and health count for what is added, too
    for (int i = 0; i < kFight; ++i) {
        const auto& [fight, base, hundredths] = kGrowth[i];
        const std::int64_t before = (hero.m_HeroInfo.m_FightLV2.*kBases[base]).GetFinalVal();
        // Aptitude and coefficient are both in hundredths, hence the 10000. With 120 and 125 a
        // point is worth 1.5, and 11 points give 16 after the fraction is cut.
        const auto given = [perPoint = aptitude * (growth.*hundredths)](std::int64_t points) {
            return static_cast<std::int32_t>(points * perPoint / 10000);
        };
        DataWeight::SStoreIntData& changed = after.m_HeroInfo.m_FightLV2.*fight;
        // Takes the difference of two totals, not the worth of the new points alone, because each
        // total is cut to a whole number. At 1.5 a point, going from 11 to 12 adds 18 - 16 = 2,
        // whereas one point by itself would give 1.
        changed.nbase =
            changed.nbase + given(before + nAddAttrValue[static_cast<std::size_t>(base)]) - given(before);
        // nbase was changed by hand, so the final value has to be worked out again before it is
        // read below.
        changed.UpdateFinal();
        const std::int32_t value = hero.GetFightAttribute(i + 1);
        const std::int32_t more = after.GetFightAttribute(i + 1) - value;
        SetText(GetUI()->GetLabel_FightAttrObject(i + 1),
                more < 1 ? std::to_string(value) : FormatText("{0} [47763b]+{1}[-]", value, more));
    }
}

// With 10 free points and trial points of 3 and 2, 5 are left. Trial points count only against the
// hero they are for. The result stops at 0 should the free points have shrunk below the trial
// ones.
std::int32_t WQ_Profile_AttributeLogic::GetCurCanAddPoint(const CHero& hero) const {
    std::int32_t left = hero.m_HeroInfo.ustAssignPoint;
    if (hero.OnlyID() == CurOnlyHeroID)
        for (const std::int32_t points : nAddAttrValue) left -= points;
    return std::max(left, 0);
}
// Trial points count towards the maximum: 97 and 3 are full at 100.
bool WQ_Profile_AttributeLogic::IsMaxBaseAttr(const CHero& hero, std::int32_t attribute) const {
    return hero.GetBaseAttributeEx(attribute) + nAddAttrValue[static_cast<std::size_t>(attribute)] >=
           hero.GetAddPointMax();
}

// A step that would go below 0, or add without points left, does nothing. Since given refers into
// nAddAttrValue, the second check of the maximum sees the new point. From 98 with a maximum of
// 100, the first step is silent, the second reaches 100 and tells the player, and a third adds
// nothing but tells again.
void WQ_Profile_AttributeLogic::AddCurPoint(std::int32_t attribute, std::int32_t points) {
    const CHero* hero = Hero();
    std::int32_t& given = nAddAttrValue[static_cast<std::size_t>(attribute)];
    if (!hero || given + points < 0 || (points > 0 && GetCurCanAddPoint(*hero) == 0)) return;
    if (points < 0 || !IsMaxBaseAttr(*hero, attribute)) given += points;
    if (points > 0 && IsMaxBaseAttr(*hero, attribute))
        MessageTipsLogic::Tip(
            UICommon::GetString(eEnumType_MaxFightLV1Info, TableCommon::GetBaseAttriTitle(attribute)));
    Refresh();
}

void WQ_Profile_AttributeLogic::ShowPills(emDanYaoShowType type) const {
    if (auto* pills = WQ_Profile_DanYaoLogic::GetInstance()) pills->ShowDanYao(CurOnlyHeroID, type);
}
void WQ_Profile_AttributeLogic::Button_DetailOnButtonClick(SceneObject* button) {
    if (auto* tips = WQ_Profile_TipsLogic::GetInstance())
        tips->ShowTips(true, eTipsType::eTips_Detail, button, CurOnlyHeroID);
}
void WQ_Profile_AttributeLogic::Button_ConfirmOnButtonClick(SceneObject*) {
    if (!HeroForRequest("Send_C_S_Hero_AddBit", CurOnlyHeroID)) return;
    // The trial points stay until Refresh sees that the given ones have changed.
    AskServer(GetUI()->GetButton_ConfirmObject(), Msg_C_S_Req_Tovu_Hero_AddBit{CurOnlyHeroID, nAddAttrValue});
}
void WQ_Profile_AttributeLogic::Button_ResetOnButtonClick(SceneObject*) {
    const CHero* hero = Hero();
    if (!hero) return;
    // Level 30 itself still gets the first question. The level chooses only the text; the request
    // is the same.
    constexpr std::int32_t kFreeUntil = 30;
    MessageBoxLogic::ShowAlarm(
        UICommon::GetString(hero->GetLevel() <= kFreeUntil ? eEnumType_WQ_ShuXingChongZhi2
                                                           : eEnumType_WQ_ShuXingChongZhi),
        [this, asked = CurOnlyHeroID](bool yes) {
            if (!yes || !WQ_HeroDataNet::Send_C_S_Hero_ResetBit(asked)) return;
            TurnOffUntilAnswer<Msg_C_S_Req_Tovu_Hero_ResetBit>(GetUI()->GetButton_ResetObject());
            if (asked != CurOnlyHeroID) return;
            nAddAttrValue = {};
            Refresh();
        },
        eShowYesOrNoType::eTypeYesNo);
}
// The window stays open when ContinueGuide returns true.
void WQ_Profile_AttributeLogic::Button_CloseOnButtonClick(SceneObject*) {
    if (!UIUpdate::ContinueGuide(GetLogicType())) SetVisible(false);
}
