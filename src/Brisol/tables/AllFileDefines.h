#pragma once

class IniWrapper;
class QuestWrapper;
class XMLWrapper;

/// Who takes in the files of the configuration packs that are no tables.
struct FileReceivers {
    IniWrapper* (*itemDatabase)() = nullptr;
    IniWrapper* (*loginConfig)() = nullptr;
    QuestWrapper* (*quests)() = nullptr;
    XMLWrapper* xml = nullptr;
};

class AllFileDefines {
public:
    /// Makes the receivers known. Once, at start-up, before any pack is read.
    static void RegisteAllFiles(const FileReceivers& receivers);
};
