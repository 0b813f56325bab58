#pragma once
#include <optional>
#include <string>
#include <string_view>

#include "platform/Reader.h"

// Paths are UTF-8 with '/' between folders. Whatever fails is logged once with the file's name.

constexpr std::size_t kMaxFileBytes = 256 << 20;

/// The whole file. None when it is missing (not logged), can't be read or is longer than `maxBytes`.
std::optional<Bytes> ReadFile(const std::string& path, std::size_t maxBytes = kMaxFileBytes);

enum class FileAccess { Normal, OwnerOnly };

/// Replaces the file as a whole: whatever happens meanwhile, the old or the new content is there afterwards.
/// Missing folders are made. What isn't an ordinary file, such as a device, is never replaced.
bool WriteFile(const std::string& path, ByteView bytes, FileAccess access = FileAccess::Normal);
inline bool WriteFile(const std::string& path, std::string_view text) {
    return WriteFile(path, AsBytes(text));
}
bool AppendFile(const std::string& path, std::string_view text);

bool FileExists(const std::string& path);
/// True when the file is gone afterwards.
bool RemoveFile(const std::string& path);
bool MakeFolder(const std::string& path);

/// The path of a file whose name comes from outside. None when the name would lead out of the folder.
std::optional<std::string> PathInside(std::string_view folder, std::string_view name);

/// What was installed with the application; read only. Unless set, "package" beside the program.
const std::string& PackageFolder();
void SetPackageFolder(std::string path);

/// Where the application keeps its own files from start to start. Unless set, the user's data folder for the
/// program's name. Set it before anything is read or written.
const std::string& PersistentFolder();
void SetPersistentFolder(std::string path);
/// $XDG_DATA_HOME/<application>, or the same below ~/.local/share.
std::string UserDataFolder(std::string_view application);
