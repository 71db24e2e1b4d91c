#include "levelflow/level_entry.h"

#include <algorithm>
#include <utility>

#include "data/all_level_data.h"
#include "data/excel_mgr.h"
#include "data/sheets/levels.h"
#include "features/ladder/third_order_activity_services.h"
#include "features/trophy/competition_services.h"
#include "frame/context.h"
#include "frame/store/data_mgr.h"
#include "kit/lives/life_services.h"
#include "levelflow/level_in_play.h"
#include "levelflow/lives/life_to_play.h"

namespace game {
namespace {

using deriz::PrePropType;
using enum GameDataEnum;

// What a chosen slot puts on the board.
struct SlotChoice {
  GameDataEnum kind;
  PrePropType piece;
  int pieces;
  bool paid;
};
constexpr SlotChoice kSlotChoices[] = {
    {BOMB, PrePropType::Bomb, 1, true},     {UNLIMITEDBOMB, PrePropType::Bomb, 1, false},
    {CUBE, PrePropType::Exchange, 1, true}, {UNLIMITEDCUBE, PrePropType::Exchange, 1, false},
    {PLANES, PrePropType::Missle, 2, true}, {UNLIMITEDPLANES, PrePropType::Missle, 2, false},
};

void PayForSlots(Context& context, std::span<const GameDataEnum> chosen, std::string_view reason, LevelProps& props) {
  std::vector<GameDataEnum>& paid = context.Get<LevelInPlay>().data.DepositProps;
  paid.clear();
  for (const GameDataEnum kind : chosen) {
    const SlotChoice* choice = std::ranges::find(kSlotChoices, kind, &SlotChoice::kind);
    if (choice == std::end(kSlotChoices)) continue;
    if (choice->paid && context.inventory.AddData(kind, -1, reason, /*sendMessage=*/true)) paid.push_back(kind);
    AddPrePropType(props.prePropTypesList, choice->piece, choice->pieces);
  }
}

void StakeLadder(ThirdOrderActivityServices& ladder, LevelProps& props) {
  using enum ThirdOrderActivityStageEnum;
  const ThirdOrderActivityStageEnum stage = ladder.GetStage();
  if (ladder.IsStart() && stage != NoStage) {
    for (const GameDataEnum kind : ladder.GetReward()) {
      if (const PrePropType piece = PieceOf(kind); piece != PrePropType::None) props.activityProps.push_back(piece);
    }
  }
  if (stage >= OneStage && stage <= ThreeStage) {
    props.activityPropSendShowStyle = static_cast<deriz::ActivityPropSendShowStyle>(stage);
  }
  ladder.Fail();
}

}  // namespace

LevelBtnEnum KindOfMapLevel(const Context& context, int level) {
  const auto* row = context.tables.Get<Level::Sheet1>(level);
  return static_cast<LevelBtnEnum>(row ? row->Type : 0);
}

LevelBtnEnum KindOfStage(const Context& context) {
  const auto* row = context.tables.Get<CompetitionLevel::Sheet1>(context.Get<CompetitionServices>().GetLevel());
  return static_cast<LevelBtnEnum>(row ? row->Type : 0);
}

bool HasNewLevels(const Context& context) {
  const LevelBtnEnum newest = KindOfMapLevel(context, context.Get<AllLevelData>().CurrentMaxLevel());
  const bool onTheMap = newest >= LevelBtnEnum::Normal && newest <= LevelBtnEnum::GoldLevels;
  const CompetitionServices& competition = context.Get<CompetitionServices>();
  return onTheMap || competition.IsShow() || competition.IsPopUp();
}

LevelBtnEnum KindOfPlayedLevel(const Context& context, int level) {
  const TemporaryData& run = context.temporary;
  return run.InLevelType == TemporaryData::kMapLevel ? KindOfMapLevel(context, level) : run.LevelEnum;
}

deriz::LevelDifficulty DifficultyOf(LevelBtnEnum kind, deriz::LevelDifficulty otherwise) {
  switch (kind) {
    case LevelBtnEnum::Normal:
    case LevelBtnEnum::GoldLevels:
      return deriz::LevelDifficulty::Normal;
    case LevelBtnEnum::Hard:
      return deriz::LevelDifficulty::Hard;
    case LevelBtnEnum::SuperHard:
      return deriz::LevelDifficulty::SuperHard;
    default:
      return otherwise;
  }
}

PrePropType PieceOf(GameDataEnum kind) {
  switch (kind) {
    case BOMB:
      return PrePropType::Bomb;
    case LINE:
      return PrePropType::Line;
    case CUBE:
      return PrePropType::Exchange;
    case PLANES:
      return PrePropType::Missle;
    default:
      return PrePropType::None;
  }
}

void AddPrePropType(std::vector<PrePropType>& list, PrePropType propType, int num) {
  std::fill_n(std::back_inserter(list), num, propType);
}

LevelProps TakeProps(Context& context, std::span<const GameDataEnum> chosen, bool watchedVideo,
                     std::string_view reason) {
  LevelProps props;
  if (watchedVideo) props.prePropTypesList = {PrePropType::Bomb, PrePropType::Missle};
  PayForSlots(context, chosen, reason, props);
  StakeLadder(context.Get<ThirdOrderActivityServices>(), props);
  return props;
}

void RefundEntry(Context& context) {
  constexpr std::string_view kReason = "EnterGame";
  TemporaryData& run = context.Get<LevelInPlay>().data;
  auto refund = context.store.Transaction();
  ReturnLife(context);
  for (const GameDataEnum kind : std::exchange(run.DepositProps, {}))
    context.inventory.AddData(kind, 1, kReason, /*sendMessage=*/true);
  context.Get<ThirdOrderActivityServices>().Victory(/*newLevel=*/false);
  refund.Commit();
}

}  // namespace game
