/*
 * Collects entries in memory and lets libzip write them into a growing buffer, which Finish reads
 * back as a string. Finish leaves the entries as they are, so it can be called again after more
 * have been added.
 */
#include "engine/assets/ArchiveWriter.h"

#include <zip.h>

#include <memory>
#include <stdexcept>
#include <utility>

namespace Engine {

namespace {

bool IsPacked(std::string_view name) {
    return name.ends_with(".webp") || name.ends_with(".ogg");
}

void Check(bool holds, zip_t* zip) {
    if (!holds) throw std::runtime_error(std::string("Cannot write an archive: ") + zip_strerror(zip));
}

}  // namespace

void ArchiveWriter::Add(std::string name, std::string bytes) {
    _entries.push_back({std::move(name), std::move(bytes)});
}

std::string ArchiveWriter::Finish() const {
    zip_error_t error;
    zip_error_init(&error);
    const std::unique_ptr<zip_source_t, void (*)(zip_source_t*)> target(
        zip_source_buffer_create(nullptr, 0, 0, &error), &zip_source_free);
    if (!target) throw std::runtime_error("Cannot write an archive.");
    // The archive lets go of it when it is closed.
    zip_source_keep(target.get());
    // From here on there are two references to the buffer: the archive's, which ends with
    // zip_close, and that of `target`, which keeps the bytes for reading back. If opening fails,
    // the archive's has to be dropped by hand.
    zip_t* zip = zip_open_from_source(target.get(), ZIP_CREATE | ZIP_TRUNCATE, &error);
    if (!zip) {
        zip_source_free(target.get());
        throw std::runtime_error("Cannot write an archive.");
    }
    // Discards the archive if a Check below throws.
    std::unique_ptr<zip_t, void (*)(zip_t*)> open(zip, &zip_discard);
    for (auto& entry : _entries) {
        // libzip does not copy the bytes. They must stay where they are until zip_close, which
        // _entries sees to.
        zip_source_t* bytes = zip_source_buffer(zip, entry.bytes.data(), entry.bytes.size(), 0);
        Check(bytes, zip);
        const zip_int64_t index = zip_file_add(zip, entry.name.c_str(), bytes, ZIP_FL_ENC_UTF_8);
        // Only a successful add takes over the source. A second entry of the same name is refused
        // and ends in the exception.
        if (index < 0) zip_source_free(bytes);
        Check(index >= 0, zip);
        // The fixed time keeps the clock out of the bytes. In the packed date the day takes the
        // low five bits and the month the next four, so (1 << 5) | 1 is day 1 of month 1.
        const auto place = static_cast<zip_uint64_t>(index);
        // The first day that the format knows.
        Check(zip_file_set_dostime(zip, place, 0, (1 << 5) | 1, 0) == 0, zip);
        Check(zip_set_file_compression(zip, place, IsPacked(entry.name) ? ZIP_CM_STORE : ZIP_CM_DEFLATE, 0) ==
                  0,
              zip);
    }
    // The entries are packed and written only now. After a failure the archive is still open and
    // `open` discards it; after success it is gone, so `open` must let go of it.
    Check(zip_close(zip) == 0, zip);
    open.release();

    zip_stat_t stat;
    std::string archive;
    if (zip_source_stat(target.get(), &stat) != 0 || zip_source_open(target.get()) != 0) {
        throw std::runtime_error("Cannot write an archive.");
    }
    archive.resize(stat.size);
    const zip_int64_t read = zip_source_read(target.get(), archive.data(), archive.size());
    zip_source_close(target.get());
    // A failed read gives -1 and is caught here as well.
    if (read != static_cast<zip_int64_t>(archive.size()))
        throw std::runtime_error("Cannot write an archive.");
    return archive;
}

}  // namespace Engine
