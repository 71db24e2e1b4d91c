#include "levelflow/continues/continues.h"

#include <algorithm>

#include "analytics/game_track_data.h"
#include "analytics/level_report.h"
#include "data/excel_mgr.h"
#include "data/gift_configure_data.h"
#include "data/gifts.h"
#include "data/sheets/levels.h"
#include "deriz/eliminate.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "frame/constants/analytics_names.h"
#include "frame/constants/topics.h"
#include "frame/messages/message_center.h"
#include "frame/time/time_mgr.h"
#include "levelflow/eliminate_extension.h"
#include "levelflow/eliminate_services.h"
#include "levelflow/strategy/level_strategy_data.h"

namespace game {
namespace {

constexpr int kLastPriceRow = 7;
constexpr std::string_view kPaidWith[] = {"coins", "advert", "giftPackage"};  // by ResurrectType

void ReportRevive(Context& context, ResurrectType type, int coinPrice) {
  const std::string price = type == ResurrectType::Coins ? engine::ToText(coinPrice) : "";
  LevelReport report(context);
  report.Head().Blank(4).PreProps().BoosterUses().Continues().Add(price).Retries();
  report.Add(kPaidWith[static_cast<size_t>(type)]).Coins();
  if (type == ResurrectType::GiftPack) {
    report.Add(PayerCode(context));
  } else {
    report.Payer();
  }
  report.AlmostWon().Activity().Send(ProConst::TRACK_DUNGEON_REVIVE);
}

}  // namespace

CoinContinue GetCoinResurrecGiftData(const Context& context, int num) {
  const std::string id = engine::Format("ContinuousFail{0}", std::min(num, kLastPriceRow));
  const auto* row = context.tables.Get<Resurrection::Sheet1>(id);
  if (row == nullptr) {
    context.scene.log.Error("the prices of continues lack the row " + id);
    return {};
  }
  return {row->Consume, context.Get<GiftConfigureData>().ContentOf(row->Reward)};
}

const GiftItemType* MovesOf(const GiftContent& gift) {
  const GiftItemType* moves = nullptr;
  for (const auto& [id, item] : gift) {
    if (item.typeID == GameDataEnum::AddSteps) moves = &item;
  }
  return moves;
}

GiftContent WithCoinsForMoves(const Context& context, GiftContent gift) {
  constexpr int kFirstContinueMoves = 5;
  int moves = 0;
  GiftContent rest;
  for (const auto& [id, item] : gift) {
    if (item.typeID == GameDataEnum::AddSteps) {
      moves += item.num;
    } else {
      rest[id] = item;
    }
  }
  const int coins = moves * GetCoinResurrecGiftData(context, 1).coin / kFirstContinueMoves;
  if (coins > 0) MergeInto(rest, CoinsAsGift(context, coins));
  return rest;
}

GiftContent ApplyToBoard(Context& context, const GiftContent& gift, ContinueTerms terms) {
  LevelProps props;
  GiftContent used, rest;
  for (const auto& [id, item] : gift) {
    const deriz::PrePropType piece = PieceOf(item.typeID);
    if (item.typeID == GameDataEnum::AddSteps) {
      context.messages.SendMessage(ProConst::MESSAGE_UPDATE_LEVEL_STRATEGY_CONSUME, LevelStrategyEndEnum::resurrection);
      context.eliminate.AddSteps(item.num + terms.extraSteps, /*silent=*/false);
    } else if (piece != deriz::PrePropType::None) {
      const int count = item.num * (piece == deriz::PrePropType::Missle ? terms.missilesPerItem : 1);
      AddPrePropType(props.prePropTypesList, piece, count);
    } else {
      rest[id] = item;
      continue;
    }
    used[id] = item;
  }
  EliminateExtension::SetDidorEzirPreProps(context, props, /*watched=*/false);

  auto& level = context.Get<EliminateServices>();
  if (terms.coins > 0) {
    level.NoteSpent(GameDataEnum::CION, terms.coins);
  } else {
    for (const auto& [id, item] : WithCoinsForMoves(context, used)) level.NoteSpent(item.typeID, item.num);
  }
  return rest;
}

void OnResurrectGame(Context& context, ResurrectType resurrectType, int coinPrice) {
  const GameTrackData& player = context.Get<GameTrackData>();
  const LevelReport bare(context);
  const LevelReport counted = LevelReport(context).Add(player.ResurrecTimes.Get());
  if (resurrectType == ResurrectType::Coins) {
    if (player.InstallWithin24Hours()) counted.Send(ProConst::TRACK_COIN_RESURRECT_GAME_24_HOURS);
    bare.Send(ProConst::TRACK_COIN_RESURRECT_GAME);
  }
  if (resurrectType != ResurrectType::GiftPack) {
    if (player.InstallFirstDay()) bare.Send("level_revive_day0");
    if (player.InstallDays() <= kNewPlayerDays) counted.Send("revive_times_within14");
  }
  counted.Send(ProConst::TRACK_RESURRECT_GAME);
  ReportRevive(context, resurrectType, coinPrice);
}

std::string PayerCode(const Context& context) {
  const GameTrackData& player = context.Get<GameTrackData>();
  const int purchases = player.PayTimes.Get();
  if (purchases < 2) return "";
  const int64_t days = (context.time.GetDateTime().ticks - player.PayDateTime.Get().ticks) / engine::kTicksPerDay;
  const float total = player.PayAmount.Get();
  const auto grade = [](bool best, bool middle) { return best ? '3' : middle ? '2' : '1'; };
  return {grade(days <= 7, days <= 21), grade(purchases >= 5, purchases >= 2), grade(total >= 15, total >= 4)};
}

}  // namespace game
