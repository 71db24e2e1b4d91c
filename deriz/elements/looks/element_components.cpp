#include "deriz/elements/looks/element_components.h"

#include "deriz/elements/baby/baby_spine.h"
#include "deriz/elements/baby/mini_game.h"
#include "deriz/elements/looks/area_show.h"
#include "deriz/elements/looks/bulb_show.h"
#include "deriz/elements/looks/charge_lightning_show.h"
#include "deriz/elements/looks/collector_fold.h"
#include "deriz/elements/looks/conveyer_belt_move.h"
#include "deriz/elements/looks/cord_show.h"
#include "deriz/elements/looks/fish.h"
#include "deriz/elements/looks/fragstone_show.h"
#include "deriz/elements/looks/idlers.h"
#include "deriz/elements/looks/jigsaw_show.h"
#include "deriz/elements/looks/life_shows.h"
#include "deriz/elements/looks/liquid_animation.h"
#include "deriz/elements/looks/music_show.h"
#include "deriz/elements/looks/slots_show.h"
#include "deriz/elements/looks/under_water_show.h"
#include "deriz/elements/looks/whack_a_mole_show.h"
#include "deriz/elements/looks/wind_show.h"
#include "engine/content/assets.h"

namespace deriz {

void RegisterElementComponents(engine::Assets& assets) {
  // Plain areas differ only in their settings.
  for (const char* name : {"EliminateGrassShow", "EliminateTrainPath", "EliminateConveyerBeltShow"}) {
    assets.Register<AreaShow>(name);
  }
  assets.Register<EliminateVirusShow>("EliminateVirusShow");
  assets.Register<EliminateUnderWaterShow>("EliminateUnderWaterShow");
  assets.Register<EliminateUnderWaterEffect>("EliminateUnderWaterEffect");
  assets.Register<EliminateLiquidAnimation>("EliminateLiquidAnimation");

  assets.Register<LifeShow>("LifeShow");
  assets.Register<BulbShow>("BulbShow");
  assets.Register<ChargeLightningShow>("ChargeLightningShow");
  assets.Register<CordShow>("CordShow");
  assets.Register<EliminateCollectorFold>("EliminateCollectorFold");
  assets.Register<EliminateConveyerBeltMove>("EliminateConveyerBeltMove");
  assets.Register<EliminateFish>("EliminateFish");
  assets.Register<EliminateWhackAMole>("EliminateWhackAMole");
  assets.Register<FragstoneShow>("FragstoneShow");
  assets.Register<JigsawShow>("JigsawShow");
  assets.Register<MusicShow>("MusicShow");
  assets.Register<SlotsShow>("SlotsShow");
  assets.Register<WindShow>("WindShow");

  assets.Register<EliminateMiniGame>("EliminateMiniGame");
  assets.Register<BabySpine>("BabySpine");
  assets.Register<EliminatePanda>("EliminatePanda");
  assets.Register<EliminateDoughnutBear>("EliminateDoughnutBear");
  assets.Register<EliminatePiggyBankAnimation>("EliminatePiggyBankAnimation");
  assets.Register<EliminateRandomSpine>("EliminateRandomSpine");
}

}  // namespace deriz
