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

bool ReadRecord(std::string_view line, std::int64_t& order, PendingReceipts::Receipt& receipt) {
    std::string_view nothing, number, server, player;
    if (!Take(line, kOrder, nothing) || !Take(line, kServer, number) || !Take(line, kPlayer, server) ||
        !Take(line, kDetail, player) || !nothing.empty())
        return false;
    receipt.restored = player.ends_with(kRestored);
    if (receipt.restored) player.remove_suffix(kRestored.size());
    const auto parsed = ParseNumber<std::int64_t>(number);
    if (!parsed) return false;
    order = *parsed;
    receipt.accountId = ParseNumber<std::uint32_t>(player).value_or(0);
    receipt.detail = line;
    return true;
}

}  // namespace

void PendingReceipts::Load() {
    *this = {};
    const auto text = ReadKeptFile(File());
    if (!text) return;
    const std::string decoded = DecodeText(*text);
    // A receipt may have had line breaks: what begins no record goes on with the last one.
    std::vector<std::string> records;
    TextLines lines(decoded);
    for (std::string_view line; lines.Next(line);) {
        if (records.empty() || line.find(kOrder) != std::string_view::npos)
            records.emplace_back(line);
        else
            records.back() += line;
    }
    for (const std::string& record : records) {
        std::int64_t order = 0;
        Receipt receipt;
        if (ReadRecord(record, order, receipt))
            m_receipts.emplace(order, std::move(receipt));
        else if (!record.empty())
            m_unread.push_back(record);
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

void PendingReceipts::Save() {
    std::string text = "\xEF\xBB\xBF";
    for (const auto& [order, receipt] : m_receipts)
        text.append(kOrder)
            .append(std::to_string(order))
            .append(kServer)
            .append("0")
            .append(kPlayer)
            .append(receipt.accountId == 0 ? "" : std::to_string(receipt.accountId))
            .append(receipt.restored ? kRestored : "")
            .append(kDetail)
            .append(receipt.detail)
            .append("\n");
    for (const std::string& line : m_unread) text.append(line).append("\n");
    KeepFile(File(), AsBytes(text), FileAccess::OwnerOnly);
}
