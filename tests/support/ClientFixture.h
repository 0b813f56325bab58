#pragma once
#include <functional>

#include "platform/Log.h"
#include "support/TemporaryFolder.h"
#include "support/WindowFixture.h"

/// The whole client as it stands once everything is loaded, with a new player's empty folder: all windows,
/// the settings and texts of content/, and no connection yet.
class ClientFixture : public WindowFixture {
protected:
    void SetUp() override;
    void TearDown() override;

    void Frame(double seconds = 0.02) override;
    /// Goes on until the condition holds; false when that takes more than five seconds of the test's own
    /// time.
    bool Until(const std::function<bool()>& condition);
    /// The question or notice in the message box; empty when there is none.
    std::string Message() { return TextOf("MessageBox/Label_MessageInfo"); }

    LogCapture m_log;

private:
    TemporaryFolder m_folder;
    FrameTime m_time;
};
