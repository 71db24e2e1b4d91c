#pragma once

#include <algorithm>
#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/date_time.h"
#include "frame/store/user_data.h"

// Tells which of a player's saves is further on: the phone's, or the copy in the cloud. That may come from another
// phone, or from this one at an earlier time.
namespace game {

class DataMgr;

// What a save has been through. It is a part of the save, so the cloud's copy tells what both have come from.
struct SaveHistory {
  static constexpr const char* kKey = "CloudArchiveHistory";

  std::string phone;                // tells this phone's copies from those of others; empty where the save began
  std::vector<std::string> states;  // digests of what the cloud has held; the last is of what the player has here
  std::string content;              // the newest's content, with the gifts that each phone has paid by itself since

  std::string Newest() const { return states.empty() ? "" : states.back(); }
  bool Had(const std::string& state) const { return std::ranges::count(states, state) > 0; }

  void Fields(auto& f) { f("phone", phone), f("states", states), f("content", content); }
};

// Notes what the player has now.
void NoteState(DataMgr& store);
// Lets what the player has now count as the last state: what has come since then comes to each phone by itself.
void NoteSameState(DataMgr& store);
// Notes that the open save goes on from the cloud's copy, with which this upload code has come.
void NoteTakenOver(DataMgr& store, const std::string& uploadCode);
// Notes that the open save is kept, and will replace this copy in the cloud.
void NoteKept(DataMgr& store, const UserData& copy);

// The next two throw `JsonError`.
std::optional<int64_t> LevelOf(const UserData& save);
int64_t CountIn(const UserData& save, const char* key);

// The greater save is further on. What decides is the level, then the purchases, then the wins. If either can't be
// read, `save` is less.
std::strong_ordering CompareProgress(const UserData& save, const UserData& other);
// Compares this phone's save with the cloud's copy. If their progress is equal, the save is further on than a copy of
// it that this phone has uploaded. Otherwise the one that has changed since the two parted is, and the save if both
// have. If neither has, the one with the longer endless lives is.
std::strong_ordering Compare(const UserData& save, const UserData& copy, engine::LocalTime now);

}  // namespace game
