#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/date_time.h"
#include "frame/lists/scroll_view.h"

namespace game {

// A row of a ranking, for a player or a team; the template is "events/RankingRow". A list's own kind of row fetches its
// entry in `RefreshData` and draws it with these.
class RankingRow : public ScrollViewItem {
 public:
  using ScrollViewItem::ScrollViewItem;
  void Fields(auto& f) {
    f("otherBG", otherBG), f("myBG", myBG), f("ranks", ranks);
    f("otherScore", otherScore), f("myScore", myScore), f("noteLift", noteLift);
  }
  void Create() override;

 protected:
  // Call it first. It draws the background, and a medal or the rank's number, and hides the note and the gift. `rank`
  // counts from 1.
  void ShowPlace(int rank, bool own);
  // For a row whose entry is gone.
  void ShowNothing();

  void ShowOwnPlayer();
  // `name` must be decoded. The others are as the member wrote them.
  void ShowPlayer(std::string name, std::string_view headName, engine::DateTime passCheckVip);
  void ShowTeam(std::string name, std::string_view badge);
  // A small line below the name.
  void ShowNote(std::string_view words);
  void ShowScore(int64_t score);
  // A tap on the picture calls `tapped` with its object; a drag that starts there still scrolls the list.
  void ShowGift(std::string_view picture, std::function<void(engine::Object& box)> tapped = {});

 private:
  void ShowEmblem(bool team);

  std::string otherBG = "kit/row", myBG = "kit/row_own";
  std::vector<std::string> ranks{"icons/medal_gold", "icons/medal_silver", "icons/medal_bronze"};
  engine::Color otherScore{131 / 255.0f, 76 / 255.0f, 41 / 255.0f, 1};
  engine::Color myScore{24 / 255.0f, 53 / 255.0f, 118 / 255.0f, 1};
  float noteLift = 14;  // how far the name makes way for a note
  std::function<void(engine::Object&)> giftTapped;
};

}  // namespace game
