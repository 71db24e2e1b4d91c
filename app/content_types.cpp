#include "app/content_types.h"

#include "account/identity/save_your_progress_ui_form.h"
#include "analytics/crash_reports/firebase_crashlytics_tester.h"
#include "analytics/reporters/mistplay_event.h"
#include "data/sheets/advertising.h"
#include "data/sheets/common.h"
#include "data/sheets/gifts.h"
#include "data/sheets/lands.h"
#include "data/sheets/levels.h"
#include "data/sheets/offers.h"
#include "devtools/components.h"
#include "features/balloon/hot_air_balloon_entrance.h"
#include "features/balloon/hot_air_balloon_item.h"
#include "features/balloon/hot_air_balloon_level_front_item.h"
#include "features/balloon/hot_air_balloon_start_ui_form.h"
#include "features/balloon/hot_air_balloon_ui_form.h"
#include "features/balloon/sheets.h"
#include "features/calendar/daily_bonus_reward_animation_ui_form.h"
#include "features/calendar/daily_bonus_ui_form.h"
#include "features/chests/chest_entrance.h"
#include "features/collection/collect_bar.h"
#include "features/collection/collect_reward_ui_form.h"
#include "features/collection/collect_ui_form.h"
#include "features/collection/college_double_label.h"
#include "features/collection/main_collect.h"
#include "features/collection/sheets.h"
#include "features/consent/privacy_policy_ui_form.h"
#include "features/crown/crown_entrances.h"
#include "features/crown/crown_ranking_forms.h"
#include "features/crown/crown_start_forms.h"
#include "features/crown/doubling_individual_schedule.h"
#include "features/crown/sheets.h"
#include "features/free_rewards/free_advertising_entrance.h"
#include "features/free_rewards/free_advertising_ui_form.h"
#include "features/gift_bag/gift_bag_forms.h"
#include "features/gift_bag/sheets.h"
#include "features/gift_bag/special_gift_bag_entrance.h"
#include "features/ladder/level_front_third_order_activity.h"
#include "features/ladder/third_order_activity_ui_form.h"
#include "features/magma/magma_entrance.h"
#include "features/magma/magma_forms.h"
#include "features/magma/magma_pieces.h"
#include "features/magma/magma_ui_form.h"
#include "features/magma/sheets.h"
#include "features/mail/email_entrance.h"
#include "features/mail/email_ui_form.h"
#include "features/mystery_box/mystery_box_entrance.h"
#include "features/mystery_box/mystery_box_ui_form.h"
#include "features/pass/pass_check_entrance.h"
#include "features/pass/pass_check_offers.h"
#include "features/pass/pass_check_pop_ups.h"
#include "features/pass/pass_check_rows.h"
#include "features/pass/pass_check_ui_form.h"
#include "features/pass/sheets.h"
#include "features/race/racing_box.h"
#include "features/race/racing_entrance.h"
#include "features/race/racing_ui_form.h"
#include "features/race/sheets.h"
#include "features/ranking/leaderboard_ui_form.h"
#include "features/remove_ads/remove_ads_entrance.h"
#include "features/remove_ads/remove_ads_ui_form.h"
#include "features/shop/level_cion_column.h"
#include "features/shop/shop_items.h"
#include "features/shop/shop_ui_form.h"
#include "features/starter/beginner_pack_entrance.h"
#include "features/starter/beginner_pack_ui_form.h"
#include "features/teams/chat/chat_list.h"
#include "features/teams/chat/chat_rows.h"
#include "features/teams/chat/reward_rows.h"
#include "features/teams/forms/changing_clubs_ui_form.h"
#include "features/teams/forms/enter_name_ui_form.h"
#include "features/teams/forms/enter_team_ui_form.h"
#include "features/teams/forms/free_lives_ui_form.h"
#include "features/teams/forms/kick_out_ui_form.h"
#include "features/teams/forms/select_badge_ui_form.h"
#include "features/teams/forms/team_confirm_ui_form.h"
#include "features/teams/forms/team_edit_ui_form.h"
#include "features/teams/forms/team_info_ui_form.h"
#include "features/teams/forms/team_item.h"
#include "features/teams/forms/team_panel.h"
#include "features/teams/forms/team_ui_form.h"
#include "features/teams/sheets.h"
#include "features/teams/widgets/chat_link_listener.h"
#include "features/teams/widgets/input_rules.h"
#include "features/teams/widgets/speech_bubble.h"
#include "features/treasure/endless_treasure_entrance.h"
#include "features/treasure/endless_treasure_form.h"
#include "features/treasure/endless_treasure_item.h"
#include "features/treasure/sheets.h"
#include "features/trophy/competition_ui_form.h"
#include "features/war/regimental_warfare_entrance.h"
#include "features/war/regimental_warfare_reward_ui_form.h"
#include "features/war/regimental_warfare_ui_form.h"
#include "features/war/sheets.h"
#include "features/wheel/sheets.h"
#include "features/wheel/turntable_activity_entrance.h"
#include "features/wheel/turntable_activity_ui_form.h"
#include "features/wheel/turntable_dial.h"
#include "features/win_streak/sheets.h"
#include "features/win_streak/win_streak_entrance.h"
#include "features/win_streak/win_streak_fail_tips.h"
#include "features/win_streak/win_streak_main_ui_form.h"
#include "features/win_streak/win_streak_progress_bar.h"
#include "features/win_streak/win_streak_rows.h"
#include "features/win_streak/win_streak_start_ui_form.h"
#include "frame/components.h"
#include "home/comment_ui_form.h"
#include "home/covers_home.h"
#include "home/loading/loaging_ui_form.h"
#include "home/main_ui_form.h"
#include "home/map/competition_panel.h"
#include "home/map/logon_ui_form.h"
#include "home/map/map_avatar_btn.h"
#include "home/map/map_head_up.h"
#include "home/map/map_item.h"
#include "home/map/map_level_btn.h"
#include "home/navigation/navigation.h"
#include "home/settings/language_ui_form.h"
#include "home/settings/settings_ui_form.h"
#include "kit/coins/cion_column.h"
#include "kit/events/ranking_list.h"
#include "kit/guide/guide_item_circle.h"
#include "kit/guide/guide_item_rectangle.h"
#include "kit/guide/guide_window.h"
#include "kit/lives/lost_life.h"
#include "kit/pager/main_ui_scroll_rect_inside_ctrl.h"
#include "kit/pager/scroll_rect_base.h"
#include "kit/pager/slider_control.h"
#include "kit/people/head_item.h"
#include "kit/people/head_ui_form.h"
#include "kit/people/name_item.h"
#include "kit/people/row_tap.h"
#include "kit/people/tab_button.h"
#include "kit/rewards/general_reward_item.h"
#include "kit/rewards/item_cell.h"
#include "kit/rewards/item_show.h"
#include "kit/rewards/older_reward_forms.h"
#include "kit/rewards/pass_check_icon_ani.h"
#include "kit/rewards/preview_ui_form.h"
#include "kit/rewards/reward_animation_ui_form.h"
#include "kit/rewards/reward_animation_ui_form2.h"
#include "kit/rewards/reward_box_ui_form2.h"
#include "kit/rewards/reward_chest_ui_form2.h"
#include "kit/rewards/reward_individual_competition_ui_form.h"
#include "kit/rewards/reward_ui_form2.h"
#include "levelflow/collection_target.h"
#include "levelflow/continues/level_resurrecl_scroll_view.h"
#include "levelflow/continues/level_resurrecl_show.h"
#include "levelflow/continues/level_resurrecl_ui_form.h"
#include "levelflow/continues/resurrection_activity_item.h"
#include "levelflow/difficulty_panel.h"
#include "levelflow/entry/guide_item_popup.h"
#include "levelflow/entry/level_arrow_ui_form.h"
#include "levelflow/entry/level_front_prop.h"
#include "levelflow/entry/level_front_ui_form.h"
#include "levelflow/entry/level_loaging_ui_form.h"
#include "levelflow/entry/level_restart_ui_form.h"
#include "levelflow/give_up/level_quit_ui_form.h"
#include "levelflow/give_up/level_resurrecl_collect_tips.h"
#include "levelflow/lives/life_column.h"
#include "levelflow/lives/more_lives_ui_form.h"
#include "levelflow/lives/unlimited_more_lives_ui_form.h"
#include "levelflow/win/level_coin_win_ui_form.h"
#include "levelflow/win/level_win_ui_form.h"
#include "payment/ads/bridge/ad_sdk_settings.h"
#include "payment/ads/fail_ui_form.h"

