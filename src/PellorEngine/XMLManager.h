#pragma once
#include "PellorEngine/FileRegistry.h"

/// Takes in every XML file.
class XMLWrapper {
public:
    virtual ~XMLWrapper() = default;
    virtual void AddFile(std::string_view name, std::string text) = 0;
};

using XMLManager = FileStore<XMLWrapper>;
