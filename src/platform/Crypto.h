#pragma once
#include <array>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "platform/Reader.h"

struct evp_cipher_ctx_st;

/// The MD5 digest in lower-case hexadecimal digits.
std::string Md5(ByteView bytes);

std::string EncodeBase64(ByteView bytes);
/// None unless all of the text is Base64, with its padding and without line breaks.
std::optional<Bytes> DecodeBase64(std::string_view text);

/// AES with a 256-bit key in CBC mode, padded as PKCS7 says. Every encryption starts from the same vector.
class AesCipher {
public:
    using Key = std::array<std::uint8_t, 32>;
    using Vector = std::array<std::uint8_t, 16>;

    AesCipher(const Key& key, const Vector& vector);

    Bytes Encrypt(ByteView bytes) const;
    /// None for what was not enciphered with this key.
    std::optional<Bytes> Decrypt(ByteView bytes) const;

private:
    using Context = std::unique_ptr<evp_cipher_ctx_st, void (*)(evp_cipher_ctx_st*)>;
    static Context MakeContext(const Key& key, const Vector& vector, bool encrypt);
    std::optional<Bytes> Run(const Context& context, ByteView bytes) const;

    Vector m_vector;
    Context m_encrypt;
    Context m_decrypt;
};
