/*
 * Shows one companion pet in a window, either a pet of the player or the plain card of a kind, and
 * sends the requests to raise it or take it off. ShowOrHide and ShowBaseInfo choose the subject,
 * ShowType chooses the view, and both end in _filling, which draws everything from the pet store
 * and the tables. A click changes no pet data here: the server's report raises the versions in
 * WQ_APetMgr, and CheckRefreshUI then draws again. The same code serves level and grade, with
 * m_showType deciding which table GetStep reads and which request Raise sends.
 */
#include "Brisol/roster/WQ_APetLogic.h"

#include "Brisol/messages/PetMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/TableCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/roster/Figures.h"
#include "Brisol/roster/WQ_APetMgr.h"
#include "Brisol/roster/WQ_GameMain_ProfileLogic.h"
#include "Brisol/roster/WindowParts.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/PetTables.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/DebugCustom.h"

using enum eString_client_EnumType;

namespace {

using Step = CAttributePet_Level_wqPair;

// Colours that FillGrade puts between the brackets before a talent's text. FillTalents uses a pair
// of its own.
constexpr std::string_view kLocked = "676363", kLearned = "478C18";

const WQ_APetMgr& Pets() {
    return *WQ_APetMgr::Instance();
}
const CAttributePet_wqPair* Kind(std::int32_t id) {
    return CAttributePet_wqTable::Instance()->GetAttributePet_wqPair(id);
}
// Unlock lists hold talent ids unsigned while the table is asked with a signed id, hence the cast.
const CAttributePet_TianFu_wqPair* Talent(std::uint32_t id) {
    return CAttributePet_TianFu_wqTable::Instance()->GetAttributePet_TianFu_wqPair(
        static_cast<std::int32_t>(id));
}
const Step* LevelRow(std::int32_t kind, std::int32_t level) {
    return CAttributePet_Level_wqTable::Instance()->GetAPetLevelCsv(kind, level);
}
// Grades have a table of their own but share the row type of the levels, so GetStep and
// AttributeText can take either. In a grade's row m_nLevel is the grade.
const Step* GradeRow(std::int32_t kind, std::int32_t grade) {
    return CAttributePet_GradeLevel_wqTable::Instance()->GetAPetGradeLevelCsv(kind, grade);
}

/// "攻击+36", what both together add to a hero.
std::string AttributeText(std::uint32_t type, const Step* level, const Step* grade) {
    // A missing row counts as 0. With 30 from the level and 6 from the grade the text ends in
    // "+36"; without a grade row it ends in "+30".
    return FormatText("{0}+{1}", TableCommon::GetFightAttriTitle(static_cast<std::int32_t>(type)),
                      (level ? level->GetFightLV2Att(type) : 0) + (grade ? grade->GetFightLV2Att(type) : 0));
}

}  // namespace

// Both submit buttons lead to Raise, which tells level from grade by m_showType and not by the
// button. The mask of the upgrade panel goes back to the main view, while the outer mask hides the
// window.
void WQ_APetLogic::InitData() {
    using Self = WQ_APetLogic;
    BindClick(GetUI()->GetButton_ChangeObject(), &Self::Button_ChangeOnButtonClick);
    BindClick(GetUI()->GetButton_UnWearObject(), &Self::Button_UnWearOnButtonClick);
    OnClick(GetUI()->GetButton_CloseMaskObject(), [this](SceneObject*) { SetVisible(false); });
    OnClick(GetUI()->GetButton_Upgrade_LevelObject(),
            [this](SceneObject*) { ShowType(emShowType::emShowType_UpgradeLevel); });
    OnClick(GetUI()->GetButton_Upgrade_GradeLevelObject(),
            [this](SceneObject*) { ShowType(emShowType::emShowType_UpgradeGradeLevel); });
    OnClick(GetUI()->GetButton_CloseMask_UpgradeObject(),
            [this](SceneObject*) { ShowType(emShowType::emShowType_Main); });
    OnClick(GetUI()->GetButton_UpgradeLevel_SubmitObject(), [this](SceneObject*) { Raise(); });
    OnClick(GetUI()->GetButton_UpgradeGradeLevel_SubmitObject(), [this](SceneObject*) { Raise(); });
}

