/*
 * Makes the folder that holds content/version.xml the working directory, so that relative paths to
 * the content work wherever the program is started.
 */
#include "server/ProjectFolder.h"

#include <filesystem>
#include <iostream>

bool GoToProjectFolder() {
    namespace fs = std::filesystem;
    constexpr const char* kOfProject = "content/version.xml";
    if (fs::exists(kOfProject)) return true;
    std::error_code unknown;
    // On an error the path stays empty, the climb ends at once and the message below follows.
    fs::path folder = fs::read_symlink("/proc/self/exe", unknown).parent_path();
    while (folder.has_relative_path() && !fs::exists(folder / kOfProject)) folder = folder.parent_path();
    if (!fs::exists(folder / kOfProject)) {
        std::cerr << "Start this in the project's folder: there is no content/ here.\n";
        return false;
    }
    fs::current_path(folder);
    return true;
}
