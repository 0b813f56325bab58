/*
 * Builds the messages that take a client from login through the choice of a character into the
 * world. Each function asks for a message of a given number and size and writes its fields at
 * fixed offsets, the first of them at 14 or later. Offsets, widths and sizes belong together:
 * changing one field moves nothing else. Bytes that no line writes stay as NewMessage leaves them.
 */
#include "server/ServerMessages.h"

#include <ctime>

Bytes LoginAnswer(LoginCode code, std::uint32_t accountId, std::int64_t sessionKey) {
    Bytes message = NewMessage(2012, 112);
    // The enum's value goes out as it is, so reordering LoginCode would change what clients read.
    Put<std::int16_t>(message, 14, static_cast<std::int16_t>(code));
    Put<std::uint32_t>(message, 55, accountId);
    Put<std::int64_t>(message, 59, sessionKey);
    return message;
}

// The two texts fill 15 to 142 and 143 to 270, which puts the second flag in the last byte, apart
// from the first.
Bytes UpdateNotice(bool forced, bool recommended, std::string_view address, std::string_view text) {
    Bytes message = NewMessage(2697, 272);
    Put<std::uint8_t>(message, 14, forced);
    PutText(message, 15, 128, address);
    PutText(message, 143, 128, text);
    Put<std::uint8_t>(message, 271, recommended);
    return message;
}

Bytes ControlText(int index, std::string_view text) {
    // The size follows the text, with no byte for a terminator: 14 characters make a message of 32
    // bytes.
    Bytes message = NewMessage(2696, 18 + text.size());
    Put<std::int32_t>(message, 14, index);
    PutText(message, 18, text.size(), text);
    return message;
}

Bytes ServerText(std::string_view text, bool box) {
    Bytes message = NewMessage(2091, 280);
    Put<std::uint8_t>(message, 14, box);
    PutText(message, 24, 256, text);
    return message;
}

Bytes LoginQueue() {
    return NewMessage(2096, 14);
}

Bytes IdentityStatus(int status, bool atLogin) {
    Bytes message = NewMessage(2966, 16);
    Put<std::uint8_t>(message, 14, static_cast<std::uint8_t>(status));
    Put<std::uint8_t>(message, 15, atLogin);
    return message;
}

Bytes GateSwitch(std::string_view address, int port, int serverId) {
    Bytes message = NewMessage(2089, 90);
    Put<std::uint16_t>(message, 14, static_cast<std::uint16_t>(port));
    PutText(message, 16, 64, address);
    Put<std::int32_t>(message, 86, serverId);
    return message;
}

Bytes GateAllocated() {
    return NewMessage(2049, 14);
}

// The base record has the bytes from 17 up to 2560 and the visual record those up to 3484, where
// the id closes the message.
Bytes CharacterSlot(const ServerCharacter& character) {
    Bytes message = NewMessage(2021, 3488);
    Put<std::int16_t>(message, 14, static_cast<std::int16_t>(character.slot));
    Put<std::uint8_t>(message, 16, character.deleted);
    PutBaseRecord(message, 17, character);
    PutVisualRecord(message, 2560);
    Put<std::uint32_t>(message, 3484, character.id);
    return message;
}

Bytes EndOfCharacters() {
    return NewMessage(2020, 14);
}

Bytes NameCheckAnswer(bool accepted) {
    Bytes message = NewMessage(2124, 15);
    Put<std::uint8_t>(message, 14, accepted);
    return message;
}

Bytes CreationAnswer(bool created) {
    Bytes message = NewMessage(2018, 15);
    Put<std::uint8_t>(message, 14, created);
    return message;
}

Bytes DeletionAnswer(bool marked) {
    Bytes message = NewMessage(2019, 19);
    // Unlike the other answers with a flag, this one has it at 18, in the last byte.
    Put<std::uint8_t>(message, 18, marked);
    return message;
}

Bytes DeletionCancelAnswer(bool cancelled, int slot) {
    Bytes message = NewMessage(2148, 17);
    Put<std::uint8_t>(message, 14, cancelled);
    Put<std::int16_t>(message, 15, static_cast<std::int16_t>(slot));
    return message;
}

Bytes BindingAnswer(int result, std::string_view name) {
    Bytes message = NewMessage(2638, 51);
    Put<std::int32_t>(message, 14, result);
    PutText(message, 18, 33, name);
    return message;
}

Bytes AccountDeletionAnswer(bool deleted) {
    Bytes message = NewMessage(2967, 15);
    // Turned round: 0 stands for success here.
    Put<std::uint8_t>(message, 14, deleted ? 0 : 1);
    return message;
}

Bytes WorldEntry(const ServerCharacter& character, ByteView record) {
    Bytes message = NewMessage(2022, 33975, character.ObjectId());
    Put<std::int8_t>(message, 14, 1);
    // Without a kept record one is made from the character. A given one starts at 16 and its 33943
    // bytes end right where the time begins, at 33959; a longer one would be partly overwritten by
    // the fields below.
    if (record.empty())
        PutWholeRecord(message, 16, character);
    else
        PutBytes(message, 16, record);
    Put<std::uint32_t>(message, 33959, static_cast<std::uint32_t>(std::time(nullptr)));
    Put<std::uint32_t>(message, 33967, character.id);
    Put<std::int32_t>(message, 33971, character.mapId);
    return message;
}

Bytes ReloginAnswer(std::uint32_t accountId, std::string_view token) {
    Bytes message = NewMessage(1573, 96);
    Put<std::uint32_t>(message, 22, accountId);
    PutText(message, 63, 33, token);
    return message;
}

Bytes TimeOfServer(std::chrono::system_clock::time_point now) {
    Bytes message = NewMessage(2168, 52);
    // Eight hours are added first and the result is then read as UTC, so the machine's own time
    // zone has no say: 20:30 UTC becomes 04:30 of the next day.
    const std::time_t seconds = std::chrono::system_clock::to_time_t(now + std::chrono::hours(8));
    std::tm local{};  // the server's clock is at UTC+8, wherever this machine is
    gmtime_r(&seconds, &local);
    char text[32];
    // strftime returns the length without the terminator, which gives the text its exact extent.
    PutText(message, 14, 30, {text, std::strftime(text, sizeof text, "%a %b %e %H:%M:%S %Y", &local)});
    // Counted from the unshifted time, so this number is true time since the epoch while the text
    // shows UTC+8.
    const auto sinceEpoch = std::chrono::duration_cast<std::chrono::milliseconds>(now.time_since_epoch());
    Put<std::int64_t>(message, 44, sinceEpoch.count());
    return message;
}
