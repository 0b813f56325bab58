#pragma once
#include <cstdint>

struct SCharItem;
enum class emStoreTakeType : std::int32_t;

/// Keeps the client's copy of the player's warehouse.
class StorageNet {
public:
    static void RegisterMessages();

    /// Asks for all that lies there.
    static void AskPage();
    /// Asks the server to take a piece out of the warehouse, or one of the bag in. While a piece has no
    /// answer yet, this only asks where it lies.
    static void Move(const SCharItem& piece, emStoreTakeType type);
    /// Looks for pieces whose answers got lost; once a second while the player sees the warehouse.
    static void CheckMoves();
    /// The server has told the whole bag, after a loss of the connection perhaps. Pieces on their way are in
    /// it, or in the warehouse, which is asked for anew.
    static void BagArrived();
};
