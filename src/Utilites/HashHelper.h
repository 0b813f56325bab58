#pragma once
#include "platform/Crypto.h"
#include "platform/io/Files.h"

class HashHelper {
public:
    /// The MD5 digest in lower-case hexadecimal digits; empty for no bytes.
    static std::string GetMD5(ByteView bytes) { return bytes.empty() ? std::string() : Md5(bytes); }
    static std::string GetMD5(std::string_view text) { return GetMD5(AsBytes(text)); }
    /// Of a whole file; empty when it can't be read.
    static std::string ComputeMD5(const std::string& fileName) {
        const auto bytes = ReadFile(fileName);
        return bytes ? Md5(*bytes) : std::string();
    }
};
