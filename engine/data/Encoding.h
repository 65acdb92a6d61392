#pragma once

#include <array>
#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

// A fingerprint of content, to notice damage and change. Not a protection against anybody.
using Md5Digest = std::array<std::uint8_t, 16>;

Md5Digest Md5(std::string_view bytes);
// Reads piece by piece; nothing when the file is missing or unreadable.
std::optional<Md5Digest> Md5OfFile(const std::filesystem::path& file);
// Upper-case hexadecimal pairs, with `separator` between them.
std::string ToHex(const Md5Digest& digest, std::string_view separator = "");

// The standard alphabet, padded with "=", without line breaks.
std::string ToBase64(std::string_view bytes);
// Nothing unless `text` is exactly what ToBase64 writes for some bytes.
std::optional<std::string> FromBase64(std::string_view text);

// For one piece of an address: whatever could end the piece or the address is written as "%20" and the like.
std::string ToUrlPiece(std::string_view text);

}  // namespace Engine
