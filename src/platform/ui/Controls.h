#pragma once
#include <string>

#include "platform/ui/Widget.h"
#include "platform/ui/WidgetEvents.h"

class Label;
class Sprite;

/// Shows by colour and sprite whether it can be pressed. While it is disabled its object takes neither press
/// nor click.
class Button : public Component, public WidgetEvents {
public:
    enum class State { Normal, Hover, Pressed, Disabled };

    Ref<SceneObject> tweenTarget;  // the child that takes the look; else the button's own object
    Color normal, hover{1, 1, 1, 1}, pressed{0.85f, 0.85f, 0.85f, 1}, disabled{0.6f, 0.6f, 0.6f, 1};
    std::string normalSprite, hoverSprite, pressedSprite, disabledSprite;  // empty: the sprite stays

    void SetState(State state);
    State GetState() const { return m_state; }

    void OnPress(bool down) override { SetState(down ? State::Pressed : State::Normal); }
    void OnHover(bool over) override { SetState(over ? State::Hover : State::Normal); }
    void OnEnable() override { SetState(State::Normal); }
    void OnDisable() override { SetState(State::Disabled); }
    void Fields(FieldVisitor& v) override;

private:
    State m_state = State::Normal;
};

/// On or off. Toggles of one group (above 0) below the same window switch each other off, and a click on the
/// lit one leaves it lit.
class Toggle : public Component, public WidgetEvents {
public:
    int group = 0;
    Ref<Widget> mark;  // seen while it is on
    Ref<Widget> word;  // on the mark it needs another colour
    Color wordOn{1, 1, 1, 1}, wordOff{0, 0, 0, 1};
    NotCopied<std::vector<Delegate<void()>>> changed;

    bool Value() const { return m_value; }
    /// Raises `changed` when the value is another one, but no click.
    void SetValue(bool value);

    void OnClick() override { SetValue(group > 0 || !m_value); }
    void OnEnable() override { ShowMark(); }
    void Fields(FieldVisitor& v) override;

private:
    void ShowMark();
    bool m_value = false;
};

/// A value from 0 to 1, shown by the length of its foreground. With `dragged` a finger may change it.
class Slider : public Component, public WidgetEvents {
public:
    Ref<Widget> foreground, thumb;
    bool dragged = false;
    bool vertical = false;
    NotCopied<std::vector<Delegate<void()>>> changed;

    float Value() const { return m_value; }
    void SetValue(float value);
    /// Fits foreground and thumb to the value at once.
    void ForceUpdate();

    void OnPress(bool down) override;
    void OnDrag(Vec2 delta) override;
    void OnEnable() override { ForceUpdate(); }
    void Fields(FieldVisitor& v) override;

private:
    void FollowPointer();
    float m_value = 0;
};

/// A line (or more) of text that the player edits. Its object's other components hear OnTextInput after every
/// change by the player.
class Input : public Component, public WidgetEvents {
public:
    enum class Characters { All, Digits, Name };

    Ref<Label> label;
    Ref<SceneObject> enter;  // the button that the Enter key presses
    std::string hint;        // shown, paler, while it is empty
    int limit = 0;     // characters; 0: no limit
    bool password = false;
    Characters characters = Characters::All;
    NotCopied<std::vector<Delegate<void()>>> changed, submitted;

    const std::string& Value() const { return m_value; }
    void SetValue(std::string value);
    /// At the caret, or in place of what is selected, as if typed.
    void Insert(std::string_view text);
    bool Selected() const { return m_selected; }
    void SetSelected(bool selected);
    /// Shows the value anew after `password` or `hint` has changed.
    void RefreshLabel();

    enum class Edit { Backspace, Delete, Left, Right, Home, End, SelectAll, Submit };
    void OnEdit(Edit edit);
    void OnSelect(bool selected) override;
    void OnClick() override;
    void OnEnable() override { RefreshLabel(); }
    void OnDisable() override;
    void Update(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override;

private:
    void Edited();
    bool RemoveSelection();
    std::string m_value;
    std::size_t m_caret = 0;  // bytes, always at the start of a character
    bool m_selected = false;     // has the keyboard
    bool m_allSelected = false;  // its text: the next character replaces it
    bool m_caretShown = false;
    double m_blink = 0;
};

/// Can be dragged onto another widget. A copy of the object follows the finger as long as the drag lasts.
class DragItem : public Component {};
