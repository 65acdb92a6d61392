#include "engine/data/Encoding.h"

#include <openssl/evp.h>

#include <fstream>
#include <memory>
#include <stdexcept>

namespace Engine {
namespace {

constexpr std::string_view hexDigits = "0123456789ABCDEF";
constexpr std::string_view base64Digits = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

constexpr auto base64Values = [] {
    std::array<std::int8_t, 256> values{};
    values.fill(-1);
    for (std::size_t i = 0; i < base64Digits.size(); ++i) {
        values[static_cast<unsigned char>(base64Digits[i])] = static_cast<std::int8_t>(i);
    }
    return values;
}();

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
    std::string text;
    text.reserve((bytes.size() + 2) / 3 * 4);
    for (std::size_t i = 0; i < bytes.size(); i += 3) {
        const std::size_t count = std::min<std::size_t>(3, bytes.size() - i);
        std::uint32_t group = 0;
        for (std::size_t k = 0; k < 3; ++k) {
            group = group << 8 | (k < count ? static_cast<unsigned char>(bytes[i + k]) : 0);
        }
        for (std::size_t k = 0; k < 4; ++k) {
            text += k <= count ? base64Digits[group >> (18 - 6 * k) & 63] : '=';
        }
    }
    return text;
}

std::optional<std::string> FromBase64(std::string_view text) {
    if (text.size() % 4 != 0) return std::nullopt;
    const std::size_t padding = text.ends_with("==") ? 2 : text.ends_with('=') ? 1 : 0;
    text.remove_suffix(padding);

    std::string bytes;
    bytes.reserve(text.size() / 4 * 3 + 2);
    std::uint32_t pending = 0;
    int pendingBits = 0;
    for (const char digit : text) {
        const int value = base64Values[static_cast<unsigned char>(digit)];
        if (value < 0) return std::nullopt;
        pending = pending << 6 | static_cast<std::uint32_t>(value);
        pendingBits += 6;
        if (pendingBits < 8) continue;
        pendingBits -= 8;
        bytes += static_cast<char>(pending >> pendingBits);
        pending &= (1u << pendingBits) - 1;
    }
    // Bits left over belong to no byte; only damage sets them.
    if (pending != 0) return std::nullopt;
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
