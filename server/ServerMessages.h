#pragma once
#include <chrono>

#include "server/CharacterRecord.h"

// What the server can say on the way from the login to the world. Each gives one whole message.

enum class LoginCode {
    WrongNameOrPassword,
    WrongVersion,
    WrongName,
    WrongPassword,
    AlreadyOnline,
    Failed,
    Ok,
    TooEarly,
    Barred = 10,
    AccountDeleted
};

Bytes LoginAnswer(LoginCode code, std::uint32_t accountId = 0, std::int64_t sessionKey = 0);
/// A forced update can't be declined, a recommended one can.
Bytes UpdateNotice(bool forced, bool recommended, std::string_view address, std::string_view text);
/// Sets one thing in the client; indexes that nothing else uses carry module switches ("yabiao_close|1").
Bytes ControlText(int index, std::string_view text);
/// Shown in a box or as a passing tip.
Bytes ServerText(std::string_view text, bool box = true);
/// The account waits in a queue. Clients don't know the message and go on waiting.
Bytes LoginQueue();
/// 0 passed, 1 being looked at, 2 failed, 3 under age. `atLogin`: said unasked, and all but 0 ask for a
/// check.
Bytes IdentityStatus(int status, bool atLogin);
Bytes GateSwitch(std::string_view address, int port, int serverId);
Bytes GateAllocated();

Bytes CharacterSlot(const ServerCharacter& character);
Bytes EndOfCharacters();
Bytes NameCheckAnswer(bool accepted);
Bytes CreationAnswer(bool created);
Bytes DeletionAnswer(bool marked);
Bytes DeletionCancelAnswer(bool cancelled, int slot);
/// 0 done, 1 no such account, 2 the name is taken, 3 the account is wrong, 4 failed.
Bytes BindingAnswer(int result, std::string_view name);
Bytes AccountDeletionAnswer(bool deleted);

/// `record`: the 33943 bytes of everything that is kept of the character, by default those of a new one.
Bytes WorldEntry(const ServerCharacter& character, ByteView record = {});
/// `token`: what the next relogin must bring.
Bytes ReloginAnswer(std::uint32_t accountId, std::string_view token);
Bytes TimeOfServer(std::chrono::system_clock::time_point now);
