/*
 * Lets the player pick fate stones from the bag, adds up what they are worth as experience and
 * asks the server to feed them to the stone in the current socket. Clicks change the choice by
 * stone id and then run Refresh, which cuts the choice down to what the bag holds before it
 * redraws list and experience bar. Nothing is added to the stone here: the request carries ids and
 * counts, and the choice stays until ClearChoice, Show or Close empties it. The panel must be
 * shown before Refresh, which does nothing while it is hidden.
 */
#include "Brisol/roster/MingGeIntensifyPanel.h"

#include <algorithm>

#include "Brisol/messages/TalentMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CHero.h"
#include "Brisol/roster/FateStones.h"
#include "Brisol/roster/WQ_Hero_MingGeLogic.h"
#include "Brisol/roster/WindowParts.h"
#include "Brisol/tables/MingGeTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"

using enum eString_client_EnumType;

void MingGeIntensifyPanel::InitData() {
    using Self = MingGeIntensifyPanel;
    const WQ_Hero_MingGeUI& ui = *m_window.GetUI();
    m_window.OnClick(ui.GetButton_CloseIntensifyObject(), [this](SceneObject*) { Close(); });
    m_window.OnClick(ui.GetButton_SelectMingGeObject(), {this, &Self::OneclickSelection});
    m_window.OnClick(ui.GetButton_IntensifyObject(), {this, &Self::Button_IntensifyOnButtonClick});
    m_window.OnClick(ui.GetButton_FilterateQualityObject(),
                     {this, &Self::Button_FilterateQualityOnButtonClick});
}

bool MingGeIntensifyPanel::IsOpen() const {
    return IsPartShown(m_window.GetUI()->GetPanel_MingGeIntensifyObject());
}
void MingGeIntensifyPanel::Close() {
    m_chosen.clear();
    ShowWidget(m_window.GetUI()->GetPanel_MingGeIntensifyObject(), false);
}
// The panel goes active before Refresh, which would otherwise return at once. The scroll position
// is reset last, when the list has its rows.
void MingGeIntensifyPanel::Show() {
    m_chosen.clear();
    ShowWidget(m_window.GetUI()->GetPanel_MingGeIntensifyObject(), true);
    Refresh();
    if (const Grid* list = m_window.GetUI()->GetGrid_MingGeIntensifyListObject())
        UICommon::ResetPosition_ScrollViewInParent(list->Owner());
}

// Points into the hero's own record, so it follows changes there and must not outlive the hero. It
// is null only without a hero; an empty socket still gives a record, whose id Refresh then fails
// to find.
const SHeroMingGe* MingGeIntensifyPanel::Stone() const {
    const CHero* hero = m_window.Hero();
    return hero ? &hero->m_HeroInfo.sMingGe[static_cast<std::size_t>(m_window.Socket())] : nullptr;
}
// A level of 0 reads the row of level 1, as Refresh does for its display. Callers take null as
// "can't rise any further"; a result that isn't null also means that Stone() isn't null.
const CMingGe_Exp_wqPair* MingGeIntensifyPanel::Need() const {
    const SHeroMingGe* stone = Stone();
    return stone && stone->ustLevel < FateStones::kHighestLevel
               ? CMingGe_Exp_wqTable::Instance()->GetMingGe_Exp_wqPair(
                     std::max<std::int32_t>(stone->ustLevel, 1))
               : nullptr;
}
// Ids that the stone table doesn't know count for nothing. The value is widened before it is
// multiplied, so large counts can't overflow 32 bits: 3 pieces worth 50 each give 150.
std::int64_t MingGeIntensifyPanel::ChosenExp() const {
    std::int64_t sum = 0;
    for (const auto& [id, count] : m_chosen)
        if (const CMingGe_wqPair* stone = FateStones::Find(id))
            sum += std::int64_t{stone->m_nExchangeExp} * count;
    return sum;
}

