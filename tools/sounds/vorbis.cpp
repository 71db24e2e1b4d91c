#include "tools/sounds/vorbis.h"

#include <vorbis/vorbisenc.h>

#include <algorithm>
#include <stdexcept>

#include "tools/sounds/synthesis.h"

namespace sounds {
namespace {

constexpr float kQuality = 0.2f;
constexpr size_t kSamplesAtOnce = 4096;

class Encoder {
 public:
  explicit Encoder(int number) {
    vorbis_info_init(&info);
    if (vorbis_encode_init_vbr(&info, 1, kSampleRate, kQuality) != 0) throw std::runtime_error("no Vorbis encoder");
    vorbis_comment_init(&comment);
    vorbis_analysis_init(&state, &info);
    vorbis_block_init(&state, &block);
    ogg_stream_init(&stream, number);

    ogg_packet heads[3];
    vorbis_analysis_headerout(&state, &comment, &heads[0], &heads[1], &heads[2]);
    for (ogg_packet& head : heads) ogg_stream_packetin(&stream, &head);
    WritePages(ogg_stream_flush);
  }
  Encoder(const Encoder&) = delete;
  ~Encoder() {
    ogg_stream_clear(&stream);
    vorbis_block_clear(&block);
    vorbis_dsp_clear(&state);
    vorbis_comment_clear(&comment);
    vorbis_info_clear(&info);
  }

  // Call it without samples to end the file.
  void Write(std::span<const float> samples) {
    const int count = static_cast<int>(samples.size());
    std::ranges::copy(samples, vorbis_analysis_buffer(&state, count)[0]);
    vorbis_analysis_wrote(&state, count);
    while (vorbis_analysis_blockout(&state, &block) == 1) {
      vorbis_analysis(&block, nullptr);
      vorbis_bitrate_addblock(&block);
      for (ogg_packet packet; vorbis_bitrate_flushpacket(&state, &packet);) ogg_stream_packetin(&stream, &packet);
      WritePages(ogg_stream_pageout);
    }
  }

  std::string bytes;

 private:
  void WritePages(int (*next)(ogg_stream_state*, ogg_page*)) {
    for (ogg_page page; next(&stream, &page);) {
      bytes.append(page.header, page.header + page.header_len).append(page.body, page.body + page.body_len);
    }
  }

  vorbis_info info;
  vorbis_comment comment;
  vorbis_dsp_state state;
  vorbis_block block;
  ogg_stream_state stream;
};

}  // namespace

std::string ToVorbis(std::span<const float> samples, int number) {
  Encoder encoder(number);
  for (size_t at = 0; at < samples.size(); at += kSamplesAtOnce) {
    encoder.Write(samples.subspan(at, std::min(kSamplesAtOnce, samples.size() - at)));
  }
  encoder.Write({});
  return encoder.bytes;
}

}  // namespace sounds
