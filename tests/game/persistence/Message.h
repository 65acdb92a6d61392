#pragma once

#include <cctype>
#include <string>
#include <string_view>

// A binary message written by hand: hexadecimal digits stand for bytes, 'text' for a text with its length in
// front, and # begins a comment.
inline std::string Message(std::string_view source) {
    std::string bytes;
    for (std::size_t i = 0; i < source.size();) {
        if (source[i] == '#') {
            i = source.find('\n', i);
        } else if (source[i] == '\'') {
            auto end = source.find('\'', i + 1);
            auto text = source.substr(i + 1, end - i - 1);
            for (auto length = text.size();; length >>= 7) {
                bytes.push_back(static_cast<char>((length & 0x7F) | (length > 0x7F ? 0x80 : 0)));
                if (length <= 0x7F) break;
            }
            bytes += text;
            i = end + 1;
        } else if (std::isxdigit(static_cast<unsigned char>(source[i]))) {
            bytes.push_back(static_cast<char>(std::stoi(std::string(source.substr(i, 2)), nullptr, 16)));
            i += 2;
        } else {
            ++i;
        }
    }
    return bytes;
}
