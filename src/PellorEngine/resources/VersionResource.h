#pragma once
#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "platform/Reader.h"

// The files that tell the launcher what is installed and what the file server has. A damaged file gives
// false and changes nothing.

/// The version that was installed.
class MainVersionResource {
public:
    static bool Read(ByteView file);

    static std::int32_t GetPackMainVersion() { return m_iPackMainVersion; }
    static std::int32_t GetPackPatchVersion() { return m_iPackPatchVersion; }
    /// The path at which a configuration file ("csv.brevok") is found while GlobleConfig_IP::m_bUseFakeURL
    /// is on; empty, with a line in the log, for an unknown one.
    static std::string GetCfgFakeURL(std::string_view name);

private:
    static inline std::int32_t m_iPackMainVersion = -1;
    static inline std::int32_t m_iPackPatchVersion = 0;
};

/// The version that the file server has.
class VersionResource {
public:
    static bool Read(ByteView file);

    static inline std::int32_t m_iCsvVersion = -1;  // of the configuration packs
    static inline std::int32_t m_iResVersion = -1;
    static inline std::int32_t m_iMainVersion = 0;
    static inline std::int32_t m_iPatchVersion = 0;
    static inline std::string m_strComCoreAndroid;  // where a new installation is found
    static inline std::string m_strComCoreIOS;
};

/// A file that a patch brings.
struct FileDetail {
    std::string strPath;  // as published; ResInfo::NameOf gives the resource's name
    std::int32_t m_iFileSize = 0;
};

/// What each patch brings.
class PathchFileList {
public:
    struct Patch {
        std::int32_t m_nMainVersion;
        std::int32_t m_nPatchVersion;
        std::vector<FileDetail> m_listFileList;
    };
    /// A configuration pack as the newest patch has it, by which a client knows that it got the right one.
    /// Not every publisher names them.
    struct Pack {
        std::int32_t iVersion = 0;  // as ResInfo::CaclVersion makes it
        std::string strDigest;      // MD5 of the file
    };

    /// Adds the files of a list to those that are known.
    static bool Read(ByteView file);
    /// In file order.
    static const std::vector<Patch>& GetFileDictionary() { return m_DicFileList; }
    /// None for an unnamed one.
    static const Pack* FindPack(std::string_view path);
    /// Of the patch whose packs are named; 0 when none are.
    static std::int32_t PacksVersion() { return m_packs.empty() ? 0 : m_packs.begin()->second.iVersion; }
    /// The newest patch of a main version, also one that brings no files; 0 without any.
    static std::int32_t NewestPatch(std::int32_t nMainVersion);
    static void Clear();

private:
    static inline std::vector<Patch> m_DicFileList;
    static inline std::map<std::int32_t, std::int32_t> m_newestPatches;  // by main version
    static inline std::map<std::string, Pack, std::less<>> m_packs;      // by path
};
