#pragma once
#include "server/Kept.h"
#include "server/WireFields.h"

/// A character as the server keeps it.
struct ServerCharacter {
    KeptText name{};
    std::uint32_t id = 0;
    int slot = 0;
    int profession = 1;
    int sex = 0;
    int level = 1;
    bool deleted = false;  // marked for deletion
    int mapId = 1;
    float mapX = 0, mapZ = 0;  // both 0: where newcomers to the map begin

    /// By which messages about it name it in the world.
    int ObjectId() const { return static_cast<int>(id & 0x7fff); }
};

/// The parts of the character's record that the selection shows: 2543 and 924 bytes.
void PutBaseRecord(Bytes& message, std::size_t offset, const ServerCharacter& character);
void PutVisualRecord(Bytes& message, std::size_t offset);
/// The whole record, 33943 bytes, with an empty bag and no heroes.
void PutWholeRecord(Bytes& message, std::size_t offset, const ServerCharacter& character);
