/*
 * Keeps one AES cipher for the whole process and turns texts into Base64 ciphertext and back with
 * it. LoadKey builds that cipher from two attributes of the XML root, and Cipher() throws
 * std::logic_error until this has succeeded once. Encrypt stands apart and needs no loaded key.
 */
#include "Utilites/AESHelper.h"

#include <stdexcept>

#include "Utilites/DebugCustom.h"
#include "platform/Crypto.h"
#include "platform/Utf8.h"
#include "platform/Xml.h"

namespace {
// Never destroyed: at exit the cipher library may be gone first.
const AesCipher* s_cipher = nullptr;

template <std::size_t Size>
bool Copy(std::optional<std::string_view> text, std::array<std::uint8_t, Size>& to) {
    if (!text || text->size() != Size) return false;
    std::copy(text->begin(), text->end(), to.begin());
    return true;
}

const AesCipher& Cipher() {
    if (!s_cipher) throw std::logic_error("the cipher has no key yet");
    return *s_cipher;
}
}  // namespace

bool AESHelper::LoadKey(std::string_view xml) {
    XmlDocument document;
    AesCipher::Key key;
    AesCipher::Vector vector;
    // Both values are checked in locals first, so a bad one leaves the cipher in use untouched.
    if (!document.Parse(xml) || !Copy(document.Root().Attribute("key"), key) ||
        !Copy(document.Root().Attribute("vector"), vector)) {
        DebugCustom::LogError("the cipher needs a key of 32 characters and a vector of 16");
        return false;
    }
    // A second successful load replaces the cipher, so no reference from Cipher() may be kept
    // across it.
    delete s_cipher;
    s_cipher = new AesCipher(key, vector);
    return true;
}

std::string AESHelper::AESEncrypt(std::string_view text) {
    return EncodeBase64(Cipher().Encrypt(AsBytes(text)));
}

std::optional<std::string> AESHelper::AESDecrypt(std::string_view text) {
    const std::optional<Bytes> secret = DecodeBase64(text);
    // A failed decoding gives none without asking for the cipher.
    const std::optional<Bytes> plain = secret ? Cipher().Decrypt(*secret) : std::nullopt;
    if (!plain) return std::nullopt;
    return ValidUtf8(AsText(*plain));
}

std::string AESHelper::Encrypt(std::string_view strData, std::uint8_t key) {
    std::string text(strData);
    // 0x41 with key 0x03 becomes 0x42, and the same key turns that back into 0x41.
    for (char& c : text) c = static_cast<char>(static_cast<std::uint8_t>(c) ^ key);
    return text;
}
