#pragma once
#include <optional>
#include <string>
#include <string_view>

// Secrets that files may hold, such as a remembered password, readable only on this device and by this user:
// the key lies in files of its own in the persistent folder.

/// The secret's protected form; plain characters without blanks. Empty, and logged, when no key can be made.
std::string ProtectSecret(std::string_view secret);
/// None for a text that isn't in protected form, or was protected with another key.
std::optional<std::string> RevealSecret(std::string_view protectedText);
/// Whether it looks like a protected form, of whatever key.
bool IsProtected(std::string_view text);
