#include <bit>

#include "deriz/board/board_host.h"
#include "deriz/board/cells/spawner.h"
#include "deriz/board/pages/page.h"
#include "deriz/elements/board_object.h"
#include "deriz/elements/element_kinds.h"
#include "deriz/elements/looks/bulb_show.h"
#include "deriz/words/effect_names.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using Sound = EliminateSoundType;
using Type = EliminateItemType;

constexpr double kColourChangeTime = 0.5;
constexpr std::string_view kSparks[kColourCount] = {PARTICLE_BULB_RED,    PARTICLE_BULB_GREEN,  PARTICLE_BULB_BLUE,
                                                    PARTICLE_BULB_YELLOW, PARTICLE_BULB_PUPPLE, PARTICLE_BULB_ORANGE};

// Reads groups of `size` bits, beginning with the lowest. Each has one bit set: the highest for the first colour.
std::vector<Type> ColoursInBits(int64_t state, int size) {
  std::vector<Type> colours;
  for (int group = 0; group < size; ++group) {
    const auto bits = static_cast<uint32_t>(state >> group * size) & ((1u << size) - 1);
    if (!std::has_single_bit(bits)) break;
    colours.push_back(static_cast<Type>(size - std::countr_zero(bits)));
  }
  return colours;
}

// The colours of the leftmost spawner of a row, in the highest row where that spawner has any.
std::vector<Type> SpawnedColours(const Cells& cells) {
  for (int h = MAX_GRID_HEIGHT - 1; h >= 0; --h) {
    for (int w = 0; w < MAX_GRID_WIDTH; ++w) {
      if (!cells(h, w) || !cells(h, w)->ExistSpawner()) continue;
      if (std::vector<Type> colours = cells(h, w)->GetSpawner()->SpawnDerizTypes(); !colours.empty()) return colours;
      break;
    }
  }
  return {};
}

// A panel of lights that all wear one colour, and the next after every move. A match of that colour puts one out, and
// so does a special piece.
class Bulb : public BoardObject {
 public:
  Bulb(LevelRun& run, EliminateItem& item) : BoardObject(run, item), lights(Show().Need<BulbShow>()) {}

  void SetUp(const EliminateItemData& record, CellSpan cells) override {
    BoardObject::SetUp(record, cells);
    item.SetPosition(item.GetContainGrid()->Position() + engine::Vec3(GRID_SIDE_SIZE, -GRID_SIDE_SIZE));
    SetBulbTypes(record.typeState);
  }

  void OnOneInteractionDoneBeforeReaction() override { oneNewInteractionRound = true; }

  void OnOneInteractionDoneAfterReaction() override {
    if (!std::exchange(oneNewInteractionRound, false)) return;
    bulbTypeNextIndex = (bulbTypeNextIndex + 1) % bulbTypes.size();
    change.Stop();
    change = item.Run(BulbChangeColor());
  }

 private:
  void SetBulbTypes(int64_t state) {
    std::vector<Type> cycle = state & BULB_USE_SPAWN_TAG
                                  ? SpawnedColours(item.Page().GetGrids())
                                  : ColoursInBits(state, state & BULB_NEW_STATE_TAG ? kColourCount : kColourCount - 1);
    if (!cycle.empty()) bulbTypes = std::move(cycle);
    lights.SetColour(Colour());
  }

  // The old colour counts until the new one has come.
  engine::Routine BulbChangeColor() {
    co_await lights.FadeTo(bulbTypes[bulbTypeNextIndex], kColourChangeTime);
    bulbTypeIndex = bulbTypeNextIndex;
  }

  void OnPartHit(const PartHit& hit) override {
    if (!hit.IsSpecial() && hit.type != Type::All && hit.type != Colour()) return;
    ShowEffect(kSparks[ToInt(Colour()) - 1], lights.LightPosition(item.LifeIndex()));
    Play(Sound::Bulb);
    LoseLife();
    item.Host().FreshTarget(Type::Bulb, -1, /*isPreFresh=*/false);
  }

  void OnDeath() override {
    ShowEffect(PARTICLE_BULB_PANEL);
    Play(Sound::BulbPanel);
  }

  Type Colour() const { return bulbTypes[bulbTypeIndex]; }

  BulbShow& lights;
  std::vector<Type> bulbTypes = {Type::Deriz1, Type::Deriz2, Type::Deriz3, Type::Deriz4, Type::Deriz5};
  size_t bulbTypeIndex = 0, bulbTypeNextIndex = 0;
  bool oneNewInteractionRound = true;  // it hears each event once for every part
  engine::Handle change;
};

}  // namespace

std::unique_ptr<PieceElement> MakeBulb(LevelRun& run, EliminateItem& item) { return Make<Bulb>(run, item); }

}  // namespace deriz
