#include <algorithm>
#include <map>

#include "app/app.h"
#include "data/map_lands.h"
#include "deriz/board/level/drawn_level.h"
#include "deriz/board/level/level_text.h"
#include "deriz/board/pages/page.h"
#include "deriz/eliminate.h"
#include "deriz/manager/boosters.h"
#include "deriz/manager/eliminate_manager.h"
#include "deriz/manager/level_run.h"
#include "deriz/tools/board_text.h"
#include "deriz/tools/simple_player.h"
#include "devtools/autoplayer/candidates.h"
#include "devtools/autoplayer/refresh.h"
#include "engine/core/format.h"
#include "engine/system/files.h"
#include "tests/pilot/pilot.h"

namespace pilot {
namespace {

using namespace deriz;
using engine::Format;

constexpr double kMaxWait = 300;
constexpr std::array<std::string_view, 4> kStrategyNames = {"None", "Hard", "Easy", "AlmostWin"};

template <class T>
T OneOf(const std::string& word, const std::map<std::string, T>& choices) {
  const auto found = choices.find(word);
  if (found == choices.end()) throw std::runtime_error("unknown choice " + word);
  return found->second;
}

Coord CellAt(Arguments words, size_t first) {
  const Coord cell{static_cast<int>(Whole(words[first])), static_cast<int>(Whole(words[first + 1]))};
  if (!cell.OnBoard()) throw std::runtime_error(Format("{0} {1} is off the board", cell.h, cell.w));
  return cell;
}

// A level text is one line full of separators; a drawing has several lines, or none of those.
bool IsDrawing(std::string_view text) {
  return text.find('\n') != std::string_view::npos || text.find('$') == std::string_view::npos;
}

// Opens levels in the match game alone, without lives and forms, and plays whatever level is on the screen.
class LevelWords {
 public:
  explicit LevelWords(Pilot& pilot) : pilot(pilot), game(pilot.app.eliminate) {}

  void Play(const std::string& file) {
    const std::optional<std::string> written = engine::ReadFile(file);
    if (!written) throw std::runtime_error(file + " can't be read");
    std::string text(engine::Trim(*written));
    int number = 0;
    if (IsDrawing(text)) {
      const DrawnLevel drawn = CompileDrawnLevel(*written);
      text = ToCoverString(drawn.cover);
      number = drawn.number;
    }
    if (!ToCoverData(text)) throw std::runtime_error(file + " isn't a level");

    TakeOver();
    const LoadLevelABDataDelegate hostLoader = game.GetManager().LoadLevelABData();
    game.SetLoadLevelABData([text](const std::string&) { return text; });
    Show(number);
    game.SetLoadLevelABData(hostLoader);
    StepUntilSettled();
  }

  void Level(int number) {
    TakeOver();
    Show(number);
    StepUntilSettled();
  }

  void Settle() { pilot.Say(Format("settled after {0} s", engine::ToFixed(StepUntilSettled(), 2))); }

  void Make(const Move& move) {
    if (!Run().Page().GetGrids()[move.from]) {
      throw std::runtime_error(Format("there is no cell {0} {1}", move.from.h, move.from.w));
    }
    Touch(Run(), move);
    pilot.Step(kStepsPerTouch);
  }

  void Hammer(Coord cell, int64_t times) {
    for (; times > 0; --times) {
      Make({cell, cell, PropType::Hammer});
      StepUntilSettled();
    }
  }

  void PlayOut() {
    for (StepUntilSettled(); Showing() && !Run().outcome.HasEnded(); StepUntilSettled()) {
      const std::optional<Move> move = HintedMove(Run());
      if (!move) break;
      const Progress before = ProgressOf(Run());
      Make(*move);
      StepUntilSettled();
      if (Showing() && ProgressOf(Run()) == before) throw std::runtime_error("the board refuses the hinted move");
    }
    if (Showing()) SayOutcome();
  }

  void Board(BoardDetail detail) {
    for (const std::string& row : BoardText(Run().Page(), detail)) pilot.Say(row);
  }

  // Looks at the board twice, since a cover counts only if it has been seen before.
  void Candidates() {
    using namespace autoplayer;
    const Readings readings = ReadingsOf(Run().moves.Shown(), Run().targets);
    const auto look = [&](const Snapshot& before) { return Refreshed(before, Run().Page(), readings, {}); };
    for (const Combination& move : GetAllCombinations(look(look({})))) {
      pilot.Say(Format("{0} {1} {2} {3} {4} {5}", NameOf(move.combinationType), move.moveItem.Y, move.moveItem.X,
                       move.targetItem.Y, move.targetItem.X, move.clearLevel));
    }
  }

  void Objects() {
    for (const std::string& line : ObjectsText(Run().elements.Current())) pilot.Say(line);
  }

  void Counts() {
    pilot.Say(Format("moves {0}", Run().moves.Left()));
    pilot.Say(Format("score {0}", game.Score().score));
    pilot.Say(Format("stars {0}", game.Score().star));
    for (const TargetInfo& target : Run().GetTargetCurrentInfo()) {
      pilot.Say(Format("target {0} {1}", ItemTypeName(target.type), target.count));
    }
    for (int type = 1; type < kItemTypeCount; ++type) {
      const auto itemType = static_cast<EliminateItemType>(type);
      if (!IsSpecialType(itemType) && Removed(type) > 0) {
        pilot.Say(Format("removed {0} {1}", ItemTypeName(itemType), Removed(type)));
      }
    }
    SayOutcome();
    pilot.Say(Format("move-removed {0}", moveRemoved));
    pilot.Say(Format("move-score {0}", moveScore));
  }

