#pragma once

#include <map>

#include "data/abcd_tag_services.h"
#include "data/all_level_data.h"
#include "deriz/manager/eliminate_manager.h"
#include "deriz/manager/level_run.h"
#include "features/trophy/competition_services.h"
#include "levelflow/eliminate_services.h"
#include "levelflow/entry/level_front_ui_form.h"
#include "tests/support/hand_played_ads.h"
#include "tests/support/test_app.h"

namespace game {

using Details = std::vector<std::string>;

// The game without the pop-ups of its home screen, on a map of its own: 120 levels of 20 moves, all normal except for
// those below. The competition's only stage plays level 110, which is hard and has goals of its own.
class LevelRoad : public tests::TestApp {
 public:
  static constexpr int kHard = 60, kAlsoHard = 100, kSuperHard = 61, kCoins = 62, kBroken = 63, kStage = 110;
  static constexpr int kWithSheetMove = 30;

  explicit LevelRoad(engine::PlatformKind kind = engine::PlatformKind::Android, ABCDTagEnum group = ABCDTagEnum::A,
                     std::string dataFolder = "");

  // Passes all levels below it, with two stars.
  void Reach(int newest);
  // The way back from a win ends with the avatar's walk, which needs the map.
  void BuildMap();
  LevelData& Progress(int level) { return *Get<AllLevelData>().GetLevelDic(level); }
  void Give(GameDataEnum kind, int amount) { app.inventory.AddData(kind, amount, "test", true); }
  int Has(GameDataEnum kind) const { return app.inventory.GetData(kind); }
  void SpendLives(int count) {
    while (count-- > 0) Give(GameDataEnum::LIFE, -1);
  }
  int Lives() const { return app.inventory.GetLifeData().num; }

  void OpenFront(int level, std::function<void()> endAction = {});
  void OpenStage(int stage);
  // Taps Play and waits until the board takes moves.
  void TapPlay();
  void Enter(int level) {
    OpenFront(level);
    TapPlay();
  }
  // Runs until the board rests, or until `done`.
  void Settle(const std::function<bool()>& done = {});
  // Makes the hint's moves until the level has an outcome, or until `done`.
  void PlayOut(const std::function<bool()>& done = {});
  deriz::LevelRun& Board() const { return *app.eliminate.GetManager().Run(); }
  int OnBoard(deriz::EliminateItemType type) const;
  bool Sees(std::string_view child) const { return Child(child).ActiveInTree(); }
  bool Shows(std::string_view form) const { return app.ui.GetCurrentShowUIForm(form) != nullptr; }
  int TimesSent(std::string_view message) const { return static_cast<int>(std::ranges::count(sent, message)); }

  EliminateServices& Levels() const { return Get<EliminateServices>(); }

  tests::HandPlayedAds videos{*this};
  std::map<std::string, Details> tracked;                      // the last event of each name
  std::string drawing = "moves 20  goals Deriz1 3, Deriz2 4";  // the head of the map's levels
  bool hasBrokenLevel = true;

 protected:
  // Starts the game. Call it after further tables have been written.
  void Begin();

 private:
  ABCDTagEnum group;
  engine::Hold tracking;
};

struct StartedRoad : LevelRoad {
  explicit StartedRoad(engine::PlatformKind kind = engine::PlatformKind::Android, ABCDTagEnum group = ABCDTagEnum::A,
                       std::string dataFolder = "")
      : LevelRoad(kind, group, std::move(dataFolder)) {
    Begin();
  }
};

}  // namespace game
