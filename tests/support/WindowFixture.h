#pragma once
#include <gtest/gtest.h>

#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/Logic.h"
#include "platform/FrameTime.h"
#include "platform/SceneObject.h"

/// A client without a display: windows as players have them, a clock that the test moves, and fingers that
/// find widgets by name.
class WindowFixture : public testing::Test {
protected:
    void SetUp() override;
    void TearDown() override;

    /// Puts a window's design on the canvas, with a controller of its own. It is the one that GetInstance
    /// gives.
    template <typename T>
    T* Open() {
        return static_cast<T*>(Open(s_windowType<T>));
    }
    Logic* Open(eAllUIs type);

    virtual void Frame(double seconds = 0.02);
    /// Frames for so many seconds.
    void Run(double seconds);
    // Widgets are found by name, or by window and name where several windows have one: "Login/password".

    /// Presses and releases the middle of a shown widget. The test fails when it can't be reached.
    void Click(std::string_view name);
    /// Whether a finger reaches the widget: it is shown, enabled and not covered.
    bool CanClick(std::string_view name);
    /// Clicks an input field and types, in place of what it held.
    void Type(std::string_view name, std::string_view text);
    /// What the field, the label or the first label below the widget says.
    std::string TextOf(std::string_view name);
    /// All texts that can be seen in a window or widget, each with a line end.
    std::string TextsOf(std::string_view name);
    bool IsShown(std::string_view name);
    /// The tips that float up from now on, until there are no more. Open<MessageTipsLogic>() first.
    std::vector<std::string> Tips();

private:
    FrameTime m_time;
};
