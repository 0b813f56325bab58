/*
 * Keeps the state of buttons, toggles, sliders and text fields, and shows it through the widgets
 * they refer to. SetValue of the last three calls the `changed` listeners only when the value
 * differs. In a text field, Insert and OnEdit end their changes in Edited, which also tells the
 * object's other components, while SetValue doesn't. Which field has the keyboard is asked of the
 * canvas's UIInput, and the field notes it in OnSelect. Fields hands values to the visitor past
 * the setters, so the look catches up in OnEnable.
 */
#include "platform/ui/Controls.h"

#include "platform/SceneObject.h"
#include "platform/Utf8.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Finger.h"
#include "platform/ui/Label.h"
#include "platform/ui/Panel.h"
#include "platform/ui/Sprite.h"

namespace {

constexpr std::string_view kCaret = "|";

}  // namespace

// While the component is disabled, each request ends as Disabled, so a late release or hover can't
// light the button again.
void Button::SetState(State state) {
    if (!Enabled()) state = State::Disabled;
    m_state = state;
    SceneObject* target = tweenTarget ? tweenTarget.Get() : Owner();
    // Indexed by State, as are the sprites below: both lists must keep the order of the enum.
    const Color colors[] = {normal, hover, pressed, disabled};
    if (Widget* widget = target->Get<Widget>()) widget->SetTint(colors[static_cast<int>(state)]);
    const std::string* sprites[] = {&normalSprite, &hoverSprite, &pressedSprite, &disabledSprite};
    const std::string& name = *sprites[static_cast<int>(state)];
    // An empty name keeps the sprite of the state before, so a button with a pressedSprite needs a
    // normalSprite to change back.
    if (Sprite* sprite = name.empty() ? nullptr : target->Get<Sprite>()) sprite->SetSpriteName(name);
}

void Button::Fields(FieldVisitor& v) {
    v("tweenTarget", tweenTarget);
    v("normal", normal);
    v("hover", hover);
    v("pressed", pressed);
    v("disabled", disabled);
    v("normalSprite", normalSprite);
    v("hoverSprite", hoverSprite);
    v("pressedSprite", pressedSprite);
    v("disabledSprite", disabledSprite);
}

void Toggle::SetValue(bool value) {
    if (value == m_value) {
        ShowMark();
        return;
    }
    m_value = value;
    ShowMark();
    if (value && group > 0) {
        const SceneObject* window = Owner();
        // Climbs to the top without stopping, so the outermost panel counts as the window; with no
        // panel above, only what lies below the toggle itself is searched.
        for (const SceneObject* at = Owner(); at; at = at->Parent())
            if (at->Get<Panel>()) window = at;
        // The others get false and so never reach this branch themselves. If B is clicked while A
        // is lit, A's listeners run first, then B's, and both already see B on and A off.
        for (Toggle* other : window->AllBelow<Toggle>(true))
            if (other != this && other->group == group) other->SetValue(false);
    }
    CallAll(changed);
}

void Toggle::ShowMark() {
    if (mark) mark->SetAlpha(m_value ? 1.0f : 0.0f);
    if (word) word->SetTint(m_value ? wordOn : wordOff);
}

void Toggle::Fields(FieldVisitor& v) {
    v("group", group);
    v("mark", mark);
    v("word", word);
    v("wordOn", wordOn);
    v("wordOff", wordOff);
    v("value", m_value);
}

void Slider::SetValue(float value) {
    // Clamp would let NaN through, and as NaN differs from itself, each later call would count as
    // a change. FollowPointer can produce it as 0 / 0 on a widget without extent.
    value = std::isnan(value) ? 0 : std::clamp(value, 0.0f, 1.0f);
    if (value == m_value) return;
    m_value = value;
    ForceUpdate();
    CallAll(changed);
}

