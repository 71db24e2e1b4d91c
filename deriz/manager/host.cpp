#include "deriz/manager/host.h"

#include "engine/core/log.h"

namespace deriz {

void Host::Deliver(const engine::Log& log) {
  while (!waiting.empty()) {
    const News news = std::move(waiting.front());
    waiting.pop_front();
    log.Guard("a callback of the match game's host", news.tell);
  }
}

void Host::DropNewsAboutLevel() {
  std::erase_if(waiting, [](const News& news) { return news.aboutLevel; });
}

std::string Host::GetLocalizationTextByID(int id) const {
  std::string text = GetLocalizationTextEvent ? GetLocalizationTextEvent(id) : "";
  return text.empty() ? std::to_string(id) : text;
}

}  // namespace deriz