// Hiding and an unknown id take the same path: no pet is found, m_pet and m_kind become 0 and the
// window is hidden. The ids must be set before ShowType, because it draws at once from them.
void WQ_APetLogic::ShowOrHide(std::int64_t n64APetOnlyID, bool bShow, bool bOnlyDisplay) {
    const STovu_AttributePetData* pet = bShow ? Pets().GetAPetData(n64APetOnlyID) : nullptr;
    m_pet = pet ? pet->n64APetOnlyID : 0;
    m_kind = pet ? pet->byAttPetCsvID : 0;
    m_onlyDisplay = bOnlyDisplay;
    _re_filling();
    SetVisible(pet != nullptr);
    if (pet) ShowType(emShowType::emShowType_Main);
}

// With m_pet at 0 no owned pet is looked up, so GetShown falls back to the kind's first values,
// and display mode hides the buttons that act on a pet.
void WQ_APetLogic::ShowBaseInfo(std::uint16_t ustAPetCsvID, bool bShow) {
    m_pet = 0;
    m_kind = ustAPetCsvID;
    m_onlyDisplay = true;
    _re_filling();
    SetVisible(bShow);
    if (bShow) ShowType(emShowType::emShowType_Main);
}

void WQ_APetLogic::ShowType(emShowType eType) {
    m_showType = eType;
    _filling();
}

bool WQ_APetLogic::CanNeedCheckRefreshUI(const FrameTime& time) {
    return Logic::CanNeedCheckRefreshUI(time) && GetUI() && GameMain::m_GameMainPlayer;
}
// Compares the versions drawn last with those of the store. A rise from 5 to 6 in either number is
// enough to draw again.
void WQ_APetLogic::CheckRefreshUI(const FrameTime& time) {
    const std::uint32_t all = Pets().Ver_AllAPetData(), one = Pets().VerSingleSuperSoldiers(m_pet);
    // When the window can't be drawn yet, the versions are not taken over, so the change stays
    // pending for a later check.
    if (!CanNeedCheckRefreshUI(time) || (m_verAllAPetData == all && m_ver_NowSel_APetData == one)) return;
    _filling();
    // Taken over even if _filling stopped at a kind without a table row, so its error is logged
    // once for these versions and not at each check.
    m_verAllAPetData = all;
    m_ver_NowSel_APetData = one;
}

WQ_APetLogic::Shown WQ_APetLogic::GetShown() const {
    // An owned pet is looked up anew each time, as the store may have been replaced since the
    // window opened. If the pet has gone, the window falls back to the card of m_kind.
    if (const STovu_AttributePetData* pet = Pets().GetAPetData(m_pet))
        return {pet->byAttPetCsvID, pet->byQuality, pet->stLevel, pet->stGradeLevel};
    const CAttributePet_wqPair* row = Kind(m_kind);
    // Level 1 and grade 0 come from the defaults of Shown. An unknown kind gets quality 0, and
    // _filling then stops at the missing row.
    return {m_kind, row ? row->m_nQuality : 0};
}

void WQ_APetLogic::Refresh() {
    const WQ_APetUI* ui = GetUI();
    if (!ui) return;
    for (Button* button : {ui->GetButton_ChangeObject(), ui->GetButton_UnWearObject(),
                           ui->GetButton_Upgrade_LevelObject(), ui->GetButton_Upgrade_GradeLevelObject()})
        ShowWidget(button, !m_onlyDisplay);
    // Changing needs a second pet to change to, so a player with a single one finds the button
    // disabled.
    if (Button* change = ui->GetButton_ChangeObject()) change->SetEnabled(Pets().GetAPetCount() > 1);
    // Null for a card, which leaves the button to take off disabled, as does a pet that no hero
    // carries.
    const STovu_AttributePetData* own = Pets().GetAPetData(m_pet);
    if (Button* takeOff = ui->GetButton_UnWearObject())
        takeOff->SetEnabled(own && own->n64MasterHeroOnlyID > 0);
    RefreshPrice();
}

// The main view counts as raising the level, since RaisesGrade is true for the grade view alone.
// For a pet of level 10, 0 gives the row of level 10 and 1 that of level 11.
const Step* WQ_APetLogic::GetStep(std::int32_t further) const {
    const Shown pet = GetShown();
    return RaisesGrade() ? GradeRow(pet.kind, pet.grade + further) : LevelRow(pet.kind, pet.level + further);
}

