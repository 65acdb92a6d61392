#include "engine/data/Encoding.h"

#include <openssl/evp.h>

#include <fstream>
#include <memory>
#include <stdexcept>

namespace Engine {
namespace {

constexpr std::string_view hexDigits = "0123456789ABCDEF";

class Md5Hash final {
public:
    Md5Hash() {
        if (!_context || EVP_DigestInit_ex(_context.get(), EVP_md5(), nullptr) != 1) {
            throw std::runtime_error("MD5 is not available");
        }
    }
    void Add(std::string_view bytes) { EVP_DigestUpdate(_context.get(), bytes.data(), bytes.size()); }
    Md5Digest Finish() {
        Md5Digest digest;
        EVP_DigestFinal_ex(_context.get(), digest.data(), nullptr);
        return digest;
    }

private:
    std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> _context{EVP_MD_CTX_new(), EVP_MD_CTX_free};
};

}  // namespace

Md5Digest Md5(std::string_view bytes) {
    Md5Hash hash;
    hash.Add(bytes);
    return hash.Finish();
}

std::optional<Md5Digest> Md5OfFile(const std::filesystem::path& file) {
    std::ifstream stream(file, std::ios::binary);
    if (!stream) return std::nullopt;
    Md5Hash hash;
    std::string piece(256 * 1024, '\0');
    while (stream.read(piece.data(), static_cast<std::streamsize>(piece.size())), stream.gcount() > 0) {
        hash.Add({piece.data(), static_cast<std::size_t>(stream.gcount())});
    }
    if (stream.bad() || !stream.eof()) return std::nullopt;
    return hash.Finish();
}

std::string ToHex(const Md5Digest& digest, std::string_view separator) {
    std::string text;
    for (const std::uint8_t byte : digest) {
        if (!text.empty()) text += separator;
        text += hexDigits[byte >> 4];
        text += hexDigits[byte & 15];
    }
    return text;
}

std::string ToBase64(std::string_view bytes) {
    std::string text((bytes.size() + 2) / 3 * 4, '\0');
    EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()),
                    reinterpret_cast<const unsigned char*>(bytes.data()), static_cast<int>(bytes.size()));
    return text;
}

std::optional<std::string> FromBase64(std::string_view text) {
    std::string bytes(text.size() / 4 * 3, '\0');
    const int size =
        EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()),
                        reinterpret_cast<const unsigned char*>(text.data()), static_cast<int>(text.size()));
    if (size < 0) return std::nullopt;
    // It counts the padding as bytes, and overlooks blanks around the text.
    bytes.resize(static_cast<std::size_t>(size) - (text.ends_with("==") ? 2 : text.ends_with('=') ? 1 : 0));
    if (ToBase64(bytes) != text) return std::nullopt;
    return bytes;
}

std::string ToUrlPiece(std::string_view text) {
    constexpr std::string_view plain = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-._~";
    std::string piece;
    for (const char c : text) {
        const auto byte = static_cast<unsigned char>(c);
        if (plain.find(c) != plain.npos) {
            piece += c;
        } else {
            piece += '%';
            piece += hexDigits[byte >> 4];
            piece += hexDigits[byte & 15];
        }
    }
    return piece;
}

}  // namespace Engine
