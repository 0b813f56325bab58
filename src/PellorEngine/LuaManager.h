#pragma once
#include "PellorEngine/FileRegistry.h"
#include "platform/Reader.h"

/// Takes in every script text.
class LuaWrapper {
public:
    virtual ~LuaWrapper() = default;
    virtual void AddLua(std::string_view name, std::string text) = 0;
};

using LuaManager = FileStore<LuaWrapper>;

/// The same for scripts that are kept as they are.
class uLuaWrapper {
public:
    virtual ~uLuaWrapper() = default;
    virtual void AddLua(std::string_view name, ByteView bytes) = 0;
};

using uLuaManager = FileStore<uLuaWrapper>;
