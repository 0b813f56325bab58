/*
 * Encrypts short secrets with an AES key that is made when first needed. The protected form is the
 * Base64 text of a random vector, followed by the cipher of digest and secret. ProtectSecret takes
 * its key from GetKey, which also writes whichever key file is missing; RevealSecret only reads
 * the files and tries the keys it finds. Both go through KeptFiles, so a key that the disk refused
 * is still found while the program runs.
 */
#include "platform/io/KeyStore.h"

#include <sys/random.h>

#include "platform/Crypto.h"
#include "platform/Log.h"
#include "platform/io/KeptFiles.h"

namespace {
using Key = AesCipher::Key;
using Vector = AesCipher::Vector;
constexpr std::size_t kDigestSize = 32, kKeySize = Key().size(), kVectorSize = Vector().size();

template <typename Array>
bool FillRandom(Array& bytes) {
    return getrandom(bytes.data(), bytes.size(), 0) == static_cast<ssize_t>(bytes.size());
}

// A password that nobody knows by heart is lost with the key, so there are two copies.
std::array<std::string, 2> KeyFiles() {
    return {PersistentFolder() + "/key", PersistentFolder() + "/key.copy"};
}

std::vector<Key> ReadKeys() {
    std::vector<Key> keys;
    for (const std::string& path : KeyFiles()) {
        const auto bytes = ReadKeptFile(path, 1024);
        if (bytes && bytes->size() == kKeySize)
            std::copy_n(bytes->begin(), kKeySize, keys.emplace_back().begin());
    }
    return keys;
}

std::optional<Key> GetKey() {
    const std::vector<Key> keys = ReadKeys();
    // The first key of the right size wins. A new one is made only when neither file gives any;
    // what was protected with a lost key stays unreadable.
    Key key;
    if (!keys.empty())
        key = keys.front();
    else if (!FillRandom(key))
        return std::nullopt;
    for (const std::string& path : KeyFiles()) {
        const auto there = ReadKeptFile(path, 1024);
        // A file of the right size stays even if its key differs from the other's, which is why
        // RevealSecret tries them in turn.
        if (there && there->size() == kKeySize) continue;
        if (there) SetFileAside(path);
        KeepFile(path, key, FileAccess::OwnerOnly);
    }
    return key;
}

std::optional<std::string> Reveal(ByteView bytes, const Key& key) {
    // The caller has made sure that there are more bytes than the vector takes.
    Vector vector;
    std::copy_n(bytes.begin(), vector.size(), vector.begin());
    const auto text = AesCipher(key, vector).Decrypt(bytes.subspan(vector.size()));
    if (!text || text->size() < kDigestSize) return std::nullopt;
    const std::string_view secret = AsText(*text).substr(kDigestSize);
    // A wrong key may still decrypt to something, but then the digest in front doesn't match.
    if (Md5(AsBytes(secret)) != AsText(*text).substr(0, kDigestSize)) return std::nullopt;
    return std::string(secret);
}
}  // namespace

std::string ProtectSecret(std::string_view secret) {
    const auto key = GetKey();
    // Filled anew for each call, so protecting the same secret twice gives two different texts.
    Vector vector;
    if (!key || !FillRandom(vector)) {
        LogError("no key to protect a secret with");
        return {};
    }
    // The digest tells the protected form from any other text.
    const std::string text = Md5(AsBytes(secret)).append(secret);
    Bytes bytes(vector.begin(), vector.end());
    const Bytes cipher = AesCipher(*key, vector).Encrypt(AsBytes(text));
    bytes.insert(bytes.end(), cipher.begin(), cipher.end());
    return EncodeBase64(bytes);
}

std::optional<std::string> RevealSecret(std::string_view protectedText) {
    const auto bytes = DecodeBase64(protectedText);
    if (!bytes || bytes->size() <= kVectorSize) return std::nullopt;
    for (const Key& key : ReadKeys())
        if (auto secret = Reveal(*bytes, key)) return secret;
    return std::nullopt;
}

bool IsProtected(std::string_view text) {
    const auto bytes = DecodeBase64(text);
    // Needs no key, as it looks at the size alone: a multiple of the vector's, and more than
    // vector and digest together. Other Base64 text of such a length passes too.
    return bytes && bytes->size() % kVectorSize == 0 && bytes->size() > kVectorSize + kDigestSize;
}
