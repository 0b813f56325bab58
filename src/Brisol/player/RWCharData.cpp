/*
 * Saves a character's local data and reads it back, either from its file or from the bytes that
 * the server sent. Read undoes the layout that WriteCharData builds, accepts two older layouts as
 * well, and sorts the result into good, damaged or unknown. ReadCharData acts on that: it sets a
 * damaged file aside and remembers the path of an unknown one in m_unknown, so that the next write
 * to that path renames the old file first.
 */
#include "Brisol/player/RWCharData.h"

#include <filesystem>

#include "Brisol/player/CharInfo.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/StreamWrapper.h"
#include "platform/Crypto.h"
#include "platform/Random.h"
#include "platform/io/Files.h"

// The file: its version (int32); the digest of the blocks (text of 32 digits), the key byte, and the blocks
// as a data-block file, all of that combined with the key byte by exclusive or.
namespace {
constexpr std::int32_t kVersion = 2;
// The version fills bytes 0 to 3 and stays readable; the digest as written takes bytes 4 to 39,
// the key byte follows at 40, and the blocks begin at 41.
constexpr std::size_t kHidden = 4, kKeyAt = 40, kBlocksAt = 41;

std::string PathOf(const std::string& name) {
    return PersistentFolder() + "/save/" + name + ".bytes";
}

std::string FileOf(std::string_view player) {
    std::string name = player.empty() ? "charinfo" : "charinfo_";
    // Each byte that is not a letter or digit becomes an underscore, so "a.b" gives "charinfo_a_b"
    // and no path separator gets in. The cast is needed because std::isalnum is undefined for
    // negative values.
    for (const char letter : player) name += std::isalnum(static_cast<unsigned char>(letter)) ? letter : '_';
    return PathOf(name);
}

// Exclusive or is its own inverse, so the same call hides and restores.
void Scramble(Bytes& file, std::uint8_t key) {
    for (std::size_t i = kHidden; i < file.size(); ++i) file[i] ^= key;
}
}  // namespace

RWCharData* RWCharData::Instance() {
    static auto* const s_instance = new RWCharData;
    return s_instance;
}

bool RWCharData::WriteCharData(const CharInfo& info) {
    const Bytes blocks = info.WriteFile();
    StreamWrapper head;
    head.Write<std::int32_t>(kVersion);
    head.Write<std::string>(Md5(blocks));
    // Written as 0 so that Scramble leaves the key itself in this place, where Read picks it up.
    head.Write<std::uint8_t>(0);
    Bytes file = head.Written();
    file.insert(file.end(), blocks.begin(), blocks.end());
    Scramble(file, static_cast<std::uint8_t>(Random::Shared().Int(130, 255)));
    const std::string path = FileOf(info.m_otherinfo->m_strAccountName);
    // Without this step the write would replace the file that this client could not read. The
    // member is emptied in the same expression, so the rename is tried once.
    if (path == m_unknown) DeleteCharData(std::exchange(m_unknown, {}));
    if (WriteFile(path, file)) return true;
    DebugCustom::LogError(path + " save error!");
    return false;
}

bool RWCharData::HasFile(std::string_view player) {
    return FileExists(FileOf(player));
}
void RWCharData::DeleteFileOf(std::string_view player) {
    RemoveFile(FileOf(player));
}

bool RWCharData::ReadCharData(CharInfo& info, std::string_view player) {
    const std::string path = FileOf(player);
    const auto file = ReadFile(path);
    // A missing or empty file counts as success and leaves info untouched.
    if (!file || file->empty()) return true;
    const Content content = Read(*file, info);
    m_unknown = content == Content::Unknown ? path : std::string();
    if (content == Content::Unknown) DebugCustom::LogError("the local character file has an unknown version");
    if (content == Content::Damaged) {
        DebugCustom::LogError("RWCharData md5 err");
        DeleteCharData(path);
    }
    return content == Content::Good;
}

bool RWCharData::ReadClientData(CharInfo& info) {
    // The copy has to be made before Clear empties the member. Data that are still incomplete stay
    // there for the parts to come, while complete ones are dropped even if Read then rejects them.
    const CClientData data = m_pServerCharData;
    const bool isWhole = data.nMaxLength > 0 && data.nCurLength == data.nMaxLength;
    if (!isWhole) return false;
    m_pServerCharData.Clear();
    return Read(data.byServerData, info) == Content::Good;
}

// Version 0 hands the whole file to Initialize, its first four bytes included. Version 1 has a
// digest but neither a key byte nor scrambling; kVersion has both.
RWCharData::Content RWCharData::Read(ByteView file, CharInfo& info) {
    StreamWrapper stream(file);
    const auto version = stream.Read<std::int32_t>();
    if (!stream.Ok()) return Content::Damaged;
    if (version == 0) return info.Initialize(file) ? Content::Good : Content::Damaged;
    if (version != 1 && version != kVersion) return Content::Unknown;
    Bytes plain(file.begin(), file.end());
    if (version == kVersion) {
        // Guards the access to the key byte and also demands at least one byte of blocks.
        if (plain.size() <= kBlocksAt) return Content::Damaged;
        Scramble(plain, plain[kKeyAt]);
    }
    StreamWrapper content(ByteView(plain).subspan(kHidden));
    const std::string digest = content.Read<std::string>();
    if (version == kVersion) content.Read<std::uint8_t>();
    const ByteView blocks = content.Take(content.Left());
    // The order matters: info is not touched until the digest has matched.
    const bool good = content.Ok() && Md5(blocks) == digest && info.Initialize(blocks);
    return good ? Content::Good : Content::Damaged;
}

void RWCharData::DeleteCharDataEx() {
    RemoveFile(FileOf(""));
}

void RWCharData::DeleteCharData(const std::string& path) {
    std::string aside = PathOf("charinfo_error");
    // Tries charinfo_error, then charinfo_error1, charinfo_error2 and so on, so earlier files set
    // aside are kept.
    for (int i = 1; FileExists(aside); ++i) aside = PathOf("charinfo_error" + std::to_string(i));
    std::error_code error;
    std::filesystem::rename(path, aside, error);
    if (error) DebugCustom::LogError(aside + ": " + error.message());
}
