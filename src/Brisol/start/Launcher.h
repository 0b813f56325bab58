#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "PellorEngine/resources/ResInfo.h"

/// Knows which version is installed here, and what a newer one on the file server brings. GameLaunch asks it
/// on the way into the game.
class Launcher {
public:
    static Launcher* Instance();

    /// A configuration pack ("csv.brevok") of this start's version: from the package, or from the file server
    /// and its cache when that version is newer.
    ResInfoPtr GetConfigRes(std::string_view strName, ResType type) const;
    /// The same as the file server has it now, past everything that caches on the way.
    ResInfoPtr GetServerConfigRes(std::string_view strName, ResType type) const;
    /// From now on the file server is asked under its address and no longer under its domain, or the other
    /// way round. False when only one of them is known.
    static bool ChangeServerBase();

    /// "MainVersion.txt" in the persistent folder; a missing file leaves version 0.0.
    void ReadLocalVersion();
    /// Another installed package makes earlier downloads worthless, unless it is an older patch of the same
    /// main version.
    void UpdatePackageVersion();
    /// The file server has told its version: this start works with it if it is a newer patch of the installed
    /// main version.
    void UpdateServerVersion();
    bool IsPatchFinished() const { return m_bPatchFinished; }
    /// Notes that a patch has begun, so that an interrupted one goes on at the next start.
    void BeginPatch();
    /// All files are here, and work: the file server's version is now the local one.
    void FinishPatch();
    /// The file server's version is damaged: this start works with the local one. False when that is the
    /// same.
    bool GoBack();

    /// What patches since the local version have brought, each file once and marked to come from the server.
    std::vector<ResInfoPtr> GenerateDownloadFileList() const;
    /// Forgets all downloads.
    void CleanCache();

    /// The version that this start works with.
    std::int32_t Version() const { return ResInfo::CaclVersion(m_nMainVersion, m_nPatchVersion); }

private:
    void WriteLocalVersion() const;

    std::int32_t m_nLocalMainVersion = 0, m_nLocalPatchVersion = 0;
    std::int32_t m_nMainVersion = 0, m_nPatchVersion = 0;
    bool m_bPatchFinished = true;
};
