#include "app/pop_ups/pop_up_registrations.h"

#include "app/pop_ups/late_orders.h"
#include "app/pop_ups/pop_up_steps.h"
#include "data/temporary_data.h"
#include "features/balloon/hot_air_balloon_scervices.h"
#include "features/balloon/hot_air_balloon_start_ui_form.h"
#include "features/balloon/hot_air_balloon_ui_form.h"
#include "features/calendar/daily_bonus_services.h"
#include "features/calendar/daily_bonus_ui_form.h"
#include "features/collection/collect_activity_services.h"
#include "features/collection/collect_ui_form.h"
#include "features/consent/privacy_policy.h"
#include "features/consent/privacy_policy_ui_form.h"
#include "features/crown/crown_ranking_forms.h"
#include "features/crown/crown_start_forms.h"
#include "features/crown/doubling_individual_competition_services.h"
#include "features/crown/individual_competition_services.h"
#include "features/free_rewards/free_advertising_services.h"
#include "features/free_rewards/free_advertising_ui_form.h"
#include "features/gift_bag/gift_bag_services.h"
#include "features/ladder/third_order_activity_services.h"
#include "features/magma/magma_activity_services.h"
#include "features/magma/magma_forms.h"
#include "features/mail/email_services.h"
#include "features/mystery_box/mystery_box_services.h"
#include "features/mystery_box/mystery_box_ui_form.h"
#include "features/pass/pass_check_pop_ups.h"
#include "features/pass/pass_check_services.h"
#include "features/race/racing_activity_services.h"
#include "features/race/racing_entrance.h"
#include "features/remove_ads/remove_ads_services.h"
#include "features/starter/beginner_pack_services.h"
#include "features/starter/beginner_pack_ui_form.h"
#include "features/trophy/competition_services.h"
#include "features/trophy/competition_ui_form.h"
#include "features/trophy/names.h"
#include "features/war/regimental_warfare_activity_services.h"
#include "features/war/regimental_warfare_entrance.h"
#include "features/war/regimental_warfare_ui_form.h"
#include "features/wheel/turntable_activity_services.h"
#include "features/wheel/turntable_activity_ui_form.h"
#include "features/win_streak/win_streak_main_ui_form.h"
#include "features/win_streak/win_streak_services.h"
#include "features/win_streak/win_streak_start_ui_form.h"
#include "frame/constants/asset_names.h"
#include "frame/constants/pop_up_positions.h"
#include "home/comment_ui_form.h"
#include "kit/guide/guide_mrg.h"
#include "kit/pop_ups/event_steps.h"
#include "kit/pop_ups/pop_up_services.h"
#include "levelflow/level_entry.h"
#include "payment/store/oopa_services.h"

