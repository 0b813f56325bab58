#pragma once
#include <string>
#include <vector>

#include "Canvas.h"

constexpr int kPixelsPerUnit = 2;  // of the interface's canvas

struct Picture {
    std::string name;
    Canvas canvas;
    int border = 0;      // pixels that keep their size when the picture is stretched
    int sideBorder = 0;  // the same, left and right only
};

std::vector<Picture> PaintFrames();
std::vector<Picture> PaintMarks();
std::vector<Picture> PaintItems();
std::vector<Picture> PaintHeads();
Canvas PaintLogo();
Canvas PaintLandscape();
