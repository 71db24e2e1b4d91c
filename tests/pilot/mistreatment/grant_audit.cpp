#include "tests/pilot/mistreatment/grant_audit.h"

#include <algorithm>

#include "data/gift_configure_data.h"
#include "data/save_history.h"
#include "engine/core/format.h"
#include "features/pass/names.h"
#include "features/pass/pass_check_services.h"
#include "frame/constants/storage_keys.h"
#include "levelflow/continues/continues.h"
#include "tests/pilot/mistreatment/stored.h"

namespace pilot {
namespace {

using engine::Format;
using engine::Json;
using By = Entitlement::By;
using enum game::GameDataEnum;

constexpr std::string_view kDelivered = game::ProConst::DATA_DELIVERED_ORDERS;
// Changes with a gift that comes by itself on each of the player's phones, as from the calendar.
constexpr std::string_view kHistory = game::SaveHistory::kKey;

Json FieldsOf(const Json& record, std::span<const std::string_view> fields) {
  Json chosen = fields.empty() ? record : Json::object();
  for (const std::string_view field : fields) chosen[field] = record.value(field, Json());
  return chosen;
}

bool Spend(int& credit) { return credit > 0 && credit-- > 0; }

// Whether `gained` is what the product contains. Two things may be missing: "no advertisements", which nobody gets a
// second time, and the moves and props of a second chance, which go to the board.
bool IsDeliveryOf(const game::GiftContent& content, std::string_view reason, const Goods& gained) {
  size_t delivered = 0;
  for (const auto& [id, item] : content) {
    const bool onTheBoard = reason == "ResurrectionActivityItem" &&
                            (item.typeID == AddSteps || (item.typeID >= BOMB && item.typeID <= PLANES));
    const int* amount = gained.Find(engine::EnumName(item.typeID));
    if (amount ? *amount != item.num : item.typeID != REMOVEADS && !onTheBoard) return false;
    delivered += amount != nullptr;
  }
  return delivered == gained.size();
}

}  // namespace

void GrantAudit::Note(const game::GameDataChangedData& change) { uncommitted.push_back(change); }

void GrantAudit::VideoEarned(std::string_view placement) { videos += PaysInGoods(placement); }

void GrantAudit::ReplyArrived(std::string_view path) {
  const auto row = std::ranges::find(Entitlements(), path, &Entitlement::path);
  if (row != Entitlements().end()) ++replies[row->path];
}

void GrantAudit::Committed() {
  const bool comesAgain = SavedText(context, kHistory).value_or("") != marks.at(kHistory);
  std::map<std::string, Changes> byReason;
  for (const game::GameDataChangedData& change : std::exchange(uncommitted, {})) {
    const std::string kind = engine::EnumName(change.Enum);
    if (int* held = ledger.holds.Find(kind)) {
      *held += change.num;
      ledger.changes += !comesAgain;  // Another phone's save may replace it.
    }
    Changes& changes = byReason[change.change_reason];
    changes.costCoins |= change.Enum == CION && change.num < 0;
    if (change.num < 0) continue;
    changes.gained[kind] += change.num;
    ledger.unshown[kind] += change.num;
  }
  for (const auto& [reason, changes] : byReason) Judge(reason, changes);
  NoticeBoughtPass();
  ReadMarks();
}

void GrantAudit::StepEnded() {
  if (!uncommitted.empty()) Committed();  // They changed nothing, as a life does when there is no room for it.
  if (videos > 0) throw Discrepancy("lost: a video was watched to its end, and nothing was granted");
  for (const auto& [path, unpaid] : replies) {
    if (unpaid > 0) throw Discrepancy(Format("lost: the reply to {0} arrived, and nothing was granted", path));
  }
}

void GrantAudit::Judge(const std::string& reason, const Changes& changes) {
  bool known = false;
  for (const Entitlement& entitlement : Entitlements()) {
    if (std::ranges::count(entitlement.reasons, reason) == 0) continue;
    known = true;
    if (changes.gained.empty()) {
      if (entitlement.by == By::Coins && changes.costCoins) throw Discrepancy("lost: paid for nothing at " + reason);
    } else if (Redeem(entitlement, reason, changes)) {
      ++ledger.tally["grant " + reason];
      return;
    }
  }
  if (changes.gained.empty()) return;
  const char* lack = known ? "no order, video, reply or mark of its commit stands for"
                           : "no row of entitlements.cpp says what must stand for";
  throw Discrepancy(Format("unearned: {0} the grant of {1} by {2}", lack, engine::ToJson(changes.gained), reason));
}

bool GrantAudit::Redeem(const Entitlement& entitlement, const std::string& reason, const Changes& changes) {
  switch (entitlement.by) {
    case By::Mark:
      return RedeemMark(entitlement.mark, entitlement.reasons.front());
    case By::Order:
      return RedeemOrder(reason, changes.gained);
    case By::Video:
      return Spend(videos);
    case By::Mail:
      return mails.Redeem(marks.at(entitlement.mark.key), SavedText(context, entitlement.mark.key).value_or(""));
    case By::Reply:
      return Spend(replies[entitlement.path]);
    case By::Coins:
      return changes.costCoins;
    case By::Nothing:
      break;
  }
  return true;
}

bool GrantAudit::RedeemOrder(const std::string& reason, const Goods& gained) {
  for (const auto& [product, owed] : ledger.owed) {
    const game::GiftData* gift = context.Get<game::GiftConfigureData>().GetShopExcelData(product);
    // Moves that come when their level is over are worth coins.
    const bool delivered = IsDeliveryOf(gift->Content, reason, gained) ||
                           IsDeliveryOf(game::WithCoinsForMoves(context, gift->Content), reason, gained);
    if (delivered && SpendOrder(product)) return true;
  }
  return false;
}

// An order comes again if another phone's save has replaced the one that had it, but never twice into the same save.
bool GrantAudit::SpendOrder(const std::string& product) {
  if (Spend(ledger.owed[product])) return true;
  const Json orders = Saved(context, kDelivered);
  if (orders == Parsed(marks.at(kDelivered))) return false;
  const Json& newest = orders.back();
  return newest.at("productId") == product && std::ranges::count(orders, newest) == 1 &&
         std::ranges::count(ledger.orders, newest.at("orderId").get<std::string>()) > 0;
}

bool GrantAudit::RedeemMark(const Mark& mark, std::string_view name) {
  const Json before = Parsed(marks.at(mark.key));
  const Json change = Json::diff(FieldsOf(before, mark.fields), FieldsOf(Saved(context, mark.key), mark.fields));
  if (change.empty()) return false;

  std::string claim = Format("{0} {1}", name, mark.key);
  if (mark.daily) {
    if (mark.several) claim += ' ' + change.dump();
    const int days = ledger.DaysOwed(context.scene.clock);
    if (++ledger.daily[claim] <= days) return true;
    throw Discrepancy(Format("twice: in {0} days the reward {1} has come {2} times", days, claim, ledger.daily[claim]));
  }
  for (const std::string_view field : mark.period) {
    claim += ' ' + (field == Mark::kWins ? engine::ToText(ledger.wins) : before.value(field, Json()).dump());
  }
  if (mark.several) claim += ' ' + change.dump();
  if (std::ranges::count(ledger.claims, claim) > 0) throw Discrepancy("twice: the reward " + claim);
  ledger.claims.push_back(claim);
  return true;
}

// The season pass is the only product that adds nothing to the inventory.
void GrantAudit::NoticeBoughtPass() {
  constexpr std::string_view kKey = game::ProConst::DATA_PASS_CHECK;
  const auto isVip = [](std::string_view text) { return text.find(R"("vip":true)") != text.npos; };
  if (isVip(marks.at(kKey)) || !isVip(SavedText(context, kKey).value_or(""))) return;
  const auto* pass = context.Get<game::GiftConfigureData>().GetShopExcelData(game::PassCheckServices::kProduct);
  if (!SpendOrder(pass->CommodityID)) throw Discrepancy("unearned: no order stands for the season pass");
  ++ledger.tally["grant of the season pass"];
}

void GrantAudit::ReadMarks() {
  for (const std::string_view key : {kDelivered, kHistory}) marks[key] = SavedText(context, key).value_or("");
  for (const Entitlement& entitlement : Entitlements()) {
    const std::string_view key = entitlement.mark.key;
    if (!key.empty()) marks[key] = SavedText(context, key).value_or("");
  }
}

}  // namespace pilot
