#include "engine/core/markup.h"

#include <algorithm>

namespace engine {
namespace {

constexpr std::string_view kTags[] = {"<color=", "</color>", "<size=", "</size>", "<b>", "</b>", "<i>", "</i>"};

}  // namespace

std::string WithoutMarkup(std::string_view text) {
  std::string plain;
  while (!text.empty()) {
    const bool tag = text[0] == '<' && std::ranges::any_of(kTags, [&](auto known) { return text.starts_with(known); });
    const size_t end = tag ? text.find('>') : text.npos;
    if (end == text.npos) plain += text[0];
    text.remove_prefix(end == text.npos ? 1 : end + 1);
  }
  return plain;
}

}  // namespace engine
