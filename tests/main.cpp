#include <gtest/gtest.h>

#include <filesystem>
#include <iostream>

/// The tests read and pack the project's files: wherever somebody starts them, they go to its folder.
static bool GoToProject() {
    namespace fs = std::filesystem;
    constexpr const char* kOfProject = "content/version.xml";
    if (fs::exists(kOfProject)) return true;
    std::error_code unknown;
    fs::path folder = fs::read_symlink("/proc/self/exe", unknown).parent_path();
    while (folder.has_relative_path() && !fs::exists(folder / kOfProject)) folder = folder.parent_path();
    if (!fs::exists(folder / kOfProject)) return false;
    fs::current_path(folder);
    return true;
}

int main(int argc, char** argv) {
    testing::InitGoogleTest(&argc, argv);
    if (!GoToProject()) {
        std::cerr << "Start the tests in the project's folder: there is no content/ here.\n";
        return 2;
    }
    return RUN_ALL_TESTS();
}
