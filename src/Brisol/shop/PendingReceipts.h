#pragma once
#include <cstdint>
#include <map>
#include <string>
#include <vector>

/// What a store has confirmed and the game server has not yet. The file "Check.ini" in the persistent folder
/// keeps them until then, also from start to start.
class PendingReceipts {
public:
    struct Receipt {
        std::string detail;           // as the store wrote it
        std::uint32_t accountId = 0;  // who bought; 0 when that isn't known
        bool restored = false;        // an earlier purchase, which the player has asked back
    };

    /// By order number.
    const std::map<std::int64_t, Receipt>& All() const { return m_receipts; }
    void Load();
    /// The first one of an order stays.
    void Add(std::int64_t order, Receipt receipt);
    void Remove(std::int64_t order);

private:
    void Save();
    std::map<std::int64_t, Receipt> m_receipts;
    std::vector<std::string> m_unread;  // records that can't be read, kept as they are
};
