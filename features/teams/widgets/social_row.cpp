#include "features/teams/widgets/social_row.h"

#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"
#include "features/teams/forms/enter_team_ui_form.h"
#include "features/trophy/competition_services.h"
#include "frame/forms/show_form.h"
#include "frame/text/base64_helper.h"
#include "kit/people/fitted_text.h"

namespace game {

void SocialRow::EntranceAnimation(int turn, const TeamInfoEntranceData& entrance) {
  SlideIn(Bind("_EntranceAnimation"), turn, entrance);
}

void SocialRow::Begin(int index, bool own) {
  ShowPlace(index + 1, own);
  for (const OwnColor* tint : object.All<OwnColor>())
    tint->object.Need<engine::Text>().SetColor(own ? tint->own : tint->other);
}

void SocialRow::ShowMember(int index, bool own, const std::string& nickname, std::string_view headName,
                           engine::DateTime vip) {
  Begin(index, own);
  own ? ShowOwnPlayer() : ShowPlayer(Base64Helper::Base64Decode(nickname), headName, vip);
}

void SocialRow::ShowTeamAt(int index, bool own, std::string name, std::string_view badge) {
  Begin(index, own);
  ShowTeam(std::move(name), badge);
}

void SocialRow::ShowTrophies(engine::UtcTime competitionEnd, int count) {
  const bool running = context.Get<CompetitionServices>().ShowTrophy(competitionEnd);
  Bind("_trophy").SetActive(running && count >= 1);
  ShowOneLine(Bind<engine::Text>("_trophyText"), engine::ToText(running ? count : 0));
}

void SocialRow::OfferTeam(const std::string& teamId, std::function<void()> joinAction) {
  const engine::Ref list = object.Above<engine::ScrollView>();
  const float inertia = list ? std::exchange(list->inertia, 0) : 0;
  const auto letGo = [list, inertia] {
    if (list) list->inertia = inertia;
  };
  ShowForm<EnterTeamUIForm>(context, teamId, Bind("_Name"), object, letGo, std::move(joinAction));
}

}  // namespace game
