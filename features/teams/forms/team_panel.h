#pragma once

#include <string>

#include "backend/records/teams.h"
#include "frame/forms/base_item.h"

namespace game {

enum class TeamTypeEnum { CLOSED = 0, OPEN = 1 };

// Where a team's badge, description, required level and type are chosen, to found it or to change it.
class TeamPanel : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Fields(auto& f) { f("description", descriptionName); }
  void Create() override;

  void ShowBadge(std::string_view name);
  void ShowDescription(std::string_view description);
  void ShowTerms(int minJoinLevel, TeamTypeEnum teamType);

  EditTeamParams Choices() const;
  // Returns false, and tells the player, if the description has a forbidden word.
  bool CheckDescription() const;

 private:
  void StepLevel(int step);

  std::string descriptionName;
  std::string badge;
  int level = 0;
  TeamTypeEnum type = TeamTypeEnum::OPEN;
};

}  // namespace game
