/*
 * Reads entries out of a zip file through libzip. One handle stays open for the life of the
 * object, and both reading methods hold the mutex from opening an entry to closing it, because a
 * libzip handle must not be used by two threads at once. Failures leave through Fail, or from the
 * constructor, as a ContentError.
 */
#include "engine/assets/Archive.h"

#include <fmt/format.h>
#include <zip.h>

#include "engine/base/ContentError.h"

namespace Engine {

namespace {

// Several times what the content has; a damaged or hostile file must not eat all memory. Text takes much more
// of it once it is read.
constexpr std::uint64_t largestText = 1u << 20;
constexpr std::uint64_t largestEntry = 16u << 20;

// Closes the entry on each way out, also when Fail throws. The readers declare it after the lock,
// so it is closed while the mutex is still held.
struct OpenEntry {
    explicit OpenEntry(zip_file_t* f) : file(f) {}
    OpenEntry(const OpenEntry&) = delete;
    OpenEntry& operator=(const OpenEntry&) = delete;
    ~OpenEntry() {
        if (file) zip_fclose(file);
    }
    zip_file_t* file;
};

}  // namespace

Archive::Archive(std::filesystem::path file) : _file(std::move(file)) {
    int code = 0;
    _zip = zip_open(_file.c_str(), ZIP_RDONLY | ZIP_CHECKCONS, &code);
    if (_zip) return;
    zip_error_t error;
    zip_error_init_with_code(&error, code);
    // Copied, since the text belongs to the error object that the next line clears.
    const std::string problem = zip_error_strerror(&error);
    zip_error_fini(&error);
    throw ContentError(fmt::format("{}: {}", _file.string(), problem));
}

Archive::~Archive() {
    // Closes without writing anything back.
    zip_discard(_zip);
}

void Archive::Fail(std::string_view entry, std::string_view problem) const {
    throw ContentError(fmt::format("{}: {}: {}", _file.string(), entry, problem));
}

std::string Archive::ReadStart(const std::string& entry, std::size_t most) const {
    std::lock_guard lock(_mutex);
    OpenEntry open(zip_fopen(_zip, entry.c_str(), 0));
    if (!open.file) Fail(entry, zip_strerror(_zip));
    std::string bytes(most, '\0');
    const zip_int64_t read = zip_fread(open.file, bytes.data(), most);
    if (read < 0) Fail(entry, zip_file_strerror(open.file));
    // An entry shorter than `most` gives a shorter string.
    bytes.resize(static_cast<std::size_t>(read));
    return bytes;
}

std::string Archive::Read(const std::string& entry) const {
    std::lock_guard lock(_mutex);
    zip_stat_t stat;
    if (zip_stat(_zip, entry.c_str(), 0, &stat) != 0) Fail(entry, zip_strerror(_zip));
    const std::uint64_t largest = entry.ends_with(".json") ? largestText : largestEntry;
    // The bit in `valid` tells whether libzip could fill in the size at all.
    if (!(stat.valid & ZIP_STAT_SIZE) || stat.size > largest) Fail(entry, "has no sound size");
    OpenEntry open(zip_fopen(_zip, entry.c_str(), 0));
    if (!open.file) Fail(entry, zip_strerror(_zip));

    // Grown as the bytes come, since the size may be a lie. The last read meets the end and the checksum.
    std::string bytes;
    constexpr std::size_t piece = 1 << 20;
    while (true) {
        const std::size_t have = bytes.size();
        // The one more byte shows an entry that goes on past its size. For a size of 10 the first
        // read has room for 11 and brings 10, the second has room for 1 and brings 0, which ends
        // the loop. `have` never exceeds the size here, so the subtraction cannot wrap.
        const std::size_t room = std::min<std::size_t>(piece, stat.size - have + 1);
        bytes.resize(have + room);
        const zip_int64_t read = zip_fread(open.file, bytes.data() + have, room);
        if (read < 0) Fail(entry, zip_file_strerror(open.file));
        bytes.resize(have + static_cast<std::size_t>(read));
        if (read == 0) break;
        if (bytes.size() > stat.size) Fail(entry, "is longer than it says");
    }
    if (bytes.size() != stat.size) Fail(entry, "ends too early");
    return bytes;
}

}  // namespace Engine
