#pragma once

#include <string>
#include <vector>

#include "backend/records/teams.h"
#include "frame/forms/base_item.h"

namespace game {

enum class TeamBtnType { Search = 0, Create = 1 };

// The team page of the home form. It is locked, or finds or founds a team, or shows the team's chat.
class TeamUIForm : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Fields(auto& f) { f("labelHeight", labelHeight), f("waitingLabelHeight", waitingLabelHeight); }
  void Create() override;

  // Call it each time the home form is shown.
  void Display();
  // Shows the face that fits: the search, the founding of a team, or the chat.
  void Init() override;

 private:
  void OnDestroy() override { countdown.End(); }
  void BindButtons();
  void ShowTab(TeamBtnType chosen);
  void DisplayResources(bool shown);

  void InitSeatch();
  void Refresh();
  void ShowTeams(std::vector<TeamBaseInfo> teams);
  void Search();
  void CreateTeam();

  void InitChat();
  void AskLivesTime();
  void AskLives();
  void Say(std::string text);
  engine::Hold ShowSending();

  float labelHeight = 0, waitingLabelHeight = 0;  // of the button that asks for lives
  TeamBtnType tab = TeamBtnType::Search;
  bool showsFound = false;  // what the player has searched for, in place of the teams on offer
  int messagesUnderWay = 0;
  engine::Hold countdown;
};

}  // namespace game
