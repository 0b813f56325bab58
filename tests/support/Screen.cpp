/*
 * Turns the object trees of the windows into plain texts and pictures, and searches these for
 * amounts, prices and things. Screen::Read walks each window that has a root and lets Add collect
 * its labels and icons; Of and Question then narrow a copy down to one window or one widget. For
 * amounts, WaysToWrite lists the spellings and HasNumber looks for each of them as a number of its
 * own, not as a part of a longer one.
 */
#include "support/Screen.h"

#include <algorithm>

#include "Brisol/player/LogicCommon.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/WindowDefine.h"
#include "platform/SceneObject.h"
#include "platform/ui/Label.h"
#include "platform/ui/Sprite.h"

namespace {

constexpr std::int64_t kLiang = 1000;  // copper coins
constexpr std::string_view kQuestion = "MessageBox/Label_MessageInfo";

bool IsDigit(char c) {
    return c >= '0' && c <= '9';
}

/// "12" is in "X12" and in "3/12", but not in "120" or "1.12".
bool HasNumber(std::string_view text, std::string_view number) {
    // A hit inside a longer number doesn't end the search: in "120/12" the one at 0 is followed by
    // a digit, so the one at 4 is tried next.
    for (std::size_t at = text.find(number); at != text.npos; at = text.find(number, at + 1)) {
        const std::size_t end = at + number.size();
        const bool begins = at == 0 || (!IsDigit(text[at - 1]) && text[at - 1] != '.');
        // What follows matters only when the number ends in a digit; after "3两" anything may
        // stand.
        const bool ends =
            end == text.size() || !IsDigit(number.back()) || (!IsDigit(text[end]) && text[end] != '.');
        if (begins && ends) return true;
    }
    return false;
}

std::vector<std::string> WaysToWrite(int itemId, std::int64_t amount) {
    std::vector<std::string> ways{std::to_string(amount)};
    if (itemId == kMoneyItem) {
        const std::string liang = std::to_string(amount / kLiang) + "两",
                          wen = std::to_string(amount % kLiang);
        // 3000 gives "3两", 30 gives "30文" and 2500 gives "2两500文".
        ways.push_back(amount % kLiang == 0 ? liang : amount < kLiang ? wen + "文" : liang + wen + "文");
        ways.push_back(LogicCommon::FormatMoneyString(amount, true));
    }
    if (amount >= 10'000) ways.push_back(LogicCommon::FormatCommonNumString(static_cast<double>(amount)));
    return ways;
}

std::string TextOf(const SceneObject* part) {
    const Label* label = part && part->ActiveSelf() ? part->Get<Label>() : nullptr;
    return label ? label->Text() : "";
}

/// The number beside a picture, as "5", "X5" or "3/5".
std::string CountIn(const SceneObject& cell) {
    // The first of these labels that is active and not empty wins.
    for (const char* name : {"base_cnt", "Lable_Num", "Label_Count"})
        if (const std::string count = TextOf(cell.Child(name)); !count.empty()) return count;
    return "";
}

}  // namespace

bool IsAmount(int itemId) {
    return itemId < 7 || itemId == 20 || (itemId >= 107 && itemId <= 113);
}

Screen Screen::Read() {
    Screen screen;
    for (const WindowDefine& window : AllWindows()) {
        const Logic* logic = FindLogic(window.type);
        if (logic && logic->GetRoot()) screen.Add(*logic->GetRoot(), window.root);
    }
    return screen;
}

void Screen::Add(const SceneObject& part, std::string_view window) {
    part.Visit([&](const SceneObject& object) {
        // The label itself is the key, so adding the same part twice replaces its line, while two
        // widgets of the same name keep a line each.
        if (const Label* label = object.Get<Label>(); label && !label->Text().empty())
            lines[label] = {std::string(window) + "/" + object.Name(), label->Text()};
        const SceneObject* usual = object.Child("base_icon");
        const SceneObject* icon = usual ? usual : object.Child("Item_Icon");  // of what a battle has brought
        const Sprite* picture = icon && icon->ActiveSelf() ? icon->Get<Sprite>() : nullptr;
        if (picture) things.push_back({std::string(window), picture->SpriteName(), CountIn(object)});
    });
}

Screen Screen::Of(std::string_view window) const {
    Screen one = *this;
    std::erase_if(one.lines, [window](const auto& line) { return !line.second.widget.starts_with(window); });
    // The other way round than for lines: a thing knows only its window, "WQ_Shops", which is
    // shorter than the "WQ_Shops/" that is asked for.
    std::erase_if(one.things, [window](const Thing& thing) { return !window.starts_with(thing.window); });
    return one;
}
Screen Screen::Question() const {
    return Of(kQuestion);
}

bool Writes(std::string_view text, int itemId, std::int64_t amount) {
    return std::ranges::any_of(WaysToWrite(itemId, amount),
                               [text](const std::string& way) { return HasNumber(text, way); });
}

bool Screen::Tells(int itemId, std::int64_t amount) const {
    const std::vector<std::string> ways = WaysToWrite(itemId, amount);
    return std::ranges::any_of(lines, [&ways](const auto& line) {
        return std::ranges::any_of(
            ways, [&line](const std::string& way) { return HasNumber(line.second.text, way); });
    });
}

bool Screen::TellsPrice(int itemId, std::int64_t price) const {
    constexpr std::int64_t kMostPieces = 999;
    if (Tells(itemId, price)) return true;
    // A price of 600 is also told by 200 and 3, even in different lines. One piece needs no round,
    // since its price is the whole one.
    for (std::int64_t pieces = 2; pieces <= std::min(price, kMostPieces); ++pieces)
        if (price % pieces == 0 && Tells(itemId, price / pieces) && Tells(0, pieces)) return true;
    return false;
}

bool Screen::TellsThing(std::string_view name, std::string_view icon, std::int64_t count) const {
    const std::string number = std::to_string(count);
    const auto isCount = [&](std::string_view text) { return count == 1 || HasNumber(text, number); };
    std::map<std::string_view, std::int64_t> sums;  // by windows
    for (const Thing& thing : things) {
        if (thing.icon != icon) continue;
        const std::size_t digits = thing.count.find_first_of("0123456789");
        // "X5" adds 5, "3/5" adds 3, and a picture without a number adds 1. So "X2" and "X3" in
        // one window make up a count of 5.
        sums[thing.window] += digits == std::string::npos ? 1 : std::atoll(&thing.count[digits]);
        if (isCount(thing.count)) return true;
    }
    return std::ranges::any_of(sums, [count](const auto& sum) { return sum.second >= count; }) ||
           std::ranges::any_of(lines, [&](const auto& line) {
               // A single thing needs no number beside its name.
               return line.second.text.find(name) != std::string::npos && isCount(line.second.text);
           });
}
