#include "features/teams/forms/team_item.h"

#include "engine/core/format.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "features/teams/forms/team_info_ui_form.h"
#include "features/teams/team_services.h"
#include "kit/people/fitted_text.h"
#include "kit/people/pictures.h"
#include "kit/people/row_tap.h"

namespace game {

void TeamItem::Create() {
  OnRowButton("_Btn", [this] { OnButton(); });
  Keep(object.Need<RowTap>().tapped.On([this] { OnButton(); }));
}

void TeamItem::Init(int id, int, int) {
  const TeamBaseInfo& team = context.Get<TeamServices>().GetSearchList().at(id);
  teamId = team.id;
  ShowOneLine(Bind<engine::Text>("_Name"), team.name);
  ShowOneLine(Bind<engine::Text>("_Num"), engine::Format("{0}/{1}", team.curMemberCount, team.maxMemberCount));
  Bind<engine::Image>("_ItemImg").SetPicture(BadgePicture(team.logo));
}

void TeamItem::OnButton() { TeamInfoUIForm::Visit(context, teamId); }

}  // namespace game
