#include "standins/server/population.h"

#include <nlohmann/json.hpp>

#include <algorithm>

#include "engine/content/assets.h"
#include "engine/core/random.h"
#include "standins/server/strategies.h"

namespace standins {
namespace {

constexpr uint64_t kSeed = 1848;
constexpr int kLowestLevel = 20, kAvatars = 30, kMaxPace = 12, kPlayersWithoutTeam = 80;
constexpr const char* kCountries[] = {"US", "DE", "FR", "JP", "BR", "GB"};
// Its members reach the race's first chest in two days and never the third, and one of them earns nothing.
constexpr std::string_view kShowTeam = "Early Birds";

using Cells = std::vector<std::string>;

// The lines of a table below its heading.
std::vector<Cells> RowsOf(const engine::Assets& assets, const std::string& file) {
  const std::optional<std::string> text = assets.Read(file);
  if (!text) throw std::runtime_error(file + " is missing");
  std::vector<Cells> rows;
  for (const std::string_view line : engine::Split(*text, '\n')) {
    const auto cells = engine::Split(line, '\t');
    if (!line.empty()) rows.emplace_back(cells.begin(), cells.end());
  }
  if (rows.size() < 2) throw std::runtime_error(file + " has no rows");
  rows.erase(rows.begin());
  return rows;
}

class PlayerMaker {
 public:
  explicit PlayerMaker(const engine::Assets& assets)
      : nicknames(RowsOf(assets, "standins/nicknames.tsv")),
        lastLevel(static_cast<int>(RowsOf(assets, "tables/Level_Sheet1.tsv").size()) - 1) {}

  MadeUpPlayer Next(const MadeUpTeam* team) {
    MadeUpPlayer player{.publicId = Md5(engine::Format("made-up player {0}", made))};
    // A name that comes round again gets a number, as people do.
    const size_t round = made / nicknames.size();
    const std::string number = round == 0 ? "" : engine::ToText(round * 10 + made % 10);
    player.name = nicknames[made % nicknames.size()][0] + number;
    player.nickname = Base64(player.name);
    player.headName = engine::Format("head{0}", random.Whole(1, kAvatars + 1));
    player.country = kCountries[random.Whole(0, std::size(kCountries))];
    const int lowest = std::min(std::max(kLowestLevel, team ? team->minJoinLevel : 0), lastLevel);
    const int one = random.Whole(lowest, lastLevel + 1), another = random.Whole(lowest, lastLevel + 1);
    player.level = std::min(one, another);  // fewer get far
    player.stars = (player.level - 1) * random.Whole(180, 271) / 100;
    player.vip = made % 5 == 1;
    player.pace = random.Whole(0, kMaxPace + 1);
    player.phase = random.Whole(0, kDay);
    if (team) {
      if (random.Whole(0, 4) > 0) player.country = team->country;
      player.teamId = team->id;
      player.teamName = team->name;
    }
    ++made;
    return player;
  }

 private:
  const std::vector<Cells> nicknames;
  const int lastLevel;  // the table's last row is the trophy, not a level
  engine::Random random{kSeed};
  size_t made = 0;
};

}  // namespace

engine::Json MadeUpPlayer::UserData(int64_t now) const {
  engine::Json data{{"UserNickName", nickname}, {"HeadName", headName}, {"PlayerLevel", level},
                    {"PlayerStars", stars},     {"TeamId", teamId},     {"TeamName", teamName}};
  if (vip) data["PassCheckVip"] = DateOf(SeasonEnd(now) + 8 * kHour).ToIso();  // games read it as a time of UTC+8
  return data;
}

int MadeUpPlayer::WinsBetween(int64_t from, int64_t to) const {
  if (to <= from) return 0;
  const int64_t day = kDay + phase / 8;  // so that players of the same pace don't stay level
  return static_cast<int>(PeriodOf(to * pace, phase, day) - PeriodOf(from * pace, phase, day));
}

Population::Population(const engine::Assets& assets) {
  PlayerMaker maker(assets);
  for (const Cells& row : RowsOf(assets, "standins/teams.tsv")) {
    const auto number = [&](size_t column) { return engine::Parse<int>(row.at(column)).value(); };
    MadeUpTeam team{.id = Md5("made-up team " + row[0]).substr(0, 24),
                    .name = row[0],
                    .logo = row.at(1),
                    .description = row.at(2),
                    .country = row.at(3),
                    .minJoinLevel = number(5),
                    .status = row.at(6) == "open" ? 1 : 2};
    for (int left = number(4); left > 0; --left) {
      team.members.push_back(players.size());
      players.push_back(maker.Next(&team));
    }
    if (team.name == kShowTeam) {
      for (const size_t index : team.members) players[index].pace = std::clamp(players[index].pace, 5, 10);
      players.back().pace = 0;
    }
    teams.push_back(std::move(team));
  }
  for (int i = 0; i < kPlayersWithoutTeam; ++i) players.push_back(maker.Next(nullptr));
}

const MadeUpPlayer* Population::FindPlayer(std::string_view publicId) const {
  const auto found = std::ranges::find(players, publicId, &MadeUpPlayer::publicId);
  return found == players.end() ? nullptr : &*found;
}

const MadeUpTeam* Population::FindTeam(std::string_view id) const {
  const auto found = std::ranges::find(teams, id, &MadeUpTeam::id);
  return found == teams.end() ? nullptr : &*found;
}

}  // namespace standins
