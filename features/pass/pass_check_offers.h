// The panels with which other screens advertise the pass's paid side. Each opens its purchase form.
#pragma once

#include <functional>

#include "frame/forms/base_item.h"

namespace game {

// A card of the shop, which decides whether to list it.
class PassCheckShopItem : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Create() override;

  void Init() override;
};

// The panel below the lives forms.
class PassCheckLivesItem : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Create() override;

  void Init() override;
};

// A page of the continue form. A player who buys there also plays on.
class PassCheckResurrectionItem : public BaseItem {
 public:
  using BaseItem::BaseItem;
  using BaseItem::Init;
  void Create() override;

  // `action` continues the level with `step` more moves.
  void Init(int step, std::function<void()> action);

 private:
  std::function<void()> m_action;
};

}  // namespace game
