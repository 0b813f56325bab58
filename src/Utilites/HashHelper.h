#pragma once
#include "platform/Crypto.h"

class HashHelper {
public:
    /// The MD5 digest in lower-case hexadecimal digits; empty for no bytes.
    static std::string GetMD5(ByteView bytes) { return bytes.empty() ? std::string() : Md5(bytes); }
    static std::string GetMD5(std::string_view text) { return GetMD5(AsBytes(text)); }
};
