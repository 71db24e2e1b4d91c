#include "deriz/board/components.h"

#include "deriz/board/pieces/piece.h"
#include "deriz/presentation/background.h"
#include "deriz/presentation/grid_background.h"
#include "deriz/presentation/item_fly.h"
#include "deriz/presentation/messager.h"
#include "deriz/presentation/self_starters.h"
#include "deriz/presentation/spine.h"
#include "engine/content/assets.h"

namespace deriz {

void RegisterBoardComponents(engine::Assets& assets) {
  assets.Register<EliminateItem>("EliminateItem");
  assets.Register<EliminateGridBackground>("EliminateGridBackground");
  assets.Register<EliminateBackground>("EliminateBackground");
  assets.Register<EliminateItemFly>("EliminateItemFly");
  assets.Register<EliminateMessager>("EliminateMessager");
  assets.Register<EliminateSpine>("EliminateSpine");
  assets.Register<EliminatePlaySpineOnEnable>("EliminatePlaySpineOnEnable");
  assets.Register<EliminateRandomAnimation>("EliminateRandomAnimation");
  assets.Register<EliminateRandonSprite>("EliminateRandonSprite");
}

}  // namespace deriz
