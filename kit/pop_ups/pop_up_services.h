#pragma once

#include <deque>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "frame/constants/pop_up_positions.h"
#include "frame/context.h"

namespace game {

// One pop-up at one of the positions of frame/constants/pop_up_positions.h.
struct PopUpData {
  int Priority = 0;  // higher comes first
  std::string Position;
  std::function<bool(const std::string& position)> Judge;   // whether it is due; may have effects of its own
  std::function<void(const std::string& position)> TurnOn;  // must see to it that `NextPopUp` follows
  bool MustPoPUp = false;
};

// The home screen's queue of pop-ups. It moves on only when it is told to: each pop-up calls `NextPopUp` as it closes.
class PopUpServices {
 public:
  // Entries of these two priorities, like those that must be shown, don't count against a position's quota.
  static constexpr int kFirst = 999, kLast = 0;

  explicit PopUpServices(Context& context) : context(context) {}

  void AddPopUp(const std::vector<std::string>& positions, int priority, const decltype(PopUpData::Judge)& judge,
                const decltype(PopUpData::TurnOn)& turnOn, bool mustPoPUp);

  // Asks every judge of the position, and replaces the queue by what is due. Nothing is shown yet.
  void InitPopUp(std::string_view position);
  void NextPopUp();
  // For tools that look at one feature: forgets the pop-ups of all other priorities but the first and the last.
  void KeepOnly(const std::vector<int>& priorities);
  void ClearPopUp() { prepareList.clear(); }

  bool IsPopUp() const { return !prepareList.empty(); }
  int GetPrepareList() const { return static_cast<int>(prepareList.size()); }

 private:
  Context& context;
  std::deque<PopUpData> list;  // Its entries never move.
  std::vector<const PopUpData*> prepareList;
};

}  // namespace game