namespace game {
namespace {

constexpr SheetKind kSheets[] = {
    kSheet<Common::Sheet1>,
    kSheet<Censorship::Sheet1>,
    kSheet<Guide::Sheet1>,
    kSheet<RateUs::Sheet1>,
    kSheet<MainBg::Sheet1>,
    kSheet<Level::Sheet1>,
    kSheet<MapLand::Sheet1>,
    kSheet<LevelUpdate::Sheet1>,
    kSheet<LowDifficultyLevelOptimization::Sheet1>,
    kSheet<Resurrection::Sheet1>,
    kSheet<Resurrection::Sheet2>,
    kSheet<ItemType::Sheet1>,
    kSheet<SpriteData::Sheet1>,
    kSheet<GiftConfigure::Sheet1>,
    kSheet<Shop::Sheet1>,
    kSheet<InternalPurchaseLayering::GearPosition>,
    kSheet<InternalPurchaseLayering::Sheet1>,
    kSheet<SpecialGiftBag::Sheet1>,
    kSheet<SpecialGiftBag::ThreeInOneGift>,
    kSheet<EndlessTreasure::Sheet1>,
    kSheet<Turntable::Sheet1>,
    kSheet<WinStreakConfig::Common>,
    kSheet<WinStreakConfig::Reward>,
    kSheet<PassCheck::Sheet1>,
    kSheet<PassCheck2::Sheet1>,
    kSheet<CollectActivity::Sheet1>,
    kSheet<RacingActivity::common>,
    kSheet<RacingActivity::level>,
    kSheet<RacingActivity::reward>,
    kSheet<RegimentalWarfareActivity::common>,
    kSheet<RegimentalWarfareActivity::level>,
    kSheet<CompetitionLevel::Sheet1>,
    kSheet<CompetitionLevel::Sheet2>,
    kSheet<HotAirBalloonActivity::common>,
    kSheet<HotAirBalloonActivity::reward>,
    kSheet<MagmaActivity::common>,
    kSheet<MagmaActivity::Sheet1>,
    kSheet<MagmaActivity::Sheet2>,
    kSheet<MagmaActivity::Sheet3>,
    kSheet<IndividualCompetition::Common>,
    kSheet<IndividualCompetition::Time>,
    kSheet<IndividualCompetition::Sheet1>,
    kSheet<IndividualCompetition::Sheet2>,
    kSheet<IndividualCompetition::Sheet3>,
    kSheet<DoublingIndividualCompetition::Common>,
    kSheet<DoublingIndividualCompetition::Time>,
    kSheet<DoublingIndividualCompetition::Sheet3>,
    kSheet<DoublingIndividualCompetition::Doubling>,
    kSheet<IndividualCompetitionName::Sheet1>,
    kSheet<IndividualCompetitionNmae::Sheet1>,
    kSheet<IndividualNmae::Sheet1>,
    kSheet<AdStartegy::Common>,
    kSheet<AdStartegy::Local>,
    kSheet<AdStartegy::Cloud>,
    kSheet<TrackEventData::Adjust>,
    kSheet<TrackerAdjust::Events>,
};

}  // namespace

std::span<const SheetKind> SheetCatalogue() { return kSheets; }

void RegisterAllComponents(engine::Assets& assets) {
  RegisterFrameComponents(assets);
  RegisterToolComponents(assets);
  RegisterComponents<FirebaseCrashlyticsTester, MistplayEvent>(assets);
  RegisterComponents<SaveYourProgressUIForm>(assets);
  RegisterComponents<DidorEzir::Adsdk::AdSdkSettings, FailUIForm>(assets);
  RegisterComponents<LostLife, RewardUIForm2, RewardAnimationUIForm2, ItemShow, RewardItemData, GeneralRewardItem,
                     ItemCell, CollectRewardItem, PassCheckIconAni, PreviewUIForm, PreviewTextUIForm,
                     RewardChestUIForm2, RewardBoxUIForm2, RewardUIForm, RewardChestUIForm, RewardOptimizationUIForm,
                     RewardAnimationUIForm, RankingList, RewardIndividualCompetitionUIForm, HeadItem, NameItem,
                     HeadUIForm, RowTap, TabButton, ScrollRectBase, MainUIScrollRectInsideCtrl, SliderControl,
                     CionColumn, MainCionColumn, GuideWindow, GuideItemCircle, GuideItemRectangle, ArrowParent>(assets);
  RegisterComponents<HotAirBalloonEntrance, HotAirBalloonStartUIForm, HotAirBalloonUIForm, HotAirBalloonItem,
                     HotAirBalloonTutorialUIForm, HotAirBalloonLevelFrontItem, HotAirBalloonLevelFrontHeadItem>(assets);
  RegisterComponents<DailyBonusUIForm, DailyBonusItem, DailyBonusRewardItem, DailyBonusRewardAnimationUIForm>(assets);
  RegisterComponents<StarChestEntrance, LevelChestEntrance>(assets);
  RegisterComponents<MainCollect, CollectBar, CollegeDoubleLabel, CollectRewardUIForm, CollectUIForm, CollectItem,
                     CollectIntroduceUIForm>(assets);
  RegisterComponents<PrivacyPolicyUIForm>(assets);
  RegisterComponents<IndividualCompetitionEntrance, IndividualCompetitionStartUIForm, IndividualCompetitionUIForm,
                     IndividualCompetitionItem, DoublingIndividualCompetitionEntrance,
                     DoublingIndividualCompetitionStartUIForm, DoublingIndividualCompetitionUIForm,
                     DoublingIndividualCompetitionItem, DoublingIndividualTutorialUIForm, DoublingIndividualSchedule,
                     DoublingIndividualItem, DoublingIndividualQuit>(assets);
  RegisterComponents<FreeAdvertisingEntrance, FreeAdvertisingUIForm>(assets);
  RegisterComponents<SpecialGiftBagUIForm, ChristmasGiftPackageUIForm, ThreeInOneGiftPackUIForm,
                     SpecialGiftBagEntrance>(assets);
  RegisterComponents<LevelFrontThirdOrderActivity, ThirdOrderActivityUIForm>(assets);
  RegisterComponents<MagmaEntrance, MagmaStartUIForm, MagmaJoinUIForm, MagmaUIForm, MagmaFailUIForm,
                     MagmaTutorialUIForm, MagmaRewardUIForm, MagmaHeadItem, MagmaRock>(assets);
  RegisterComponents<EmailEntrance, EmailUIForm>(assets);
  RegisterComponents<MysteryBoxEntrance, MysteryBoxUIForm>(assets);
  RegisterComponents<PassCheckEntrance, PassCheckUIForm, PassCheckTitle, PassCheckBox, PassCheckBounsBank,
                     PassCheckStartUIForm, PassCheckEndUIForm, PassCheckPurchaseUIForm, PassCheckCandyPassUIForm,
                     PassCheckShopItem, PassCheckLivesItem, PassCheckResurrectionItem>(assets);
  RegisterComponents<RacingEntrance, RacingStartUIForm, RacingUIForm, RacingBox, RacingItem, RewardRacingChestUIForm>(
      assets);
  RegisterComponents<LeaderboardUIForm, LeaderboardItem, LeaderboardTeamItem>(assets);
  RegisterComponents<RemoveAdsUIForm, RemoveAdsWinUIForm, RemoveAdsEntrance>(assets);
  RegisterComponents<LevelCionColumn, ShopUIForm, ShopBigItem, ShopSmallItem>(assets);
  RegisterComponents<BeginnerPackUIForm, BeginnerPackRewardItem, BeginnerPackEntrance>(assets);
  RegisterComponents<EnterNameUIForm, InputRules, ChatLinkListener, SpeechBubble, OwnColor, TeamUIForm, TeamItem,
                     TeamPanel, SelectBadgeUIForm, SelectBadgeItem, TeamEditUIForm, TeamInfoUIForm, TeamInfoItem,
                     KickOutUIForm, EnterTeamUIForm, ChangingClubsUIForm, TeamConfirmUIForm, ChatList, ChatBoxItem,
                     SystemMessagesItem, AskLivesItem, VIPTeam, FreeLivesUIForm, FreeLivesItem, NotGettingItem,
                     TeamEventRowEntrance>(assets);
  RegisterComponents<EndlessTreasureA, EndlessTreasureB, EndlessTreasureEntrance, EndlessTreasureItem,
                     EndlessTreasureItemA, EndlessTreasureRewardBox>(assets);
  RegisterComponents<CompetitionStartUIForm, CompetitionUIForm, CompetitionItem>(assets);
  RegisterComponents<RegimentalWarfareEntrance, RegimentalWarfareStartUIForm, RegimentalWarfareUIForm,
                     RegimentalWarfareItem, RegimentalWarfareRewardUIForm>(assets);
  RegisterComponents<TurntableActivityEntrance, TurntableActivityUIForm, TurntableDial>(assets);
  RegisterComponents<WinStreakEntrance, WinStreakStartUIForm, WinStreakProgressBar, WinStreakFailTips,
                     WinStreakMainUIForm, WinStreakAvatar, WinStreakFishSpine, WinStreakItem, WinStreakUpItem,
                     WinStreakGiftBox>(assets);
  RegisterComponents<DifficultyPanel, CollectionTarget, TargetRow, LevelFrontProp, PropSlots, LevelFrontUIForm,
                     LevelLoagingUIForm, LevelArrowUIForm, LevelWinUIForm, LevelCoinWinUIForm, LifeColumn,
                     MoreLivesUIForm, UnlimitedMoreLivesUIForm, LevelResurreclUIForm, LevelResurreclShow,
                     LevelResurreclScrollView, LevelResurreclNavigation, LevelResurreclNavigationBtn,
                     ResurrectionActivityItem, LevelQuitUIForm, LevelResurreclCollectTips, LevelRestartUIForm,
                     GuideItemPopup>(assets);
  RegisterComponents<CoversHome, LoagingUIForm, MainUIForm, Navigation, NavigationBtn, CommentUIForm, LogonUIForm,
                     MapSliderItem, MapItem, MapLevelBtn, MapAvatarBtn, MapHeadUp, ColumnScale, CompetitionPanel,
                     SettingsUIForm, LanguageUIForm, LanguageBtn>(assets);
}

}  // namespace game
