#include "platform/io/KeyStore.h"

#include <sys/random.h>

#include "platform/Crypto.h"
#include "platform/Log.h"
#include "platform/io/Files.h"

namespace {
using Key = AesCipher::Key;
using Vector = AesCipher::Vector;
constexpr std::size_t kDigestSize = 32;

template <typename Array>
bool FillRandom(Array& bytes) {
    return getrandom(bytes.data(), bytes.size(), 0) == static_cast<ssize_t>(bytes.size());
}

std::optional<Key> ReadKey(const std::string& path) {
    const auto bytes = ReadFile(path, 1024);
    Key key;
    if (!bytes || bytes->size() != key.size()) return std::nullopt;
    std::copy(bytes->begin(), bytes->end(), key.begin());
    return key;
}

std::optional<Key> GetKey(bool make) {
    const std::string path = PersistentFolder() + "/key";
    std::optional<Key> key = ReadKey(path);
    if (key || !make) return key;
    key.emplace();
    if (!FillRandom(*key) || !WriteFile(path, *key, FileAccess::OwnerOnly)) return std::nullopt;
    return key;
}
}  // namespace

std::string ProtectSecret(std::string_view secret) {
    const auto key = GetKey(true);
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
    const auto key = GetKey(false);
    Vector vector;
    if (!key || !bytes || bytes->size() <= vector.size()) return std::nullopt;
    std::copy_n(bytes->begin(), vector.size(), vector.begin());
    const auto text = AesCipher(*key, vector).Decrypt(ByteView(*bytes).subspan(vector.size()));
    if (!text || text->size() < kDigestSize) return std::nullopt;
    const std::string_view secret = AsText(*text).substr(kDigestSize);
    if (Md5(AsBytes(secret)) != AsText(*text).substr(0, kDigestSize)) return std::nullopt;
    return std::string(secret);
}
