#include "data/save_history.h"

#include <algorithm>

#include "data/all_level_data.h"
#include "engine/core/record.h"
#include "frame/constants/storage_keys.h"
#include "frame/store/data_mgr.h"
#include "frame/text/utility.h"

namespace game {
namespace {

constexpr size_t kRememberedStates = 100;

// None of it changes by a mere start, by entering a level or with time.
constexpr const char* kContent[] = {
    ProConst::DATA_PASS_LEVEL_TIMES,
    ProConst::DATA_PAY_TIMES,
    "DataRemoveAds",
    "DataCollectDouble",
    "GameDataGold",
    "DataLevelFront1",
    "DataLevelFront2",
    "DataLevelFront3",
    "DataLevelHammer",
    "DataLevelHoriz",
    "DataLevelVert",
    "DataLevelDice",
};

// A digest of what a player would miss, besides the newest level.
std::string DigestOf(const UserData& save) {
  std::string content;
  for (const char* key : kContent) {
    const engine::JsonValue* value = save.Find(key);
    content += (value ? value->Dump() : "") + '\n';
  }
  return DidorEzir::Utility::GetMD5Hash(content);
}

// Returns the history, with what has been gained since it was last noted. An older version of the game hands it on but
// notes nothing.
SaveHistory HistoryOf(const UserData& save) try {
  SaveHistory history;
  if (const auto* saved = save.Find(SaveHistory::kKey)) engine::ReadJson(**saved, history);
  const std::string content = DigestOf(save);
  if (content == history.content) return history;
  history.content = content;
  history.states.push_back(DidorEzir::Utility::GetMD5Hash(history.phone + history.Newest() + content));
  while (history.states.size() > kRememberedStates) history.states.erase(history.states.begin());
  return history;
} catch (const engine::JsonError&) {
  return {};
}

// When endless lives end, as a text that sorts like its date. What else that record holds changes with time.
std::string EndlessLivesOf(const UserData& save) {
  const engine::JsonValue* lives = save.Find(ProConst::GAME_DATA_Life);
  const engine::Json* end = lives ? engine::json::Member(**lives, "UnlimitedTime") : nullptr;
  return end ? engine::JsonValue(*end).Dump() : "";
}

}  // namespace

void NoteState(DataMgr& store) {
  store.GetPreferences().SetObject(SaveHistory::kKey, HistoryOf(store.GetCurrentUserData()));
}

void NoteSameState(DataMgr& store) {
  auto history = store.GetObjectData<SaveHistory>(SaveHistory::kKey);
  history.content = DigestOf(store.GetCurrentUserData());
  store.GetPreferences().SetObject(SaveHistory::kKey, history);
}

// The upload code serves as the phone's name, since no other phone has got it. It is empty if the cloud had no copy.
void NoteTakenOver(DataMgr& store, const std::string& uploadCode) {
  SaveHistory history = HistoryOf(store.GetCurrentUserData());
  history.phone = "taken over with " + uploadCode;
  store.GetPreferences().SetObject(SaveHistory::kKey, history);
}

void NoteKept(DataMgr& store, const UserData& copy) {
  SaveHistory history = HistoryOf(store.GetCurrentUserData());
  const std::string newest = history.Newest();
  history.states = HistoryOf(copy).states;
  history.states.push_back(newest);
  store.GetPreferences().SetObject(SaveHistory::kKey, history);
}

// A save records it in two places: a player who was never online may have only the progress itself.
std::optional<int64_t> LevelOf(const UserData& save) {
  std::optional<int64_t> level;
  if (const auto* reported = save.Find(AllLevelData::kReportedLevel)) {
    level = engine::json::AsWhole(**reported, INT64_MIN, INT64_MAX);
  }
  if (const auto* progress = save.Find(ProConst::ALL_LEVEL_DATA_NEW)) {
    std::string text;
    engine::ReadJson(**progress, text);
    const int64_t reached = String2Dictionary(text).levels.Count();
    level = std::max(level.value_or(reached), reached);
  }
  return level;
}

int64_t CountIn(const UserData& save, const char* key) {
  const auto* count = save.Find(key);
  return count ? engine::json::AsWhole(**count, 0, INT64_MAX) : 0;
}

std::strong_ordering CompareProgress(const UserData& save, const UserData& other) try {
  if (const auto order = LevelOf(save) <=> LevelOf(other); order != 0) return order;
  for (const char* key : {ProConst::DATA_PAY_TIMES, ProConst::DATA_PASS_LEVEL_TIMES}) {
    if (const auto order = CountIn(save, key) <=> CountIn(other, key); order != 0) return order;
  }
  return std::strong_ordering::equal;
} catch (const engine::JsonError&) {
  return std::strong_ordering::less;
}

std::strong_ordering Compare(const UserData& save, const UserData& copy, engine::LocalTime now) {
  if (const auto order = CompareProgress(save, copy); order != 0) return order;
  const SaveHistory own = HistoryOf(save), others = HistoryOf(copy);
  // This phone's copy is an earlier state of its save. If the save was never like it, one of the two is from a backup.
  if (own.phone == others.phone && own.Had(others.Newest())) return std::strong_ordering::greater;
  // The copy's history lists all that the cloud has held. So if it lacks this save's newest state, that has never
  // arrived there.
  if (!others.Had(own.Newest())) return std::strong_ordering::greater;
  if (own.content != others.content) return std::strong_ordering::less;
  const std::string over = engine::ToJson(now);  // Endless lives that are over count as none.
  return std::max(EndlessLivesOf(save), over) <=> std::max(EndlessLivesOf(copy), over);
}

}  // namespace game
