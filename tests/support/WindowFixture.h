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
        return static_cast<T*>(Open(T().GetLogicType()));
    }
    Logic* Open(eAllUIs type);

    void Frame(double seconds = 0.02);
    /// Frames for so many seconds.
    void Run(double seconds);
    /// Presses and releases the middle of the shown widget of that name. The test fails when it can't be
    /// reached.
    void Click(std::string_view name);
    /// Types into an input field after clicking it.
    void Type(std::string_view name, std::string_view text);
    /// The text of the label, or of the first label below the widget.
    std::string TextOf(std::string_view name);
    bool IsShown(std::string_view name);
    /// The tips that float up from now on, until there are no more. Open<MessageTipsLogic>() first.
    std::vector<std::string> Tips();

private:
    SceneObject* Find(std::string_view name);
    FrameTime m_time;
};
