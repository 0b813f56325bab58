/*
 * Sets up small parts of windows: buttons, cost labels, lists of texts, and the check whether the
 * player owns enough of an item.
 */
#include "Brisol/roster/WindowParts.h"

#include "Brisol/items/WQ_JumpToLogic.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

void EnableButton(Button* button, bool enabled) {
    if (button) button->SetEnabled(enabled);
}

void SetCostText(Label* label, std::int64_t owned, std::int64_t cost) {
    SetText(label, FormatText("{0}/{1}", owned, cost));
    UICommon::SetTextColor(label, owned >= cost);
}

void FillTexts(Component* list, Component* model, const std::vector<TextLine>& lines) {
    struct TextRow : RowBinder {};
    FillList<TextRow>(
        list, model, lines.size(), [](TextRow&) {},
        [&lines](TextRow& row, std::size_t i) {
            // The Label is looked up on the row's own object, so the model must carry it there.
            Label* label = row.Owner()->Get<Label>();
            SetText(label, lines[i].text);
            // Plain lines are left out of the colouring and keep the colour the label has.
            if (lines[i].look != TextLine::Look::Plain)
                UICommon::SetTextColor(label, lines[i].look == TextLine::Look::Met);
        });
}

bool HasOrLearnsWhere(std::int32_t itemId, std::int64_t count, const std::string& tip,
                      std::vector<eAllUIs> windows) {
    const std::int64_t missing = count - UICommon::GetItemCount(itemId);
    // Needing 5 and owning 3 leaves 2 missing, which the window below gets; the answer is false
    // even without that window.
    if (missing <= 0) return true;
    MessageTipsLogic::Tip(tip);
    if (auto* ways = WQ_JumpToLogic::GetInstance())
        ways->ShowInfo(itemId, "", std::move(windows), static_cast<std::int32_t>(missing));
    return false;
}
