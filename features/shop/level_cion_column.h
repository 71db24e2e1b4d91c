#pragma once

#include "kit/coins/cion_column.h"

namespace game {

// The coin counter on the forms around a level. A tap opens the shop's form.
class LevelCionColumn : public CionColumn {
 public:
  using CionColumn::CionColumn;
  void Create() override;
  // Shows coins that were granted silently since its form was last open.
  void Enabled() override { Init(); }
};

}  // namespace game
