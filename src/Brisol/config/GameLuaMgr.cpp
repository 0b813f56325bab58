/*
 * Stores scripts by name, as text in one manager and as bytes in the other. Adding and finding
 * both pass the name through ConvFileName, without which different spellings would miss each
 * other.
 */
#include "Brisol/config/GameLuaMgr.h"

#include "Utilites/StringHelper.h"

namespace {
template <typename Script>
const Script* Find(const std::map<std::string, Script>& scripts, std::string_view name) {
    const auto found = scripts.find(StringHelper::ConvFileName(name));
    return found == scripts.end() ? nullptr : &found->second;
}
}  // namespace

GameLuaMgr* GameLuaMgr::Instance() {
    static auto* const s_instance = new GameLuaMgr;
    return s_instance;
}
void GameLuaMgr::AddLua(std::string_view name, std::string text) {
    // try_emplace leaves an existing script untouched, and a script without a name is ignored.
    if (!name.empty()) m_scripts.try_emplace(StringHelper::ConvFileName(name), std::move(text));
}
const std::string* GameLuaMgr::GetLua(std::string_view name) const {
    // The pointer leads into the map and stays valid when more scripts are added.
    return Find(m_scripts, name);
}

GameULuaMgr* GameULuaMgr::Instance() {
    static auto* const s_instance = new GameULuaMgr;
    return s_instance;
}
void GameULuaMgr::AddLua(std::string_view name, ByteView bytes) {
    if (!name.empty()) m_scripts.try_emplace(StringHelper::ConvFileName(name), bytes.begin(), bytes.end());
}
const Bytes* GameULuaMgr::GetLua(std::string_view name) const {
    return Find(m_scripts, name);
}