namespace game {
namespace {

using namespace PopUpSteps;
using Doubling = DoublingIndividualCompetitionServices;

// When a pop-up may come.
enum When {
  L = 1,       // back on the map after a level
  I = 2,       // at the start
  U = 4,       // on the idle map; its `judge` runs in every step, so it may not read the save (`IsConfirmed` does)
  R = 8,       // on the retry form
  New = 16,    // only if there are new levels to win
  Again = 32,  // its `judge` is asked again when its turn comes, since it may no longer be due then
};
constexpr std::pair<When, const char*> kPositions[] = {
    {L, ProConst::LONG_MAP}, {I, ProConst::INIT_LONG_MAP}, {U, ProConst::UPDATE_LONG_MAP}, {R, ProConst::REPLAY}};

constexpr bool kMustShow = true, kInQuota = false;

struct Registration {
  int when;
  int priority;
  bool mustShow;
  bool (*judge)(Context&);
  void (*turnOn)(Context&);
};

template <class Service, class Question>
bool AskService(Context& context, Question Service::*question) {
  return (context.Get<Service>().*question)();
}

// A `Judge` that only asks a service one question.
template <auto question>
bool Ask(Context& context) {
  return AskService(context, question);
}

void DeliverMail(Context& context) { context.Get<EmailServices>().Deliver(ThenNextPopUp(context)); }

void ShowTrophyResult(Context& context) { Open<CompetitionUIForm>(context, /*endStage=*/true); }

// The order counts: it hands out the quota, and decides between equal priorities.
constexpr Registration kRegistrations[] = {
    {L | I, 999, kInQuota, Ask<&ThirdOrderActivityServices::OpenStart>,
     [](Context& c) {
       c.Get<ThirdOrderActivityServices>().SetOpenActivity();
       Next(c);
     }},
    {L, 999, kMustShow,
     [](Context& c) {
       JoinCompetitionIfOpen(c);
       return false;
     },
     Next},
    {I, 999, kMustShow,
     [](Context& c) {
       JoinCompetitionIfOpen(c);
       return c.Get<CompetitionServices>().IsPopUp();
     },
     [](Context& c) {
       c.Get<CompetitionServices>().SetPopUp();
       c.messages.SendMessage(ProConst::MESSAGE_COMPETITION_UPDATE);
       Open<CompetitionStartUIForm>(c);
     }},
    // At the map's end, the next cup begins as soon as the last one's prize is claimed, since there is no new level to
    // return from.
    {U, 999, kMustShow, Ask<&CompetitionServices::IsOpen>,
     [](Context& c) {
       JoinCompetitionIfOpen(c);
       WalkAvatar(c);
     }},
    {L | I, 26, kInQuota, Ask<&DailyBonusServices::IsOpen>, Open<DailyBonusUIForm>},
    {U, 26, kInQuota, Ask<&DailyBonusServices::IsOpenWithNewVideo>, Open<DailyBonusUIForm>},
    {I, 22, kInQuota, [](Context& c) { return c.temporary.IsFBLogin == 1; }, ShowSignInNotice},
    {L | I, 2, kInQuota, Ask<&FreeAdvertisingServices::IsTurnOn>,
     [](Context& c) {
       c.Get<FreeAdvertisingServices>().Open();
       c.Get<FreeAdvertisingServices>().TurnOn();
       Open<FreeAdvertisingUIForm>(c);
     }},
    {L | I, 3, kInQuota, IsTurntableDue,
     [](Context& c) {
       c.Get<TurntableActivityServices>().PopUp();
       Open<TurntableActivityUIForm>(c);
     }},
    {L | I, 1, kInQuota, Ask<&MysteryBoxServices::IsOpen>,
     [](Context& c) {
       c.Get<MysteryBoxServices>().SetPopup(false);
       Open<MysteryBoxUIForm>(c);
     }},
    {L | I, 18, kInQuota, Ask<&BeginnerPackServices::IsOpen>,
     [](Context& c) {
       c.Get<BeginnerPackServices>().OpenActivity();
       BeginnerPackUIForm::Show(c);
     }},
    {L | I, 12, kInQuota, IsEndlessTreasureDue, ShowEndlessTreasure},
    {L | I, 9, kInQuota, IsRemoveAdsDue, [](Context& c) { c.Get<RemoveAdsServices>().PopUp(); }},
    {L, 6, kInQuota, IsRateUsDue, Open<CommentUIForm>},
    {L | I | R, 33, kMustShow, Ask<&GiftBagServices::IsPopUp>, ShowGiftBag},
    {L | I | R, 15, kMustShow, Ask<&GiftBagServices::IsOpenGiftBag>,
     [](Context& c) {
       c.Get<GiftBagServices>().OpenGiftBag();
       c.Get<GiftBagServices>().OnPopUp();
     }},
    {L | I | New, 16, kMustShow, IsCollectIntroductionDue,
     [](Context& c) {
       c.Get<CollectActivityServices>().OpenPopUp();
       Open<CollectIntroduceUIForm>(c, /*playLevelFrontUIForm=*/false);
     }},
    {L | I | New, 17, kMustShow, IsSeasonPassDue, StartSeasonPass},
    {L | I | U | Again, 18, kMustShow, Ask<&PassCheckServices::IsEndPopUp>, Open<PassCheckEndUIForm>},
    {L | I | Again, 19, kMustShow, Ask<&CompetitionServices::IsEnd>, ShowTrophyResult},
    {U | Again, 19, kMustShow,
     [](Context& c) { return c.Get<CompetitionServices>().IsEnd() && !c.Get<CompetitionServices>().IsClaimPutOff(); },
     ShowTrophyResult},
    {L | I | New | Again, 17, kMustShow,
     [](Context& c) { return c.Get<WinStreakServices>().IsOpening() && !c.Get<WinStreakServices>().IsJoin(); },
     Open<WinStreakStartUIForm>},
    {L | I, 16, kMustShow,
     [](Context& c) {
       return !c.Get<WinStreakServices>().GetCanRewardInfos().empty() && c.Get<WinStreakServices>().IsJoin();
     },
     [](Context& c) { Open<WinStreakMainUIForm>(c, WinStreakMainUIForm::AnimationType::Reward); }},
    {L | I | New | Again, 20, kMustShow, Ask<&IndividualCompetitionServices::IsOpenActivity>,
     [](Context& c) {
       c.Get<IndividualCompetitionServices>().OpenActivity();
       Open<IndividualCompetitionStartUIForm>(c, /*first=*/true, nullptr);
     }},
    {L | I, 21, kMustShow, [](Context& c) { return c.Get<IndividualCompetitionServices>().IsEndOfActivity(); },
     Open<IndividualCompetitionUIForm>},
    {L | I | New | Again, 22, kMustShow, Ask<&RacingActivityServices::IsOpen>,
     [](Context& c) {
       c.Get<RacingActivityServices>().OpenActivity();
       Open<RacingStartUIForm>(c);
     }},
    {L | I | U, 23, kMustShow, Ask<&RacingActivityServices::IsEnd>, SettleTeamRace},
    {L | I | New | Again, 24, kMustShow, Ask<&RegimentalWarfareActivityServices::IsOpen>,
     [](Context& c) {
       c.Get<RegimentalWarfareActivityServices>().Open();
       Open<RegimentalWarfareStartUIForm>(c);
     }},
    {L | I | U, 25, kMustShow,
     [](Context& c) {
       const auto& war = c.Get<RegimentalWarfareActivityServices>().GetRegimentalWarfareData();
       return war.regimentalWarfareEnum == RegimentalWarfareEnum::Reward;
     },
     [](Context& c) { Open<RegimentalWarfareUIForm>(c, /*loading=*/false, ThenNextPopUp(c)); }},
    {L | I | New | Again, 26, kMustShow, Ask<&HotAirBalloonScervices::IsOpen>,
     [](Context& c) {
       c.Get<HotAirBalloonScervices>().Open();
       Open<HotAirBalloonStartUIForm>(c);
     }},
    {L | I | U | Again, 27, kMustShow, Ask<&HotAirBalloonScervices::IsEndPopUp>,
     [](Context& c) { HotAirBalloonUIForm::ShowAndAnimate(c, ThenNextPopUp(c)); }},
    {L | I | New | Again, 28, kMustShow, Ask<&MagmaActivityServices::IsOpen>,
     [](Context& c) {
       c.Get<MagmaActivityServices>().Open();
       Open<MagmaStartUIForm>(c);
     }},
    {L | I | New | Again, 29, kMustShow, Ask<&Doubling::IsOpenActivity>,
     [](Context& c) {
       c.Get<Doubling>().OpenActivity();
       Open<DoublingIndividualCompetitionStartUIForm>(c, /*first=*/true);
     }},
    {L | I, 31, kMustShow, Ask<&Doubling::JoinRewards>,
     [](Context& c) { ShowClaimed(c, c.Get<Doubling>().OpenJoinRewards(), ThenNextPopUp(c)); }},
    {L | I, 30, kMustShow, [](Context& c) { return c.Get<Doubling>().IsEndOfActivity(); },
     Open<DoublingIndividualCompetitionUIForm>},
    {L | I, 32, kMustShow, Ask<&OOPAServices::IsPopUp>, [](Context& c) { DeliverOrders(c, ThenNextPopUp(c)); }},
    {L | I, 34, kMustShow, [](Context& c) { return c.Get<EmailServices>().IsDue(); }, DeliverMail},
    {U, 34, kMustShow, Ask<&EmailServices::IsNewlyDue>, DeliverMail},
    {L | I, 100, kMustShow, PrivacyPolicy::IsDue, Open<PrivacyPolicyUIForm>},
    {L, 0, kInQuota, IsAvatarWalkDue, WalkAvatar},
    {I, 0, kMustShow, [](Context& c) { return c.Get<GuideMrg>().IsGuide(ProConst::MAIN_UI_FROMS); },
     [](Context& c) { c.Get<GuideMrg>().IsStartGuide(ProConst::MAIN_UI_FROMS); }},
};

}  // namespace

void RegisterPopUps(Context& context) {
  for (const Registration& row : kRegistrations) {
    std::vector<std::string> positions;
    for (const auto& [moment, name] : kPositions) {
      if (row.when & moment) positions.emplace_back(name);
    }
    const auto judge = [&](const std::string&) {
      return (!(row.when & New) || HasNewLevels(context)) && row.judge(context);
    };
    const auto turnOn = [&](const std::string&) {
      const bool isDue = !(row.when & Again) || row.judge(context);
      isDue ? row.turnOn(context) : Next(context);
    };
    context.Get<PopUpServices>().AddPopUp(positions, row.priority, judge, turnOn, row.mustShow);
  }
}

}  // namespace game
