#include "features/teams/events/team_event_views.h"

#include "engine/ui/rect.h"
#include "features/teams/names.h"
#include "features/teams/team_services.h"
#include "frame/constants/asset_names.h"
#include "frame/dialogs/occlude_ui_form.h"
#include "frame/language/lauguage.h"
#include "kit/pager/home_pages.h"
#include "kit/people/prompts.h"

namespace game {

std::vector<ScrollItemData> MemberRows(const char* pool, std::span<const int> points) {
  std::vector<ScrollItemData> rows;
  bool separated = points.empty() || points.back() != 0;
  for (int index = 0; index < std::ssize(points); ++index) {
    if (points[index] == 0 && !std::exchange(separated, true))
      rows.push_back({ProConst::NotGettingItem, TeamEventRow{index}});
    rows.push_back({pool, TeamEventRow{index}});
  }
  return rows;
}

void ShowFooter(engine::Object& footer, engine::Object& body, bool shown) {
  footer.SetActive(shown);
  engine::Rect& rect = engine::Rect::Of(body);
  rect.SetOffsets({rect.OffsetMin().x, shown ? engine::Rect::Of(footer).OffsetMax().y : 0}, rect.OffsetMax());
}

void TeamEventRowEntrance::Create() {
  ReceiveMessage(ProConst::MESSAGE_RACING_ENTRANCE_ANIMATION, this, &TeamEventRowEntrance::EntranceAnimation);
  ReceiveMessage(ProConst::MESSAGE_REGIMENTAL_WARFARE_ENTRANCE_ANIMATION, this,
                 &TeamEventRowEntrance::EntranceAnimation);
}

void TeamEventRowEntrance::EntranceAnimation(const TeamInfoEntranceData& entrance) {
  const auto* row = std::any_cast<TeamEventRow>(&object.Need<ScrollViewItem>().obj);
  if (row && object.ActiveInTree()) SlideIn(Bind("_EntranceAnimation"), row->index + 1, entrance);
}

void TeamEventStartForm::Init() {
  asRules = false;
  countdown->Until(EndTime());
  Bind<Lauguage>("_playText")
      .SetLauguageID(context.Get<TeamServices>().IsTeam() ? Prompts::kPlay : Prompts::kJoinATeam);
}

void TeamEventStartForm::ShowRules(Action back) {
  Init();
  continuation = std::move(back);
  asRules = true;
  Bind<Lauguage>("_playText").SetLauguageID(Prompts::kPlay);
}

// The way to the team page drops the continuation: the pager lets the pop-ups go on once the map is back.
void TeamEventStartForm::Play() {
  if (asRules) return CloseUIForm();
  if (context.Get<TeamServices>().IsTeam()) return PlayInTeam();
  if (OccludeUIForm::IsOcclude(context)) OccludeUIForm::Close(context, Name());
  SendMessage(ProConst::MESSAGE_NAVIGATION_SETPAGE, HomePages::kTeam);
  HandOver();
}

}  // namespace game
