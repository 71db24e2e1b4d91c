#include "events/components.h"

#include "events/balloon/hot_air_balloon_entrance.h"
#include "events/balloon/hot_air_balloon_item.h"
#include "events/balloon/hot_air_balloon_level_front_item.h"
#include "events/balloon/hot_air_balloon_start_ui_form.h"
#include "events/balloon/hot_air_balloon_ui_form.h"
#include "events/common/ranking_list.h"
#include "events/crown/crown_entrances.h"
#include "events/crown/crown_ranking_forms.h"
#include "events/crown/crown_start_forms.h"
#include "events/crown/doubling_individual_schedule.h"
#include "events/magma/magma_entrance.h"
#include "events/magma/magma_forms.h"
#include "events/magma/magma_pieces.h"
#include "events/magma/magma_ui_form.h"
#include "events/trophy/competition_ui_form.h"
#include "frame/components.h"
#include "rewards/forms/reward_individual_competition_ui_form.h"

namespace game {

void RegisterEventComponents(engine::Assets& assets) {
  RegisterComponents<RankingList>(assets);
  RegisterComponents<CompetitionStartUIForm, CompetitionUIForm, CompetitionItem>(assets);
  RegisterComponents<IndividualCompetitionEntrance, IndividualCompetitionStartUIForm, IndividualCompetitionUIForm,
                     IndividualCompetitionItem, RewardIndividualCompetitionUIForm>(assets);
  RegisterComponents<DoublingIndividualCompetitionEntrance, DoublingIndividualCompetitionStartUIForm,
                     DoublingIndividualCompetitionUIForm, DoublingIndividualCompetitionItem,
                     DoublingIndividualTutorialUIForm, DoublingIndividualSchedule, DoublingIndividualItem,
                     DoublingIndividualQuit>(assets);
  RegisterComponents<HotAirBalloonEntrance, HotAirBalloonStartUIForm, HotAirBalloonUIForm, HotAirBalloonItem,
                     HotAirBalloonTutorialUIForm, HotAirBalloonLevelFrontItem, HotAirBalloonLevelFrontHeadItem>(assets);
  RegisterComponents<MagmaEntrance, MagmaStartUIForm, MagmaJoinUIForm, MagmaUIForm, MagmaFailUIForm,
                     MagmaTutorialUIForm, MagmaRewardUIForm, MagmaHeadItem, MagmaRock>(assets);
}

}  // namespace game
