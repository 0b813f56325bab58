/*
 * Reads, replaces and extends files through plain system calls, and works out the two folders an
 * application uses. A failing call leaves its reason in errno and Fail turns that into a log line
 * and a false result, so nothing that may change errno belongs between the two. WriteFile builds
 * the new content beside the old file and swaps it in by a rename. The folder paths are worked out
 * at first use and kept in statics that have no lock.
 */
#include "platform/io/Files.h"

#include <errno.h>
#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <tuple>

#include "platform/Log.h"
#include "platform/Text.h"

namespace {
class OpenFile {
public:
    OpenFile(const std::string& path, int flags, mode_t mode = 0666)
        : m_handle(open(path.c_str(), flags | O_CLOEXEC, mode)) {}
    ~OpenFile() { Close(); }
    OpenFile(const OpenFile&) = delete;
    OpenFile& operator=(const OpenFile&) = delete;

    explicit operator bool() const { return m_handle >= 0; }
    int Handle() const { return m_handle; }
    // The handle is given up before close is called, so a second Close, such as the destructor's,
    // does nothing and succeeds. A file that never opened gives true as well, so callers test the
    // file itself first.
    bool Close() { return m_handle < 0 || close(std::exchange(m_handle, -1)) == 0; }

    bool Write(ByteView bytes) {
        while (!bytes.empty()) {
            // One write may take fewer bytes than asked, and a signal may interrupt it; the loop
            // goes on with what is left.
            const ssize_t count = write(m_handle, bytes.data(), bytes.size());
            if (count < 0 && errno != EINTR) return false;
            if (count > 0) bytes = bytes.subspan(static_cast<std::size_t>(count));
        }
        return true;
    }

private:
    int m_handle;
};

bool Fail(std::string_view what, const std::string& path) {
    // Copied at once, as building and logging the message may change errno.
    const std::string reason = std::strerror(errno);
    LogError(std::string(what) + " " + path + ": " + reason);
    return false;
}

void MakeFolderOf(const std::string& path) {
    const auto slash = path.rfind('/');
    std::error_code ignored;  // opening the file tells
    if (slash != std::string::npos && slash > 0)
        std::filesystem::create_directories(path.substr(0, slash), ignored);
}

std::string ProgramPath() {
    std::error_code error;
    return std::filesystem::read_symlink("/proc/self/exe", error).string();
}

std::string s_packageFolder;
std::string s_persistentFolder;
}  // namespace

std::optional<Bytes> ReadFile(const std::string& path, std::size_t maxBytes) {
    OpenFile file(path, O_RDONLY);
    struct stat status {};
    if (!file || fstat(file.Handle(), &status) != 0 || S_ISDIR(status.st_mode)) {
        if (file) errno = EISDIR;
        if (errno != ENOENT) Fail("can't read", path);
        return std::nullopt;
    }
    // A file of 10 bytes gets 11: the first read brings 10, and the next one, with room for one
    // more, returns 0. With a full buffer read would be asked for 0 bytes, and its 0 would look
    // like the end.
    Bytes bytes(std::min(static_cast<std::size_t>(status.st_size), maxBytes) + 1);  // one more shows the end
    std::size_t size = 0;
    while (true) {
        const ssize_t count = read(file.Handle(), bytes.data() + size, bytes.size() - size);
        if (count < 0 && errno == EINTR) continue;
        if (count < 0) {
            Fail("can't read", path);
            return std::nullopt;
        }
        size += static_cast<std::size_t>(count);
        if (count == 0 || size > maxBytes) break;
        if (size == bytes.size()) bytes.resize(std::min(size * 2, maxBytes + 1));  // it has grown
    }
    if (size > maxBytes) {
        LogError(path + " is longer than " + std::to_string(maxBytes) + " bytes");
        return std::nullopt;
    }
    bytes.resize(size);
    return bytes;
}

bool WriteFile(const std::string& path, ByteView bytes, FileAccess access) {
    std::error_code missing;
    const bool isThere = std::filesystem::exists(path, missing);
    if (isThere && !FileExists(path)) {
        errno = EINVAL;  // the new file would take the place of a device or a folder
        return Fail("can't write", path);
    }
    MakeFolderOf(path);
    const std::string fresh = path + ".new";
    unlink(fresh.c_str());  // a left one may have other rights
    OpenFile file(fresh, O_WRONLY | O_CREAT | O_EXCL, access == FileAccess::OwnerOnly ? 0600 : 0666);
    struct stat old {};
    if (file && isThere && stat(path.c_str(), &old) == 0)  // one start as root takes nothing from its owner
        std::ignore = fchown(file.Handle(), old.st_uid, old.st_gid);
    // The content must be on the disk before the rename, or a power cut could leave the name on an
    // incomplete file. Close is part of the chain because some file systems report a failed write
    // only then.
    if (file && file.Write(bytes) && fsync(file.Handle()) == 0 && file.Close() &&
        rename(fresh.c_str(), path.c_str()) == 0)
        return true;
    Fail("can't write", path);
    unlink(fresh.c_str());
    return false;
}

bool AppendFile(const std::string& path, std::string_view text) {
    MakeFolderOf(path);
    OpenFile file(path, O_WRONLY | O_CREAT | O_APPEND);
    return (file && file.Write(AsBytes(text)) && file.Close()) || Fail("can't write", path);
}

bool FileExists(const std::string& path) {
    std::error_code ignored;
    return std::filesystem::is_regular_file(path, ignored);
}

bool RemoveFile(const std::string& path) {
    return unlink(path.c_str()) == 0 || errno == ENOENT || Fail("can't remove", path);
}

bool MakeFolder(const std::string& path) {
    std::error_code error;
    std::filesystem::create_directories(path, error);
    if (!error) return true;
    errno = error.value();
    return Fail("can't make folder", path);
}

std::optional<std::string> PathInside(std::string_view folder, std::string_view name) {
    if (name.empty() || name.find('\0') != std::string_view::npos) return std::nullopt;
    std::string path(name);
    // Backslashes are turned first, so that "..\x" is split and refused like "../x". Only a whole
    // part counts: "a..b" passes. "ui\a.png" in "/data" gives "/data/ui/a.png".
    ReplaceAll(path, "\\", "/");
    if (path[0] == '/' || path.find(':') != std::string::npos) return std::nullopt;
    for (std::string_view part : Split(path, '/'))
        if (part == "..") return std::nullopt;
    return std::string(folder) + "/" + path;
}

const std::string& PackageFolder() {
    if (s_packageFolder.empty()) {
        // A program at "/opt/app/client" gives "/opt/app/package".
        const std::string program = ProgramPath();
        s_packageFolder = program.substr(0, program.rfind('/')) + "/package";
    }
    return s_packageFolder;
}
void SetPackageFolder(std::string path) {
    s_packageFolder = std::move(path);
}

const std::string& PersistentFolder() {
    if (s_persistentFolder.empty()) {
        const std::string program = ProgramPath();
        s_persistentFolder = UserDataFolder(program.substr(program.rfind('/') + 1));
    }
    return s_persistentFolder;
}
void SetPersistentFolder(std::string path) {
    s_persistentFolder = std::move(path);
}

std::string UserDataFolder(std::string_view application) {
    const char* data = std::getenv("XDG_DATA_HOME");
    const char* home = std::getenv("HOME");
    // A relative or empty XDG_DATA_HOME is passed over. With HOME "/home/user", the application
    // "client" then gets "/home/user/.local/share/client".
    std::string folder = data && *data == '/' ? data : std::string(home ? home : "") + "/.local/share";
    return folder.append("/").append(application);
}
