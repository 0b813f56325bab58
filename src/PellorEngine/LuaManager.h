#pragma once
#include "PellorEngine/FileRegistry.h"

/// Takes in every script text.
class LuaWrapper {
public:
    virtual ~LuaWrapper() = default;
    virtual void AddLua(std::string_view name, std::string text) = 0;
};

using LuaManager = FileStore<LuaWrapper>;