void WQ_APetLogic::RefreshPrice() const {
    // The price stands in the row to be reached, not in the present one. Past the last row there
    // is no price, so the item and its count are hidden.
    const Step* next = GetStep(1);
    ShowWidget(GetUI()->GetUpgradeNeedItemObject(), next);
    ShowWidget(GetUI()->GetLabel_NeedItemCountObject(), next);
    if (!next) return;
    UICommon::SetItemBaseIcon(GetUI()->GetUpgradeNeedItemObject(), next->m_nNeedItemID);
    const std::int64_t held = UICommon::GetItemCount(next->m_nNeedItemID);
    // Holding exactly the price is enough. With 3 held of 5 needed the text is "[colour]3[-]/5" in
    // the colour for not satisfied, and only the held number is coloured.
    const bool enough = held >= next->m_nNedItemCount;
    SetText(GetUI()->GetLabel_NeedItemCountObject(),
            FormatText("[{0}]{1}[-]/{2}",
                       UICommon::GetString(enough ? eEnumType_WQ_LearnSkillCurrencySatisfied_Color
                                                  : eEnumType_WQ_LearnSkillCurrencyNotSatisfied_Color),
                       held, next->m_nNedItemCount));
}

void WQ_APetLogic::_filling() {
    const WQ_APetUI* ui = GetUI();
    const Shown pet = GetShown();
    const CAttributePet_wqPair* row = Kind(pet.kind);
    if (!ui) return;
    // FillTalents, FillUpgrade and FillGrade use the kind's row without testing it, so they rely
    // on this return.
    if (!row) return DebugCustom::LogError(FormatText("Not Found APetCsvID:{0} CSV Data.", pet.kind));
    Refresh();
    SetText(ui->GetLabel_APetNameObject(), WQ_APetMgr::GetAPetName(pet.kind, pet.quality, pet.grade));
    ShowPetFigure(ui->GetSprite_APetPicObject(), pet.kind);
    UICommon::SetItemBaseIcon(
        ui->GetPetBaseIconObject(), row->m_strIconFile,
        {.nQuality = pet.quality, .nCount = pet.level, .eCount = IconLook::Count::Number});
    FillAttributes(pet);
    FillTalents(pet);
    // A card can't be raised: without an owned pet the upgrade panel stays hidden, whatever view
    // was asked for.
    const bool rises = m_showType != emShowType::emShowType_Main && Pets().GetAPetData(m_pet);
    ShowWidget(ui->GetUgradeLevel_And_GradeLevel_PanelObject(), rises);
    if (rises) FillUpgrade(pet);
}

// The level's row decides which attributes are listed, and the grade adds its share to them. An
// attribute that stands in the grade's row alone is therefore not listed.
void WQ_APetLogic::FillAttributes(const Shown& pet) const {
    std::vector<TextLine> texts;
    const Step* grade = GradeRow(pet.kind, pet.grade);
    const Step* level = LevelRow(pet.kind, pet.level);
    if (!level)
        DebugCustom::LogError(FormatText("Not Found APetCsvID:{0} Level:{1} CSV Data.", pet.kind, pet.level));
    else
        for (const WQCommon::SCommonKeyValue& one : level->fightLV2Att)
            if (one.unKey != 0) texts.emplace_back(AttributeText(one.unKey, level, grade) + " ");
    FillTexts(GetUI()->GetTable_BaseAttObject(), GetUI()->GetLabel_BaseAttObject(), texts);
}

void WQ_APetLogic::FillTalents(const Shown& pet) const {
    std::vector<TextLine> texts;
    // In an unlock pair unKey is the grade that opens the talent and unValue is the talent's id.
    // Pairs with key 0 or an unknown talent are left out.
    for (const WQCommon::SCommonKeyValue& unlock : Kind(pet.kind)->unlockTF) {
        const CAttributePet_TianFu_wqPair* talent = unlock.unKey != 0 ? Talent(unlock.unValue) : nullptr;
        if (!talent) continue;
        const std::uint32_t grade = unlock.unKey;
        // The grade itself already unlocks: a pet of grade 2 shows a talent of grade 2 in the
        // second colour and one of grade 3 in the first.
        const std::string_view color = pet.grade < static_cast<std::int32_t>(grade) ? "797979" : "444072";
        texts.emplace_back("[" + std::string(color) + "]" +
                           UICommon::GetString(eEnumType_WQ_APet_GradeLevel_Unlock, grade) + " " +
                           talent->m_strTFDesc + "[-]");
    }
    FillTexts(GetUI()->GetTable_TianFuAttObject(), GetUI()->GetLabel_TFAttObject(), texts);
}

