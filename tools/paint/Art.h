#pragma once
#include <string>
#include <vector>

#include "Drawing.h"

constexpr int kPixelsPerUnit = 2;  // of the interface's layout

struct Picture {
    std::string name;
    Drawing drawing;
    int border = 0;      // pixels that keep their size when the picture is stretched
    int sideBorder = 0;  // the same, left and right only
};

std::vector<Picture> PaintFrames();
std::vector<Picture> PaintMarks();
std::vector<Picture> PaintItems();
std::vector<Picture> PaintHeads();
Drawing PaintLogo();
Drawing PaintLandscape();
