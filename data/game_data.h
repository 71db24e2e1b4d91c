#pragma once

#include <optional>
#include <span>
#include <string>
#include <string_view>

#include "engine/core/date_time.h"
#include "frame/time/clock_set_back.h"

namespace game {

struct Context;

// The kinds of things that a player can be given. Tables and saves hold the numbers.
enum class GameDataEnum {
  NORMAL = 0,
  CION = 1,  // coins
  LIFE = 2,
  STAR = 3,
  UNLIMITEDLIFE = 4,
  BOMB = 5,
  CUBE = 6,    // the colour ball
  PLANES = 7,  // the bees
  UNLIMITEDBOMB = 8,
  UNLIMITEDCUBE = 9,
  UNLIMITEDPLANES = 10,
  HAMMER = 11,
  HORIZ = 12,  // the brush
  VERT = 13,   // the cannon
  DICE = 14,   // the shuffle
  AddSteps = 15,
  LINE = 16,
  REMOVEADS = 17,
  COLLECT_DOUBLE = 18,
};

std::span<const std::string_view> EnumNames(GameDataEnum);

struct LifeData {
  int num = 5;
  engine::LocalTime tiem;           // when the running refill began
  engine::LocalTime UnlimitedTime;  // when unlimited lives end

  void Fields(auto& f) {
    f("num", num);
    f("tiem", tiem);
    f("UnlimitedTime", UnlimitedTime);
  }
  void SetBack(const ClockSetBack& clock) {
    clock.Start(tiem);
    clock.End(UnlimitedTime);
  }
};

// What MESSAGE_UPDATE_DATA_PROP carries.
struct GameDataChangedData {
  bool IsFrontProp() const { return Enum >= GameDataEnum::BOMB && Enum <= GameDataEnum::PLANES; }
  bool IsLevelProp() const { return Enum >= GameDataEnum::HAMMER && Enum <= GameDataEnum::DICE; }

  GameDataEnum Enum = GameDataEnum::NORMAL;
  int num = 0;     // the change that was asked for
  int oldNum = 0;  // 0 for kinds that are not counted
  std::string change_reason;
};

// The inventory. All that a player gets or spends passes through `AddData`; the amounts live in the save store.
class GameData {
 public:
  explicit GameData(Context& context) : context(context) {}

  // `num` counts things, or seconds of the timed kinds. Returns false and changes nothing if the amount would fall
  // below 0, if time would be taken away, or if advertisements are already removed. `sendMessage` asks for the kind's
  // own message, which its displays follow; the common message of a change goes out in any case.
  bool AddData(GameDataEnum kind, int num, std::string_view change_reason, bool sendMessage);

  // An amount, the seconds left of a timed prop, or 1 for removed advertisements. Lives read as 0: use `GetLifeData`
  // for them.
  int GetData(GameDataEnum kind) const;
  LifeData GetLifeData() const;

  // Sends the kind's own message with what the player has now.
  void UpdatMessage(GameDataEnum kind);
  // The first levels follow each other without map and lives, and their forms cannot be closed.
  bool InMandatoryLevels() const;

 private:
  // These save the change and return the amount before it, or none if it is refused.
  std::optional<int> Apply(GameDataEnum kind, int num);
  std::optional<int> AddAmount(GameDataEnum kind, const char* key, int num);
  std::optional<int> AddLives(int num);

  // Extends a running period, or begins a new one.
  engine::LocalTime Extended(engine::LocalTime end, int seconds) const;

  Context& context;
};

}  // namespace game
