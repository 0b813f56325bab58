#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

/// The cipher of the configuration packs and the resource index: each text in them is the Base64 of its AES
/// ciphertext.
class AESHelper {
public:
    /// Takes the key from the settings file that comes with the application, the same that the packs were
    /// made with:
    ///     <cipher key="32 characters" vector="16 characters"/>
    /// Anything else is logged and changes nothing. Call it before the first pack is read.
    static bool LoadKey(std::string_view xml);

    static std::string AESEncrypt(std::string_view text);
    /// None for a text that was not enciphered with this key.
    static std::optional<std::string> AESDecrypt(std::string_view text);

    /// Hides a text from a glance: each byte is combined with the key by exclusive or, and so it comes back.
    static std::string Encrypt(std::string_view strData, std::uint8_t key);
};
