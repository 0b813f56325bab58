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
    /// A file came only after Resource::ChangeServerBase: the others are now asked for there at once.
    static void KeepServerBase();

    /// "MainVersion.txt" in the persistent folder; a missing file leaves version 0.0.
    void ReadLocalVersion();
    /// Another installed package makes earlier downloads worthless, unless it is an older patch of the same
    /// main version.
    void UpdatePackageVersion();
    /// The file server has told its version: this start works with it if it is another patch of the installed
    /// main version. A lower one than before withdraws what the others have brought.
    void UpdateServerVersion();
    bool IsPatchFinished() const { return m_bPatchFinished; }
    /// Notes that a patch has begun, so that an interrupted one goes on at the next start. False when the
    /// disk doesn't take the note: nothing may be patched then.
    bool BeginPatch();
    /// All files are here, and work: the file server's version is now the local one.
    void FinishPatch();
    /// Whether a configuration pack that was just fetched belongs to this version, as far as the list of
    /// patches tells: after half an upload the file server still has the one before.
    bool IsOfVersion(const ResInfo& pack) const;
    /// The file server's version is damaged: the next start fetches it anew, and this one works with the
    /// local version. False when that is the same.
    bool GoBack();

    /// How far the present patch has come. Sizes are in bytes.
    struct PatchInfo {
        double m_fTotalPatchSize = 0, m_fPatchedFileSize = 0;
        std::string m_strCurPatchFileName;
        std::int32_t m_fCurPatchFileSize = 0;
        std::string m_strDesc;  // what has gone wrong

        /// 0 to 1.
        float Share() const {
            return m_fTotalPatchSize > 0 ? static_cast<float>(m_fPatchedFileSize / m_fTotalPatchSize) : 0;
        }
        void Begin(const ResInfo& file);
        void Finish();
        void Fail();
    };
    PatchInfo m_PatchInfo;

    enum class FileUpdateState { e_Patch, e_NeedDownLoadGamePack, FileUpdateStateMax };
    /// What the file server has that this client hasn't: a patch, or a version that must be installed.
    FileUpdateState GetFileUpdateState() const;
    /// The answer to the question whether to install a new version: its address opens, and the game ends.
    static void OnSelectDownloadNewPack(bool bYes);

    /// What patches since the local version have brought, each file once and marked to come from the server.
    std::vector<ResInfoPtr> GenerateDownloadFileList() const;
    /// Forgets all downloads.
    void CleanCache();

    /// The version that this start works with.
    std::int32_t Version() const { return ResInfo::CaclVersion(m_nMainVersion, m_nPatchVersion); }

private:
    bool WriteLocalVersion() const;
    bool IsNewVersion() const { return !m_bPatchFinished || m_nPatchVersion != m_nLocalPatchVersion; }
    void ForgetPacks() const;

    std::int32_t m_nLocalMainVersion = 0, m_nLocalPatchVersion = 0;
    std::int32_t m_nMainVersion = 0, m_nPatchVersion = 0;
    bool m_bPatchFinished = true;
};
