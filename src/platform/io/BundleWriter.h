#pragma once
#include <string>
#include <vector>

#include "platform/io/Bundle.h"

/// A bundle's file. The same input always gives the same bytes. `mainFile` may be empty.
Bytes WriteBundle(const std::string& name, const std::string& mainFile, const std::vector<Asset>& assets,
                  const std::vector<std::string>& usedBundles = {});
