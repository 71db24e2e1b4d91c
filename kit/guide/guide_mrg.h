#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "data/sheets/common.h"
#include "engine/core/ordered_map.h"
#include "frame/context.h"

namespace game {

// Decides which guide is due and shows it. A guide counts as done from the moment it starts.
class GuideMrg {
 public:
  using Action = std::function<void()>;

  explicit GuideMrg(Context& context) : context(context) {}

  void Init();

  // Whether a guide waits for the form of this name.
  bool IsGuide(std::string_view WndName) const { return FirstDue(WndName) != nullptr; }
  // Starts the first guide that waits for the form, if there is one.
  void IsStartGuide(std::string_view WndName);
  // Sets what runs after the guides of that form.
  void AddActionDic(std::string str, Action action) { actionDic[std::move(str)] = std::move(action); }

  // These neither ask whether the guide is due nor record it.
  void StartGuide(int key, const Guide::Sheet1& sheet, Action action);
  void StartGuide(int key, const Guide::Sheet1& sheet) { StartGuide(key, sheet, ActionOf(sheet)); }

  // Marks guides as done, with their unlocks but without their gifts.
  void SaveGuideData(const std::vector<int>& id);
  bool IsTeamGuide() const;

 private:
  const Guide::Sheet1* FirstDue(std::string_view windowName) const;
  bool IsDone(int id) const;
  Action ActionOf(const Guide::Sheet1& sheet) const;
  void Unlock(const Guide::Sheet1& sheet);
  void Grant(const Guide::Sheet1& sheet);
  void ShowWindow(int key, const Guide::Sheet1& sheet, Action action);

  Context& context;
  engine::OrderedMap<int, Guide::Sheet1> guideDic;
  std::map<std::string, Action> actionDic;
  std::vector<int> guideStep;
};

}  // namespace game
