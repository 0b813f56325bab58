#pragma once
#include "platform/io/Files.h"

struct FrameTime;

// Small files whose loss would cost the player something: the account, settings, receipts. What the disk
// refuses, because it is full, is tried again every few seconds as long as the client runs.

/// As WriteFile. False: it is not on the disk yet. Content that is there already isn't written again.
bool KeepFile(const std::string& path, ByteView bytes, FileAccess access = FileAccess::Normal);
/// What KeepFile was given last, on the disk or not.
std::optional<Bytes> ReadKeptFile(const std::string& path, std::size_t maxBytes = kMaxFileBytes);
/// Everything is on the disk.
bool AreFilesKept();

/// Once a frame.
void UpdateKeptFiles(const FrameTime& time);
/// A last try, when the application goes to the background or ends.
void SaveKeptFiles();

/// Renames a file that can't be understood, so that the next one doesn't take its place: "name_error.ini",
/// "name_error1.ini" and so on.
void SetFileAside(const std::string& path);
