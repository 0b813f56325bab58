/*
 * Turns a password into 48 bytes, a random salt followed by its PBKDF2 digest, and checks a
 * password by deriving the digest again with the stored salt.
 */
#include "server/HiddenPassword.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/rand.h>

namespace {

// These sizes and kRounds define the stored form; after a change to one, earlier records no longer
// match.
constexpr std::size_t kSaltBytes = 16, kDigestBytes = 32;
constexpr int kRounds = 20000;

std::string Digest(std::string_view salt, std::string_view password) {
    std::string digest(kDigestBytes, '\0');
    PKCS5_PBKDF2_HMAC(password.data(), static_cast<int>(password.size()),
                      reinterpret_cast<const unsigned char*>(salt.data()), static_cast<int>(salt.size()),
                      kRounds, EVP_sha256(), static_cast<int>(digest.size()),
                      reinterpret_cast<unsigned char*>(digest.data()));
    return digest;
}

}  // namespace

std::string HidePassword(std::string_view password) {
    std::string salt(kSaltBytes, '\0');
    RAND_bytes(reinterpret_cast<unsigned char*>(salt.data()), static_cast<int>(salt.size()));
    return salt + Digest(salt, password);
}

bool IsHiddenPassword(std::string_view hidden, std::string_view password) {
    if (hidden.size() != kSaltBytes + kDigestBytes) return false;
    const std::string digest = Digest(hidden.substr(0, kSaltBytes), password);
    // CRYPTO_memcmp takes equally long wherever the bytes differ.
    return CRYPTO_memcmp(hidden.data() + kSaltBytes, digest.data(), kDigestBytes) == 0;
}
