#pragma once

#include "frame/context.h"

namespace game {

enum class MagmaActivityEnum { None = 0, Join = 1, Open = 2, Fail = 3 };
enum class MagmaActivityVictoryOrFailEnum { None = 0, Victory = 1, Fail = 2 };

struct MagmaActivityData {
  MagmaActivityEnum magmaActivityEnum = MagmaActivityEnum::None;
  int level = 0;  // wins in a row
};

// The streak challenge. Not open yet.
class MagmaActivityServices {
 public:
  explicit MagmaActivityServices(Context& context) : context(context) {}
  virtual ~MagmaActivityServices() = default;

  virtual void Init() {}

  virtual bool IsOpen() { return false; }
  virtual void Open() {}

  game::MagmaActivityData MagmaActivityData;
  game::MagmaActivityData _oldMagmaActivityData;  // as it was before the level

 protected:
  Context& context;
};

}  // namespace game