 private:
  // From here on the rest of the game neither covers the level nor hears how it goes, and boosters never run out.
  void TakeOver() {
    pilot.app.ui.CloseALLUIForms(false);
    game.InitialEliminate(nullptr);
    Host& host = game.GetManager().host;
    auto texts = host.GetLocalizationTextEvent;
    host = {};
    host.GetLocalizationTextEvent = std::move(texts);
    game.AddUsedPropEvent([this](PropType booster) { game.ChangePropCount(booster, Boosters::Booster().count, 0); });
  }

  void Show(int number) {
    game.SetBackground(LandOf(pilot.app.tables, number).Backdrop);
    if (game.Retry(number, 1, LevelDifficulty::NotSet) != LoadingState::OK) {
      throw std::runtime_error(Format("level {0} can't be loaded", number));
    }
    moveRemoved = moveScore = 0;
    game.AddOnOneInteractionDoneListener([this] {
      moveRemoved = 0;
      for (int colour = 1; colour <= kColourCount; ++colour) moveRemoved += Removed(colour);
      moveScore = game.Score().score;
    });
  }

  bool Showing() const { return game.GetManager().Run(); }
  LevelRun& Run() const {
    if (!Showing()) throw std::runtime_error("no level is on show");
    return *game.GetManager().Run();
  }
  int Removed(int type) const { return game.GetItemDestroyCount(static_cast<EliminateItemType>(type)); }

  double StepUntilSettled() {
    Run();
    return pilot.StepUntil([this] { return !Showing() || IsSettled(Run()); }, kMaxWait, "the board to rest");
  }

  void SayOutcome() const {
    constexpr std::string_view kNames[] = {"playing", "won", "lost"};
    pilot.Say(Format("outcome {0}", kNames[static_cast<int>(Run().outcome.State())]));
  }

  Pilot& pilot;
  Eliminate& game;
  int moveRemoved = 0, moveScore = 0;
};

}  // namespace

void LearnLevelWords(Pilot& pilot) {
  LevelWords& level = pilot.Keep<LevelWords>(pilot);
  pilot.Learn("play FILE", [&](Arguments a) { level.Play(a[0]); });
  pilot.Learn("level NUMBER", [&](Arguments a) { level.Level(static_cast<int>(Whole(a[0]))); });

  pilot.Learn("swap ROW COLUMN up|down|left|right", [&](Arguments a) {
    using enum EliminateDirection;
    const auto direction =
        OneOf<EliminateDirection>(a[2], {{"up", Up}, {"down", Down}, {"left", Left}, {"right", Right}});
    level.Make({CellAt(a, 0), CellAt(a, 0) + Offset(direction)});
  });
  pilot.Learn("tapcell ROW COLUMN", [&](Arguments a) { level.Make({CellAt(a, 0), CellAt(a, 0)}); });
  pilot.Learn("booster Hammer|Horizon|Vertical|Shuffle ROW COLUMN", [&](Arguments a) {
    using enum PropType;
    const auto booster =
        OneOf<PropType>(a[0], {{"Hammer", Hammer}, {"Horizon", Horizon}, {"Vertical", Vertical}, {"Shuffle", Shuffle}});
    level.Make({CellAt(a, 1), CellAt(a, 1), booster});
  });
  pilot.Learn("hammer ROW COLUMN TIMES", [&](Arguments a) { level.Hammer(CellAt(a, 0), Whole(a[2])); });
  pilot.Learn("moves COUNT", [&](Arguments a) {
    Eliminate& game = pilot.app.eliminate;
    game.AddSteps(static_cast<int>(Whole(a[0])) - game.GetInteractionLeftCount(), true);
  });
  pilot.Learn("strategy None|Hard|Easy|AlmostWin GEAR SET", [&](Arguments a) {
    const auto type = std::ranges::find(kStrategyNames, a[0]);
    if (type == kStrategyNames.end()) throw std::runtime_error("unknown choice " + a[0]);
    Eliminate& game = pilot.app.eliminate;
    game.SetDynamicStrategy(static_cast<DynamicStrategy>(type - kStrategyNames.begin()), static_cast<int>(Whole(a[1])));
    game.SetDynamicStrategyPropNumber(static_cast<int>(Whole(a[2])));
  });
  pilot.Learn("strategy", [&](Arguments) {
    const auto [type, gear] = pilot.app.eliminate.GetDynamicStratrgyInfo();
    pilot.Say(Format("{0} {1}", kStrategyNames.at(static_cast<size_t>(type)), gear));
  });
  pilot.Learn("plans", [&](Arguments) {
    for (const MoveResult& move : pilot.app.eliminate.GetDynamicStrategyPropExcuteState()) {
      pilot.Say(Format("{0}\t{1}\t{2}\t{3}\t", move.step, move.strategyName, engine::EnumName(move.rehearsalState),
                       engine::EnumName(move.generateState)) +
                Format("{0}\t{1}\t{2}\t{3}\t{4}\t{5}", move.generateExchangeNumber, move.generateBombNumber,
                       move.generateHorizonNumber, move.generateVerticalNumber, move.generateMissileNumber,
                       move.derizNumber));
    }
  });
  pilot.Learn("playout", [&](Arguments) { level.PlayOut(); });
  pilot.Learn("settle", [&](Arguments) { level.Settle(); });

  pilot.Learn("board", [&](Arguments) { level.Board(BoardDetail::Middle); });
  pilot.Learn("board all", [&](Arguments a) { level.Board(OneOf<BoardDetail>(a[0], {{"all", BoardDetail::All}})); });
  pilot.Learn("candidates", [&](Arguments) { level.Candidates(); });
  pilot.Learn("objects", [&](Arguments) { level.Objects(); });
  pilot.Learn("counts", [&](Arguments) { level.Counts(); });
}

}  // namespace pilot
