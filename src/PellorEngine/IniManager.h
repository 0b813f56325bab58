#pragma once
#include "PellorEngine/FileRegistry.h"
#include "platform/Text.h"

/// Takes in one INI file.
class IniWrapper {
public:
    virtual ~IniWrapper() = default;
    /// The file as it stands in the pack. A binary file's receiver replaces this.
    virtual void Load(ByteView data) { ParseIni(DecodeText(data)); }

protected:
    virtual void ParseIni(std::string_view) {}
};

using IniManager = FileRegistry<IniWrapper>;
