/*
 * Wraps OpenSSL's MD5, Base64 and AES in calls that take whole byte strings and return new ones.
 * An AesCipher prepares one context for each direction, and Run starts it afresh for every
 * message, so none depends on the one before. Run changes the context although it is const, so
 * threads must not use one cipher at the same time.
 */
#include "platform/Crypto.h"

#include <openssl/evp.h>

#include <limits>
#include <stdexcept>

namespace {
// The library counts in int, and what it writes is longer than what it reads.
int Length(std::size_t size) {
    // Half the range leaves room for growth: Base64 makes 4 characters of 3 bytes, and a cipher
    // adds up to one block.
    if (size > std::numeric_limits<int>::max() / 2) throw std::length_error("too long for one encryption");
    return static_cast<int>(size);
}
}  // namespace

std::string Md5(ByteView bytes) {
    std::array<std::uint8_t, 16> digest;
    if (!EVP_Digest(bytes.data(), bytes.size(), digest.data(), nullptr, EVP_md5(), nullptr))
        throw std::runtime_error("no MD5");
    std::string text;
    for (const std::uint8_t byte : digest) {
        text += "0123456789abcdef"[byte >> 4];
        text += "0123456789abcdef"[byte & 15];
    }
    return text;
}

std::string EncodeBase64(ByteView bytes) {
    // Rounds up to whole groups of three: 4 bytes give 6 / 3 * 4 = 8 characters.
    std::string text((bytes.size() + 2) / 3 * 4, '\0');  // the final zero lands on the string's own
    EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), bytes.data(), Length(bytes.size()));
    return text;
}

std::optional<Bytes> DecodeBase64(std::string_view text) {
    const std::size_t padding = text.ends_with("==") ? 2 : text.ends_with("=") ? 1 : 0;
    // The first `=` must not come before the padding: `YQ==` has it at 2 and passes, `Y===` at 1
    // and fails. Without any, find gives npos, which is never smaller.
    if (text.size() % 4 != 0 || text.find('=') < text.size() - padding) return std::nullopt;
    Bytes bytes(text.size() / 4 * 3);
    const int size = EVP_DecodeBlock(bytes.data(), AsBytes(text).data(), Length(text.size()));
    if (size != static_cast<int>(bytes.size())) return std::nullopt;
    // The decoder counts padding as zero bytes: `YQ==` gives 3, and without the last 2 the `a`
    // remains.
    bytes.resize(bytes.size() - padding);
    return bytes;
}

AesCipher::AesCipher(const Key& key, const Vector& vector)
    : m_vector(vector),
      m_encrypt(MakeContext(key, vector, true)),
      m_decrypt(MakeContext(key, vector, false)) {}

AesCipher::Context AesCipher::MakeContext(const Key& key, const Vector& vector, bool encrypt) {
    Context context(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    if (!EVP_CipherInit_ex(context.get(), EVP_aes_256_cbc(), nullptr, key.data(), vector.data(), encrypt))
        throw std::runtime_error("no AES");
    return context;
}

std::optional<Bytes> AesCipher::Run(const Context& context, ByteView bytes) const {
    // The vector is as long as a block, and padding adds 1 to 16 bytes: 16 bytes become 32.
    Bytes out(bytes.size() + m_vector.size());
    int size = 0, rest = 0;
    // Only the vector is set again: the prepared key stays.
    if (!EVP_CipherInit_ex(context.get(), nullptr, nullptr, nullptr, m_vector.data(), -1) ||
        !EVP_CipherUpdate(context.get(), out.data(), &size, bytes.data(), Length(bytes.size())) ||
        !EVP_CipherFinal_ex(context.get(), out.data() + size, &rest))
        return std::nullopt;
    out.resize(static_cast<std::size_t>(size + rest));
    return out;
}

Bytes AesCipher::Encrypt(ByteView bytes) const {
    // A failure throws here, while Decrypt returns it as none.
    return Run(m_encrypt, bytes).value();
}
std::optional<Bytes> AesCipher::Decrypt(ByteView bytes) const {
    return Run(m_decrypt, bytes);
}