void Slider::ForceUpdate() {
    const Widget* whole = Owner()->Get<Widget>();
    if (!whole) return;
    const Rect rect = whole->LocalRect();
    if (foreground) {
        const int width = vertical ? whole->Width() : static_cast<int>(std::lround(rect.width * m_value));
        const int height = vertical ? static_cast<int>(std::lround(rect.height * m_value)) : whole->Height();
        foreground->SetSize(width, height);
        // Rounding can give a length of 0 for a small value, yet the alpha depends on the value
        // alone.
        foreground->SetAlpha(m_value > 0 ? 1.0f : 0.0f);
    }
    if (thumb) {
        Vec3 position = thumb->Owner()->Position();
        if (vertical)
            position.y = rect.Top() - rect.height * m_value;
        else
            position.x = rect.x + rect.width * m_value;
        thumb->Owner()->SetPosition(position);
    }
}

void Slider::FollowPointer() {
    const Widget* whole = Owner()->Get<Widget>();
    if (!dragged || !whole) return;
    const Rect rect = whole->RectIn(Canvas::Get().Root());
    const Vec2 pointer = Canvas::Get().Input().PointerPosition();
    // Taken from the pointer's place and not from the drag's delta, so nothing adds up over a drag
    // and a press jumps there at once. With rect.x = -100 and a width of 200, a pointer at 50
    // gives 150 / 200 = 0.75.
    SetValue(vertical ? (rect.Top() - pointer.y) / rect.height : (pointer.x - rect.x) / rect.width);
}

void Slider::OnPress(bool down) {
    if (down) FollowPointer();
}

void Slider::OnDrag(Vec2) {
    FollowPointer();
}

void Slider::Fields(FieldVisitor& v) {
    v("foreground", foreground);
    v("thumb", thumb);
    v("dragged", dragged);
    v("vertical", vertical);
    v("value", m_value);
}

// Neither `limit` nor `characters` is applied here; they hold for Insert only. An equal value
// leaves caret and selection alone.
void Input::SetValue(std::string value) {
    value = ValidUtf8(value);
    if (value != m_value) {
        m_value = std::move(value);
        m_caret = m_value.size();
        m_allSelected = false;
        CallAll(changed);
    }
    RefreshLabel();
}

void Input::Insert(std::string_view text) {
    std::string accepted;
    // A selected text is about to be replaced, so it doesn't count towards the limit.
    std::size_t count = m_allSelected ? 0 : CharacterCount(m_value);
    const std::string valid = ValidUtf8(text);
    for (std::size_t at = 0; at < valid.size();) {
        const std::size_t from = at;
        // Moves `at` on, so it must come before each `continue`, or the loop would not end.
        const char32_t character = NextCharacter(valid, at);
        const bool digit = character >= '0' && character <= '9';
        // Setting bit 0x20 turns 'A' (0x41) into 'a' (0x61), so one range covers both cases.
        const bool letter = (character | 0x20) >= 'a' && (character | 0x20) <= 'z';
        if (character < ' ' || (characters == Characters::Digits && !digit)) continue;
        if (characters == Characters::Name && character < 0x80 && !digit && !letter) continue;
        // What still fits is kept: "abc" with limit 5 takes "de" from "defg".
        if (limit > 0 && count >= static_cast<std::size_t>(limit)) break;
        accepted.append(valid, from, at - from);
        ++count;
    }
    // Must come before RemoveSelection, so that a refused character doesn't wipe the selected
    // text.
    if (accepted.empty()) return;
    RemoveSelection();
    m_value.insert(m_caret, accepted);
    m_caret += accepted.size();
    Edited();
}

bool Input::RemoveSelection() {
    if (!std::exchange(m_allSelected, false)) return false;
    m_value.clear();
    m_caret = 0;
    return true;
}

