/*
 * Lets the player put a hero's skills in order by dragging and sends the order on confirmation.
 * ShowHeroSkill loads the list, OnPress notes the skill under the finger, and OnDraggedOver moves
 * it within m_lstShowSkills and redraws through Refresh. Until the player confirms, the new order
 * lives in that list alone, and the close button sends nothing.
 */
#include "Brisol/roster/WQ_Profile_SkillQueueLogic.h"

#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/player/WQ_SkillTool.h"
#include "Brisol/roster/HeroSkill.h"
#include "Brisol/roster/WQ_HeroDataNet.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"

using Self = WQ_Profile_SkillQueueLogic;

void WQ_Profile_SkillQueueLogic::InitData() {
    BindClick(GetUI()->GetButton_ConfirmObject(), &Self::Button_ConfirmOnButtonClick);
    BindClick(GetUI()->GetButton_HelpsObject(), &Self::Button_HelpsOnButtonClick);
    BindClick(GetUI()->GetHelpBoxObject(), &Self::HelpBoxOnButtonClick);
    BindClick(GetUI()->GetButton_CloseMakeObject(), &Self::Button_CloseMakeOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    SetText(GetUI()->GetLabel_HelpObject(),
            UICommon::GetString(eString_client_EnumType::eEnumType_WQ_SkillUI_WuXueSequenceDescripts));
}

std::vector<std::uint16_t> WQ_Profile_SkillQueueLogic::SkillsOfHero() const {
    constexpr std::int32_t kOrdinary = 0;
    const CHero* hero = GameHeroMgr::GetInstance()->FindHero(HeroOnlyId);
    return hero ? WQ_SkillTool::FilterShowSkillsOnlySkillID(*hero, kOrdinary) : std::vector<std::uint16_t>();
}

void WQ_Profile_SkillQueueLogic::ShowHeroSkill(std::int64_t nHeroOnlyID) {
    HeroOnlyId = nHeroOnlyID;
    m_lstShowSkills = SkillsOfHero();
    m_pressed = 0;
    SetVisible(true);
    ShowWidget(GetUI()->GetHelpBoxObject(), false);
}

void WQ_Profile_SkillQueueLogic::SetVisible(bool bShow) {
    Logic::SetVisible(bShow);
    UIUpdate::NeedUpdateUI();  // the list below glows only while it is on top
}

void WQ_Profile_SkillQueueLogic::Refresh() {
    const CHero* hero = GameHeroMgr::GetInstance()->FindHero(HeroOnlyId);
    if (!hero) return SetVisible(false);
    const std::vector<std::uint16_t> now = SkillsOfHero();
    // Compares the skills without their order, so a redraw keeps the player's arrangement: 3, 1, 2
    // against 1, 2, 3 is left alone, but 1, 2, 4 replaces the list and the arrangement is lost.
    if (!std::is_permutation(now.begin(), now.end(), m_lstShowSkills.begin(), m_lstShowSkills.end()))
        m_lstShowSkills = now;
    ShowWidget(GetUI()->GetLabel_NothingObject(), m_lstShowSkills.empty());
    FillList<Item_SkillQueueCtrl>(
        GetUI()->GetGrid_SkillListObject(), GetUI()->GetItem_SkillQueueObject(), m_lstShowSkills.size(),
        [this](Item_SkillQueueCtrl& row) {
            UIMessageManager& events = *UIMessageManager::GetInstance();
            events.AddPressNotify(row.Owner(), UIMsgPress(this, &Self::OnPress));
            events.AddTouchHoverNotify(row.Owner(), UIMsgTouchHover(this, &Self::OnDraggedOver));
        },
        [&](Item_SkillQueueCtrl& row, std::size_t i) {
            // OnPress and OnDraggedOver read SkillID and Idx back from the row, so both must be
            // renewed with each fill. Idx counts from 0, while the number on the icon starts at 1.
            row.SkillID = m_lstShowSkills[i];
            row.Idx = i;
            const TOVUHeroSkillData* data = hero->GetSkill(row.SkillID);
            if (const auto skill = data ? HeroSkill::Of(*hero, *data) : std::nullopt)
                skill->ShowIcon(row.GetItemSkillObject(), {.nCount = static_cast<std::int64_t>(i) + 1,
                                                           .eCount = IconLook::Count::Number});
            ShowWidget(row.GetItemSkillObject(), !m_drags || row.SkillID != m_pressed);
        });
}

void WQ_Profile_SkillQueueLogic::OnPress(SceneObject* row, bool down) {
    m_pressed = down ? row->Get<Item_SkillQueueCtrl>()->SkillID : 0;
    m_drags = false;
    // The release has to redraw, as the row of the dragged skill was hidden while m_drags was set.
    if (!down) Refresh();
}

void WQ_Profile_SkillQueueLogic::OnDraggedOver(SceneObject* object, Vec2) {
    const auto* row = object->Get<Item_SkillQueueCtrl>();
    const auto dragged = std::find(m_lstShowSkills.begin(), m_lstShowSkills.end(), m_pressed);
    // Stops when no listed skill is pressed, or when a drag under way is over its own row. The
    // first hover over that row goes through: the order stays, but m_drags is set and the row is
    // hidden.
    if (dragged == m_lstShowSkills.end() || (m_drags && row->SkillID == m_pressed)) return;
    m_drags = true;
    m_lstShowSkills.erase(dragged);
    // Idx dates from before the erase and still fits: dragging A over C in A, B, C, D leaves B, C,
    // D and inserts at 2, which gives B, C, A, D. For the last row the index equals the shortened
    // size, the end, where insert may still put an element.
    m_lstShowSkills.insert(m_lstShowSkills.begin() + static_cast<std::ptrdiff_t>(row->Idx), m_pressed);
    Refresh();
}

void WQ_Profile_SkillQueueLogic::Button_ConfirmOnButtonClick(SceneObject*) {
    WQ_HeroDataNet::Send_C_S_Hero_Miji_Queue(HeroOnlyId, m_lstShowSkills);
    SetVisible(false);
}
void WQ_Profile_SkillQueueLogic::Button_HelpsOnButtonClick(SceneObject*) {
    ShowWidget(GetUI()->GetHelpBoxObject(), true);
}
void WQ_Profile_SkillQueueLogic::HelpBoxOnButtonClick(SceneObject*) {
    ShowWidget(GetUI()->GetHelpBoxObject(), false);
}
