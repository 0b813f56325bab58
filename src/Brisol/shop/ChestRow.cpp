/*
 * Draws a row of reward chests and answers presses on them, working only from the progress reached
 * and the highest need already taken. Nothing is stored here: the caller supplies the numbers, the
 * contents and the action that claims a chest.
 */
#include "Brisol/shop/ChestRow.h"

#include "Brisol/items/WQ_Common_ItemsShowLogic.h"
#include "Brisol/shop/ShopCommon.h"
#include "Brisol/shop/WQ_FuliUI.h"
#include "Brisol/ui/ShowWidget.h"

bool ChestRow::HasDue() const {
    return std::ranges::any_of(chests, [this](const Chest& chest) { return IsDue(chest); });
}

void ChestRow::Show(const WQ_FuliUI& ui) const {
    for (const Chest& chest : chests) {
        const Button* button = (ui.*chest.button)();
        if (!button) continue;
        const SceneObject& parts = *button->Owner();
        // With reached 50 and taken 20, a chest at 20 shows as received, one at 40 as due and one
        // at 60 as not full.
        const bool full = reached >= chest.need, due = IsDue(chest);
        ShowWidget(parts.Child("Sprite_notfull"), !full);
        ShowWidget(parts.Child("Sprite_full"), due);
        ShowWidget(parts.Child("Sprite_have_claim"), due);
        ShowWidget(parts.Child("Sprite_receive"), full && !due);
    }
}

void ChestRow::Press(const WQ_FuliUI& ui, const SceneObject* pressed, Content (*contentOf)(const Chest&),
                     void (*take)(Component*, const Chest&)) const {
    for (const Chest& chest : chests) {
        Button* button = (ui.*chest.button)();
        if (!button || button->Owner() != pressed) continue;
        if (IsDue(chest)) {
            // The search follows the order of the span, so chests must be listed from the lowest
            // need up. It always finds one, since the pressed chest is due itself.
            const Chest& first =
                *std::ranges::find_if(chests, [this](const Chest& one) { return IsDue(one); });
            if (BagHasRoom(contentOf(first).items)) take(button, first);
            return;
        }
        const Content content = contentOf(chest);
        std::vector<std::uint16_t> items, counts;
        for (const auto& [item, count] : content.items) {
            items.push_back(item);
            counts.push_back(static_cast<std::uint16_t>(count));
        }
        if (auto* shown = WQ_Common_ItemsShowLogic::GetInstance(); shown && !items.empty())
            shown->ShowItems(content.title, items, counts);
    }
}
