/*
 * Runs the GoogleTest tests from the project folder, or returns 2.
 */
#include <gtest/gtest.h>

#include "server/ProjectFolder.h"

int main(int argc, char** argv) {
    testing::InitGoogleTest(&argc, argv);
    return GoToProjectFolder() ? RUN_ALL_TESTS() : 2;
}
