#pragma once

/// Another character has entered the world: everything that belongs to one character ends here. Windows
/// override Logic::OnCharacterChanged; others register a function once, at start-up:
///     CharacterChange::Add([] { MailMgr::Instance()->Clear(); });
class CharacterChange {
public:
    static void Add(void (*reset)());
    /// The local player is already the new one.
    static void Raise();
};
