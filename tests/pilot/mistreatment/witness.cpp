#include "tests/pilot/mistreatment/witness.h"

#include <algorithm>
#include <iostream>
#include <set>

#include "app/app.h"
#include "data/all_level_data.h"
#include "data/boosters.h"
#include "data/eliminate_data.h"
#include "deriz/manager/boosters.h"
#include "deriz/manager/eliminate_manager.h"
#include "deriz/manager/level_run.h"
#include "engine/core/format.h"
#include "engine/system/files.h"
#include "features/trophy/names.h"
#include "frame/constants/storage_keys.h"
#include "kit/rewards/item_show.h"
#include "payment/ads/bridge/ad_sdk.h"
#include "payment/ads/bridge/advertising.h"
#include "tests/pilot/commits.h"
#include "tests/pilot/mistreatment/stored.h"

namespace pilot {
namespace {

using engine::Format;
using engine::Json;
using namespace game::ProConst;
using enum game::GameDataEnum;

constexpr std::string_view kFlight = "RewardAnimationUIForm2";
constexpr std::string_view kVideoEarned = R"("eventType":5)";
constexpr int kOk = 200;

// Returns the orders that the test store was paid for and hasn't closed yet.
Json OpenOrders(engine::Platform& platform) {
  return Parsed(engine::ReadFile(platform.DataFolder() + '/' + standins::Store::kFile)).value("open", Json::array());
}

}  // namespace

Witness::Witness(Pilot& pilot, std::string file)
    : mails(pilot, ledger), pilot(pilot), context(pilot.app.context), file(std::move(file)) {
  if (const auto text = engine::ReadFile(this->file)) {
    ledger = engine::FromJson<Ledger>(*text);
    pilot.scene.clock.Set(std::max(ledger.nextStart, pilot.options.date.value_or(ledger.nextStart)));
    SetZone(ledger.zone);
  } else {
    ledger.firstStart = pilot.scene.clock.Utc();
    ledger.zone = pilot.options.zone;
  }
  saves.Open();
  pilot.network.Order("", "clock " + pilot.scene.clock.Utc().ToIso());
  const int days = ledger.DaysSince(pilot.scene.clock);
  ledger.daysInAdvance = std::max(0, ledger.daysInAdvance - (days - std::exchange(ledger.days, days)));
  ++ledger.starts;
  if (ledger.unseenWin) SettleUnseenWin();
  NoteOrders();
  grants.Begin();

  // A restart in place clears the bus; its observer stays.
  context.messages.observer = [this, earlier = context.messages.observer](const std::string& name) {
    if (!changes.Listening()) ListenToMessages();
    if (earlier) earlier(name);
  };
  engine::Platform& platform = pilot.scene.devices.platform;
  listening.push_back(Commits::made.On([this](std::string_view file) { OnCommit(file); }));
  listening.push_back(pilot.stepped.On([this] { OnStep(); }));
  listening.push_back(platform.called.On([this](auto, auto method, auto) { isBuying |= method == "buyProduct"; }));
  listening.push_back(platform.answered.On([this](auto, auto method, std::string_view text) {
    const bool earned = method == "OnAdEvent" && text.find(kVideoEarned) != text.npos;
    if (earned) grants.VideoEarned(context.Get<game::Advertising>().adSdk->globalPage);
    if (earned || method == "OnPurchaseCompletedEvent") stakeRaised.Raise();
  }));
  listening.push_back(pilot.network.sent.On([this](const auto& traffic) {
    saves.Sending(traffic);
    teamPoints.Sending(*traffic);
    mails.Sending(*traffic);
    if (traffic->path.find("UserEmail") != traffic->path.npos) stakeRaised.Raise();
    if (std::ranges::count(Entitlements(), traffic->path, &Entitlement::path) == 0) return;
    requests.push_back(traffic);
    stakeRaised.Raise();
  }));
}

void Witness::SetDate(double aheadBy) {
  pilot.scene.clock.Set(engine::AddSeconds(ledger.Truth(pilot.scene.clock), aheadBy));
  ledger.aheadBy = aheadBy;
  // The wrong date may also pass a midnight. After a date that was behind, the next start seems to be ahead until its
  // game has corrected that.
  ledger.daysInAdvance += 2;
}

void Witness::SetZone(float hours) {
  ledger.zone = hours;
  pilot.scene.clock.utcOffset = static_cast<int>(hours * 3600);
}

void Witness::Write() const {
  Ledger written = ledger;
  written.nextStart = std::max(ledger.nextStart, ledger.Truth(pilot.scene.clock));
  SavesAudit::Close(written);
  engine::WriteFile(file, engine::ToJson(written));
}

void Witness::Examine(const std::function<void()>& examination) const try {
  examination();
} catch (const std::exception& error) {
  std::cerr << Format("error: {0} (start {1}, {2})\n", error.what(), ledger.starts, pilot.scene.clock.Utc().ToIso());
  std::_Exit(1);
}

void Witness::ListenToMessages() {
  changes = context.messages.AddMsgListener(MESSAGE_UPDATE_DATA_PROP, [this](const game::GameDataChangedData& change) {
    grants.Note(change);
    if (change.num > 0 && change.Enum != LIFE) stakeRaised.Raise();
  });
  victories = context.messages.AddMsgListener(MESSAGE_UPDATE_VICTORY, [this](const game::EliminateData& win) {
    const bool onTheMap = context.temporary.InLevelType == game::TemporaryData::kMapLevel;
    ledger.unseenWin = onTheMap ? win.Level : Ledger::kTrophyLevel;
    stakeRaised.Raise();
  });
  // What was granted without a show must not cover for a later show without a grant.
  entries = context.messages.AddMsgListener(MESSAGE_UPDATE_ENTER_GAME, [this](bool) { ledger.unshown.clear(); });
}

void Witness::OnCommit(std::string_view database) {
  Examine([&] {
    if (database.ends_with("server.db")) {
      saves.ServerCommitted();
      mails.ServerCommitted();
      return teamPoints.ServerCommitted();
    }
    NoteReplies();
    if (!grants.HasNews() && saves.Follow()) grants.Begin();
    grants.Committed();
  });
  committed.Raise();
}

void Witness::OnStep() {
  Examine([&] {
    if (std::exchange(isBuying, false)) NoteOrders();
    NoteReplies();
    grants.StepEnded();
    teamPoints.StepEnded();
    mails.StepEnded();
    saves.StepEnded();
    CompareBoosters();
    if (ledger.unseenWin) ledger.BookWin();  // Its form has opened in this step.
    NoteRewardsOnShow();
  });
  if (!std::exchange(hasCompared, true)) Compare();
  stepped.Raise();
}

// What happens.

void Witness::NoteOrders() {
  for (const Json& order : OpenOrders(pilot.scene.devices.platform)) {
    if (std::ranges::count(ledger.orders, order.at("orderId").get<std::string>()) > 0) continue;
    ledger.orders.push_back(order.at("orderId"));
    ++ledger.owed[order.at("productId")];
  }
}

void Witness::NoteReplies() {
  std::erase_if(requests, [this](const auto& traffic) {
    if (traffic->result == kOk) grants.ReplyArrived(traffic->path);
    return traffic->result.has_value();
  });
}

// The process was killed during a win. The save may have kept the win or not, as long as all of the save agrees.
void Witness::SettleUnseenWin() {
  const bool kept = context.store.GetObjectData<int>(DATA_PASS_LEVEL_TIMES) > ledger.wins;
  ++ledger.tally[kept ? "unseen win kept" : "unseen win undone"];
  kept ? ledger.BookWin() : ledger.unseenWin.reset();
}

// A form may show only what is on disk. The flight to the counters is the last that is seen of a gift.
void Witness::NoteRewardsOnShow() {
  std::erase_if(flying, [](const auto& item) { return !item; });
  for (const game::BaseUIForm* form : context.ui.VisibleForms()) {
    if (form->Name().find("Reward") == std::string::npos) continue;
    Goods available = ledger.unshown;
    for (const game::ItemShow* cell : form->object.All<game::ItemShow>()) {
      if (std::ranges::count(flying, &cell->object, &engine::Ref<engine::Object>::Get) > 0) continue;
      const game::GameDataEnum type = cell->Item().typeID;
      // Whoever buys it is shown it, even if other payments have brought it before.
      if (type == game::GameDataEnum::REMOVEADS && context.inventory.GetData(type) > 0) continue;
      const std::string kind = engine::EnumName(type);
      if ((available[kind] -= cell->Item().num) < 0) {
        throw Discrepancy(Format("lost: {0} shows {1} {2} that are not saved", form->Name(), cell->Item().num, kind));
      }
      if (form->Name() == kFlight) flying.emplace_back(cell->object);
    }
    if (form->Name() == kFlight) ledger.unshown = available;
  }
}

// What the save says.

void Witness::Compare() {
  Examine([this] {
    CompareWins();
    CompareHolds();
    CompareOrders();
    teamPoints.Compare();
    mails.Compare();
  });
}

void Witness::CompareWins() {
  const auto expect = [](int saved, int seen, std::string_view what) {
    if (saved == seen) return;
    throw Discrepancy(
        Format("{0}: {1} wins {2} were seen, {3} are saved", saved < seen ? "lost" : "twice", seen, what, saved));
  };
  expect(context.store.GetObjectData<int>(DATA_PASS_LEVEL_TIMES), ledger.wins, "in all");

  auto& progress = context.Get<game::AllLevelData>();
  ledger.level = progress.CurrentMaxLevel();
  int onTheMap = 0;
  for (int level = 1; level <= progress.CurrentMaxLevel(); ++level) {
    const int* seen = ledger.winsByLevel.Find(level);
    expect(progress.GetLevelDic(level)->WinNum, seen ? *seen : 0, Format("of level {0}", level));
    if (seen && level == progress.CurrentMaxLevel()) throw Discrepancy(Format("lost: level {0} isn't open", level + 1));
    onTheMap += seen ? *seen : 0;
  }
  const int ofTheTrophy = ledger.winsByLevel[Ledger::kTrophyLevel];
  expect(onTheMap, ledger.wins - ofTheTrophy, "on the map");
  if (ofTheTrophy > 0)
    expect(Saved(context, DATA_COMPETITION).value("level", 0) - 1, ofTheTrophy, "of the trophy's levels");
}

void Witness::CompareHolds() const {
  for (const game::GameDataEnum kind : kCounted) {
    const int booked = *ledger.holds.Find(engine::EnumName(kind)), saved = context.inventory.GetData(kind);
    if (saved != booked) throw Discrepancy(Format("{0} {1} are booked, {2} are saved", booked, kind, saved));
  }
}

// What is bought, given or used while a level runs shows below its board.
void Witness::CompareBoosters() const {
  const deriz::LevelRun* level = pilot.app.eliminate.GetManager().Run();
  if (!level || !level->loop.IsAtRest() || level->boosters.IsUIPropSelected() || level->tutorial.ShouldTutoral())
    return;
  for (const deriz::PropType type : deriz::kBoosterTypes) {
    const int shown = level->boosters.Of(type).count, held = context.inventory.GetData(game::InventoryKindOf(type));
    if (shown != held) throw Discrepancy(Format("the board shows {0} boosters {1}, {2} are held", shown, type, held));
  }
}

// Until it is delivered, an order lies with the store or waits in one of the phone's saves.
void Witness::CompareOrders() const {
  std::map<std::string, std::set<std::string>> waiting;
  const auto add = [&](const Json& list) {
    for (const Json& order : list) waiting[order.at("productId")].insert(order.at("orderId").get<std::string>());
  };
  add(OpenOrders(pilot.scene.devices.platform));
  for (const std::string& set : saves.SetsOfThisPhone()) {
    add(Parsed(context.store.GetPreferences(set).GetText(DATA_PURCHASE_DETAIL)));
  }
  for (const auto& [product, owed] : ledger.owed) {
    if (owed > std::ssize(waiting[product])) throw Discrepancy("lost: a paid order of " + product);
  }
}

}  // namespace pilot
