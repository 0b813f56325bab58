/*
 * Points the resource loader at the build's package folder for a test, loads its key and index,
 * and puts the former folder back at the end.
 */
#pragma once
#include <gtest/gtest.h>

#include "PellorEngine/resources/ResInfosResource.h"
#include "Utilites/AESHelper.h"
#include "platform/io/Bundle.h"
#include "platform/io/Files.h"

/// While it lives, resources come from what the build has packed.
class BuiltPackage {
public:
    BuiltPackage() {
        SetPackageFolder(BUILD_DIR "/package");
        EXPECT_TRUE(AESHelper::LoadKey(AsText(ReadFile(PackageFolder() + "/cipher.xml").value_or(Bytes()))));
        const auto index = Bundle::Read(PackageFolder() + "/res.brevok");
        EXPECT_TRUE(index && ResInfosResource::Read(index->MainAsset()->bytes));
    }
    ~BuiltPackage() { SetPackageFolder(m_before); }
    BuiltPackage(const BuiltPackage&) = delete;
    BuiltPackage& operator=(const BuiltPackage&) = delete;

private:
    // Set before the constructor's body runs, so it holds the folder from before the change.
    std::string m_before = PackageFolder();
};
