/*
 * Ends one character's state in a fixed order: WindowTurns first, then the registered functions in
 * the order they were added, then the windows that FindLogic finds.
 */
#include "Brisol/player/CharacterChange.h"

#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/Logic.h"
#include "Brisol/ui/WindowDefine.h"
#include "Brisol/ui/WindowTurns.h"

namespace {
std::vector<void (*)()>& Resets() {
    // Inside the function, it exists even for files that register during static initialisation.
    static std::vector<void (*)()> resets;
    return resets;
}
}  // namespace

void CharacterChange::Add(void (*reset)()) {
    if (std::find(Resets().begin(), Resets().end(), reset) == Resets().end()) Resets().push_back(reset);
}

void CharacterChange::Raise() {
    WindowTurns::Clear();
    for (const auto reset : Resets()) reset();
    for (const WindowDefine& window : AllWindows())
        if (Logic* logic = FindLogic(window.type)) logic->OnCharacterChanged();
}
