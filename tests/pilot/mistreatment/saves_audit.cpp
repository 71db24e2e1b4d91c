#include "tests/pilot/mistreatment/saves_audit.h"

#include <algorithm>
#include <filesystem>

#include "account/identity/server_service.h"
#include "app/app.h"
#include "data/all_level_data.h"
#include "data/save_history.h"
#include "engine/core/format.h"
#include "frame/constants/storage_keys.h"
#include "frame/store/data_mgr.h"
#include "standins/server/files.h"
#include "tests/pilot/mistreatment/stored.h"

namespace pilot {
namespace {

std::string PhoneOf(const std::string& save) { return save.substr(0, save.find('/')); }

std::string UserOf(const game::Context& context) { return context.Get<game::ServerService>().BridgeUserId(); }

// Changes with each copy that is taken over.
std::string OriginOf(const game::Context& context) {
  return context.store.GetObjectData<game::SaveHistory>(game::SaveHistory::kKey).phone;
}

}  // namespace

SavesAudit::SavesAudit(Pilot& pilot, Ledger& ledger) : pilot(pilot), context(pilot.app.context), ledger(ledger) {}

// The game opens the same set when it starts.
void SavesAudit::Open() {
  context.store.SetUserId(
      context.store.GetGlobalObjectData<game::UserInfo>(game::ProConst::DATA_LAST_LOGIN_USER).Userid);
  const std::string save = InUse();
  if (const Purchases* purchases = ledger.phones.Find(PhoneOf(save))) static_cast<Purchases&>(ledger) = *purchases;
  if (const SaveBooks* last = ledger.saves.Find(ledger.save)) static_cast<SaveBooks&>(ledger) = *last;
  if (save != ledger.save) TurnTo(save);
  origin = OriginOf(context);
}

void SavesAudit::Close(Ledger& ledger) {
  ledger.saves[ledger.save] = ledger;
  ledger.phones[PhoneOf(ledger.save)] = ledger;
}

void SavesAudit::Sending(const std::shared_ptr<const standins::Traffic>& traffic) {
  uploading = traffic->path == standins::kUploadPath;
  if (uploading && !ledger.sent) ledger.sent = {ledger.level, ledger.payments, ledger.wins, ledger.changes};
  const Books* copy = ledger.cloud.Find(UserOf(context));
  if (copy && traffic->path == standins::kDownloadPath) {
    download = traffic;
    onItsWay = *copy;
  }
}

void SavesAudit::ServerCommitted() {
  if (!std::exchange(uploading, false)) return;
  if (ledger.unseenWin && context.store.GetObjectData<int>(game::ProConst::DATA_PASS_LEVEL_TIMES) > ledger.wins) {
    ledger.BookWin();
  }
  ledger.changesInTheCloud = ledger.changes;
  ledger.sent.reset();
  ledger.cloud[UserOf(context)] = ledger;
  ++ledger.tally["upload of the save"];
}

bool SavesAudit::Follow() {
  if (download && download->result == game::kServerOk) {
    ledger.fetched = onItsWay;
    download.reset();
  }
  const std::string save = InUse();
  const bool isAnother = save != ledger.save;
  if (isAnother) TurnTo(save);
  const std::string before = std::exchange(origin, OriginOf(context));
  if (origin != before || !Fit(ledger)) return TakeOverFromCloud() || isAnother;
  ledger.payments = context.store.GetObjectData<int>(game::ProConst::DATA_PAY_TIMES);
  return isAnother;
}

std::vector<std::string> SavesAudit::SetsOfThisPhone() const {
  const std::string phone = PhoneOf(InUse()) + '/';
  std::vector<std::string> sets{context.store.GetUserId()};
  for (const auto& [save, books] : ledger.saves) {
    if (save.starts_with(phone) && save != ledger.save) sets.push_back(save.substr(phone.size()));
  }
  return sets;
}

std::string SavesAudit::InUse() const {
  const std::string phone = std::filesystem::path(pilot.options.run.dataFolder).filename();
  return phone + '/' + context.store.GetUserId();
}

bool SavesAudit::Fit(const Books& books) const {
  if (context.store.GetObjectData<int>(game::ProConst::DATA_PASS_LEVEL_TIMES) != books.wins) return false;
  const auto progress = context.store.GetObjectData<std::string>(game::ProConst::ALL_LEVEL_DATA_NEW);
  const game::LevelDict levels = game::String2Dictionary(progress).levels;
  const auto agrees = [&](int level) {
    const int* seen = books.winsByLevel.Find(level);
    return levels.Find(level)->WinNum == (seen ? *seen : 0);
  };
  if (!std::ranges::all_of(levels.Levels(), agrees)) return false;
  return std::ranges::all_of(kCounted, [&](game::GameDataEnum kind) {
    const int* held = books.holds.Find(engine::EnumName(kind));
    return (held ? *held : 0) == context.inventory.GetData(kind);
  });
}

// A set that isn't known is a new player's, or the previous one under the name of another user.
void SavesAudit::TurnTo(const std::string& save) {
  if (!ledger.save.empty()) ledger.saves[ledger.save] = ledger;
  ledger.save = save;
  ledger.hasForeignPoints = true;
  if (const SaveBooks* known = ledger.saves.Find(save)) {
    static_cast<SaveBooks&>(ledger) = *known;
  } else if (!Fit(ledger)) {
    static_cast<SaveBooks&>(ledger) = {};
  }
  for (const game::GameDataEnum kind : kCounted) ledger.holds[engine::EnumName(kind)] += 0;
}

bool SavesAudit::TakeOverFromCloud() {
  const Books* copy = ledger.cloud.Find(UserOf(context));
  if (ledger.fetched && Fit(*ledger.fetched)) copy = &*ledger.fetched;
  if (!copy || !Fit(*copy)) return false;
  const auto [level, payments, wins, changes] =
      std::exchange(ledger.sent, {}).value_or(std::array{ledger.level, ledger.payments, ledger.wins, ledger.changes});
  const bool hasNews = changes != ledger.changesInTheCloud;
  const auto order = std::tuple(level, payments, wins) <=> std::tuple(copy->level, copy->payments, copy->wins);
  if (!Fit(ledger) && (order > 0 || (order == 0 && hasNews && ledger.wins > 0))) {
    throw Discrepancy(engine::Format("lost: the cloud's copy of level {0} has replaced a save of level {1}{2}",
                                     copy->level, level, hasNews ? " that was never uploaded" : ""));
  }
  static_cast<Books&>(ledger) = *copy;
  ledger.hasForeignPoints = true;
  ++ledger.daysInAdvance;  // The phones may be in different time zones, so the copy's last day may not be over here.
  ++ledger.tally["copy taken over from the cloud"];
  return true;
}

}  // namespace pilot
