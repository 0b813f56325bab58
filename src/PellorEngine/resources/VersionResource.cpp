/*
 * Reads the version files and the list of patches into static members, where the rest of the
 * program looks them up. The two binary readers go through a StreamWrapper and check it before
 * they touch a version number, so a file that is too short for these leaves the old ones standing.
 * The XML list works differently: each reading adds to what is known, until Clear.
 */
#include "PellorEngine/resources/VersionResource.h"

#include <map>

#include "Utilites/DebugCustom.h"
#include "Utilites/StreamWrapper.h"
#include "platform/Numbers.h"
#include "platform/Text.h"
#include "platform/Xml.h"

namespace {
constexpr int kCfgPaths = 10;

std::map<std::string, std::string, std::less<>> s_cfgFakePaths;  // by the file's name

// Takes "name:path": "list.xml:f/ab" files "f/ab" under "list.xml". A second colon makes three
// parts, which is an error. The first path for a name stays, as emplace doesn't overwrite.
void ParseCfgFakeURL(std::string_view text) {
    const std::vector<std::string_view> parts = Split(text, ':');
    if (parts.size() == 2)
        s_cfgFakePaths.emplace(parts[0], parts[1]);
    else
        DebugCustom::LogError("ParseCfgFakeURL error ");
}

std::optional<std::int32_t> Number(XmlElement element, std::string_view name) {
    return ParseNumber<std::int32_t>(element.Attribute(name).value_or(""));
}

void AddFile(PathchFileList::Patch& patch, XmlElement file) {
    const std::string path(file.Attribute("Path").value_or(""));
    std::vector<FileDetail>& files = patch.m_listFileList;
    // The first record of a path wins; a repeated one is only logged, whatever its size.
    if (std::any_of(files.begin(), files.end(), [&path](const FileDetail& f) { return f.strPath == path; }))
        DebugCustom::LogError(path + "有重复记录");
    else
        files.push_back({path, Number(file, "Size").value_or(0)});
}
}  // namespace

bool MainVersionResource::Read(ByteView file) {
    StreamWrapper stream(file);
    const auto main = stream.Read<std::int32_t>();
    const auto patch = stream.Read<std::int32_t>();
    if (!stream.Ok()) return false;
    m_iPackMainVersion = main;
    m_iPackPatchVersion = patch;
    // Needed because emplace would otherwise keep the paths of an earlier file.
    s_cfgFakePaths.clear();
    for (int i = 0; i < kCfgPaths; ++i) ParseCfgFakeURL(stream.Read<std::string>());
    return true;
}

std::string MainVersionResource::GetCfgFakeURL(std::string_view name) {
    const auto found = s_cfgFakePaths.find(name);
    if (found != s_cfgFakePaths.end()) return found->second;
    DebugCustom::LogError(std::string(name) + " not find fake path");
    return {};
}

bool VersionResource::Read(ByteView file) {
    StreamWrapper stream(file);
    std::int32_t csv = 0, res = 0, main = 0, patch = 0;
    std::string android, ios;
    // The order of the arguments is the order in the file.
    stream(csv, res, main, patch, android, ios);
    if (!stream.Ok()) return false;
    m_iCsvVersion = csv;
    m_iResVersion = res;
    m_iMainVersion = main;
    m_iPatchVersion = patch;
    m_strComCoreAndroid = std::move(android);
    m_strComCoreIOS = std::move(ios);
    return true;
}

bool PathchFileList::Read(ByteView file) {
    XmlDocument document;
    if (!document.Parse(DecodeText(file))) {
        DebugCustom::LogError("The list of patches: " + document.Error());
        return false;
    }
    for (XmlElement element : document.Root()) {
        if (element.Name() == "Pack")
            m_packs[std::string(element.Attribute("Path").value_or(""))] = {
                Number(element, "Version").value_or(0),
                std::string(element.Attribute("Digest").value_or(""))};
        if (element.Name() != "Patch") continue;
        const auto main = Number(element, "MainVersion"), number = Number(element, "PatchVersion");
        if (!main || !number) {
            DebugCustom::LogError("The list of patches has one without a version");
            continue;
        }
        std::int32_t& newest = m_newestPatches[*main];
        // Starts from 0 for a new main version: patches 3, 5 and 4 leave 5, whatever their order.
        newest = std::max(newest, *number);
        // A patch without children has counted as the newest above but gets no entry in the file
        // list.
        if (element.begin() == element.end()) continue;
        // Several elements with the same two version numbers are merged into one patch, so their
        // files come together in one list.
        auto patch = std::find_if(m_DicFileList.begin(), m_DicFileList.end(), [&](const Patch& known) {
            return known.m_nMainVersion == *main && known.m_nPatchVersion == *number;
        });
        if (patch == m_DicFileList.end()) patch = m_DicFileList.insert(patch, {*main, *number, {}});
        for (XmlElement child : element)
            if (child.Name() == "File") AddFile(*patch, child);
    }
    return true;
}

// The pointer leads into m_packs, so it must not be used after Clear.
const PathchFileList::Pack* PathchFileList::FindPack(std::string_view path) {
    const auto found = m_packs.find(path);
    return found == m_packs.end() ? nullptr : &found->second;
}

// 0 stands for a main version without a known patch.
std::int32_t PathchFileList::NewestPatch(std::int32_t nMainVersion) {
    const auto found = m_newestPatches.find(nMainVersion);
    return found == m_newestPatches.end() ? 0 : found->second;
}

void PathchFileList::Clear() {
    m_DicFileList.clear();
    m_newestPatches.clear();
    m_packs.clear();
}
