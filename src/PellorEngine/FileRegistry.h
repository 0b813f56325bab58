#pragma once
#include <cstdint>
#include <map>
#include <string>
#include <string_view>

// The files of the configuration packs go to receivers that other parts of the client write. Receivers live
// for the whole process.

/// The receivers of a kind of files that are known by id. Several ids may share one. A receiver is made when
/// a file comes for it.
template <typename Receiver>
class FileRegistry {
public:
    struct File {
        Receiver* (*create)();
        std::string name;  // of the loose file, without its ending: "quest/quest3000"
        Receiver* receiver = nullptr;
    };

    static FileRegistry* GetInstance() {
        static auto* const s_instance = new FileRegistry;
        return s_instance;
    }

    /// The first registration of an id stays. One without a receiver counts for nothing.
    void Add(std::uint32_t id, Receiver* (*create)(), std::string_view name) {
        if (create) m_files.emplace(id, File{create, std::string(name)});
    }
    /// None for an id that isn't registered.
    Receiver* GetOrCreate(std::uint32_t id) {
        const auto found = m_files.find(id);
        if (found == m_files.end()) return nullptr;
        File& file = found->second;
        if (!file.receiver) file.receiver = file.create();
        return file.receiver;
    }
    /// None until a file has come for it.
    Receiver* Get(std::uint32_t id) const {
        const auto found = m_files.find(id);
        return found == m_files.end() ? nullptr : found->second.receiver;
    }
    const std::map<std::uint32_t, File>& Files() const { return m_files; }

private:
    std::map<std::uint32_t, File> m_files;
};

/// The one receiver of a kind of files that are known by name. Their pack is not read while there is none.
template <typename Receiver>
class FileStore {
public:
    static FileStore* GetInstance() {
        static auto* const s_instance = new FileStore;
        return s_instance;
    }
    void Set(Receiver* receiver) { m_receiver = receiver; }
    Receiver* Get() const { return m_receiver; }

private:
    Receiver* m_receiver = nullptr;
};
