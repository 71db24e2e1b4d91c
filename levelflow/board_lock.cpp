#include "levelflow/board_lock.h"

#include "deriz/eliminate.h"

namespace game {

engine::Hold BoardLock::Take() {
  if (holders++ == 0) context.eliminate.SetInteraction(false);
  return engine::Hold([self = engine::Ref(*this)] {
    if (self && --self->holders == 0) self->context.eliminate.SetInteraction(true);
  });
}

void BoardLock::Renew() {
  if (holders > 0) context.eliminate.SetInteraction(false);
}

}  // namespace game
