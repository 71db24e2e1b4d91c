#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "deriz/eliminate_types.h"
#include "frame/forms/base_item.h"

namespace engine {
class Image;
}

namespace game {

// One goal of a level: its icon and its count.
class CollectionTarget : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Create() override;

  void SetImage(std::string_view picture);
  void SetText(std::string_view text);

 private:
  engine::Ref<engine::Image> icon;
  engine::Ref<engine::Text> count;
};

// The goals of a level side by side.
class TargetRow : public BaseItem {
 public:
  using BaseItem::BaseItem;

  // A level that cannot be read has none.
  void ShowTargets(const std::optional<std::vector<deriz::TargetInfo>>& targets);
};

}  // namespace game
