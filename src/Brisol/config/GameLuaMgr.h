#pragma once
#include <map>
#include <string>
#include <string_view>

#include "PellorEngine/LuaManager.h"

/// Keeps the texts of the scripts. The client runs none of them; some hold data that it reads. Names are the
/// same in any letter case and with either slash, and the first script of a name stays.
class GameLuaMgr : public LuaWrapper {
public:
    static GameLuaMgr* Instance();

    void AddLua(std::string_view name, std::string text) override;
    /// None for an unknown name.
    const std::string* GetLua(std::string_view name) const;

private:
    std::map<std::string, std::string> m_scripts;
};

/// The same for scripts as bytes.
class GameULuaMgr : public uLuaWrapper {
public:
    static GameULuaMgr* Instance();

    void AddLua(std::string_view name, ByteView bytes) override;
    const Bytes* GetLua(std::string_view name) const;

private:
    std::map<std::string, Bytes> m_scripts;
};
