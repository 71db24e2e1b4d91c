#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "frame/store/user_data.h"

// Tells which of a player's saves is further on: the phone's, or the copy in the cloud. That may come from another
// phone, or from this one at an earlier time.
namespace game {

// What a save has been through. It is a part of the save, so the cloud's copy tells what both have come from.
struct SaveHistory {
  static constexpr const char* kKey = "CloudArchiveHistory";

  std::string phone;                // tells this phone's copies from those of others
  std::vector<std::string> states;  // a digest of what the player had at each upload, the newest last
  std::string content;              // the newest state, but with the gifts that each phone has paid by itself since
  std::string arrived;              // the newest state that the cloud is known to have got

  std::string Newest() const { return states.empty() ? "" : states.back(); }
  void Add(const std::string& digest);

  void Fields(auto& f) { f("phone", phone), f("states", states), f("content", content), f("arrived", arrived); }
};

// A digest of what a player would miss, besides the newest level.
std::string DigestOf(const UserData& save);
// When endless lives end, as a text that sorts like its date. What else that record holds changes with time.
std::string EndlessLivesOf(const UserData& save);

// The next two throw `JsonError`.
std::optional<int64_t> LevelOf(const UserData& save);
int64_t CountIn(const UserData& save, const char* key);

// Whether a save has the higher level. If these are equal, its purchases count, and then its wins.
bool IsFurtherOn(const UserData& save, const UserData& other);
// The same for this phone's save and the cloud's copy. If all is equal, the save is ahead if the player has gained
// anything on this phone since the two parted.
bool IsAhead(const UserData& save, const UserData& copy);

}  // namespace game