void Input::OnEdit(Edit edit) {
    if ((edit == Edit::Backspace || edit == Edit::Delete) && RemoveSelection()) return Edited();
    if (edit == Edit::Submit) {
        // Copied first, because a listener may destroy this field and its members with it.
        const Ref<SceneObject> button = enter;
        CallAll(submitted);
        if (button) Finger::Press(*button);
        return;
    }
    // Other edits lift the selection. SelectAll has put the caret at the end, so Right stays
    // there, while Left goes to the start.
    if (std::exchange(m_allSelected, false) && edit == Edit::Left) edit = Edit::Home;
    std::size_t next = m_caret;
    if (m_caret < m_value.size()) NextCharacter(m_value, next);
    // Steps go by characters, not bytes: in "aé" (3 bytes) with the caret at 3, `previous` is 1
    // and Backspace erases two bytes.
    const std::size_t previous = PreviousCharacter(m_value, m_caret);
    switch (edit) {
        case Edit::Backspace:
            if (m_caret == 0) return;
            m_value.erase(previous, m_caret - previous);
            m_caret = previous;
            Edited();
            return;
        case Edit::Delete:
            if (next == m_caret) return;
            m_value.erase(m_caret, next - m_caret);
            Edited();
            return;
        case Edit::Left:
            m_caret = previous;
            break;
        case Edit::Right:
            m_caret = next;
            break;
        case Edit::Home:
            m_caret = 0;
            break;
        case Edit::End:
            m_caret = m_value.size();
            break;
        case Edit::SelectAll:
            m_caret = m_value.size();
            m_allSelected = !m_value.empty();
            break;
        case Edit::Submit:
            return;
    }
    m_caretShown = true;
    RefreshLabel();
}

void Input::Edited() {
    m_caretShown = true;
    m_blink = 0;
    RefreshLabel();
    CallAll(changed);
    const Ref<SceneObject> owner = Owner();
    // Goes by index and reads the size anew each round, since a listener may add or remove
    // components or destroy the object.
    for (std::size_t i = 0; owner && i < owner->Components().size(); ++i) {
        auto* listener = dynamic_cast<WidgetEvents*>(owner->Components()[i].get());
        if (listener && listener != this) listener->OnTextInput(m_value);
    }
}

void Input::SetSelected(bool selected) {
    UIInput& input = Canvas::Get().Input();
    if (selected)
        input.Select(Owner());
    else if (m_selected)
        input.Select(nullptr);
}

void Input::OnSelect(bool selected) {
    m_selected = m_caretShown = selected;
    m_blink = 0;
    m_allSelected = false;
    m_caret = m_value.size();
    RefreshLabel();
}

void Input::OnClick() {
    m_allSelected = false;
    RefreshLabel();
}

void Input::OnDisable() {
    if (m_selected) SetSelected(false);
}

void Input::Update(const FrameTime& time) {
    if (!m_selected) return;
    constexpr double kBlink = 0.5;
    if ((m_blink += time.realDelta) < kBlink) return;
    // Starts from 0 instead of keeping the rest, so a frame of 1.2 seconds flips the caret once,
    // not twice.
    m_blink = 0;
    m_caretShown = !m_caretShown;
    RefreshLabel();
}

void Input::RefreshLabel() {
    if (!label) return;
    // Never true while selected, so the caret inserted below always goes into the value or its
    // stars, not into the hint.
    const bool showsHint = m_value.empty() && !m_selected;
    std::string shown = showsHint ? hint : m_value;
    std::size_t caret = m_caret;
    if (password && !showsHint) {
        shown.assign(CharacterCount(m_value), '*');
        // Each star is one byte, so the byte offset becomes a count of characters: in "é1" the
        // caret at byte 3 moves to 2.
        caret = CharacterCount(std::string_view(m_value).substr(0, m_caret));
    }
    // A caret that takes no part in the text would need a widget of its own; a thin bar in it reads the same.
    if (m_selected && !m_allSelected) shown.insert(caret, m_caretShown ? kCaret : " ");
    label->SetMarked(m_allSelected);
    label->SetAlpha(showsHint ? 0.5f : 1.0f);
    label->SetText(std::move(shown));
}

void Input::Fields(FieldVisitor& v) {
    v("label", label);
    v("enter", enter);
    v("hint", hint);
    v("limit", limit);
    v("password", password);
    v("characters", characters);
    v("value", m_value);
}
