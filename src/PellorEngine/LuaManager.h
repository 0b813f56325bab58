#pragma once
#include "PellorEngine/FileRegistry.h"
#include "platform/Text.h"
#include "platform/io/Files.h"

/// Takes in every script text.
class LuaWrapper {
public:
    virtual ~LuaWrapper() = default;
    virtual void AddLua(std::string_view name, std::string text) = 0;
    /// A loose file; one that isn't there is passed over.
    void Load(const std::string& strPath, std::string_view name) {
        if (const auto bytes = ReadFile(strPath)) AddLua(name, DecodeText(*bytes));
    }
};

using LuaManager = FileStore<LuaWrapper>;

/// The same for scripts that are kept as they are.
class uLuaWrapper {
public:
    virtual ~uLuaWrapper() = default;
    virtual void AddLua(std::string_view name, ByteView bytes) = 0;
    void Load(const std::string& strPath, std::string_view name) {
        if (const auto bytes = ReadFile(strPath)) AddLua(name, *bytes);
    }
};

using uLuaManager = FileStore<uLuaWrapper>;
