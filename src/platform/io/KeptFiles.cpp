/*
 * Writes small files and holds in memory what the disk refused. KeepFile tries at once; refused
 * content waits in s_unwritten, where ReadKeptFile finds it ahead of the older file on the disk.
 * UpdateKeptFiles leaves 5 seconds between its tries, while SaveKeptFiles tries without waiting.
 */
#include "platform/io/KeptFiles.h"

#include <filesystem>
#include <map>

#include "platform/FrameTime.h"
#include "platform/Log.h"

namespace {

constexpr double kSecondsBetweenTries = 5;

struct Unwritten {
    Bytes bytes;
    FileAccess access;
};
std::map<std::string, Unwritten> s_unwritten;
double s_nextTry = 0;

}  // namespace

bool KeepFile(const std::string& path, ByteView bytes, FileAccess access) {
    const std::optional<Bytes> before = FileExists(path) ? ReadFile(path) : std::nullopt;
    if ((before && std::ranges::equal(*before, bytes)) || WriteFile(path, bytes, access)) {
        // Older content that still waits would otherwise overwrite this later.
        s_unwritten.erase(path);
        return true;
    }
    s_unwritten.insert_or_assign(path, Unwritten{Bytes(bytes.begin(), bytes.end()), access});
    return false;
}

std::optional<Bytes> ReadKeptFile(const std::string& path, std::size_t maxBytes) {
    const auto unwritten = s_unwritten.find(path);
    return unwritten != s_unwritten.end() ? unwritten->second.bytes : ReadFile(path, maxBytes);
}

bool AreFilesKept() {
    return s_unwritten.empty();
}

void UpdateKeptFiles(const FrameTime& time) {
    if (s_unwritten.empty() || time.realNow < s_nextTry) return;
    s_nextTry = time.realNow + kSecondsBetweenTries;
    SaveKeptFiles();
}

void SaveKeptFiles() {
    std::erase_if(s_unwritten, [](const auto& file) {
        return WriteFile(file.first, file.second.bytes, file.second.access);
    });
}

void SetFileAside(const std::string& path) {
    // A dot that begins the name starts no ending: "/d/x.ini" becomes "/d/x_error.ini", but
    // "/d/.x" becomes "/d/.x_error". Without a dot in the whole path `ending` is npos, which the
    // min below brings back to the length.
    const std::size_t ending = path.rfind('.') > path.rfind('/') + 1 ? path.rfind('.') : path.size();
    const auto name = [&path, ending](const std::string& number) {
        return path.substr(0, ending) + "_error" + number + path.substr(std::min(ending, path.size()));
    };
    std::string aside = name("");
    for (int i = 1; FileExists(aside); ++i) aside = name(std::to_string(i));
    std::error_code error;
    std::filesystem::rename(path, aside, error);
    if (error) LogError("can't set " + path + " aside: " + error.message());
}
