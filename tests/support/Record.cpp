/*
 * Compares the text of a record with the file kept in the project. Equal texts give an empty
 * string; otherwise the new text is written to the build folder and the answer shows the start of
 * a diff. With ACCEPT_RECORDS set, the new text replaces the kept one instead.
 */
#include "support/Record.h"

#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <filesystem>

#include "platform/io/Files.h"

int Rounded(float value) {
    // So 2.48 becomes 3 and 2.46 becomes 2, and small errors around 2.5 don't change the result.
    constexpr float kAside = 0.03f;  // many a place lies in the middle between two numbers
    return static_cast<int>(std::floor(value + 0.5f + kAside));
}

std::string Record::Difference() const {
    const std::string kept = PROJECT_DIR "/tests/records/" + m_name + ".txt", folder = BUILD_DIR "/records/",
                      now = folder + m_name + ".txt";
    if (std::getenv("ACCEPT_RECORDS")) {
        WriteFile(kept, AsBytes(m_text));
        return "";
    }
    // A kept file that can't be read counts as empty, so a new record shows up as a difference.
    if (AsText(ReadFile(kept).value_or(Bytes())) == m_text) return "";
    std::filesystem::create_directories(folder);
    WriteFile(now, AsBytes(m_text));
    constexpr int kLines = 60;
    std::string text = "The game no longer does what is kept in " + kept.substr(2) +
                       ".\nIf each difference is meant, run tools/accept-records and commit what it writes; "
                       "after a merge, too."
                       "\nIf one is not, it is a fault.\n";
    const std::string command = "diff -U2 -F '^# ' " + kept + " " + now + " | cut -c1-300";
    FILE* difference = popen(command.c_str(), "r");
    if (!difference) return text;
    int lines = 0;
    // Reads on after 60 lines, only to count how many are left out.
    for (int c = std::fgetc(difference); c != EOF; c = std::fgetc(difference)) {
        if (lines < kLines) text += static_cast<char>(c);
        lines += c == '\n';
    }
    pclose(difference);
    if (lines > kLines)
        text += "and " + std::to_string(lines - kLines) + " lines more: diff " + kept.substr(2) + " " + now;
    return text;
}
