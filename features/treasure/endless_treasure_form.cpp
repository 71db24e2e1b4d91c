#include "features/treasure/endless_treasure_form.h"

#include <algorithm>

#include "data/excel_mgr.h"
#include "engine/core/scene.h"
#include "engine/motion/sequence.h"
#include "engine/ui/rect.h"
#include "features/treasure/endless_treasure_item.h"
#include "features/treasure/endless_treasure_services.h"
#include "features/treasure/names.h"
#include "features/treasure/sheets.h"
#include "frame/dialogs/occlude_ui_form.h"
#include "frame/resources/object_pool_mgr.h"

namespace game {
namespace {

constexpr float kCellSeconds = 0.2f;

bool IsNode(const EndlessTreasure::Sheet1* row) {
  return row && row->Type >= static_cast<int>(TreasureNodeType::Free) &&
         row->Type <= static_cast<int>(TreasureNodeType::Paid);
}

}  // namespace

void EndlessTreasureForm::Create() {
  for (int key = 1; key <= std::ssize(pools); ++key)
    lines.push_back({key, Bind(engine::Format("_ItemPos{0}", key)), {}});
  OnButton("_Close", [this] { Close(); });
  ReceiveMessage(ProConst::MESSAGE_ENDLESS_TREASURE_RECEIVE, this, &EndlessTreasureForm::Receive);
  Keep(context.Get<EndlessTreasureServices>().nodeTaken.On(std::bind_front(&EndlessTreasureForm::OnNodeTaken, this)));
}

void EndlessTreasureForm::Init() {
  for (Line& line : lines) {
    while (AddItem(line)) continue;
    ShowSlots(line);
  }
  Bind<Countdown>("Timer").For(context.Get<EndlessTreasureServices>().RemainingTime());
}

void EndlessTreasureForm::Hiding() {
  EventForm::Hiding();
  for (Line& line : lines) {
    for (const auto& cell : std::exchange(line.cells, {})) GiveBack(line, *cell);
    Unblock(line, MoveEnd::LineEmpty);
  }
  context.Get<EndlessTreasureServices>().HideUIFrom();
}

void EndlessTreasureForm::OnDestroy() { context.Get<EndlessTreasureServices>().HideUIFrom(); }

// Adds a cell in the next free slot. Returns null if the line is full, or its list has no more nodes.
EndlessTreasureItem* EndlessTreasureForm::AddItem(Line& line) {
  const TreasureList& list = context.Get<EndlessTreasureServices>().GetEndlessTreasureDataList(line.key);
  const int index = static_cast<int>(line.cells.size());
  if (index >= line.slots->ChildCount() || index >= std::ssize(list)) return nullptr;
  const auto* row = context.tables.Get<EndlessTreasure::Sheet1>(list[index].id);
  if (!IsNode(row)) {
    scene.log.Warning(engine::Format("the treasure's node {0} cannot be shown", list[index].id));
    return nullptr;
  }

  engine::Object& parent = Bind("_Parent");
  const engine::Vec2 position = engine::PointIn(parent, line.slots->Child(index));
  auto& cell = context.pools.TakePrefab(pools[line.key - 1], parent, position).Need<EndlessTreasureItem>();
  cell.object.SetName(engine::Format("Node{0}", row->id));
  line.cells.emplace_back(cell);
  cell.Init(line.key, *row, /*behind=*/index > 0);
  cell.ShowSkin(index);
  return &cell;
}

void EndlessTreasureForm::GiveBack(const Line& line, EndlessTreasureItem& cell) {
  cell.Hiding();
  context.pools.SavePrefab(pools[line.key - 1], cell.object);
}

void EndlessTreasureForm::ShowSlots(const Line& line) const {
  for (engine::Object* slot : line.slots->Children()) slot->SetActive(slot->Index() < std::ssize(line.cells));
}

EndlessTreasureForm::Line* EndlessTreasureForm::LineWithCells(int key) {
  const auto line = std::ranges::find(lines, key, &Line::key);
  return line == lines.end() || line->cells.empty() ? nullptr : &*line;
}

void EndlessTreasureForm::OnNodeTaken(int key, int reward) {
  Line* line = LineWithCells(key);
  if (line == nullptr) return;
  if (!std::exchange(line->blocking, true)) OccludeUIForm::Show(context, "EndlessTreasureItem");
  EndlessTreasureItem& cell = *line->cells.front();
  cell.object.SetIndex(-1);
  cell.ReceiveRaward(reward);
}

void EndlessTreasureForm::Receive(int key) {
  if (Line* line = LineWithCells(key)) Run(Move(*line));
}

engine::Routine EndlessTreasureForm::Move(Line& line) {
  co_await Resize(line.cells.front()->object, 0);
  GiveBack(line, *line.cells.front());
  line.cells.erase(line.cells.begin());
  if (line.cells.empty()) {
    ShowSlots(line);
    Unblock(line, MoveEnd::LineEmpty);
    if (std::ranges::all_of(lines, [](const Line& each) { return each.cells.empty(); })) Close();
    co_return;
  }

  // Hides the arrows, which would be drawn across the rising cells.
  for (engine::Object* slot : line.slots->Children()) slot->SetActive(false);
  engine::Handle moving;
  for (int index = 0; const auto& cell : line.cells) {
    cell->MoveUp(index);
    const engine::Vec2 position = engine::PointIn(Bind("_Parent"), line.slots->Child(index++));
    moving = engine::Sequence(cell->object).Move(cell->object, position, kCellSeconds, engine::Ease::Linear).Go();
  }
  co_await moving;

  EndlessTreasureItem* added = AddItem(line);
  ShowSlots(line);
  if (added) {
    added->object.SetScale(0);
    co_await Resize(added->object, 1);
  }
  Unblock(line, added ? MoveEnd::CellEntered : MoveEnd::NothingToAdd);
}

engine::Routine EndlessTreasureForm::Resize(engine::Object& cell, float scale) {
  const engine::Handle resizing =
      engine::Sequence(cell).Scale(cell, {scale, scale}, kCellSeconds, engine::Ease::Linear).Go();
  co_await resizing;
}

void EndlessTreasureForm::Unblock(Line& line, MoveEnd end) {
  constexpr int kEndsPerLine = 3;
  if (!std::exchange(line.blocking, false)) return;
  OccludeUIForm::Close(context, Name() + engine::ToText((line.key - 1) * kEndsPerLine + static_cast<int>(end)));
}

}  // namespace game
