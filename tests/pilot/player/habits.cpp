#include "tests/pilot/player/habits.h"

#include <algorithm>
#include <limits>
#include <stdexcept>
#include <string>

namespace pilot {
namespace {

using enum When;

constexpr Choice Out(std::string_view action, When when = Anytime) {
  return {.action = action, .when = when, .times = std::numeric_limits<int>::max()};
}
constexpr Choice Do(std::string_view action, When when = Anytime) { return {action, when}; }
constexpr Choice Often(std::string_view action, When when = Anytime) { return {action, when, 2}; }
constexpr Choice Sometimes(std::string_view action, When when = Anytime) { return {action, when, 5}; }
constexpr Choice Rarely(std::string_view action, When when = Anytime) { return {action, when, 15}; }
constexpr Choice UpTo(int times, std::string_view action, When when = Anytime) { return {action, when, 1, times}; }

struct Habit {
  std::vector<std::string_view> forms;
  std::vector<Choice> choices;
};

const Habit kHabits[] = {
    // Into a level and out of it.
    {{"LevelFrontUIForm"},
     {Do("_Receive"), Often("_Join", Playing), Rarely("_ExclamationMark"), Do("_CollegeDoubleLabel", Curious),
      Often("Bomb", Playing), Sometimes("Cube", Playing), Sometimes("Planes", Playing), Sometimes("_ADPlay", Playing),
      Out("_Play", Playing), Out("_Close")}},
    {{"LevelRestartUIForm"},
     {Sometimes("_Close"), Often("Bomb", Playing), Sometimes("_ADPlay", Playing), Out("_Play", Playing), Out("_Close"),
      Out("_Play")}},
    {{"LevelArrowUIForm"}, {Out("Collect"), Often("Buy"), Out("_Close")}},
    {{"LevelResurreclUIForm"},
     {Do("_CoinRoot", Curious), Often("_PlayOnAD"), UpTo(3, "_PlayOnCoin", Stubborn), Sometimes("_PlayOnCoin"),
      Rarely("_Btn", Spending), Out("_Close")}},
    {{"LevelQuitUIForm"}, {Sometimes("KeepPlaying"), Out("KeepPlaying", Stubborn), Out("_Play")}},
    {{"LevelWinUIForm"}, {Often("Video"), Out("Next")}},
    {{"LevelCoinWinUIForm"}, {Out("Collect")}},
    {{"MoreLivesUIForm"},
     {Do("_PlayeFreeBtn"), Do("_FreeBtn"), Often("_OneLifeBtn"), Often("_RefillBtn", Playing), Do(kRest, Playing),
      Out("_Close")}},
    {{"FreeLivesUIForm"}, {UpTo(2, "FreeLivesItem/_Btn"), Out("_Close")}},
    {{"UnlimitedMoreLivesUIForm"}, {Out("_Continue")}},

    // Guides.
    {{"Guide1"}, {Out("Bomb")}},
    {{"Guide6"}, {Out("Teams")}},
    {{"Guide7"}, {Out("Guide7/_Entrance"), Out("WelcomeGift")}},
    {{"Guide8"}, {Out("Lake")}},

    // Gifts.
    {{"RewardUIForm2"}, {Often("_ADBtn"), Out("_NoThanks"), Out("_TapToContinueBtn")}},
    {{"RewardChestUIForm2"}, {Often("_ADBtn"), Out("_BG")}},
    {{"RewardBoxUIForm2", "RewardRacingChestUIForm", "RewardIndividualCompetitionUIForm", "CollectRewardUIForm"},
     {Out("_BG")}},
    {{"MagmaRewardUIForm", "RegimentalWarfareRewardUIForm"}, {Out("_TapToContinueBtn")}},
    {{"PreviewUIForm", "PreviewTextUIForm"}, {Out("_Btn")}},
    {{"EmailUIForm"}, {Do("giftBoxButton"), Do("claimButton"), Do("closeButton"), Out(kBack)}},
    {{"FreeAdvertisingUIForm"}, {Often("_scheduleBox"), Do("_ADBtn"), Out("_Close")}},
    {{"TurntableActivityUIForm"}, {Do("_ADSpin", Curious), Often("_ADSpin"), Out("_cloes")}},
    {{"MysteryBoxUIForm"}, {Do("_Open"), Out("_Close")}},
    {{"FailUIForm"}, {Out("_TryAgain")}},

    // Events.
    {{"CollectIntroduceUIForm", "WinStreakStartUIForm", "PassCheckStartUIForm", "IndividualCompetitionStartUIForm",
      "DoublingIndividualCompetitionStartUIForm", "HotAirBalloonStartUIForm", "MagmaStartUIForm", "RacingStartUIForm",
      "RegimentalWarfareStartUIForm"},
     {Do("_play"), Out("_Close")}},
    {{"CompetitionStartUIForm", "ThirdOrderActivityUIForm"}, {Out("_Play")}},
    {{"CollectUIForm"}, {Sometimes("_detailed", Curious), Out("_Close")}},
    {{"WinStreakMainUIForm"}, {Out("m_Close")}},
    {{"PassCheckUIForm"},
     {UpTo(4, "L/Btn"), UpTo(4, "R/Btn"), Often("m_Introduce"), Rarely("m_Activate"), Out("m_Close")}},
    {{"PassCheckPurchaseUIForm"}, {Often("m_Activate", Spending), Out("m_Close")}},
    {{"PassCheckCandyPassUIForm"}, {Out("m_btn")}},
    {{"PassCheckEndUIForm"}, {Out("m_Activate")}},
    {{"IndividualCompetitionUIForm", "DoublingIndividualCompetitionUIForm", "RegimentalWarfareUIForm"},
     {Out("_Play"), Do("_detailed", Curious), Out("_Close")}},
    {{"RacingUIForm"}, {UpTo(3, "_View"), Out("_Play"), Sometimes("_detailed", Curious), Out("_Close")}},
    {{"CompetitionUIForm"}, {Do("_Receive"), Sometimes("_Explicit", Curious), Out("_Close"), Out("_Receive")}},
    {{"HotAirBalloonUIForm"}, {Out("_Claim"), Sometimes("_Introduce", Curious), Out("_Close")}},
    {{"HotAirBalloonTutorialUIForm", "DoublingIndividualTutorialUIForm"}, {Out("_Btn")}},
    {{"MagmaUIForm"}, {Sometimes("_Introduce", Curious), Out("_Close"), Out("TapArea")}},
    {{"MagmaJoinUIForm", "MagmaTutorialUIForm"}, {Out("_TapToCintinue")}},
    {{"MagmaFailUIForm"}, {Out("_Close")}},

    // Offers.
    {{"ShopUIForm"}, {Do("Shop13/_Buy", Short), Out("_Close")}},
    {{"BeginnerPackUIForm", "ChristmasGiftPackageUIForm", "SpecialGiftBagUIForm"},
     {Rarely("_Buy", Spending), Out("_Close")}},
    {{"ThreeInOneGiftPackUIForm"}, {Rarely("_Buy", Spending), Rarely("_Buy2", Spending), Out("_Close")}},
    {{"RemoveAdsUIForm"}, {Rarely("_Buy", Spending), Out("_Close")}},
    {{"EndlessTreasureA", "EndlessTreasureB"},
     {Do("Node1/_Btn"), Do("Node11/_Btn"), Do("Node2/_Btn"), Do("Node3/_Btn"), Do("Node4/_Btn"), Often("Node5/_Btn"),
      Rarely("Node12/_Btn", Spending), Out("_Close")}},

    // Questions.
    {{"PrivacyPolicyUIForm"}, {Out("_Accept")}},
    {{"CommentUIForm"}, {Often("5star"), Out("close")}},
    {{"EnterNameUIForm"}, {Do("_InputField=Rosie"), Do("_Btn"), Out("_Close"), Out("_InputField=Rosie"), Out("_Btn")}},
    {{"ConfirmUIForm", "TeamConfirmUIForm", "InputFieldConfirmUIForm"},
     {Out("_RedButton"), Out("_BlueButton"), Out("_GreenButton")}},
    {{"GameQuitUIForm"}, {Out("_Close")}},

    {{"GlobalLoadingUIForm"}, {Out("Cross")}},

    // These close by themselves.
    {{"LoagingUIForm", "LevelLoagingUIForm", "OccludeUIForm", "RewardAnimationUIForm2", "DailyBonusUIForm", "Guide2",
      "Guide3", "Guide4", "Guide5"},
     {}},
};

constexpr Choice kOnAnyOther[] = {Out(kBack)};

const Errand kDailyRounds[] = {
    {"mail", {"EmailEntrance/_Entrance"}},
    {"star chest", {"StarChestEntrance/_Entrance"}},
    {"free rewards", {"FreeAdvertisingEntrance/_Entrance"}},
    {"wheel", {"TurntableActivityEntrance/_Entrance"}},
    {"starter pack", {"BeginnerPackEntrance/_Entrance"}},
    {"pack of the week", {"SpecialGiftBagEntrance/_Entrance"}},
    {"treasure", {"EndlessTreasureEntrance/_Entrance"}},
    {"no ads", {"RemoveAdsEntrance/_Entrance"}},
    {"collection", {"MainCollect/Bar"}},
    {"season pass", {"PassCheckEntrance/_Entrance"}},
    {"win streak", {"WinStreakEntrance/_Entrance"}},
    {"challenge", {"MagmaEntrance/_Entrance"}},
    {"balloon", {"HotAirBalloonEntrance/_Entrance"}},
    {"crowns", {"IndividualCompetitionEntrance/_Entrance"}},
    {"crowns in a row", {"DoublingIndividualCompetitionEntrance/_Entrance"}},
    {"race", {"RacingEntrance/_Entrance"}},
    {"war", {"RegimentalWarfareEntrance/_Entrance"}},
    {"trophy", {"CompetitionRank"}},
    {"team", {"TeamTab", "?VIPTeam/_Button", "?Chat/_Button", "?AskLivesBtn"}},
    {"lives", {"Top/Lives"}},
    {"leaderboards", {"RanksTab", "?_Teams1", "?_Player1"}},
    {"shop", {"ShopTab"}},
    {"settings", {"SettingsTab"}},
};

const Errand kRareErrands[] = {
    {"rename", {"SettingsTab", "NameEedit"}},
    {"avatar", {"SettingsTab", "Headitem", "head3", "HeadUIForm/_Btn"}},
    {"language", {"SettingsTab", "Language", "EN"}},
    {"nearly-quit", {kBack}},
    {"lives", {"Top/Lives"}},
    {"buy", {"ShopTab", "Shop11/_Buy"}},
    {"buy-starter", {"BeginnerPackEntrance/_Entrance", "_Buy"}},
    {"buy-pack", {"SpecialGiftBagEntrance/_Entrance", "_Buy"}},
    {"buy-pass", {"PassCheckEntrance/_Entrance", "m_Activate", "m_Activate"}},
    {"free-rewards", {"?FreeAdvertisingEntrance/_Entrance"}},
    {"chat", {"TeamTab", "ChatInput=Good evening, everybody!"}},
    {"join", {"TeamTab", "?UnlockBtn", "?SearchTab", "TeamItem/_Btn", "_Join"}},
    {"found",
     {"TeamTab", "?UnlockBtn", "CreateTab", "_CreateTeamLogoBtn", "_Item2", "NameInput=Cake Club",
      "DescriptionInput=We bake every day", "CreateBtn"}},
    {"edit-team", {"TeamTab", "TeamInfoBtn", "_Edit", "_CreateTeamLogoBtn", "_Item3", "_CreateTeamBtn"}},
    {"promote", {"TeamTab", "TeamInfoBtn", "TeamInfoItem", "_AddBtn", "_BlueButton"}},
    {"change-team",
     {"RanksTab", "_Teams1", "_Region", "_SlideList/LeaderboardTeamItem", "EnterTeamUIForm/_Btn", "_Join", "_Yes"}},
    {"nearly-leave", {"TeamTab", "TeamInfoBtn", "_Leave"}},
    {"leave", {"TeamTab", "TeamInfoBtn", "_Leave", "_BlueButton"}},
};

}  // namespace

std::span<const Choice> HabitOn(std::string_view form) {
  for (const Habit& habit : kHabits) {
    if (std::ranges::count(habit.forms, form) > 0) return habit.choices;
  }
  return kOnAnyOther;
}

std::span<const Errand> DailyRounds() { return kDailyRounds; }

std::span<const Errand> RareErrands() { return kRareErrands; }

const Errand& ErrandNamed(std::string_view name) {
  for (const std::span<const Errand> errands : {RareErrands(), DailyRounds()}) {
    const auto errand = std::ranges::find(errands, name, &Errand::name);
    if (errand != errands.end()) return *errand;
  }
  throw std::runtime_error("there is no errand " + std::string(name));
}

}  // namespace pilot