void MingGeIntensifyPanel::Refresh() {
    if (!IsOpen()) return;
    const SHeroMingGe* socket = Stone();
    const CMingGe_wqPair* stone = socket ? FateStones::Find(socket->ustMingGeID) : nullptr;
    // Without a known stone in the socket there is nothing to feed, so the panel closes, and the
    // choice goes with it.
    if (!stone) return Close();
    const WQ_Hero_MingGeUI& ui = *m_window.GetUI();
    const std::int32_t level = std::max<std::int32_t>(socket->ustLevel, 1);
    const bool highest = level >= FateStones::kHighestLevel;
    UICommon::SetQualityText(ui.GetIntensifyInfo_nameObject(), stone->m_strName, stone->m_nQuality);
    FateStones::ShowIcon(ui.GetIntensifyInfo_iconObject(), nullptr, *stone);
    SetText(ui.GetIntensifyInfo_ProObject(), FateStones::Attribute(*stone, level));
    SetText(ui.GetIntensifyInfo_LevelObject(), std::to_string(level));
    SetText(ui.GetIntensifyInfo_NextProObject(), std::to_string(stone->GetProByLevel(level + 1)));
    SetText(ui.GetIntensifyInfo_NLevelObject(), std::to_string(level + 1));
    // The widgets are of different types, and a braced list in a range-for needs a single one,
    // hence the casts. At the highest level they make way for the maximum sprite, which also hides
    // the next-level texts filled above.
    for (Component* part : {static_cast<Component*>(ui.GetIntensifyInfo_NextProObject()),
                            static_cast<Component*>(ui.GetIntensifyInfo_NLevelObject()),
                            static_cast<Component*>(ui.GetButton_IntensifyObject()),
                            static_cast<Component*>(ui.GetButton_SelectMingGeObject())})
        ShowWidget(part, !highest);
    ShowWidget(ui.GetSprite_MaxObject(), highest);
    if (Toggle* filter = ui.GetToggle_FilterateQualityObject()) filter->SetValue(m_bFilterateQuality);
    // The list comes before the bar: it trims m_chosen to the bag, and the bar's text sums up
    // m_chosen.
    ReferenceMingGeIntensifyItem();
    ReferenceMingGeSliderExp();
}

void MingGeIntensifyPanel::ReferenceMingGeSliderExp() {
    Slider* bar = m_window.GetUI()->GetSlider_ExpObject();
    Label* label = m_window.GetUI()->GetLabel_ExpObject();
    const CMingGe_Exp_wqPair* need = Need();
    // Covers the highest level, where Need() is null, and a row that asks for nothing, which would
    // otherwise be a division by zero below.
    if (!need || need->m_lExp < 1) {
        if (bar) bar->SetValue(1);
        return SetText(label, UICommon::GetString(eEnumType_MijiIsItMaxLevel));
    }
    const std::int64_t exp = Stone()->n64Exp, more = ChosenExp();
    // The bar shows just what the stone already has; the chosen part appears in the text. With 120
    // held, 50 chosen and 300 needed, the bar stands at 0.4 and the text reads 120+(50) /300.
    if (bar) bar->SetValue(static_cast<float>(exp) / static_cast<float>(need->m_lExp));
    SetText(label, more > 0 ? FormatText("{0}[11E335]+({1})[-] /{2}", exp, more, need->m_lExp)
                            : FormatText("{0} /{1}", exp, need->m_lExp));
}

void MingGeIntensifyPanel::ReferenceMingGeIntensifyItem() {
    const std::vector<FateStones::Held> stones = FateStones::InBag(false);
    std::map<std::int32_t, std::int32_t> chosen;  // without what has left the bag
    // The choice is rebuilt from the bag: an id that is gone drops out, and a count shrinks to
    // what is held, so 5 chosen with 3 left becomes 3.
    for (const auto& [stone, item] : stones)
        if (const auto found = m_chosen.find(stone->m_nID); found != m_chosen.end())
            chosen[stone->m_nID] = std::min(found->second, item.nCount);
    m_chosen = std::move(chosen);
    FillList<MingGeIntensifyItemCtrl>(
        m_window.GetUI()->GetGrid_MingGeIntensifyListObject(),
        m_window.GetUI()->GetMingGeIntensifyItemObject(), stones.size(),
        [this](MingGeIntensifyItemCtrl& row) {
            m_window.OnClick(&row, {this, &MingGeIntensifyPanel::Evt_SelectIntensifyItemClick});
            m_window.OnClick(row.GetButton_delObject(), {this, &MingGeIntensifyPanel::Evt_DelectItemClick});
        },
        [&](MingGeIntensifyItemCtrl& row, std::size_t i) {
            const auto found = m_chosen.find(stones[i].stone->m_nID);
            row.UpdateInfo(stones[i].item, found == m_chosen.end() ? 0 : found->second);
        });
}

