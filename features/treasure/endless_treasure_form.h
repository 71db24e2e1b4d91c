#pragma once

#include <string>
#include <vector>

#include "kit/events/event_form.h"

namespace game {

class EndlessTreasureItem;

// The chain on screen: a line of at most three cells for each list. Only its close button and its last claim close it.
// The slots of line N are the children of "_ItemPosN"; a slot shows, with its arrow, while a cell stands there.
class EndlessTreasureForm : public EventForm {
 public:
  using EventForm::EventForm;
  void Fields(auto& f) { EventForm::Fields(f), f("pools", pools); }
  void Create() override;
  void Hiding() override;

  void Init();
  void Close() { CloseUIForm(); }

 private:
  struct Line {
    int key;  // of its list
    engine::Ref<engine::Object> slots;
    std::vector<engine::Ref<EndlessTreasureItem>> cells;
    bool blocking = false;  // from a claim until the line has moved up
  };
  // How a move ended, for the log.
  enum class MoveEnd { CellEntered = 1, NothingToAdd = 2, LineEmpty = 3 };

  void OnDestroy() override;
  Line* LineWithCells(int key);
  EndlessTreasureItem* AddItem(Line& line);
  void GiveBack(const Line& line, EndlessTreasureItem& cell);
  void ShowSlots(const Line& line) const;

  void OnNodeTaken(int key, int reward);
  void Receive(int key);
  engine::Routine Move(Line& line);
  engine::Routine Resize(engine::Object& cell, float scale);
  void Unblock(Line& line, MoveEnd end);

  std::vector<std::string> pools;  // of the cells, one for each line
  std::vector<Line> lines;
};

// The forms with one line and with two.
class EndlessTreasureA : public EndlessTreasureForm {
 public:
  using EndlessTreasureForm::EndlessTreasureForm;
};

class EndlessTreasureB : public EndlessTreasureForm {
 public:
  using EndlessTreasureForm::EndlessTreasureForm;
};

}  // namespace game
