#pragma once

/// Presses the button that closes what lies on top: a window, or a question, which is then declined. Nothing
/// happens where there is none.
void CloseTopWindow();
