/*
 * Shows the refinement of a manual beside the next one and asks the server for it, at the price of
 * copies of a manual. Refresh gathers both refinements, the stage they need and the price, and
 * hides the window when the tables do not fit together. A click counts the copies, notes in
 * m_asked the manual and the refinement hoped for, and sends the request. The next Refresh that
 * finds exactly this pair plays the effect, so m_asked is the link between asking and drawing.
 */
#include "Brisol/roster/SkillJingYanPage.h"

#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/TableCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/roster/WQ_Profile_SkillLevelUpLogic.h"
#include "Brisol/tables/MartialCheatsTables.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/UIEffectCtrl.h"
#include "Utilites/DebugCustom.h"
#include "platform/Numbers.h"

using enum eString_client_EnumType;

namespace {

// A text id given by number; the refinement is passed in as its argument.
constexpr eString_client_EnumType kText_Refined{1510};

using Refined = CMartialCheatsPair::CMijiUpgradeSkillCfg;

/// The three lines that tell what a refinement adds.
std::array<std::string, 3> Effects(const Refined& refined, std::size_t refinement) {
    std::array<std::string, 3> lines;
    // Refinement 0 has no effects yet, so all three lines get the same text. Returning here also
    // keeps the index below from wrapping around at 0 - 1.
    if (refinement == 0) lines.fill(UICommon::GetString(eEnumType_NoHaveItem));
    if (refinement == 0) return lines;
    const std::vector<std::string>* lists[] = {&refined.ulstUpgradeSkillDesc1, &refined.ulstUpgradeSkillDesc2,
                                               &refined.ulstUpgradeSkillDesc3};
    // Refinements count from 1 and the lists from 0, so refinement 2 reads entry 1. A list that is
    // too short leaves its line empty.
    for (std::size_t i = 0; i < lines.size(); ++i)
        if (refinement <= lists[i]->size()) lines[i] = (*lists[i])[refinement - 1];
    return lines;
}

/// How many copies of its manual the next refinement takes.
std::int64_t CopiesFor(const HeroSkill& skill) {
    // Prices are filed under the refinement to be reached: a skill at 3 looks up 4. A missing row
    // counts as 0 copies.
    const auto* price =
        CMartialCheats_UpgradeTable::Instance()->GetMartialCheats_UpgradePair(skill.Refinement() + 1);
    return price ? price->CmeValue(static_cast<enumTovu_Skill_Pinjie>(skill.Grade())) : 0;
}

}  // namespace

void SkillJingYanPage::InitData() {
    const auto& ui = *m_window.GetUI();
    m_window.OnClick(ui.GetButton_SKJYObject(),
                     [this](SceneObject* button) { Button_SKJYOnButtonClick(button); });
    m_window.OnClick(ui.GetSKJY_ItemSkill_XiaohaoObject(), [this](SceneObject*) {
        const auto skill = m_window.Skill();
        if (const CMartialCheatsPair* with = skill ? skill->RefinedWith() : nullptr)
            WQ_GeneralItemTipsBoxLogic::ShowItemInfo(static_cast<std::uint16_t>(with->m_nItemId));
    });
}

