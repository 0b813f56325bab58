/*
 * Lays out what a creature says and shows it as a bubble at its anchor. CreatureSceneChat passes
 * the font size of its label to the ChatBubble constructor, which breaks the text into lines and
 * gives each expression its place; then it copies widgets to those places. The constructor only
 * calculates, so the scene changes in CreatureSceneChat alone. An expression refers to its line by
 * index, and its digits become the prefix by which ExpressionFilm finds its pictures.
 */
#include "Brisol/ui/ChatBubble.h"

#include <algorithm>

#include "Brisol/ui/BiologyUI.h"
#include "Brisol/ui/UIAutoDestroy.h"
#include "platform/Numbers.h"
#include "platform/Utf8.h"
#include "platform/draw/Atlas.h"
#include "platform/draw/TextLayout.h"

namespace {

constexpr std::size_t kCodeLength = 5;
constexpr std::u32string_view kGap = U"          ";  // stands where an expression is drawn
constexpr int kExpressionWidth = 40, kLeastRoom = 20;
constexpr int kLineHeight = 18, kExpressionHeight = 32;
constexpr int kLeastWidth = 30, kMarginX = 20, kMarginY = 15, kSpare = 14;

/// An expression moves: its pictures, whose names begin alike, follow each other.
class ExpressionFilm : public Component {
public:
    std::string prefix;

    // Eight pictures a second in the order of NamesWith, begun again by the remainder: with 3
    // pictures, m_shown is 4 after 0.5 s and the second one is shown.
    void Update(const FrameTime& time) override {
        constexpr double kPerSecond = 8;
        Sprite* picture = Owner()->Get<Sprite>();
        const std::shared_ptr<const Atlas> atlas = picture ? picture->GetAtlas() : nullptr;
        const std::vector<std::string> film = atlas ? atlas->NamesWith(prefix) : std::vector<std::string>{};
        if (film.empty()) return;
        m_shown += time.delta * kPerSecond;
        picture->SetSpriteName(film[static_cast<std::size_t>(m_shown) % film.size()]);
    }

private:
    double m_shown = 0;  // pictures
};

}  // namespace

ChatBubble::ChatBubble(std::string_view text, int fontSize) {
    std::u32string all = ToCharacters(text);
    std::size_t start = 0;  // of the line
    const auto part = [&all](std::size_t from, std::size_t to) {
        return FromCharacters(std::u32string_view(all).substr(from, to - from));
    };
    const auto printed = [&](std::size_t from, std::size_t to) {
        return static_cast<int>(std::lround(MeasureText(part(from, to), fontSize).x));
    };
    // A code is "/e" and three characters that parse as a number; anything else stays ordinary
    // text.
    const auto expressionAt = [&](std::size_t i) {
        const bool isCode = i + kCodeLength <= all.size() && all[i] == '/' && all[i + 1] == 'e';
        return isCode ? ParseNumber<int>(part(i + 2, i + kCodeLength)) : std::nullopt;
    };
    const auto breakLine = [&](std::size_t end, std::size_t next) {
        lines.push_back({part(start, end)});
        start = next;
        width = kMaxWidth;
    };

    for (std::size_t i = 0; i < all.size();) {
        if (const auto code = expressionAt(i)) {
            const std::string number = std::to_string(*code);
            const std::string picture =
                std::string(3 - std::min<std::size_t>(number.size(), 3), '0') + number;
            // The text grows by five characters here, so the loop reads all.size() afresh in each
            // round, and i must skip the whole gap.
            all.replace(i, kCodeLength, kGap);
            const int x = printed(start, i);
            const std::size_t next = i + kGap.size();
            // The picture needs 40 of the 120 units. At x = 50 it fits; at 90 it still goes here,
            // since more than 20 are left, but it ends the line; at 105 it opens the next one.
            if (x + kExpressionWidth <= kMaxWidth) {
                expressions.push_back({x, lines.size(), picture});
            } else if (kMaxWidth - x > kLeastRoom) {
                expressions.push_back({x, lines.size(), picture});
                breakLine(i, next);
            } else {
                // Breaking first makes lines.size() the index of the new line, which begins with
                // the gap.
                breakLine(i, i);
                expressions.push_back({0, lines.size(), picture});
            }
            i = next;
        } else {
            // A line is not broken before its first character, so a character wider than the line
            // still gets one and no empty line arises.
            if (i > start && printed(start, i + 1) > kMaxWidth) breakLine(i, i);
            ++i;
        }
    }
    if (start < all.size()) {
        width = std::max(width, printed(start, all.size()));
        lines.push_back({part(start, all.size())});
    }

    int bottom = 0;
    for (std::size_t i = 0; i < lines.size(); ++i) {
        const bool isHigh = std::any_of(expressions.begin(), expressions.end(),
                                        [i](const Expression& expression) { return expression.line == i; });
        // Heights add up downwards: an expression line followed by a plain one gives 32 and 50.
        lines[i].bottom = bottom += isHigh ? kExpressionHeight : kLineHeight;
    }
    width = std::clamp(width, kLeastWidth, kMaxWidth) + 2 * kMarginX;
    height = bottom + kSpare + 2 * kMarginY;
    // For one plain line bottom is 18, height 62 and top 23, which leaves 8 units of background
    // above the text.
    top = (bottom + kSpare + kMarginY) / 2;
}

void UISceneCreatureChatCtrl::CreatureSceneChat(std::string_view text) {
    constexpr float kSeconds = 5;
    SceneObject *anchor = GetchatTransObject(), *model = GetchatItemObject();
    Label* line = GetchatTextObject();
    if (text.empty() || !anchor || !model || !line) return;
    // The former bubble goes before the new one comes, so the two do not overlap. An empty text
    // has returned earlier and leaves it standing.
    SceneObject::Destroy(std::exchange(m_lastItem, {}));
    anchor->SetActive(true);
    const ChatBubble bubble(text, line->FontSize());

    m_lastItem = SceneObject::AddChild(anchor, *model);
    m_lastItem->SetActive(true);
    m_lastItem->SetPosition({0, bubble.height / 2, 0});  // it grows upwards
    m_lastItem->Add<UIAutoDestroyByTime>()->m_autoDestroyTime = kSeconds;
    if (SceneObject* background = m_lastItem->Below("bg")) {
        background->Get<Sprite>()->SetSize(bubble.width, bubble.height);
        background->SetActive(true);
    }
    SceneObject* content = m_lastItem->Below("content");
    if (!content) return;
    content->SetPosition({kMarginX - bubble.width / 2, bubble.top, 0});
    const auto add = [content](const Widget& widget, int x, int bottom) {
        SceneObject* copy = SceneObject::AddChild(content, *widget.Owner());
        copy->SetPosition({x, -bottom, 0});
        copy->SetActive(true);
        return copy;
    };
    for (const ChatBubble::Line& words : bubble.lines)
        add(*line, 0, words.bottom)->Get<Label>()->SetText(words.text);
    if (const Sprite* icon = GeteIconObject())
        for (const ChatBubble::Expression& expression : bubble.expressions)
            add(*icon, expression.x, bubble.lines[expression.line].bottom)->Add<ExpressionFilm>()->prefix =
                expression.picture;
}
