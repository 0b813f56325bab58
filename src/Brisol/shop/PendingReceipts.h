#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

/// What a store has confirmed and the game server has not yet. The file "Check.ini" in the persistent folder
/// keeps them until then, also from start to start.
class PendingReceipts {
public:
    struct Receipt {
        std::string order;   // its number
        std::string detail;  // as the store wrote it
        std::int32_t serverId = 0;
        std::uint32_t accountId = 0;  // who bought; 0 when that isn't known
        bool restored = false;        // an earlier purchase, which the player has asked back
    };

    /// In the order in which they came.
    const std::vector<Receipt>& All() const { return m_receipts; }
    void Load();
    /// The first one of an order stays, and is the answer.
    const Receipt& Add(Receipt receipt);
    void Remove(std::string_view order);

private:
    void Save();
    std::vector<Receipt>::iterator Find(std::string_view order);

    std::vector<Receipt> m_receipts;
    std::vector<std::string> m_unread;  // records that can't be read, kept as they are
};
