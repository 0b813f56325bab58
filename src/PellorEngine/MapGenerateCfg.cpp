#include "PellorEngine/MapGenerateCfg.h"

#include "PellorEngine/AutoSceneMapInfos.h"
#include "platform/Log.h"
#include "platform/ObjectTree.h"
#include "platform/SceneObject.h"

namespace {

/// Changes an attribute of the element that the text begins with.
void Set(std::string& element, const MapSetting& setting) {
    const auto& [name, value] = setting;
    const std::string before = name + "=\"";
    const std::size_t end = element.find('>');
    for (std::size_t at = element.find(before); at < end; at = element.find(before, at + 1)) {
        if (element[at - 1] != ' ' && element[at - 1] != '\n') continue;  // the end of a longer name
        const std::size_t from = at + before.size();
        element.replace(from, element.find('"', from) - from, value);
        return;
    }
    element.insert(end, " " + before + value + "\"");
}

bool IsSound(const std::string& element) {
    RegisterComponent<AutoSceneMapInfos>();
    std::vector<LogCapture::Line> faults;
    {
        const LogCapture log;
        SceneObject* object = ReadObjectTree(
            "<object><AutoSceneMapInfos>" + element + "</AutoSceneMapInfos></object>", "the new settings");
        if (object) SceneObject::DestroyNow(object);
        faults = log.Lines();
    }
    for (const LogCapture::Line& fault : faults) LogError(fault.text);
    return faults.empty();
}

}  // namespace

std::optional<std::string> SaveAutoSceneCfg(std::string_view rootScene, std::string_view kind,
                                            std::span<const MapSetting> settings) {
    constexpr std::string_view kEnd = "</m_AutoGenMapInfo>";
    const std::size_t begin = rootScene.find("<m_AutoGenMapInfo name=\"" + std::string(kind) + "\""),
                      end = rootScene.find(kEnd, begin);
    if (begin == rootScene.npos || end == rootScene.npos) {
        LogError("there is no kind of map " + std::string(kind));
        return std::nullopt;
    }
    const std::size_t after = end + kEnd.size();
    std::string element(rootScene.substr(begin, after - begin));
    bool isNew = false;
    for (const MapSetting& setting : settings) {
        Set(element, setting);
        isNew |= setting.first == "name" && setting.second != kind;
    }
    if (!IsSound(element)) return std::nullopt;
    const std::size_t line = rootScene.rfind('\n', begin) + 1;  // the new one begins in the same column
    const std::string before =
        isNew ? std::string(rootScene.substr(0, after)) + "\n" + std::string(begin - line, ' ')
              : std::string(rootScene.substr(0, begin));
    return before + element + std::string(rootScene.substr(after));
}
