#pragma once
#include <string>

class Application;

/// Writes a picture of every window into the folder, its lists filled with sample rows, and `sheet.png` with
/// all of them. False when a file can't be written.
bool SaveWindowPictures(Application& application, const std::string& folder);
