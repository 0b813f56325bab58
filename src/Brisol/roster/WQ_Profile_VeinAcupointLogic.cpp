/*
 * Shows the seven acupoints of a meridian's layer and asks the server for the next one.
 * ShowHeroVeinAcupoint stores hero and meridian, on which Refresh and the upgrade button then
 * work. CheckNeedPlayEffect draws a finished layer once more and starts the effect. While
 * m_playing is set, Refresh leaves that picture alone and no request goes out, until
 * CallBack_ShowTopCengEffect clears it and draws the present state.
 */
#include "Brisol/roster/WQ_Profile_VeinAcupointLogic.h"

#include <algorithm>

#include "Brisol/messages/SkillMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/roster/HeroOfAnswer.h"
#include "Brisol/roster/VeinRules.h"
#include "Brisol/tables/MeridianTables.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/UIEffectCtrl.h"
#include "Brisol/ui/eAllUIs.h"
#include "Utilites/DebugCustom.h"

using enum eString_client_EnumType;

namespace {

const CHero* FindHero(std::int64_t onlyId) {
    return GameHeroMgr::GetInstance()->FindHero(onlyId);
}

}  // namespace

void WQ_Profile_VeinAcupointLogic::InitData() {
    using Self = WQ_Profile_VeinAcupointLogic;
    BindClick(GetUI()->GetButton_CloseObject(), &Self::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    BindClick(GetUI()->GetButton_UpgradeObject(), &Self::Button_UpgradeOnButtonClick);
    // The number is captured by value, as each handler needs its own after the loop has moved on.
    for (int i = 1; i <= VeinRules::kAcupoints; ++i)
        if (const Toggle* point = GetUI()->GetRadioButton_AcupointObject(i))
            BindClick(point->Owner(), [this, i](SceneObject*) { ChangeShowLevel(i); });
}

void WQ_Profile_VeinAcupointLogic::ShowHeroVeinAcupoint(std::int64_t nHeroOnlyID, std::int32_t nVeinID) {
    const CHero* hero = FindHero(nHeroOnlyID);
    if (!hero || !GetUI()) return;
    m_nHeroOnlyID = nHeroOnlyID;
    m_nVeinID = nVeinID;
    // 0 means that nothing was chosen yet. The next acupoint is taken then: with 3 reached it is
    // 4, with all 7 reached it stays 7. A choice made earlier is kept.
    if (m_nSelectXueWeiLevel == 0)
        m_nSelectXueWeiLevel = std::min(hero->GetJingMaiLevel(nVeinID) + 1, VeinRules::kAcupoints);
    PlacePoints();
    SetVisible(true);
}

void WQ_Profile_VeinAcupointLogic::PlacePoints() const {
    // The design holds one path for each meridian, named by its id, with children named 1 to 7.
    // Without that path the marks stay where they are.
    const SceneObject* path = GetRoot()->Child("Path" + std::to_string(m_nVeinID));
    for (int i = 1; path && i <= VeinRules::kAcupoints; ++i) {
        const Toggle* toggle = GetUI()->GetRadioButton_AcupointObject(i);
        const SceneObject* place = path->Child(std::to_string(i));
        if (!toggle || !place) continue;
        const SceneObject& board = *toggle->Owner();
        // Relative to the toggle, because the marks are its children. The subtraction needs place
        // and toggle measured from the same origin.
        const Vec3 point = place->Position() - board.Position();
        for (const char* mark : {"Ring", "Sprite_BtnBg"})
            if (SceneObject* object = board.Child(mark)) object->SetPosition(point);
        const SceneObject* line = board.Child("Sprite_Line");
        Widget* widget = line ? line->Get<Widget>() : nullptr;
        if (!widget) continue;
        constexpr float kHalfBoard = 62;
        // The line runs from the side of the board that faces the point. For a point at (160, -30)
        // it starts at (62, 0), so the way is (98, -30), its middle (111, -15), its length 102 and
        // its angle about -17 degrees.
        const Vec3 edge(std::copysign(kHalfBoard, point.x), 0, 0), way = point - edge;
        widget->Owner()->SetPosition((edge + point) / 2.0f);
        // A line looks the same after half a turn, so the plain arctangent serves points on the
        // left as well as on the right.
        widget->Owner()->SetEuler({0, 0, glm::degrees(std::atan(way.y / way.x))});
        widget->SetSize(static_cast<int>(glm::length(way)), widget->Height());
    }
}

void WQ_Profile_VeinAcupointLogic::ChangeShowLevel(std::int32_t nLevel) {
    // Never stores 0, which is kept for "nothing chosen yet".
    m_nSelectXueWeiLevel = std::clamp(nLevel, 1, VeinRules::kAcupoints);
    Refresh();
}

// The effect is ended before the window is hidden, so m_playing cannot stay set and block the next
// showing.
void WQ_Profile_VeinAcupointLogic::SetVisible(bool bShow) {
    // Nobody would end it later: the effect stops with the window.
    if (!bShow && m_playing) CallBack_ShowTopCengEffect();
    Logic::SetVisible(bShow);
}

void WQ_Profile_VeinAcupointLogic::Refresh() {
    if (!GetUI()) return;
    // The hero's data may already be a layer further than the picture. Drawing now would replace
    // the finished layer in the middle of its effect, so only the button is kept off.
    if (m_playing) {
        if (Button* upgrade = GetUI()->GetButton_UpgradeObject()) upgrade->SetEnabled(false);
        return;
    }
    const CHero* hero = FindHero(m_nHeroOnlyID);
    if (!hero) return;
    const std::int32_t layer = hero->GetJingMaiCeng(m_nVeinID), reached = hero->GetJingMaiLevel(m_nVeinID);
    RefreshXueWeiBtn(layer, reached);
    RefreshEffect(layer, reached);
    RefreshItem(layer, reached + 1);
}

// The layer chooses the table rows for names and effects, while `reached` decides which points are
// lit. CheckNeedPlayEffect makes use of this to draw an earlier layer as full.
void WQ_Profile_VeinAcupointLogic::RefreshXueWeiBtn(std::int32_t rowLayer, std::int32_t reached) {
    constexpr Color kLit{1, 1, 1, 1}, kDark{0, 0, 0, 1};
    for (int i = 1; i <= VeinRules::kAcupoints; ++i) {
        Toggle* toggle = GetUI()->GetRadioButton_AcupointObject(i);
        const CHeroXueWei_wqPair* row = VeinRules::Acupoint(m_nVeinID, rowLayer, i);
        if (!toggle || !row) continue;
        const bool selected = i == m_nSelectXueWeiLevel;
        toggle->SetValue(selected);
        const auto* point = toggle->Owner()->GetOrAdd<WQ_Profile_VeinAcupoint_Point>();
        SetText(point->GetLabel_TitleObject(), row->m_strName);
        SetText(point->GetLabel_EffectObject(), row->m_strDesc);
        // With 3 reached and point 2 chosen, the effects of 2 and 4 can be read, and points 1 to 3
        // are lit.
        ShowWidget(point->GetLabel_EffectObject(), selected || i == reached + 1);
        for (Sprite* sprite : {point->GetSprite_BtnBgObject(), point->GetSprite_LineObject()})
            if (sprite) sprite->SetTint(i <= reached ? kLit : kDark);
    }
}

void WQ_Profile_VeinAcupointLogic::RefreshEffect(std::int32_t layer, std::int32_t reached) {
    const CHeroJingMai_wqPair* vein = VeinRules::Vein(m_nVeinID);
    if (!vein) return;
    SetText(GetUI()->GetLabel_VeinNameObject(), vein->m_strName);
    SetText(GetUI()->GetLabel_VeinLevelObject(),
            UICommon::GetString(eEnumType_VeinInfo_Level, LogicCommon::ConvertChineseNumString(layer),
                                reached, VeinRules::kAcupoints));
    std::string next;  // the effect that the meridian gives next
    // Starts at the present layer and skips those without a text: if layer 2 gives none and layer
    // 3 does, the text of 3 is shown. If none is left the label is emptied.
    for (std::int32_t i = layer; i <= VeinRules::kLayers && next.empty(); ++i)
        next = VeinRules::LayerEffect(*vein, i);
    SetText(GetUI()->GetLabel_RankEffectObject(), next);
}

void WQ_Profile_VeinAcupointLogic::RefreshItem(std::int32_t layer, std::int32_t next) {
    const CHeroXueWei_wqPair* row = VeinRules::Acupoint(m_nVeinID, layer, next);
    // Without a row there is no next acupoint to pay for, so the whole panel goes, with the price
    // and the button in it.
    ShowWidget(GetUI()->GetPanel_OperateObject(), row != nullptr);
    if (row)
        UICommon::SetItemBaseIcon(GetUI()->GetIcon_UpgradeItemObject(), row->m_nItemID,
                                  {.nCount = row->m_nItemCount,
                                   .eCount = IconLook::Count::Held,
                                   .eMeetColorType = eMeetTextColorType::eType_MeetSet2});
}

void WQ_Profile_VeinAcupointLogic::Button_UpgradeOnButtonClick(SceneObject*) {
    const CHero* hero = HeroForRequest("Msg_C_S_Req_Tovu_Hero_JingMai_Practice", m_nHeroOnlyID);
    // The button is disabled during the effect; this test also stops a click that arrives all the
    // same.
    if (!hero || m_playing) return;
    if (!hero->IsJingMaiUnlocked(m_nVeinID))
        return MessageTipsLogic::Tip(eEnumType_WQ_XueWei_Learn_Condition_Err1);
    if (hero->IsJingMaiTopLevel(m_nVeinID))
        return MessageTipsLogic::Tip(eEnumType_WQ_XueWei_Learn_Condition_Err2);
    // The same reckoning as in Refresh, so the step asked for is the one whose price is shown.
    // Each check has its own tip and the first that fails ends the attempt.
    const std::int32_t next = hero->GetJingMaiLevel(m_nVeinID) + 1;
    const CHeroXueWei_wqPair* row = VeinRules::Acupoint(m_nVeinID, hero->GetJingMaiCeng(m_nVeinID), next);
    if (!row) return MessageTipsLogic::Tip(eEnumType_WQ_XueWei_Learn_Condition_Err3);
    if (!CItemDetail::GetTheItemDetail()->GetItemByID(row->m_nItemID))
        return MessageTipsLogic::Tip(eEnumType_WQ_XueWei_Learn_Condition_Err4);
    // The request goes out only if this returns true for the needed count. The hero is not changed
    // here.
    if (HasOrLearnsWhere(row->m_nItemID, row->m_nItemCount,
                         UICommon::GetString(eEnumType_WQ_XueWei_Learn_Condition_Err5),
                         {GetLogicType(), eUI_WQ_Profile_Vein}))
        AskServer(GetUI()->GetButton_UpgradeObject(),
                  Msg_C_S_Req_Tovu_Hero_JingMai_Practice{m_nHeroOnlyID, static_cast<std::uint16_t>(m_nVeinID),
                                                         static_cast<std::uint16_t>(next)});
}

void WQ_Profile_VeinAcupointLogic::CheckNeedPlayEffect() {
    const CHero* hero = FindHero(m_nHeroOnlyID);
    if (!IsShow() || m_playing || !hero) return;
    const std::int32_t layer = hero->GetJingMaiCeng(m_nVeinID);
    const bool complete = hero->IsJingMaiTopLevel(m_nVeinID);
    // A layer was just finished if the meridian is at its top, or if a later layer stands at level
    // 0. Layer 3 at level 0 celebrates layer 2; layer 3 at level 4, or layer 1 at level 0, is only
    // refreshed.
    if (!complete && (hero->GetJingMaiLevel(m_nVeinID) != 0 || layer < 2)) return Refresh();
    const std::int32_t finished = complete ? layer : layer - 1;
    // Drawn directly with all points lit, since Refresh would show the new layer. The price is not
    // touched.
    RefreshXueWeiBtn(finished, VeinRules::kAcupoints);
    RefreshEffect(finished, VeinRules::kAcupoints);
    PlayTopCengEffect();
}

void WQ_Profile_VeinAcupointLogic::PlayTopCengEffect() {
    DebugCustom::Log("==ShowTopCengEffect");
    SceneObject* place = GetUI()->GetTexture_EffectObject();
    // With no place for the effect nothing would ever call back, so the new state is shown at
    // once.
    if (!place) return Refresh();
    m_playing = true;
    if (Button* upgrade = GetUI()->GetButton_UpgradeObject()) upgrade->SetEnabled(false);
    place->SetActive(true);
    auto* effect = place->GetOrAdd<UIEffectCtrl>();
    effect->OnDisable();
    constexpr float kSeconds = 1.6f;
    // A life time set in the design is kept; only a missing one becomes 1.6 seconds.
    if (effect->fLifeTime <= 0) effect->fLifeTime = kSeconds;
    effect->SetPlayComplateCallFun({this, &WQ_Profile_VeinAcupointLogic::CallBack_ShowTopCengEffect});
    effect->SetEnabled(true);
}

void WQ_Profile_VeinAcupointLogic::CallBack_ShowTopCengEffect() {
    DebugCustom::Log("==CallBack_ShowTopCengEffect");
    // Must be cleared before Refresh, which would otherwise return early and leave the finished
    // layer on the screen.
    m_playing = false;
    if (Button* upgrade = GetUI()->GetButton_UpgradeObject()) upgrade->SetEnabled(true);
    ShowWidget(GetUI()->GetTexture_EffectObject(), false);
    Refresh();
}
