#pragma once

#include <string>
#include <vector>

#include "engine/core/random.h"
#include "features/magma/names.h"
#include "frame/context.h"
#include "frame/messages/message_center.h"
#include "frame/time/end_timer.h"

namespace game {

struct EliminateData;
struct EliminateFailData;

enum class MagmaActivityEnum { None = 0, Join = 1, Open = 2, Fail = 3 };
enum class MagmaActivityVictoryOrFailEnum { None = 0, Victory = 1, Fail = 2 };

// A rival's avatar.
struct MagmaActivityHaed {
  std::string sprite, headRect;
  void Fields(auto& f) { f("sprite", sprite), f("headRect", headRect); }
};

struct MagmaActivityData {
  static constexpr int kSteps = 7, kPlayers = 100;

  // How many players are left after `step` wins. This and `Rival` accept a record that lacks its lists.
  int PlayersLeft(int step) const;
  MagmaActivityHaed Rival(int index) const;
  int Finalists() const { return PlayersLeft(kSteps); }
  // Each finalist's share.
  int Coins() const;

  MagmaActivityEnum magmaActivityEnum = MagmaActivityEnum::None;
  std::vector<int> Falling;  // the players left, from the start to the finalists
  engine::UtcTime EndDateTime, CDDateTime;
  int level = 0;  // wins in a row
  // Fail while a new level is played, so that leaving the app in it counts as a loss.
  MagmaActivityVictoryOrFailEnum magmaActivityVictoryOrFailEnum = MagmaActivityVictoryOrFailEnum::None;
  std::vector<MagmaActivityHaed> magmaActivityHaed;

  void Fields(auto& f) {
    f("magmaActivityEnum", magmaActivityEnum), f("Falling", Falling), f("EndDateTime", EndDateTime);
    f("CDDateTime", CDDateTime), f("level", level);
    f("magmaActivityVictoryOrFailEnum", magmaActivityVictoryOrFailEnum), f("magmaActivityHaed", magmaActivityHaed);
  }
};

// The daily challenge: seven new levels in a row, among rivals that the device makes up.
class MagmaActivityServices {
 public:
  explicit MagmaActivityServices(Context& context);

  void Init();

  // Whether a run is to be offered; `Open` offers it.
  bool IsOpen() const;
  void Open();
  // Starts the run that is on offer. False if the offer is over.
  bool Join();
  void End();
  // Call it after a win that the map won't show, since the app has ended meanwhile.
  void SettleUnseenWin();

  const game::MagmaActivityData& GetMagmaActivityData() const { return MagmaActivityData; }
  // The record as it was when the last new level began.
  const game::MagmaActivityData& GetOldMagmaActivityData() const { return oldMagmaActivityData; }

  std::vector<int> FallingNumberOfPeople();
  MagmaActivityHaed RandomHead();

  game::MagmaActivityData MagmaActivityData;

 private:
  void EnterGame(bool newLevel);
  void SecureLevel();
  void MessageUpdateVictory(const EliminateData& win);
  void MessageUpdateFail(const EliminateFailData& loss);
  void EnterCD();
  // Ends a run whose time is over. Its wins stay in the record until the next run, since the date may have been wrong.
  void Lapse();
  void OnTime();
  void FollowClock();

  bool Is(MagmaActivityEnum state) const { return MagmaActivityData.magmaActivityEnum == state; }
  int Setting(const char* id) const;
  engine::UtcTime DailyEnd() const;
  void TrackFinish() const;
  void Save() const;
  void Announce() const;

  Context& context;
  game::MagmaActivityData oldMagmaActivityData;
  engine::Random random;
  EndTimer timer{context.time};
  Subscriptions subscriptions{context.messages};
};

}  // namespace game
