#include "Brisol/shop/PendingReceipts.h"

#include "platform/Numbers.h"
#include "platform/Text.h"
#include "platform/io/KeptFiles.h"

namespace {

constexpr std::string_view kOrder = "TransID", kServer = "ServerID:", kPlayer = "PlayerName:",
                           kRestored = "Restore:", kDetail = "Detail:";

std::string File() {
    return PersistentFolder() + "/Check.ini";
}

/// Takes what stands before the marker off the text; false without the marker.
bool Take(std::string_view& text, std::string_view marker, std::string_view& before) {
    const std::size_t at = text.find(marker);
    if (at == std::string_view::npos) return false;
    before = text.substr(0, at);
    text.remove_prefix(at + marker.size());
    return true;
}

bool ReadLine(std::string_view line, std::int64_t& order, PendingReceipts::Receipt& receipt) {
    std::string_view nothing, number, server, player;
    if (!Take(line, kOrder, nothing) || !Take(line, kServer, number) || !Take(line, kPlayer, server) ||
        !Take(line, kDetail, player) || !nothing.empty())
        return false;
    receipt.restored = player.ends_with(kRestored);
    if (receipt.restored) player.remove_suffix(kRestored.size());
    const auto parsed = ParseNumber<std::int64_t>(number);
    const auto account = ParseNumber<std::uint32_t>(player);
    if (!parsed || !account) return false;
    order = *parsed;
    receipt.accountId = *account;
    receipt.detail = line;
    return true;
}

}  // namespace

void PendingReceipts::Load() {
    *this = {};
    const auto text = ReadKeptFile(File());
    if (!text) return;
    TextLines lines(AsText(*text));
    for (std::string_view line; lines.Next(line);) {
        std::int64_t order = 0;
        Receipt receipt;
        if (ReadLine(line, order, receipt))
            m_receipts.emplace(order, std::move(receipt));
        else if (!line.empty())
            m_unread.emplace_back(line);
    }
}

void PendingReceipts::Add(std::int64_t order, Receipt receipt) {
    // A line break would end the line of the file; receipts don't need theirs.
    std::erase_if(receipt.detail, [](char c) { return c == '\n' || c == '\r'; });
    if (m_receipts.emplace(order, std::move(receipt)).second) Save();
}

void PendingReceipts::Remove(std::int64_t order) {
    if (m_receipts.erase(order) > 0) Save();
}

void PendingReceipts::Save() const {
    std::string text;
    for (const auto& [order, receipt] : m_receipts)
        text.append(kOrder)
            .append(std::to_string(order))
            .append(kServer)
            .append("0")
            .append(kPlayer)
            .append(std::to_string(receipt.accountId))
            .append(receipt.restored ? kRestored : "")
            .append(kDetail)
            .append(receipt.detail)
            .append("\n");
    for (const std::string& line : m_unread) text.append(line).append("\n");
    KeepFile(File(), AsBytes(text), FileAccess::OwnerOnly);
}
