#pragma once
#include "PellorEngine/FileRegistry.h"
#include "platform/Text.h"
#include "platform/io/Files.h"

/// Takes in every XML file.
class XMLWrapper {
public:
    virtual ~XMLWrapper() = default;
    virtual void AddFile(std::string_view name, std::string text) = 0;
    /// A loose file; one that isn't there is passed over.
    void Load(const std::string& strPath, std::string_view name) {
        if (const auto bytes = ReadFile(strPath)) AddFile(name, DecodeText(*bytes));
    }
};

using XMLManager = FileStore<XMLWrapper>;
