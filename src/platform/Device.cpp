/*
 * Answers questions about the device: its version text, a lasting identifier, its IPv4 address and
 * whether it is on a network other than mobile data. Both network questions go through
 * ForEachNetwork, which asks the system anew each time.
 */
#include "platform/Device.h"

#include <arpa/inet.h>
#include <ifaddrs.h>
#include <net/if.h>

#include <random>

#include "platform/Crypto.h"
#include "platform/io/Files.h"
#include "platform/io/Preferences.h"

namespace {

std::string& Version() {
    static std::string s_version = "1.0.0";
    return s_version;
}

bool IsDataService(std::string_view interface) {
    // Usual beginnings of names for dial-up and mobile connections: `wwan0` matches, `eth0` and
    // `wlan0` don't.
    return interface.starts_with("ppp") || interface.starts_with("wwan") || interface.starts_with("rmnet");
}

/// Calls back for each connected network with its name and this device's address there.
void ForEachNetwork(auto&& visit) {
    ifaddrs* all = nullptr;
    if (getifaddrs(&all) != 0) return;
    for (const ifaddrs* at = all; at; at = at->ifa_next) {
        // An interface can be listed without an address, so null is tested before the family.
        if (!at->ifa_addr || at->ifa_addr->sa_family != AF_INET) continue;
        if (!(at->ifa_flags & IFF_RUNNING) || at->ifa_flags & IFF_LOOPBACK) continue;
        char text[INET_ADDRSTRLEN] = {};
        inet_ntop(AF_INET, &reinterpret_cast<const sockaddr_in*>(at->ifa_addr)->sin_addr, text, sizeof text);
        // Both texts end with this round or the list, so a visitor must copy what it keeps.
        visit(std::string_view(at->ifa_name), text);
    }
    freeifaddrs(all);
}

}  // namespace

const std::string& ApplicationVersion() {
    return Version();
}
void SetApplicationVersion(std::string version) {
    Version() = std::move(version);
}

std::string DeviceId() {
    // The system's own number must not leave the device, a digest of it may.
    if (const auto machine = ReadFile("/etc/machine-id", 1024); machine && !machine->empty())
        return Md5(AsBytes("device " + std::string(AsText(*machine))));
    Preferences& preferences = Preferences::Get();
    if (!preferences.Has("DeviceID")) {
        std::string seed;
        // Four numbers of 32 bits make 128, as many as the digest holds. The result is stored, so
        // later calls give the same.
        for (int i = 0; i < 4; ++i) seed += std::to_string(std::random_device{}()) + ' ';
        preferences.SetText("DeviceID", Md5(AsBytes(seed)));
    }
    return preferences.GetText("DeviceID");
}

std::string LocalAddress() {
    std::string last;
    // With several networks the last one listed wins; with none the text stays empty.
    ForEachNetwork([&last](std::string_view, const char* address) { last = address; });
    return last;
}

bool OnLocalNetwork() {
    bool found = false;
    ForEachNetwork([&found](std::string_view name, const char*) { found = found || !IsDataService(name); });
    return found;
}
