/*
 * Keeps the list of waiting purchases in step with its text file. Load turns the decoded lines
 * into records, and ReadRecord turns each record into a receipt or leaves it among the unread
 * ones. Add and Remove change the list and then write the whole file again through Save, so a
 * change doesn't wait for the end of the game. Save and ReadRecord must agree on the markers and
 * on their order.
 */
#include "Brisol/shop/PendingReceipts.h"

#include "Utilites/DebugCustom.h"
#include "platform/Numbers.h"
#include "platform/Text.h"
#include "platform/io/KeptFiles.h"

namespace {

// Order 42 on server 3, asked back by account 7, stands as
// "TransID42ServerID:3PlayerName:7Restore:Detail:" with the receipt after it. Files from earlier
// starts hold these words, so a changed marker makes their records unreadable.
constexpr std::string_view kOrder = "TransID", kServer = "ServerID:", kPlayer = "PlayerName:",
                           kRestored = "Restore:", kDetail = "Detail:";

std::string File() {
    return PersistentFolder() + "/Check.ini";
}

/// Takes what stands before the marker off the text; false without the marker.
bool Take(std::string_view& text, std::string_view marker, std::string_view& before) {
    // Without the marker neither view changes. Both point into the caller's text and copy nothing.
    const std::size_t at = text.find(marker);
    if (at == std::string_view::npos) return false;
    before = text.substr(0, at);
    text.remove_prefix(at + marker.size());
    return true;
}

// Each Take ends one field at the marker of the next, so the value is always the one that belongs
// to the marker before. What is left of the line at the end is the detail, in which no marker is
// looked for.
std::optional<PendingReceipts::Receipt> ReadRecord(std::string_view line) {
    std::string_view nothing, order, server, player;
    if (!Take(line, kOrder, nothing) || !Take(line, kServer, order) || !Take(line, kPlayer, server) ||
        !Take(line, kDetail, player))
        return {};
    const auto serverId = ParseNumber<std::int32_t>(server);
    if (!serverId) {
        DebugCustom::LogError("Check.ini: no server has the id " + std::string(server));
        return {};
    }
    // The mark hangs on the end of the player's field: "7Restore:" becomes account 7 and restored.
    // An account that is no number becomes 0 and doesn't spoil the record, unlike a bad server id.
    const bool restored = player.ends_with(kRestored);
    if (restored) player.remove_suffix(kRestored.size());
    return PendingReceipts::Receipt{.order = std::string(order),
                                    .detail = std::string(line),
                                    .serverId = *serverId,
                                    .accountId = ParseNumber<std::uint32_t>(player).value_or(0),
                                    .restored = restored};
}

}  // namespace

void PendingReceipts::Load() {
    *this = {};
    const auto text = ReadKeptFile(File());
    // Only a missing file is created here. One that exists but can't be read is left alone, and
    // the list stays empty.
    if (!text) return FileExists(File()) ? void() : Save();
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
        const auto receipt = ReadRecord(record);
        if (!receipt && !record.empty()) m_unread.push_back(record);
        // The first record of an order wins: of the orders 5, 6, 5 the last is dropped.
        if (receipt && Find(receipt->order) == m_receipts.end()) m_receipts.push_back(*receipt);
    }
}

std::vector<PendingReceipts::Receipt>::iterator PendingReceipts::Find(std::string_view order) {
    return std::ranges::find(m_receipts, order, &Receipt::order);
}

// The reference points into the vector, so it holds only until the next Add, Remove or Load. A
// known order changes nothing and writes nothing.
const PendingReceipts::Receipt& PendingReceipts::Add(Receipt receipt) {
    if (const auto earlier = Find(receipt.order); earlier != m_receipts.end()) return *earlier;
    // A line break would end the line of the file; receipts don't need theirs.
    std::erase_if(receipt.detail, [](char c) { return c == '\n' || c == '\r'; });
    m_receipts.push_back(std::move(receipt));
    Save();
    return m_receipts.back();
}

void PendingReceipts::Remove(std::string_view order) {
    const auto found = Find(order);
    if (found == m_receipts.end()) return;
    m_receipts.erase(found);
    Save();
}

void PendingReceipts::Save() {
    std::string text = "\xEF\xBB\xBF";
    for (const Receipt& receipt : m_receipts)
        text.append(kOrder)
            .append(receipt.order)
            .append(kServer)
            .append(std::to_string(receipt.serverId))
            .append(kPlayer)
            .append(receipt.accountId == 0 ? "" : std::to_string(receipt.accountId))
            .append(receipt.restored ? kRestored : "")
            .append(kDetail)
            .append(receipt.detail)
            .append("\n");
    // Written back with the rest, since Save replaces the whole file and these lines would
    // otherwise be lost.
    for (const std::string& line : m_unread) text.append(line).append("\n");
    KeepFile(File(), AsBytes(text), FileAccess::OwnerOnly);
}
