#include "features/balloon/hot_air_balloon_scervices.h"
#include "features/crown/doubling_individual_competition_services.h"
#include "features/crown/individual_competition_services.h"
#include "features/trophy/competition_services.h"
#include "kit/pop_ups/pop_up_services.h"
#include "tests/features/events/event_app.h"
#include "tests/home/home_app.h"

namespace game {
namespace {

// Returns the competitions' pop-ups at this position. All of them are due, except for the starts that exclude an end.
std::string PopUpsAt(const char* position, bool ends) {
  tests::HomeApp game;
  game.WriteLevels(70);
  game.WriteAsset("tables/DoublingIndividualCompetition_Time.tsv", "id\tStart\tEnd\n1\t0\t604800\n");
  game.scene.clock.Set({engine::DateTime::FromIso("2026-12-28T12:00").value()});
  game.Reach(69);
  game.StartWithoutForms();
  game.app.temporary.InLevel = 69;
  if (ends) {
    game.app.time.SetServerTime({engine::AddSeconds<engine::DateTime>(game.scene.clock.Utc(), kServerZoneSeconds)});
    game.Get<CompetitionServices>().competitionServicesData.groupType = GroupType::EndActivity;
    auto& twin = game.Get<DoublingIndividualCompetitionServices>().IndividualCompetitionData;
    twin.joinRewards = true;
    for (IndividualCompetitionData* crowns : std::initializer_list<IndividualCompetitionData*>{
             &game.Get<IndividualCompetitionServices>().IndividualCompetitionData, &twin}) {
      crowns->individualCompetitionEnum = IndividualCompetitionEnum::Reward;
      crowns->crown = 1;
      crowns->groupId = "a group";
      crowns->LastUpdate = true;
    }
    HotAirBalloonData& race = game.Get<HotAirBalloonScervices>().HotAirBalloonData;
    race.hotAirBalloonEnum = HotAirBalloonEnum::Receive;
    race.EndPopUp = true;
  }

  std::vector<std::string> forms;
  auto& queue = game.Get<PopUpServices>();
  for (queue.InitPopUp(position); queue.IsPopUp(); game.app.ui.CloseALLUIForms(false)) {
    queue.NextPopUp();
    const std::string form = game.Top();
    for (const std::string_view word : engine::Words("Competition HotAirBalloon Magma RewardUIForm2")) {
      if (form.find(word) != form.npos) forms.push_back(form);
    }
  }
  return engine::Join(forms, " ");
}

TEST(CompetitionPopUps, ComeAtTheirPositionsInTheirOrder) {
  const std::string starts =
      "DoublingIndividualCompetitionStartUIForm MagmaStartUIForm HotAirBalloonStartUIForm "
      "IndividualCompetitionStartUIForm";
  const std::string ends =
      "DoublingIndividualCompetitionUIForm MagmaStartUIForm HotAirBalloonUIForm IndividualCompetitionUIForm "
      "CompetitionUIForm";
  const std::tuple<const char*, std::string, std::string> cases[] = {
      {"LongMap", starts, "RewardUIForm2 " + ends},
      {"InitLongMap", starts, "RewardUIForm2 " + ends},
      {"UpdateLongMap", "", "HotAirBalloonUIForm CompetitionUIForm"},
      {"Replay", "", ""}};
  for (const auto& [position, atTheStart, atTheEnd] : cases) {
    EXPECT_EQ(PopUpsAt(position, /*ends=*/false), atTheStart) << position;
    EXPECT_EQ(PopUpsAt(position, /*ends=*/true), atTheEnd) << position;
  }
}

TEST(CompetitionPopUps, NothingThatNeedsNewLevelsBeginsBeyondTheLast) {
  EventApp game;
  game.Begin(EventApp::kLevels + 1, kMonday, EventApp::Line::Offline);
  game.Get<CompetitionServices>().End();
  auto& queue = game.Get<PopUpServices>();
  queue.InitPopUp(ProConst::INIT_LONG_MAP);
  std::vector<std::string> forms;
  for (; queue.IsPopUp(); game.app.ui.CloseALLUIForms(false)) {
    queue.NextPopUp();
    forms.push_back(game.Top());
  }
  for (const std::string& form : forms) EXPECT_THAT(form, testing::Not(testing::HasSubstr("StartUIForm")));
  EXPECT_FALSE(tests::SetSeason(game.context, PassCheckServicesEnum::ActivityStart).IsVipShow());
}

}  // namespace
}  // namespace game
