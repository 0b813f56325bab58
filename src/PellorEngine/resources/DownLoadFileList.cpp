/*
 * Keeps a set of file names in step with a text file that has one name per line. ReadFileList
 * loads it, AddFile appends to it, and m_isTorn remembers a failed write until the whole file
 * could be written anew.
 */
#include "PellorEngine/resources/DownLoadFileList.h"

#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/GlobleConfig_IP.h"
#include "platform/Text.h"
#include "platform/io/Files.h"

namespace {
std::string PathOf(std::string_view file) {
    return PersistentFolder() + "/" + std::string(file);
}
}  // namespace

DownLoadFileList* DownLoadFileList::Instance() {
    static auto* const s_instance = new DownLoadFileList;
    return s_instance;
}

bool DownLoadFileList::ReadFileList() {
    const std::string path = PathOf(GlobleConfig_IP::s_strDownFileList);
    const auto bytes = ReadFile(path);
    if (!bytes) return false;
    std::string text = DecodeText(*bytes);
    // Without any line end rfind gives npos, and npos + 1 is 0, so the whole text goes. "a\nb"
    // gives 2 of 3 characters and keeps "a\n".
    const std::size_t whole = text.rfind('\n') + 1;
    if (whole < text.size()) {  // the client ended while it wrote: the next name would join this one
        text.resize(whole);
        WriteFile(path, text);
    }
    TextLines lines(text);
    for (std::string_view name; lines.Next(name);)
        if (!name.empty()) m_dicFileList.emplace(name);
    return true;
}

bool DownLoadFileList::AddFile(std::string_view name) {
    const bool isNew = m_dicFileList.emplace(name).second;
    const std::string path = PathOf(GlobleConfig_IP::s_strDownFileList);
    // A failed append may have left half a name, so the file is written anew from the set. This
    // happens for a known name too, which lets a repeated call mend it.
    if (m_isTorn) {
        std::string text;
        for (const std::string& file : m_dicFileList) text += file + '\n';
        m_isTorn = !WriteFile(path, text);
    } else if (isNew) {
        m_isTorn = !AppendFile(path, std::string(name) + '\n');
    }
    return isNew;
}

bool DownLoadFileList::HasFile(std::string_view name) const {
    return GlobleConfig::IsLoadResourceFromHttp() && m_dicFileList.contains(name);
}

void DownLoadFileList::ClearFileList() {
    m_dicFileList.clear();
    m_isTorn = false;
    RemoveFile(PathOf(GlobleConfig_IP::s_strDownFileList));
}

void DownLoadFileList::ClearPatchVersionFile() {
    RemoveFile(PathOf(GlobleConfig_IP::m_strPersistVersionInfo));
}
