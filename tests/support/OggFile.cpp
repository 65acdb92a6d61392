/*
 * Encodes a sine tone in memory with libvorbis and wraps it into Ogg pages. Samples go to the
 * encoder in pieces, come back as packets, and the stream gathers these into pages that are
 * appended to one string.
 */
#include "tests/support/OggFile.h"

#include <vorbis/vorbisenc.h>

#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace TestSupport {
namespace {

void Append(std::string& bytes, const ogg_page& page) {
    bytes.append(reinterpret_cast<const char*>(page.header), static_cast<std::size_t>(page.header_len));
    bytes.append(reinterpret_cast<const char*>(page.body), static_cast<std::size_t>(page.body_len));
}

}  // namespace

std::string MakeOgg(double seconds, int sampleRate, int channels) {
    vorbis_info info;
    vorbis_info_init(&info);
    if (vorbis_encode_init_vbr(&info, channels, sampleRate, 0.1f) != 0)
        throw std::runtime_error("no encoder");
    vorbis_comment comment;
    vorbis_comment_init(&comment);
    vorbis_dsp_state encoder;
    vorbis_analysis_init(&encoder, &info);
    vorbis_block block;
    vorbis_block_init(&encoder, &block);
    ogg_stream_state stream;
    ogg_stream_init(&stream, 1);

    std::string bytes;
    ogg_page page;
    ogg_packet head, comments, books;
    vorbis_analysis_headerout(&encoder, &comment, &head, &comments, &books);
    // The three headers have to come first and in this order. The flush after them ends their page
    // early, because Vorbis wants the sound to begin on a fresh one.
    for (ogg_packet* packet : {&head, &comments, &books}) ogg_stream_packetin(&stream, packet);
    while (ogg_stream_flush(&stream, &page)) Append(bytes, page);

    const auto frames = static_cast<int>(std::lround(seconds * sampleRate));
    // For 0.1 seconds at 8000 Hz there are 800 frames: the first turn passes 800, the second 0,
    // and then the loop ends. That last turn with 0 is needed, as it tells the encoder that the
    // stream is over.
    for (int frame = 0, count = 1; count > 0; frame += count) {
        count = std::min(4096, frames - frame);
        float** samples = vorbis_analysis_buffer(&encoder, std::max(count, 1));
        for (int i = 0; i < count; ++i) {
            for (int channel = 0; channel < channels; ++channel) {
                // The phase counts from the start of the file, not of the piece, so the tone runs
                // on without a jump every 4096 frames.
                samples[channel][i] =
                    static_cast<float>(0.5 * std::sin((frame + i) * 440 * 6.2831853 / sampleRate));
            }
        }
        vorbis_analysis_wrote(&encoder, count);
        while (vorbis_analysis_blockout(&encoder, &block) == 1) {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            ogg_packet packet;
            while (vorbis_bitrate_flushpacket(&encoder, &packet)) ogg_stream_packetin(&stream, &packet);
        }
        while (ogg_stream_pageout(&stream, &page)) Append(bytes, page);
    }
    while (ogg_stream_flush(&stream, &page)) Append(bytes, page);

    // The states are cleared in reverse order of their making, as the encoder refers to `info`.
    ogg_stream_clear(&stream);
    vorbis_block_clear(&block);
    vorbis_dsp_clear(&encoder);
    vorbis_comment_clear(&comment);
    vorbis_info_clear(&info);
    return bytes;
}

}  // namespace TestSupport
