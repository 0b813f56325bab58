#pragma once
#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <string>

#include "platform/io/Files.h"

/// An empty folder that is the application's persistent folder while this lives.
class TemporaryFolder {
public:
    TemporaryFolder() : m_before(PersistentFolder()) {
        // In memory where that is possible: thousands of small files are flushed to the disk otherwise.
        const std::filesystem::path memory = "/dev/shm";
        const bool inMemory = access(memory.c_str(), W_OK) == 0;
        std::string path =
            ((inMemory ? memory : std::filesystem::temp_directory_path()) / "client-XXXXXX").string();
        m_path = mkdtemp(path.data());
        SetPersistentFolder(m_path);
    }
    ~TemporaryFolder() {
        SetPersistentFolder(m_before);
        std::error_code ignored;
        std::filesystem::remove_all(m_path, ignored);
    }
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;

    const std::string& Path() const { return m_path; }
    std::string operator/(std::string_view name) const { return m_path + "/" + std::string(name); }

private:
    std::string m_before;
    std::string m_path;
};
