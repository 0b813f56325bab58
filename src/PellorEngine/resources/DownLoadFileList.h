#pragma once
#include <set>
#include <string>
#include <string_view>

/// The names of the files that patches have brought. They are taken from the downloads and no longer from
/// the package. The list outlives the client.
class DownLoadFileList {
public:
    static DownLoadFileList* Instance();

    /// Reads what earlier starts have noted; false when there is nothing.
    bool ReadFileList();
    /// False when the name is there already.
    bool AddFile(std::string_view name);
    /// False while the disk lacks names: the next start would take those files from the package again.
    bool IsSaved() const { return !m_isTorn; }
    /// Always false while resources don't come from the file server.
    bool HasFile(std::string_view name) const;
    void ClearFileList();
    /// Forgets which version the downloads have.
    static void ClearPatchVersionFile();

private:
    std::set<std::string, std::less<>> m_dicFileList;
    bool m_isTorn = false;
};
