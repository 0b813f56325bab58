#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "Brisol/ui/ShowWidget.h"
#include "platform/SceneObject.h"

class Button;
class Label;
enum eAllUIs : std::int32_t;

// Small things that windows do to their parts. What a design lacks is skipped.

inline bool IsPartShown(const SceneObject* part) {
    return part && part->ActiveSelf();
}

/// Whether a button can be pressed; one that waits for an answer stays off until then.
void EnableButton(Button* button, bool enabled);
/// "3/5", in the colour that tells whether the player has enough.
void SetCostText(Label* label, std::int64_t owned, std::int64_t cost);

/// A line of a list of texts.
struct TextLine {
    enum class Look { Plain, Met, NotMet };
    std::string text;
    Look look = Look::Plain;

    TextLine(std::string t) : text(std::move(t)) {}
    TextLine(std::string t, bool met) : text(std::move(t)), look(met ? Look::Met : Look::NotMet) {}
};
/// Fills a list whose rows are nothing but labels.
void FillTexts(Component* list, Component* model, const std::vector<TextLine>& lines);

/// Whether the player has so much of an item or a currency. Otherwise a tip says what is missing, and the
/// window that tells where to get it opens over those that ask, which close once the player has gone there.
bool HasOrLearnsWhere(std::int32_t itemId, std::int64_t count, const std::string& tip,
                      std::vector<eAllUIs> windows);
