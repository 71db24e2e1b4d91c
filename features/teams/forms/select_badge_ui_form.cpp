#include "features/teams/forms/select_badge_ui_form.h"

#include "engine/core/format.h"
#include "engine/ui/image.h"
#include "features/teams/names.h"
#include "kit/people/pictures.h"

namespace game {
namespace {

constexpr int kCells = 4;

std::string CellName(int cell) { return engine::Format("_Item{0}", cell); }

}  // namespace

void SelectBadgeUIForm::Create() {
  OnButton("_Close", [this] { OnClose(); });
  ReceiveMessage(ProConst::MESSAGE_UPDATE_TEAM_SELECT_BADGE, [this](const std::string&) { OnClose(); });
}

void SelectBadgeUIForm::Init() { Bind<SlideItemBase>("_Content").SetCount(kBadgeCount / kCells); }

void SelectBadgeItem::Create() {
  for (int cell = 1; cell <= kCells; ++cell) {
    OnRowButton(CellName(cell),
                [this, cell] { SendMessage(ProConst::MESSAGE_UPDATE_TEAM_SELECT_BADGE, BadgeIn(cell)); });
  }
}

void SelectBadgeItem::Init(int id, int, int) {
  row = id;
  for (int cell = 1; cell <= kCells; ++cell)
    Bind<engine::Image>(CellName(cell)).SetPicture(BadgePicture(BadgeIn(cell)));
}

std::string SelectBadgeItem::BadgeIn(int cell) const { return BadgeName(kCells * row + cell); }

}  // namespace game
