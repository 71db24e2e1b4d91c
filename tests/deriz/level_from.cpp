#include "tests/deriz/level_from.h"

#include <algorithm>

#include "deriz/board/level/drawn_level.h"
#include "deriz/board/level/level_text.h"
#include "engine/core/format.h"
#include "engine/sound/sounds.h"

namespace deriz {
namespace {

constexpr int64_t kMaxSteps = engine::StepsFor(120);

}  // namespace

MatchGame::MatchGame(uint64_t seed, engine::HeadlessSettings settings)
    : TestScene(std::move(settings)), game(scene, seed) {
  game.InitialEliminate(nullptr);
  game.SetLoadLevelABData([this](const std::string& path) { return hostTexts[path]; });
  hearing = scene.sounds.played.On([this](std::string_view clip) { heard.emplace_back(clip); });
  Listen();
}

MatchGame::~MatchGame() { EXPECT_THAT(errors, testing::IsEmpty()); }

void MatchGame::Listen() {
  const auto note = [this](std::string name) {
    return [this, name](auto... values) { told.push_back((name + ... + (" " + engine::ToText(values)))); };
  };
  game.AddBonusTimeEvent(note("BonusTime"));
  game.AddGameWinnedEvent(note("Winned"));
  game.AddRefreshTooManyEvent(note("RefreshTooMany"));
  game.AddUsedPropEvent(note("PropUsed"));
  game.AddBuyPropEvent(note("BuyProp"));
  game.AddOnTutoralFinishEvent(note("TutoralStep"));
  game.AddPropGroupTriggerListener(note("PropGroup"));
  game.AddGameLosedEvent([this](const std::vector<TargetInfo>& missing) {
    std::string& line = told.emplace_back("Losed");
    for (const TargetInfo& target : missing)
      line += engine::Format(" {0} {1}", ItemTypeName(target.type), target.count);
  });
}

void MatchGame::Offer(int level, const Lines& drawing) {
  EliminateLevelCoverData cover = CompileDrawnLevel(engine::Join(drawing, "\n")).cover;
  for (EliminateLevelData& variant : cover.subLevels) {
    if (variant.targets.empty()) variant.targets = {{EliminateItemType::Coke, 99}};
  }
  hostTexts[engine::Format("Level/main/{0}.txt", level)] = ToCoverString(cover);
}

void MatchGame::Show(const Lines& drawing, LevelDifficulty difficulty, int times) {
  Offer(1, drawing);
  if (game.Retry(1, times, difficulty) != LoadingState::OK) throw std::runtime_error("The level can't be shown");
  game.AddOnOneInteractionDoneListener([this] {
    told.emplace_back("InteractionDone");
    moveRemoved = Removed();
    moveScore = Score();
  });
}

void MatchGame::Play(const Move& move) {
  Touch(Run(), move);
  Step(kStepsPerTouch);
}

double MatchGame::StepUntil(const std::function<bool()>& done) {
  int64_t steps = 0;
  for (; !done(); ++steps) {
    if (steps == kMaxSteps)
      throw std::runtime_error("The level hangs:\n" + engine::Join(Board(BoardDetail::All), "\n"));
    Step();
  }
  return static_cast<double>(steps) * engine::kStepSeconds;
}

double MatchGame::Settle() {
  return StepUntil([this] { return !game.GetManager().Run() || IsSettled(Run()); });
}

EliminateItemType MatchGame::TypeAt(Coord at) const {
  const EliminateItem* piece = Cell(at).GetDerizItem();
  return piece ? piece->GetItemType() : EliminateItemType::None;
}

int MatchGame::Removed() const {
  int sum = 0;
  for (int colour = 1; colour <= kColourCount; ++colour) {
    sum += game.GetItemDestroyCount(static_cast<EliminateItemType>(colour));
  }
  return sum;
}

int MatchGame::TimesHeard(EliminateSoundType sound) const {
  return static_cast<int>(std::ranges::count(heard, engine::Format("deriz/{0}", NameOf(sound))));
}

LevelFrom::LevelFrom(const Lines& drawing, uint64_t seed, LevelDifficulty difficulty) : MatchGame(seed) {
  Show(drawing, difficulty);
  Settle();
}

Lines BoardT(const std::map<Coord, std::string>& words, const std::string& head, const std::string& tail) {
  Lines lines = {head, "page"};
  for (int h = MAX_GRID_HEIGHT - 1; h >= 0; --h) {
    std::string& row = lines.emplace_back();
    for (int w = 0; w < MAX_GRID_WIDTH; ++w) {
      const auto word = words.find({h, w});
      row += (word != words.end() ? word->second : std::to_string((w + 2 * h) % 5 + 1)) + " ";
    }
  }
  lines.push_back("spawn none  slide no");
  lines.push_back(tail);
  return lines;
}

}  // namespace deriz