void MingGeIntensifyPanel::Evt_SelectIntensifyItemClick(SceneObject* row) {
    if (!Need()) return MessageTipsLogic::Tip(eEnumType_WQ_MingGe_Err17);
    // One more piece per click, with no check against the bag here; Refresh cuts a count that went
    // too high.
    ++m_chosen[row->Get<MingGeIntensifyItemCtrl>()->m_sMingGeItem.ustMingGeID];
    Refresh();
}
void MingGeIntensifyPanel::Evt_DelectItemClick(SceneObject* button) {
    std::int32_t& count =
        m_chosen[button->Parent()->Get<MingGeIntensifyItemCtrl>()->m_sMingGeItem.ustMingGeID];
    // Looking up an id that wasn't chosen adds it with 0, and the count stays at 0 instead of
    // going negative. Such entries do no harm, since sums and the request pass over them.
    count = std::max(count - 1, 0);
    Refresh();
}

void MingGeIntensifyPanel::OneclickSelection(SceneObject*) {
    constexpr std::int32_t kGood = 5;
    const CMingGe_Exp_wqPair* need = Need();
    if (!need) return;
    // What is chosen already counts, so a second tap tops the choice up instead of starting anew.
    // The aim is the current level's need, not several levels.
    std::int64_t missing = need->m_lExp - Stone()->n64Exp - ChosenExp();
    for (const auto& [stone, item] : FateStones::InBag(false)) {
        // A stone worth nothing would never lower what is missing, and its whole stack would be
        // taken. With the filter on, quality 5 and above is left for the player to pick by hand.
        if (stone->m_nExchangeExp < 1 || (m_bFilterateQuality && stone->m_nQuality >= kGood)) continue;
        // Takes pieces until the need is met, so the last one may overshoot: with 250 missing and
        // pieces worth 100, three are taken and missing ends at -50. The reference writes each
        // step straight into m_chosen.
        for (std::int32_t& chosen = m_chosen[stone->m_nID]; chosen < item.nCount && missing > 0; ++chosen)
            missing -= stone->m_nExchangeExp;
    }
    if (ChosenExp() < 1) MessageTipsLogic::Tip(eString_client_EnumType{1513});
    Refresh();
}

// Sparing good stones is switched on at once, but switching it off has to be confirmed. Refresh
// writes the field back into the toggle in either case, so a "no" leaves it on.
void MingGeIntensifyPanel::Button_FilterateQualityOnButtonClick(SceneObject*) {
    if (!m_bFilterateQuality) {
        m_bFilterateQuality = true;
        return Refresh();
    }
    MessageBoxLogic::ShowAlarm(
        eEnumType_WQ_MingGe_Err16,
        [this](bool yes) {
            m_bFilterateQuality = !yes;
            Refresh();
        },
        eShowYesOrNoType::eTypeYesNo);
}

void MingGeIntensifyPanel::Button_IntensifyOnButtonClick(SceneObject*) {
    if (!m_window.Hero()) return;
    if (!Need()) return MessageTipsLogic::Tip(eEnumType_WQ_MingGe_Err8);
    Msg_C_S_Req_Tovu_MingGeUpLevel request{m_window.Hero()->OnlyID(),
                                           static_cast<std::uint8_t>(m_window.Socket())};
    // Small ids have places of their own; the map begins with them.
    auto& places = request.curItem;
    // Ascending ids matter: a large id takes the first empty place, and if it came first it could
    // sit where a small id belongs and be overwritten. Were there ten places, id 2 would go to
    // index 2 and id 40 then to index 0. A large id that finds no empty place is left out.
    for (const auto& [id, count] : m_chosen) {
        const auto own = static_cast<std::size_t>(id);
        const auto place = own < places.size()
                               ? places.begin() + id
                               : std::find_if(places.begin(), places.end(),
                                              [](const MingGeBagItem& item) { return item.IsNull(); });
        if (count > 0 && place != places.end()) *place = {static_cast<std::uint8_t>(id), count};
    }
    AskServer(m_window.GetUI()->GetButton_IntensifyObject(), request);
}
