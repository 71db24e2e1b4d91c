#include "kit/pop_ups/pop_up_services.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"

namespace game {

void PopUpServices::AddPopUp(const std::vector<std::string>& positions, int priority,
                             const decltype(PopUpData::Judge)& judge, const decltype(PopUpData::TurnOn)& turnOn,
                             bool mustPoPUp) {
  for (const std::string& position : positions) list.push_back({priority, position, judge, turnOn, mustPoPUp});
}

void PopUpServices::KeepOnly(const std::vector<int>& priorities) {
  ClearPopUp();
  std::erase_if(list, [&](const PopUpData& entry) {
    return entry.Priority != kFirst && entry.Priority != kLast && std::ranges::count(priorities, entry.Priority) == 0;
  });
}

// The quota goes to those who registered first, whatever their priority.
void PopUpServices::InitPopUp(std::string_view position) {
  int popupNum = position == ProConst::LONG_MAP ? 1 : 2;
  prepareList.clear();
  for (const PopUpData& entry : list) {
    if (entry.Position != position || !entry.Judge(entry.Position)) continue;
    const bool exempt = entry.MustPoPUp || entry.Priority == kFirst || entry.Priority == kLast;
    if (exempt || popupNum-- > 0) prepareList.push_back(&entry);
  }
  std::ranges::stable_sort(prepareList, std::greater(), &PopUpData::Priority);
}

void PopUpServices::NextPopUp() {
  if (prepareList.empty()) return;
  const PopUpData& entry = *prepareList.front();
  context.scene.log.Info(engine::Format("弹窗优先级 {0}", entry.Priority));
  prepareList.erase(prepareList.begin());
  entry.TurnOn(entry.Position);
}

}  // namespace game
