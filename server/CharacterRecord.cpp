#include "server/CharacterRecord.h"

namespace {

constexpr std::uint16_t kNoItem = 65535;

void PutEmptyItems(Bytes& message, std::size_t offset, int count) {
    for (; count > 0; --count, offset += 69) {
        Put<std::int32_t>(message, offset, 1);  // can be used
        Put<std::uint16_t>(message, offset + 4, kNoItem);
        Put<std::int64_t>(message, offset + 22, -1);  // time of use
        Put<std::int8_t>(message, offset + 34, -1);   // can be traded
        Put<std::int8_t>(message, offset + 35, -1);   // can be sold
        Put<std::int32_t>(message, offset + 36, -1);  // durability
    }
}

/// Seven layers: the base first, their sum last.
template <typename T>
void PutAttribute(Bytes& message, std::size_t offset, T value) {
    Put<T>(message, offset, value);
    Put<T>(message, offset + 24, value);
}

void PutPosition(Bytes& message, std::size_t offset, const ServerCharacter& character) {
    Put<std::uint32_t>(message, offset, static_cast<std::uint32_t>(character.mapId));
    Put<std::int16_t>(message, offset + 4, static_cast<std::int16_t>(character.mapX / 2));  // tiles of two
    Put<std::int16_t>(message, offset + 6, static_cast<std::int16_t>(character.mapZ / 2));
    Put<float>(message, offset + 8, character.mapX);
    Put<float>(message, offset + 16, character.mapZ);
    Put<std::int32_t>(message, offset + 20, static_cast<std::int32_t>(character.mapX * 1000));
    Put<std::int32_t>(message, offset + 24, static_cast<std::int32_t>(character.mapZ * 1000));
}

}  // namespace

void PutBaseRecord(Bytes& message, std::size_t offset, const ServerCharacter& character) {
    const int health = 280 + 20 * character.level, mana = 95 + 5 * character.level;
    // Who it is
    PutText(message, offset, 33, character.name);
    Put<std::uint8_t>(message, offset + 34, static_cast<std::uint8_t>(character.sex));
    Put<std::uint16_t>(message, offset + 35, static_cast<std::uint16_t>(character.profession));
    // What it has reached
    const std::size_t live = offset + 61;
    Put<std::uint16_t>(message, live, static_cast<std::uint16_t>(character.level));
    Put<std::uint32_t>(message, live + 2, 1000);   // money
    Put<std::uint32_t>(message, live + 14, ~0u);   // no guild
    Put<std::uint32_t>(message, live + 39, 1000);  // silver
    Put<std::uint8_t>(message, live + 115, 30);    // places in the storage
    for (std::size_t i = 0; i < 30 + 108 + 130; ++i)
        Put<std::uint16_t>(message, live + 196 + i * 4, kNoItem);  // three bags of item id and count
    // How it is now
    const std::size_t now = offset + 1329;
    Put<std::int32_t>(message, now, health);
    Put<std::int32_t>(message, now + 4, mana);
    Put<std::uint16_t>(message, now + 56, 50);   // places in the bag
    Put<std::int16_t>(message, now + 58, 100);   // power
    Put<std::int16_t>(message, now + 66, 100);   // stamina
    Put<std::int16_t>(message, now + 68, 100);   // and its maximum
    Put<std::int16_t>(message, now + 74, 100);   // energy
    Put<std::int16_t>(message, now + 76, 100);   // and its maximum
    Put<std::uint16_t>(message, now + 94, 30);   // places for heroes
    Put<std::uint16_t>(message, now + 96, 130);  // places for manuals
    for (std::size_t i = 0; i < 6; ++i) PutAttribute<std::int32_t>(message, offset + 1435 + i * 28, 10);
    // How it fights: 25 numbers, then the speed of walking
    const std::size_t fight = offset + 1603;
    PutAttribute<std::int32_t>(message, fight + 6 * 28, 9000);    // hits, ten-thousandths
    PutAttribute<std::int32_t>(message, fight + 10 * 28, 15000);  // time between two attacks
    PutAttribute<std::int32_t>(message, fight + 12 * 28, 25 + 5 * character.level);
    PutAttribute<std::int32_t>(message, fight + 13 * 28, 8 + 2 * character.level);
    PutAttribute<std::int32_t>(message, fight + 14 * 28, health);
    PutAttribute<std::int32_t>(message, fight + 15 * 28, mana);
    PutAttribute<float>(message, fight + 25 * 28, 5);
}

void PutVisualRecord(Bytes& message, std::size_t offset) {
    PutEmptyItems(message, offset, 12);
    Put<std::int32_t>(message, offset + 896, kNoItem);  // the ride that counts for the fighting power
    Put<std::int32_t>(message, offset + 912, kNoItem);  // and the pet
}

void PutWholeRecord(Bytes& message, std::size_t offset, const ServerCharacter& character) {
    PutBaseRecord(message, offset, character);
    PutVisualRecord(message, offset + 2543);
    PutPosition(message, offset + 3467, character);
    PutPosition(message, offset + 3495, character);  // where it was born
    for (std::size_t i = 0; i < 10; ++i) {
        Put<std::uint16_t>(message, offset + 3718 + i * 13, 65535);  // no skills
        Put<std::int16_t>(message, offset + 8191 + i * 5, -1);       // nobody wanted
    }
    Put<std::uint8_t>(message, offset + 3912, 4);  // no monthly card
    for (std::size_t i = 0; i < 256; ++i)          // daily tasks, none begun
        Put<std::int32_t>(message, offset + 3927 + i * 16, -1);
    const std::size_t home = offset + 10562;
    Put<std::uint16_t>(message, home + 3345, kNoItem);  // what the practising hero uses
    for (const std::size_t product : {3363, 3393}) {    // smithy and alchemy, two materials each
        Put<std::uint16_t>(message, home + product + 2, kNoItem);
        Put<std::uint16_t>(message, home + product + 4, kNoItem);
    }
    for (std::size_t i = 0; i < 5; ++i) PutEmptyItems(message, home + 14821 + i * 71, 1);  // travelling shop
    PutEmptyItems(message, offset + 26491, 108);
}
