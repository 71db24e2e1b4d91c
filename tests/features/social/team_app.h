#pragma once

#include <gtest/gtest.h>

#include "features/teams/team_services.h"
#include "kit/pop_ups/pop_up_services.h"
#include "tests/home/home_app.h"

namespace tests {

// A player who is online and has unlocked the team page.
class TeamApp : public HomeApp {
 public:
  void StartOnline(int level) {
    app.store.GetPreferences().SetText("Data_Team", R"({"teamUnlockEnum":2,"name":"Ann"})");
    SetOnline();
    Reach(level);
    SkipGuides();
    Start();
    Get<game::PopUpServices>().KeepOnly({});
    Wait(3);
  }

  game::TeamServices& Teams() const { return Get<game::TeamServices>(); }

  void Join(const std::string& teamName) {
    Teams().TeamSearch(teamName, [this](const auto& found) {
      Teams().TeamJoin("test", found->teamBaseInfoList.at(0).id, [](const auto&) {});
    });
    Wait(0.5);
    ASSERT_EQ(Teams().GetMyTeam()->name, teamName);
  }

  void Visit(std::string_view tab) {
    Tap(tab);
    Wait(1);
  }
  void Skip(double seconds) {
    scene.clock.Skip(seconds);
    Wait(2);
  }
};

}  // namespace tests
