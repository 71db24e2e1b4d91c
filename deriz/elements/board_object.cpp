#include "deriz/elements/board_object.h"

#include "deriz/board/board_host.h"
#include "deriz/board/level/object_plan.h"
#include "deriz/board/pages/page.h"
#include "deriz/board/pieces/controller_move.h"
#include "deriz/elements/elements.h"
#include "deriz/reactions/hits.h"
#include "deriz/reactions/react.h"
#include "deriz/reactions/target_flights.h"
#include "deriz/rules/missile_aim.h"
#include "engine/motion/clip_player.h"

namespace deriz {

BoardObject* BoardObject::Of(const EliminateItem* piece) {
  return piece ? dynamic_cast<BoardObject*>(piece->Element()) : nullptr;
}

void BoardObject::SetUp(const EliminateItemData&, CellSpan cells) {
  CentreOn(cells);
  SetItemListeners(PlaceParts(cells));
  if (item.EnableFall() && !item.GetListeners().empty()) item.SetControllerMove(std::make_shared<ControllerMove>(item));
}

BoardObject::Parts BoardObject::PlaceParts(CellSpan cells) {
  Parts parts;
  for (EliminateGrid* cell : cells) {
    EliminateItem* part = item.Page().GetItemInstance(PartTypeOf(item.GetOriginItemType()));
    if (!part) throw std::runtime_error("The parts of an object have no template");
    cell->PlaceNew(*part);
    parts.emplace_back(part);
  }
  return parts;
}

void BoardObject::SetItemListeners(Parts parts) {
  int lives = 0;
  for (const auto& part : parts) {
    part->SetItemController(&item);
    lives += part->GetListenerLifeCount();
  }
  item.JustSetItemListeners(std::move(parts));
  if (item.Definition().countLifeFromListeners && lives > 0) item.ResetTotalLifeCount(lives);
}

void BoardObject::CentreOn(CellSpan cells) {
  engine::Vec3 sum;
  for (const EliminateGrid* cell : cells) sum += cell->Position();
  item.SetPosition(sum / static_cast<float>(cells.size()));
}

void BoardObject::FromListenerDestroy(EliminateItemType hit, EliminateItem& listener, int reactionIndex) {
  if (!item.TakesHitsNow() || item.IsItemLocked()) return;
  if (!item.NoteReaction(reactionIndex) && MissileAim::MultiGridLimitDestroyTimes(item)) return;
  OnPartHit({hit, listener, reactionIndex});
}

bool BoardObject::LoseLife() {
  const Worth worth = reactions.flights.Appraise(item);
  item.StartItemDestroy(/*isTarget=*/false, /*destroyDirectly=*/false, EliminateItem::delayDestroyTime);
  reactions.hits.OnItemControllerDestroy(item, worth);
  for (const Coord at : PartCells()) item.Page().OnGridDestroy(at.h, at.w);
  if (!item.IsDying()) item.Look().animator.Jump();
  return item.IsDying();
}

void BoardObject::OnHit() {
  ShowLife();
  if (!item.IsDying()) return;
  dying = DelayOutcome();
  OnDeath();
}

void BoardObject::ShowLife() { lifeShows.Show(item.IsDying() ? LifeShows::kDead : item.LifeIndex()); }

Coord BoardObject::OwnCell() const { return item.GetContainGrid()->At(); }

std::vector<Coord> BoardObject::PartCells() const {
  std::vector<Coord> cells;
  for (const auto& part : item.GetListeners()) {
    if (part) cells.push_back(part->GetContainGrid()->At());
  }
  return cells;
}

engine::Vec2 BoardObject::Towards(const EliminateGrid& cell) const { return (cell.Position() - item.Position()).XY(); }

Busy::Token BoardObject::Work() const { return elements.AtWork(item.Page()).Hold(); }

engine::Hold BoardObject::DelayOutcome() const { return item.Host().SomeItemWaitToGenerate(); }

void BoardObject::PlayOnChildren(std::string_view state) const {
  for (engine::ClipPlayer* player : Show().All<engine::ClipPlayer>()) {
    if (&player->object != &Show()) player->Play(state);
  }
}

}  // namespace deriz
