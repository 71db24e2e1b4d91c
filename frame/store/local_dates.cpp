#include "frame/store/local_dates.h"

#include <nlohmann/json.hpp>

#include "engine/core/date_time.h"
#include "engine/core/format.h"

namespace game {
namespace {

// `dates` is a date, or a list or map of dates.
void Append(engine::Json& dates, const std::string& offset) {
  if (dates.is_structured()) {
    for (engine::Json& date : dates) Append(date, offset);
  } else if (dates.is_string()) {
    auto& text = dates.get_ref<std::string&>();
    const std::optional<engine::DateTime> date = engine::DateTime::FromIso(text);
    if (date && date->ticks != 0 && date->ToIso() == text) text += offset;
  }
}

}  // namespace

std::string ZoneText(int utcOffset) {
  const int minutes = std::abs(utcOffset) / 60;
  return engine::Format("{0}{1}:{2}", utcOffset < 0 ? '-' : '+', engine::ToPadded(minutes / 60, 2),
                        engine::ToPadded(minutes % 60, 2));
}

// A date is recognised by the tick count beside it.
void AddUtcOffset(engine::Json& value, int offsetSeconds) {
  if (!value.is_structured()) return;
  for (auto member = value.begin(); member != value.end(); ++member) {
    if (value.is_object() && value.contains(member.key() + "Ticks")) {
      Append(*member, ZoneText(offsetSeconds));
    } else {
      AddUtcOffset(*member, offsetSeconds);
    }
  }
}

}  // namespace game
