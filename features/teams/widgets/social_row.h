#pragma once

#include "kit/events/ranking_row.h"
#include "kit/people/slide_in.h"

namespace game {

// Belongs on a text that has one colour in the player's own row and another in the other rows.
class OwnColor : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("own", own), f("other", other); }

  engine::Color own, other;
};

// What the rankings of members, players and teams add to a plain row.
class SocialRow : public RankingRow {
 public:
  using RankingRow::RankingRow;

  void EntranceAnimation(int turn, const TeamInfoEntranceData& entrance);

 protected:
  // Begins the drawing of the entry at `index`. The nickname is in Base64; the player's own row is drawn from the
  // device's data.
  void ShowMember(int index, bool own, const std::string& nickname, std::string_view headName, engine::DateTime vip);
  void ShowTeamAt(int index, bool own, std::string name, std::string_view badge);
  // Shows the trophies in the child "_trophy", if they are from the running competition.
  void ShowTrophies(engine::UtcTime competitionEnd, int count);
  // Opens the bubble that leads to a team, and holds the list still beneath it.
  void OfferTeam(const std::string& teamId, std::function<void()> joinAction);

 private:
  void Begin(int index, bool own);
};

}  // namespace game