void SkillJingYanPage::Refresh(const HeroSkill& skill) {
    const auto& ui = *m_window.GetUI();
    const CMartialCheatsPair& manual = skill.Manual();
    const std::uint16_t breach = skill.Data().ustBreach, now = skill.Refinement();
    // At the top, next stays equal to now, so the lookups do not run past the last refinement.
    // With a maximum of 5, a skill at 4 gets 5, and one at 5 keeps 5.
    const bool atTop = now >= manual.MijiMaxJingYanLevel;
    const auto next = static_cast<std::uint16_t>(atTop ? now : now + 1);
    const auto grade = static_cast<enumTovu_Skill_Pinjie>(skill.Grade());
    const CMartialCheats_UpgradeTable& prices = *CMartialCheats_UpgradeTable::Instance();
    // The prices must reach as far as the manual can be refined. If they end earlier, the tables
    // contradict each other and nothing sensible could be shown.
    if (prices.GetPinJieMaxLevel(grade) < next) {
        DebugCustom::LogError(
            "MartialCheats_Upgrade.csv 进这里是配表配错了， "
            "配了秘籍可以精研的等级，但是消耗里面没配等级消耗");
        return m_window.SetVisible(false);
    }
    const Refined* refined = manual.GetMijiUpgradeSkillCfgByJingYanLevel(now, breach);
    // The stage needed next is searched from that of the current refinement, so a null has to be
    // bridged here; the combined test below then hides the window.
    const std::uint16_t needed = refined ? manual.GetJingYanLevelNeedBreach(next, refined->ustBreach) : 0;
    const Refined* refinedNext = manual.GetMijiUpgradeSkillCfg(needed);
    const CMartialCheatsPair* with = skill.RefinedWith();
    if (!refined || !refinedNext || !with) return m_window.SetVisible(false);

    skill.ShowIcon(ui.GetSKJY_ItemSkill_CurObject());
    skill.Refined(next).ShowIcon(ui.GetSKJY_ItemSkill_NextObject());
    SetText(ui.GetLabel_SKJY_CurPJObject(), UICommon::GetString(kText_Refined, now));
    SetText(ui.GetLabel_SKJY_NextPJObject(), UICommon::GetString(kText_Refined, next));
    const auto before = Effects(*refined, now), after = Effects(*refinedNext, next);
    const struct {
        Label *now, *next;
        Sprite* arrow;
    } rows[] = {{ui.GetLabel_SKJY_Arr1_CurObject(), ui.GetLabel_SKJY_Arr1_NextObject(),
                 ui.GetSprite_arrow_Arr1_SKJYObject()},
                {ui.GetLabel_SKJY_Arr2_CurObject(), ui.GetLabel_SKJY_Arr2_NextObject(),
                 ui.GetSprite_arrow_Arr2_SKJYObject()},
                {ui.GetLabel_SKJY_Arr3_CurObject(), ui.GetLabel_SKJY_Arr3_NextObject(),
                 ui.GetSprite_arrow_Arr3_SKJYObject()}};
    for (std::size_t i = 0; i < before.size(); ++i) {
        SetText(rows[i].now, before[i]);
        SetText(rows[i].next, after[i]);
        // The arrow follows the right column, so a line without a next effect has none.
        ShowWidget(rows[i].arrow, !after[i].empty());
    }
    SetText(ui.GetLabel_SKJY_ConditionObject(),
            UICommon::GetString(breach < needed ? eEnumType_WQ_SkillJianYan_ManJi_TiaoJianWeiManZu
                                                : eEnumType_WQ_SkillJianYan_ManJi_TiaoJianManZu,
                                TableCommon::GetSkillLevel_WQ(needed, 1)));

    const auto* price = atTop ? nullptr : prices.GetMartialCheats_UpgradePair(next);
    if (!price && !atTop)
        DebugCustom::LogError("_refreshSkillJingYan CMartialCheats_UpgradePair(" + NumberText(next) +
                              ") not found");
    // Below the top this reads the same row as price. At the top price is null, and the number
    // goes unused because the icon is hidden.
    const std::int64_t copies = CopiesFor(skill);
    ShowWidget(ui.GetSKJY_ItemSkill_XiaohaoObject(), price != nullptr);
    if (price && ui.GetSKJY_ItemSkill_XiaohaoObject())
        UICommon::SetItemBaseIcon(ui.GetSKJY_ItemSkill_XiaohaoObject()->Owner(), with->m_nItemId,
                                  {.nCount = copies,
                                   .eCount = IconLook::Count::Held,
                                   .eMeetColorType = eMeetTextColorType::eType_MeetSet2,
                                   .bShowItemName = true});
    ShowWidget(ui.GetLabel_SKJY_MaxMijiLevelObject(), atTop);
    ShowWidget(ui.GetButton_SKJYObject(), !atTop);
    // The same comparison that chose the condition text, so label and button agree: stage 2 with 3
    // needed shows the unmet text and disables the button.
    if (Button* refine = ui.GetButton_SKJYObject()) refine->SetEnabled(breach >= needed);

    // The pair holds the refinement hoped for, so it matches only once the data has arrived: a
    // click at 3 stores 4, a redraw still at 3 passes by, and one at 4 plays the effect. Clearing
    // it first keeps later redraws from playing it again.
    if (m_asked == std::pair(skill.ManualID(), now)) {
        m_asked = {};
        SceneObject* place = ui.GetPanel_JingYanObject()->Child("SkillInfo");
        SceneObject* flash = place ? place->Child("Texture_Effect") : nullptr;
        if (auto* effect = flash ? flash->Get<UIEffectCtrl>() : nullptr) {
            flash->SetActive(true);
            effect->OnDisable();
            effect->SetEnabled(true);
        }
    }
}

void SkillJingYanPage::Button_SKJYOnButtonClick(SceneObject*) {
    const auto skill = m_window.Skill();
    const CMartialCheatsPair* with = skill ? skill->RefinedWith() : nullptr;
    if (!with) return;
    const auto manual = static_cast<std::uint16_t>(with->m_nItemId);
    // With 5 copies needed and 3 held, 2 are missing: the player is told where to get 2 and no
    // request goes out. Holding enough gives 0 or less and goes on.
    if (const std::int64_t missing = CopiesFor(*skill) - UICommon::GetItemCount(manual); missing > 0)
        return WQ_Profile_SkillLevelUpLogic::TellWhereToGet(manual, missing);
    // Noted before the request, so that a redraw caused by the answer finds it. A new click
    // overwrites an older note.
    m_asked = {skill->ManualID(), static_cast<std::uint16_t>(skill->Refinement() + 1)};
    AskServer(m_window.GetUI()->GetButton_SKJYObject(),
              Msg_C_S_Req_Tovu_Hero_Miji_Upgrade{m_window.HeroOnlyID(), m_window.MijiID()});
}
