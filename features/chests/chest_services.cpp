#include "features/chests/chest_services.h"

#include <algorithm>
#include <array>

#include "data/claim.h"
#include "data/excel_mgr.h"
#include "data/start_level.h"
#include "data/weighted_draw.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "features/chests/names.h"
#include "frame/constants/ad_placements.h"
#include "frame/messages/message_center.h"
#include "frame/store/data_mgr.h"

namespace game {
namespace {

constexpr std::array kRows{1, 2, 3, 4, 5};
constexpr uint64_t kStream = 0xC4E57;  // keeps the draws apart from the others of the same seed

}  // namespace

ChestServices::ChestServices(Context& context, Terms terms)
    : context(context), terms(terms), random(context.scene.seed ^ kStream) {}

void ChestServices::Init() { record = context.store.GetObjectData<ChestData>(terms.key); }

int ChestServices::Capacity() const {
  return std::max(1, context.tables.Tunable(engine::Format("{0}MaxLevel", terms.name)).Consume);
}

std::string ChestServices::RowName(int row) const { return engine::Format("{0}Reward{1}", terms.name, row); }

int ChestServices::Random() {
  const auto weight = [this](int row) { return std::max(0, context.tables.Tunable(RowName(row)).Consume); };
  int others = 0;
  for (const int row : kRows) others += row == 1 ? 0 : weight(row);
  // The first row can be drawn even without a weight, and takes one chance from the others.
  const bool hasChoice = others > 1;
  const bool cameTwice = terms.avoidsThirdRepeat && record.recordReward1 == record.recordReward2;

  int drawn = 0;
  do {
    drawn = *WeightedDraw(kRows, weight, random);
  } while (cameTwice && hasChoice && drawn == record.recordReward1);
  return drawn;
}

std::optional<int> ChestServices::ReceiveReward() {
  if (!IsFull()) return std::nullopt;
  const int row = Random();
  const int giftId = context.tables.Tunable(RowName(row)).Reward;
  const std::string reason = engine::Format("{0}Services", terms.name);
  Claim(context, giftId, {reason}, [&] {
    record = {.num = record.num - Capacity(), .recordReward1 = row, .recordReward2 = record.recordReward1};
    Save();
  });
  return giftId;
}

void ChestServices::Save() { context.store.SaveObjectData(terms.key, record); }

StarChestServices::StarChestServices(Context& context)
    : ChestServices(context, {.name = "StarChest",
                              .key = ProConst::STAR_CHEST_SERVIVES_DATA,
                              .placement = ProConst::AD_PAGE_STARREWARDS,
                              .avoidsThirdRepeat = false}) {}

bool StarChestServices::IsOpen() const { return HasReached(context, "StarChestStart"); }

void StarChestServices::AddLevelChestNum(int before, int stars) {
  initNum = before;
  endNum = stars;
  if (!IsOpen()) return;
  record.num += std::max(0, stars - before);
  Save();
  context.messages.SendMessage(ProConst::MESSAGE_STRATR_STAR_CHEST);
}

LevelChestServices::LevelChestServices(Context& context)
    : ChestServices(context, {.name = "LevelChest",
                              .key = ProConst::LEVEL_CHEST_SERVIVES_DATA,
                              .placement = ProConst::AD_PAGE_LEVELREWARDS,
                              .avoidsThirdRepeat = true}) {}

}  // namespace game