void WQ_APetLogic::FillUpgrade(const Shown& pet) const {
    const WQ_APetUI& ui = *GetUI();
    const bool grade = RaisesGrade();
    ShowWidget(ui.GetUpgrade_LevelObject(), !grade);
    ShowWidget(ui.GetUpgrade_GradeLevelObject(), grade);
    SetText(ui.GetLabel_Upgrade_APetNameObject(), WQ_APetMgr::GetAPetName(pet.kind, pet.quality, pet.grade));
    UICommon::SetItemBaseIcon(ui.GetUpgradeItemObject(), Kind(pet.kind)->m_strIconFile,
                              {.nQuality = pet.quality});
    // Three cases follow. Both rows found: the pet can rise and the submit button shows. No next
    // row: the pet is at its top and the label for that shows. No present row: neither shows, and
    // the rest is not filled.
    const Step *now = GetStep(0), *next = GetStep(1);
    const bool rises = now && next;
    ShowWidget(ui.GetButton_UpgradeLevel_SubmitObject(), rises);
    ShowWidget(ui.GetButton_UpgradeGradeLevel_SubmitObject(), rises);
    ShowWidget(ui.GetLabel_UpgradeLevel_MaxLevelObject(), now && !next);
    ShowWidget(ui.GetLabel_UpgradeGradeLevel_MaxLevelObject(), now && !next);
    if (!now) return;
    // At the top both columns show the same values, which lets FillLevel and FillGrade take
    // references without a null case.
    if (!next) next = now;
    if (grade)
        FillGrade(pet, *now, *next);
    else
        FillLevel(pet, *now, *next);
}

// Compares two levels while the grade stays the same, so the difference between the columns comes
// from the level alone. The attributes are those of the next row.
void WQ_APetLogic::FillLevel(const Shown& pet, const Step& now, const Step& next) const {
    const WQ_APetUI& ui = *GetUI();
    const Step* grade = GradeRow(pet.kind, pet.grade);
    SetText(ui.GetLabel_UpgradeLevel_NowLevelObject(),
            UICommon::GetString(eEnumType_NeedLevel, now.m_nLevel));
    SetText(ui.GetLabel_UpgradeLevel_NextLevelObject(),
            UICommon::GetString(eEnumType_NeedLevel, next.m_nLevel));
    constexpr int kRows = 3;
    int row = 0;
    for (const WQCommon::SCommonKeyValue& one : next.fightLV2Att) {
        // The widgets are numbered from 1, so row is raised before use. It rises only for a used
        // key with a place left; a fourth attribute gets no widget and is skipped. After two
        // attributes row is 2, and the loop at the end hides the third widget.
        SceneObject* object =
            one.unKey != 0 && row < kRows ? ui.GetUpgradeLevel_BastAttObject(++row) : nullptr;
        if (!object) continue;
        object->SetActive(true);
        auto* texts = object->GetOrAdd<WQ_APet_BastAtt>();
        SetText(texts->GetLabel_NowObject(), AttributeText(one.unKey, &now, grade));
        SetText(texts->GetLabel_NextObject(), AttributeText(one.unKey, &next, grade));
    }
    while (row < kRows) ShowWidget(ui.GetUpgradeLevel_BastAttObject(++row), false);
}

