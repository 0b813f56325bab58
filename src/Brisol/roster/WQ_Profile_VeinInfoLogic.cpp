/*
 * Shows one meridian of a hero: its level, its effects, and either what opens it or the way to
 * raise it. ShowHeroVeinInfo keeps only the two ids, and each Refresh looks up hero and table row
 * again. The unlock button passes the ids to VeinRules::Open, the upgrade button to the acupoint
 * window.
 */
#include "Brisol/roster/WQ_Profile_VeinInfoLogic.h"

#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/ItemDefinitions.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/roster/VeinRules.h"
#include "Brisol/roster/WQ_Profile_VeinAcupointLogic.h"
#include "Brisol/tables/MeridianTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/UICommon.h"

using enum eString_client_EnumType;

// The one flag sets the text's colour and picks one of two marks, so they cannot disagree.
void Entry_VeinUnlockCtrl::UpdateInfo(const std::string& condition, bool met) {
    SetText(GetLabel_TitleObject(), condition);
    UICommon::SetTextColor(GetLabel_TitleObject(), met);
    ShowWidget(GetSprite_MeetObject(), met);
    ShowWidget(GetSprite_UnMeetObject(), !met);
}

void WQ_Profile_VeinInfoLogic::InitData() {
    using Self = WQ_Profile_VeinInfoLogic;
    BindClick(GetUI()->GetButton_CloseObject(), &Self::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    BindClick(GetUI()->GetButton_UnlockVeinObject(), &Self::Button_UnlockVeinOnButtonClick);
    BindClick(GetUI()->GetButton_UpgradeVeinObject(), &Self::Button_UpgradeVeinOnButtonClick);
}

void WQ_Profile_VeinInfoLogic::ShowHeroVeinInfo(std::int64_t nHeroOnlyID, std::int32_t nVeinID) {
    // The ids are stored before the window is shown, so whatever the showing sets off already
    // finds the new meridian.
    m_nHeroOnlyID = nHeroOnlyID;
    m_nVeinID = nVeinID;
    SetVisible(true);
}

void WQ_Profile_VeinInfoLogic::Refresh() {
    const CHero* hero = GameHeroMgr::GetInstance()->FindHero(m_nHeroOnlyID);
    const CHeroJingMai_wqPair* vein = VeinRules::Vein(m_nVeinID);
    const WQ_Profile_VeinInfoUI* ui = GetUI();
    // If any of them is missing the window keeps its last content.
    if (!ui || !hero || !vein) return;
    const bool open = hero->IsJingMaiUnlocked(m_nVeinID), complete = hero->IsJingMaiTopLevel(m_nVeinID);
    // Two flags steer four panels. A closed meridian shows the unlock panel; an open one the
    // upgrade panel, in which the operate part stands until the top level is reached and the top
    // level notice from then on.
    ShowWidget(ui->GetPanel_UnlockObject(), !open);
    ShowWidget(ui->GetPanel_UpgradeObject(), open);
    ShowWidget(ui->GetPanel_TopLeveObject(), complete);
    ShowWidget(ui->GetPanel_UpgradeOperateObject(), !complete);
    SetText(ui->GetLabel_VeinNameObject(), vein->m_strName);
    SetText(ui->GetLabel_VeinDescObject(), vein->m_strDesc);
    SetText(ui->GetLabel_VeinLevelObject(),
            UICommon::GetString(eEnumType_VeinInfo_Level,
                                LogicCommon::ConvertChineseNumString(hero->GetJingMaiCeng(m_nVeinID)),
                                hero->GetJingMaiLevel(m_nVeinID), VeinRules::kAcupoints));
    // This template is a plain object, so its label has to be fetched; without the template a null
    // label is passed on.
    const SceneObject* layer = ui->GetEntry_VeinRankEffectObject();
    FillTexts(ui->GetGrid_EntryListFightAttriObject(), ui->GetEntry_FightAttriLabelObject(),
              VeinRules::Sum(*vein, *hero));
    FillTexts(ui->GetGrid_EntryListRankEffectObject(), layer ? layer->Get<Label>() : nullptr,
              VeinRules::LayerEffects(*vein, *hero));
    SceneObject* model = ui->GetEntry_VeinUnlockObject();
    // All that follows belongs to the unlock panel, which is hidden for an open meridian, so its
    // old content can stay.
    if (open || !model) return;
    // The rows read from this list by reference, so it is kept in a variable of its own while they
    // are filled.
    const std::vector<TextLine> conditions = VeinRules::Conditions(*vein, *hero);
    FillList<Entry_VeinUnlockCtrl>(
        ui->GetGrid_EntryListConditionObject(), model, conditions.size(), [](Entry_VeinUnlockCtrl&) {},
        [&conditions](Entry_VeinUnlockCtrl& row, std::size_t i) {
            // Only the look Met counts as fulfilled; any other look gives the unmet mark.
            row.UpdateInfo(conditions[i].text, conditions[i].look == TextLine::Look::Met);
        });
    SetText(ui->GetLabel_EffectObject(), VeinRules::OpeningEffect(*vein));
    const auto& price = vein->sNeedItem;
    // A meridian may cost no item. The icon is hidden then and not filled, as there is no item to
    // look up.
    ShowWidget(ui->GetIcon_UnlockItemObject(), price.stItemID != kNoItem);
    if (price.stItemID != kNoItem)
        UICommon::SetItemBaseIcon(ui->GetIcon_UnlockItemObject(), price.stItemID,
                                  {.nCount = price.stItemCount, .eCount = IconLook::Count::Held});
}

void WQ_Profile_VeinInfoLogic::Button_UnlockVeinOnButtonClick(SceneObject*) {
    VeinRules::Open(m_nHeroOnlyID, m_nVeinID, GetUI()->GetButton_UnlockVeinObject(), GetLogicType());
}
void WQ_Profile_VeinInfoLogic::Button_UpgradeVeinOnButtonClick(SceneObject*) {
    // Passes on the same hero and meridian; if there is no such window the click does nothing.
    if (auto* window = WQ_Profile_VeinAcupointLogic::GetInstance())
        window->ShowHeroVeinAcupoint(m_nHeroOnlyID, m_nVeinID);
}
