#include "kit/events/settled_windows.h"

#include <algorithm>
#include <string>
#include <vector>

#include "engine/core/ordered_map.h"
#include "frame/context.h"
#include "frame/store/data_mgr.h"

namespace game {
namespace {

constexpr const char* kKey = "Data_Settled_Windows";
constexpr std::ptrdiff_t kRememberedEnds = 60;  // more than a year of weeks

using Windows = engine::OrderedMap<std::string, std::vector<int64_t>>;  // ends, by contest

}  // namespace

bool SettledWindows::Contains(const Context& context, std::string_view contest, engine::UtcTime end) {
  const auto windows = context.store.GetObjectData<Windows>(kKey);
  const std::vector<int64_t>* ends = windows.Find(std::string(contest));
  return ends && std::ranges::count(*ends, end.ticks) > 0;
}

void SettledWindows::Note(const Context& context, std::string_view contest, engine::UtcTime end) {
  if (Contains(context, contest, end)) return;
  auto windows = context.store.GetObjectData<Windows>(kKey);
  std::vector<int64_t>& ends = windows[std::string(contest)];
  ends.push_back(end.ticks);
  if (std::ssize(ends) > kRememberedEnds) ends.erase(ends.begin());
  context.store.SaveObjectData(kKey, windows);
}

}  // namespace game