// The counterpart of FillLevel: here the level's row stays the same and the two grade rows differ.
// Its labels are fixed pairs, so places left over are emptied and not hidden.
void WQ_APetLogic::FillGrade(const Shown& pet, const Step& now, const Step& next) const {
    const WQ_APetUI& ui = *GetUI();
    // Generic, because it words both the grade of a row and the unKey of an unlock pair.
    const auto grade = [](auto number) { return UICommon::GetString(eEnumType_WQ_Common_Apet_PJ, number); };
    SetText(ui.GetLabel_UpgradeGradeLevel_NowObject(), grade(now.m_nLevel));
    SetText(ui.GetLabel_UpgradeGradeLevel_NextObject(), grade(next.m_nLevel));
    const std::pair<Label*, Label*> rows[] = {{ui.GetLabel_UpgradeGradeLevel_BastAtt1_NowObject(),
                                               ui.GetLabel_UpgradeGradeLevel_BastAtt1_NextObject()},
                                              {ui.GetLabel_UpgradeGradeLevel_BastAtt2_NowObject(),
                                               ui.GetLabel_UpgradeGradeLevel_BastAtt2_NextObject()},
                                              {ui.GetLabel_UpgradeGradeLevel_BastAtt3_NowObject(),
                                               ui.GetLabel_UpgradeGradeLevel_BastAtt3_NextObject()}};
    const Step* level = LevelRow(pet.kind, pet.level);
    std::size_t row = 0;
    for (const WQCommon::SCommonKeyValue& one : next.fightLV2Att) {
        if (one.unKey == 0 || row == std::size(rows)) continue;
        SetText(rows[row].first, AttributeText(one.unKey, level, &now));
        // The step to the next pair belongs to the second column; raising row in the first would
        // split a pair over two lines.
        SetText(rows[row++].second, AttributeText(one.unKey, level, &next));
    }
    for (; row < std::size(rows); ++row) {
        SetText(rows[row].first, "");
        SetText(rows[row].second, "");
    }
    WQCommon::SCommonKeyValue learned, following;
    // When this returns false, both talent places are emptied, whatever the two pairs hold.
    const bool talents = Kind(pet.kind)->GetNowTianFuNadNextTianFu(pet.grade, learned, following);
    const auto tell = [&](Label* name, Label* text, const WQCommon::SCommonKeyValue& unlock) {
        const CAttributePet_TianFu_wqPair* talent = talents ? Talent(unlock.unValue) : nullptr;
        // Judged by the pet's grade and not by the place: at grade 2 a pair with unKey 2 is drawn
        // as learned and one with 3 as locked, in either place.
        const bool open = pet.grade >= static_cast<std::int32_t>(unlock.unKey);
        SetText(name, talent ? grade(unlock.unKey) : "");
        SetText(text,
                talent ? FormatText("[{0}]{1}[-]", open ? kLearned : kLocked, talent->m_strTFDesc) : "");
    };
    tell(ui.GetLabel_UpgradeGradeLevel_TianFu1_NameObject(),
         ui.GetLabel_UpgradeGradeLevel_TianFu1_AttObject(), learned);
    tell(ui.GetLabel_UpgradeGradeLevel_TianFu2_NameObject(),
         ui.GetLabel_UpgradeGradeLevel_TianFu2_AttObject(), following);
}

// Asks the server to raise the pet by one step. Checks run from the cheapest to the last: an owned
// pet, a next row, then enough of the item. Nothing is counted down here; the window draws the
// result once the store has a new version.
void WQ_APetLogic::Raise() {
    if (!Pets().GetAPetData(m_pet)) return;
    const Step* next = GetStep(1);
    if (!next)
        return MessageTipsLogic::Tip(RaisesGrade() ? eEnumType_WQ_Common_MaxPJLevel
                                                   : eEnumType_MijiIsItMaxLevel);
    // When this returns false the request is not sent.
    if (!HasOrLearnsWhere(next->m_nNeedItemID, next->m_nNedItemCount,
                          UICommon::GetString(eEnumType_WQ_MarrialConvert_Err12), {GetLogicType()}))
        return;
    if (RaisesGrade())
        AskServer(GetUI()->GetButton_UpgradeGradeLevel_SubmitObject(),
                  Msg_C_S_Req_TOVU_APet_Upgrade_GradeLevel{m_pet});
    else
        AskServer(GetUI()->GetButton_UpgradeLevel_SubmitObject(), Msg_C_S_Req_TOVU_APet_Upgrade_Level{m_pet});
}

void WQ_APetLogic::Button_ChangeOnButtonClick(SceneObject*) {
    SetVisible(false);
    WQ_GameMain_ProfileLogic* tab = WQ_GameMain_ProfileLogic::GetInstance();
    // The selector belongs to the profile window, so it opens only while that window exists and is
    // shown.
    if (tab && tab->IsShow()) tab->ShowAPetSelector();
}

void WQ_APetLogic::Button_UnWearOnButtonClick(SceneObject*) {
    const STovu_AttributePetData* pet = Pets().GetAPetData(m_pet);
    if (!pet || pet->n64MasterHeroOnlyID < 1) return;
    // A pet that walks beside the player is first withdrawn with an empty show request, then taken
    // off its hero. The two are separate states on the server's side and need a message each.
    if (m_pet == Pets().NowShowAPetOnlyID()) Send(Msg_C_S_Req_TOVU_APet_Show{});
    AskServer(GetUI()->GetButton_UnWearObject(), Msg_C_S_Req_TOVU_APet_Wear{m_pet});
}
