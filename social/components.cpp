#include "social/components.h"

#include "frame/components.h"
#include "social/teams/team_ui_form.h"
#include "social/widgets/head_item.h"
#include "social/widgets/name_item.h"

namespace game {

void RegisterSocialComponents(engine::Assets& assets) { RegisterComponents<HeadItem, NameItem, TeamUIForm>(assets); }

}  // namespace game
