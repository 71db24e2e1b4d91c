// Two games, each in its own process and both running at once, meet through `standin_server` over real HTTP.

#include "engine/core/format.h"
#include "tests/support/process.h"
#include "tests/support/test_scene.h"

namespace {

using testing::Contains;
using testing::IsSupersetOf;
using testing::Not;
using testing::StartsWith;

class Game : public tests::Process {
 public:
  Game(const std::string& save, const std::string& server, const std::string& name, int level)
      : Process({tests::Built("pilot"), "--save", save + '/' + name, "--backend", server, "--popups", "none", "--level",
                 std::to_string(level), "--set", R"(Data_Team={"teamUnlockEnum":2})"}) {
    Do("wait 3; tap SettingsTab; wait 1; tap NameEedit; wait 1; fill _InputField " + name + "; tap _Btn; wait 1");
  }

  // Says the pilot's words, which are separated by semicolons, and returns the answers.
  std::vector<std::string> Do(std::string_view words) {
    for (const std::string_view word : engine::Split(words, ';')) WriteLine(word);
    WriteLine("steps 0");
    std::vector<std::string> answers;
    for (std::optional<std::string> line; (line = ReadLine()) != "> steps 0";) {
      if (!line) throw std::runtime_error("the game has ended:\n" + engine::Join(answers, "\n"));
      answers.push_back(*line);
    }
    return answers;
  }
};

TEST(TwoGames, ShareATeamAMessageALifeAndTheLeaderboard) {
  const engine::TemporaryFolder folder;
  const tests::ServerProcess server(folder.path + "/server");
  Game ann(folder.path, server.address, "Ann", 148), ben(folder.path, server.address, "Ben", 149);

  ann.Do("server others off");
  ann.Do("tap TeamTab; wait 1; tap CreateTab; tap NameInput; type Cakes; key return; tap CreateBtn; wait 1");
  ben.Do("tap TeamTab; wait 1; tap SearchInput; type Cakes; tap SearchBtn; wait 1");
  ben.Do("tap TeamItem/_Btn; wait 2; tap _Join; wait 2");

  ann.Do("tap ChatInput; type Who has a life?; key return; wait 1; tap AskLivesBtn; wait 1");
  EXPECT_THAT(ben.Do("wait 65; forms"),
              IsSupersetOf({"text _NameText Ann", "text _ContentText Who has a life?", "text _NumText 0/5"}));

  ben.Do("tap Chat/_Button; wait 4");
  EXPECT_THAT(ann.Do("wait 65; forms"), Contains("text _NumText 1/5"));
  EXPECT_THAT(ann.Do("tap MapTab; wait 1; forms"), Contains("text TeamFreeLivesText 1"));

  // The server hears of a player's level at a win.
  ann.Do("tap Level148; wait 1; tap _Play; until level; win 3; until LevelWinUIForm; wait 3; back; wait 15");
  ben.Do(
      "tap MapTab; wait 1; tap Level149; wait 1; tap _Play; until level; win 3; until LevelWinUIForm; wait 3; back; "
      "wait 15");
  for (Game* game : {&ann, &ben}) {
    EXPECT_THAT(game->Do("tap RanksTab; wait 2; forms"),
                IsSupersetOf({"text _Name Ann", "text _Name Ben", "text _Note Cakes"}));
    EXPECT_EQ(game->Finish(), 0);
    EXPECT_THAT(game->lines, Not(Contains(StartsWith("error: "))));
  }
}

}  // namespace
