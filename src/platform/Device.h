#pragma once
#include <string>

// What the program knows of itself and of the device that it runs on.

/// The program's own version, "1.0.0" unless the start-up sets another.
const std::string& ApplicationVersion();
void SetApplicationVersion(std::string version);

/// The same for every start on this device and for nobody else: 32 hexadecimal digits.
std::string DeviceId();

/// The device's own address in its network; empty while it is in none.
std::string LocalAddress();
/// Whether it is connected by cable or wireless network, and not by a telephone's data service alone.
bool OnLocalNetwork();
