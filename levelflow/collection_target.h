#pragma once

#include <span>
#include <string_view>

#include "deriz/eliminate_types.h"
#include "frame/forms/base_item.h"

namespace game {

// One goal of a level: its icon and its count.
class CollectionTarget : public BaseItem {
 public:
  using BaseItem::BaseItem;

  void SetImage(std::string_view picture);
  void SetText(std::string_view text);
};

// The template "levelflow/Targets": the first three goals of a level, side by side.
class TargetRow : public BaseItem {
 public:
  using BaseItem::BaseItem;

  void ShowTargets(std::span<const deriz::TargetInfo> targets);
};

}  // namespace game
