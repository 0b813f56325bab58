#pragma once
#include <string>
#include <vector>

#include "platform/io/Bundle.h"

struct BundleFile {
    std::string name;  // of the asset
    AssetKind kind;
    std::string file;  // in the archive
    Bytes bytes;
};

/// A bundle's file. The same input always gives the same bytes.
Bytes WriteBundle(const std::string& name, const std::string& mainAsset, const std::vector<BundleFile>& files,
                  const std::vector<std::string>& usedBundles = {});
