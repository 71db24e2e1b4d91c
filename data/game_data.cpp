#include "data/game_data.h"

#include <algorithm>
#include <limits>

#include "data/all_level_data.h"
#include "data/excel_mgr.h"
#include "data/unlimited_props.h"
#include "frame/constants/storage_keys.h"
#include "frame/context.h"
#include "frame/hooks.h"
#include "frame/messages/message_center.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"

namespace game {
namespace {

using namespace ProConst;
using enum GameDataEnum;

// A kind that is saved as a number.
struct Counted {
  GameDataEnum kind;
  const char* key;
  std::variant<Topic<int>, Topic<PropCountOrEnd>> topic;
};

constexpr Counted kCounted[] = {
    {CION, GAME_DATA_GOLD, MESSAGE_UPDATE_DATA_GOLD},
    {BOMB, DATA_LEVEL_FRONT_1, MESSAGE_UPDATE_DATA_LEVEL_FRONT_1},
    {CUBE, DATA_LEVEL_FRONT_2, MESSAGE_UPDATE_DATA_LEVEL_FRONT_2},
    {PLANES, DATA_LEVEL_FRONT_3, MESSAGE_UPDATE_DATA_LEVEL_FRONT_3},
    {HAMMER, DATA_LEVEL_HAMMER, MESSAGE_UPDATE_DATA_HAMMER},
    {HORIZ, DATA_LEVEL_HORIZ, MESSAGE_UPDATE_DATA_HORIZ},
    {VERT, DATA_LEVEL_VERT, MESSAGE_UPDATE_DATA_VERT},
    {DICE, DATA_LEVEL_DICE, MESSAGE_UPDATE_DATA_DICE},
};

// A kind that is saved as the end of a period.
struct Timed {
  GameDataEnum kind;
  const char* key;
  std::optional<Topic<engine::DateTime>> topic;
};

constexpr Timed kTimed[] = {
    {UNLIMITEDBOMB, DATA_LEVEL_FRONT_UNLIMITED_1, MESSAGE_UPDATE_DATA_LEVEL_FRONT_UNLIMITED_1},
    {UNLIMITEDCUBE, DATA_LEVEL_FRONT_UNLIMITED_2, MESSAGE_UPDATE_DATA_LEVEL_FRONT_UNLIMITED_2},
    {UNLIMITEDPLANES, DATA_LEVEL_FRONT_UNLIMITED_3, MESSAGE_UPDATE_DATA_LEVEL_FRONT_UNLIMITED_3},
    {COLLECT_DOUBLE, DATA_COLLECT_DOUBLE, std::nullopt},
};

template <class Row, size_t N>
const Row* Find(const Row (&table)[N], GameDataEnum kind) {
  const Row* row = std::ranges::find(table, kind, &Row::kind);
  return row == std::end(table) ? nullptr : row;
}

// Returns none if the sum is below zero or too large for an `int`.
std::optional<int> Sum(int amount, int change) {
  const int64_t sum = int64_t{amount} + change;
  if (sum < 0 || sum > std::numeric_limits<int>::max()) return std::nullopt;
  return static_cast<int>(sum);
}

}  // namespace

std::span<const std::string_view> EnumNames(GameDataEnum) {
  // clang-format off
  static constexpr std::string_view kNames[] = {
      "NORMAL", "CION", "LIFE", "STAR", "UNLIMITEDLIFE", "BOMB", "CUBE", "PLANES", "UNLIMITEDBOMB", "UNLIMITEDCUBE",
      "UNLIMITEDPLANES", "HAMMER", "HORIZ", "VERT", "DICE", "AddSteps", "LINE", "REMOVEADS", "COLLECT_DOUBLE"};
  // clang-format on
  return kNames;
}

bool GameData::AddData(GameDataEnum kind, int num, std::string_view change_reason, bool sendMessage) {
  if (kind == LIFE && InMandatoryLevels()) return true;
  // The transaction includes what the listeners save, such as the start of the refill when a life is spent.
  auto change = context.store.Transaction();
  const std::optional<int> oldNum = Apply(kind, num);
  if (!oldNum) return false;

  if (sendMessage && kind == LIFE) {
    // The refill of lives starts when this message reports a loss, so it carries the change and not the new number.
    context.messages.SendMessage(MESSAGE_UPDATE_DATA_LIFE, num);
  } else if (sendMessage) {
    UpdatMessage(kind);
  }
  if (num != 0) {
    context.messages.SendMessage(MESSAGE_UPDATE_DATA_PROP, {kind, num, *oldNum, std::string(change_reason)});
  }
  change.Commit();
  return true;
}

std::optional<int> GameData::Apply(GameDataEnum kind, int num) {
  if (const Counted* counted = Find(kCounted, kind)) return AddAmount(kind, counted->key, num);
  if (kind == LIFE) return AddLives(num);

  const Timed* timed = Find(kTimed, kind);
  if ((timed || kind == UNLIMITEDLIFE) && num < 0) return std::nullopt;
  if (timed) {
    context.store.SaveObjectData(timed->key, Extended(context.store.GetObjectData<engine::LocalTime>(timed->key), num));
  } else if (kind == UNLIMITEDLIFE) {
    LifeData lives = GetLifeData();
    lives.UnlimitedTime = Extended(lives.UnlimitedTime, num);
    context.store.SaveObjectData(GAME_DATA_Life, lives);
  } else if (kind == REMOVEADS) {
    if (GetData(REMOVEADS) != 0) return std::nullopt;
    context.store.SaveObjectData(DATA_REMOVE_ADS, true);
  }
  return 0;
}

std::optional<int> GameData::AddAmount(GameDataEnum kind, const char* key, int num) {
  const int old = context.store.GetObjectData<int>(key);
  const std::optional<int> sum = Sum(old, num);
  if (!sum) return std::nullopt;
  if (kind == CION && num < 0) context.messages.SendMessage(MESSAGE_UPDATE_COIN_CONSUMPTION, num);
  context.store.SaveObjectData(key, *sum);
  return old;
}

std::optional<int> GameData::AddLives(int num) {
  LifeData lives = GetLifeData();
  const int old = lives.num;
  const std::optional<int> sum = Sum(old, num);
  if (!sum) return std::nullopt;
  lives.num = std::min(*sum, context.hooks.maxLives());
  context.store.SaveObjectData(GAME_DATA_Life, lives);
  return old;
}

engine::LocalTime GameData::Extended(engine::LocalTime end, int seconds) const {
  return engine::AddSeconds(std::max(end, context.time.GetDateTime()), seconds);
}

bool GameData::InMandatoryLevels() const {
  return context.tables.Tunable("MandatoryGame").Consume >= context.Get<AllLevelData>().CurrentMaxLevel();
}

int GameData::GetData(GameDataEnum kind) const {
  if (const Counted* counted = Find(kCounted, kind)) return context.store.GetObjectData<int>(counted->key);
  if (const Timed* timed = Find(kTimed, kind)) return context.Get<UnlimitedProps>().GetTimeLeft(timed->key);
  return kind == REMOVEADS && context.store.GetObjectData<bool>(DATA_REMOVE_ADS) ? 1 : 0;
}

LifeData GameData::GetLifeData() const { return context.store.GetObjectData<LifeData>(GAME_DATA_Life); }

void GameData::UpdatMessage(GameDataEnum kind) {
  MessageCenter& messages = context.messages;
  if (const Counted* counted = Find(kCounted, kind)) {
    std::visit([&](const auto& topic) { messages.SendMessage(topic, GetData(kind)); }, counted->topic);
  } else if (const Timed* timed = Find(kTimed, kind); timed && timed->topic) {
    messages.SendMessage(*timed->topic, context.store.GetObjectData<engine::LocalTime>(timed->key));
  } else if (kind == LIFE) {
    messages.SendMessage(MESSAGE_UPDATE_DATA_LIFE, GetLifeData().num);
  } else if (kind == UNLIMITEDLIFE) {
    messages.SendMessage(MESSAGE_UPDATE_DATA_LIFE_UNLIMITRD);
  } else if (kind == REMOVEADS) {
    messages.SendMessage(MESSAGE_UPDATE_REMOVE_ADS, true);
  }
}

}  // namespace game
