#include "levelflow/continues.h"

#include <algorithm>
#include <optional>

#include "data/excel_mgr.h"
#include "data/gift_configure_data.h"
#include "data/sheets/levels.h"
#include "deriz/eliminate.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "frame/messages/message_center.h"
#include "frame/pro_const.h"
#include "frame/time/time_mgr.h"
#include "levelflow/eliminate_extension.h"
#include "levelflow/level_report.h"
#include "levelflow/level_strategy_data.h"
#include "monetisation/game_track_data.h"

namespace game {
namespace {

constexpr int kLastPriceRow = 7;
constexpr int kNewPlayerDays = 14;

// Without a `payer` the player's tier stands there.
void ReportRevive(Context& context, std::string_view price, std::string_view paidWith,
                  const std::optional<std::string>& payer = {}) {
  LevelReport(context).Add(context.Get<GameTrackData>().ResurrecTimes.Get()).Send(ProConst::TRACK_RESURRECT_GAME);
  LevelReport report(context);
  report.Head().Blank(4).PreProps().BoosterUses().Continues().Add(price).Retries().Add(paidWith).Coins();
  (payer ? report.Add(*payer) : report.Payer()).AlmostWon().Activity().Send(ProConst::TRACK_DUNGEON_REVIVE);
}

void ReportNewPlayer(Context& context) {
  const GameTrackData& player = context.Get<GameTrackData>();
  if (player.InstallFirstDay()) LevelReport(context).Send("level_revive_day0");
  if (player.InstallDays() <= kNewPlayerDays) {
    LevelReport(context).Add(player.ResurrecTimes.Get()).Send("revive_times_within14");
  }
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

GiftContent ApplyToBoard(Context& context, const GiftContent& gift, ContinueTerms terms) {
  LevelProps props;
  GiftContent rest;
  for (const auto& [id, item] : gift) {
    const deriz::PrePropType piece = PieceOf(item.typeID);
    if (item.typeID == GameDataEnum::AddSteps) {
      context.messages.SendMessage(ProConst::MESSAGE_UPDATE_LEVEL_STRATEGY_CONSUME, LevelStrategyEndEnum::resurrection);
      context.eliminate.AddSteps(item.num + terms.extraSteps, false);
    } else if (piece != deriz::PrePropType::None) {
      const int count = item.num * (piece == deriz::PrePropType::Missle ? terms.missilesPerItem : 1);
      std::fill_n(std::back_inserter(props.prePropTypesList), count, piece);
    } else {
      rest[id] = item;
    }
  }
  EliminateExtension::SetDidorEzirPreProps(context, props, false);
  return rest;
}

void ContinueReports::ForCoins(Context& context, int price) {
  const GameTrackData& player = context.Get<GameTrackData>();
  if (player.InstallWithin24Hours()) {
    LevelReport(context).Add(player.ResurrecTimes.Get()).Send(ProConst::TRACK_COIN_RESURRECT_GAME_24_HOURS);
  }
  LevelReport(context).Send(ProConst::TRACK_COIN_RESURRECT_GAME);
  ReportNewPlayer(context);
  ReportRevive(context, engine::ToText(price), "coins");
}

void ContinueReports::ForVideo(Context& context) {
  ReportNewPlayer(context);
  ReportRevive(context, "", "advert");
}

void ContinueReports::ForPack(Context& context) { ReportRevive(context, "", "giftPackage", PayerCode(context)); }

std::string ContinueReports::PayerCode(const Context& context) {
  const GameTrackData& player = context.Get<GameTrackData>();
  const int purchases = player.PayTimes.Get();
  if (purchases < 2) return "";
  const int64_t days = (context.time.GetDateTime().ticks - player.PayDateTime.Get().ticks) / engine::kTicksPerDay;
  const float total = player.PayAmount.Get();
  const auto grade = [](bool best, bool middle) { return best ? '3' : middle ? '2' : '1'; };
  return {grade(days <= 7, days <= 21), grade(purchases >= 5, purchases >= 2), grade(total >= 15, total >= 4)};
}

}  // namespace game
