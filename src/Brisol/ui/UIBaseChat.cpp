/*
 * Works out from measured text where a chat message breaks and where its expression pictures go,
 * and looks after the text field and the scroll area. CalculateExpressionPos fills lineList, eList
 * and expInLine for the panel that derives from this; UpdateBounds then scrolls to the end.
 */
#include "Brisol/ui/UIBaseChat.h"

#include "Brisol/ui/UIBaseInput.h"
#include "platform/Numbers.h"
#include "platform/Utf8.h"
#include "platform/World.h"
#include "platform/draw/TextLayout.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Panel.h"

namespace {
constexpr double kSkipSeconds = 0.2;
constexpr float kLineWidth = 360;
constexpr std::size_t kCodeLength = 5;
constexpr std::u32string_view kSpace = U"       ";  // stands where an expression is drawn
}  // namespace

void UIBaseChat::ClearInput() {
    if (!m_chatInput) return;
    m_chatInput->SetText("");
    m_chatInput->SetSelected(false);
    // SetSelect compares with this moment and does nothing for the next 0.2 seconds.
    lastFrame = World::Get().Time().now;
}

void UIBaseChat::SetSelect() {
    if (m_chatInput && World::Get().Time().now > lastFrame + kSkipSeconds) m_chatInput->SetSelected(true);
}

void UIBaseChat::CalculateExpressionPos(std::string& text) {
    // Counted in whole characters, so that a cut never falls inside a UTF-8 sequence.
    std::u32string all = ToCharacters(text);
    const int fontSize = m_chatInput && m_chatInput->label ? m_chatInput->label->FontSize() : 24;
    const auto part = [&all](std::size_t from, std::size_t to) {
        return FromCharacters(std::u32string_view(all).substr(from, to - from));
    };
    const auto width = [&](std::size_t from, std::size_t to) {
        return std::nearbyint(MeasureText(part(from, to), fontSize).x);
    };
    lineList.clear();
    std::size_t start = 0;  // of the line
    int line = 0;
    for (std::size_t i = 0; i < all.size(); ++i) {
        if (i + kCodeLength <= all.size() && all[i] == '/' && all[i + 1] == 'e') {
            if (const auto id = ParseNumber<int>(part(i + 2, i + kCodeLength))) {
                // "/e012" gives id 12, and its five characters become seven spaces. The text
                // grows, so the loop reads all.size() anew in each round.
                all.replace(i, kCodeLength, kSpace);
                float x = width(start, i);
                int place = line;
                if (x > kLineWidth - 30) {
                    lineList.push_back(part(start, i + 1));
                    ++line;
                    // With 320 before it the picture simply stays in its line. With 340 it opens
                    // the next one at x 0. With 350 it keeps its place in the old line, and the
                    // new one begins after the spaces.
                    const bool stays = x > kLineWidth - 15 && x < kLineWidth;
                    start = stays ? i + kSpace.size() : i;
                    if (!stays) {
                        x = 0;
                        place = line;
                    }
                }
                if (*id != 0) eList.push_back({x - static_cast<float>(m_offsetX), place, *id});
            }
            expInLine.insert(line);
        } else if (i > start) {
            // The character that crosses the limit still goes into the line it ends.
            if (width(start, i + 1) > kLineWidth) {
                lineList.push_back(part(start, i + 1));
                start = i + 1;
                ++line;
            }
            if (i + 1 == all.size() && i > start) lineList.push_back(part(start, i + 1));
        }
    }
    text = FromCharacters(all);
}

Routine UIBaseChat::UpdateBounds() {
    co_await Seconds(0.1);
    if (!Owner()->ActiveSelf()) co_await NextFrame();
    ScrollView* view = m_chatArea ? m_chatArea->Get<ScrollView>() : nullptr;
    const Panel* panel = m_chatArea ? m_chatArea->Get<Panel>() : nullptr;
    if (!view || !panel) co_return;
    view->RefreshBars();
    const float hidden = view->ContentBounds().height - panel->clipSize.y;
    if (hidden <= 0) co_return;
    // MoveBy is relative, hence the reset. Content of 500 in a window of 300 then moves by 200.
    view->ResetPosition();
    view->MoveBy({0, hidden});
}

void UIBaseChat::Fields(FieldVisitor& v) {
    v("offsetX", m_offsetX);
    v("chatInput", m_chatInput);
    v("chatItem", m_chatItem);
    v("chatArea", m_chatArea);
}
