#pragma once

#include "kit/coins/cion_column.h"

namespace game {

// On the forms around a level, where a tap opens the shop's form.
class LevelCionColumn : public CionColumn {
 public:
  using CionColumn::CionColumn;
  void Create() override;
  // Coins that were granted silently since its form was last open.
  void Enabled() override { Init(); }
};

}  // namespace game
