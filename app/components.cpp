#include "app/components.h"

#include "account/identity/save_your_progress_ui_form.h"
#include "analytics/crash_reports/firebase_crashlytics_tester.h"
#include "analytics/reporters/mistplay_event.h"
#include "devtools/components.h"
#include "features/balloon/hot_air_balloon_entrance.h"
#include "features/balloon/hot_air_balloon_item.h"
#include "features/balloon/hot_air_balloon_level_front_item.h"
#include "features/balloon/hot_air_balloon_start_ui_form.h"
#include "features/balloon/hot_air_balloon_ui_form.h"
#include "features/calendar/daily_bonus_reward_animation_ui_form.h"
#include "features/calendar/daily_bonus_ui_form.h"
#include "features/chests/chest_entrance.h"
#include "features/collection/collect_bar.h"
#include "features/collection/collect_reward_ui_form.h"
#include "features/collection/collect_ui_form.h"
#include "features/collection/college_double_label.h"
#include "features/collection/main_collect.h"
#include "features/consent/privacy_policy_ui_form.h"
#include "features/crown/crown_entrances.h"
#include "features/crown/crown_ranking_forms.h"
#include "features/crown/crown_start_forms.h"
#include "features/crown/doubling_individual_schedule.h"
#include "features/free_rewards/free_advertising_entrance.h"
#include "features/free_rewards/free_advertising_ui_form.h"
#include "features/gift_bag/gift_bag_forms.h"
#include "features/gift_bag/special_gift_bag_entrance.h"
#include "features/ladder/level_front_third_order_activity.h"
#include "features/ladder/third_order_activity_ui_form.h"
#include "features/magma/magma_entrance.h"
#include "features/magma/magma_forms.h"
#include "features/magma/magma_pieces.h"
#include "features/magma/magma_ui_form.h"
#include "features/mail/email_entrance.h"
#include "features/mail/email_ui_form.h"
#include "features/mystery_box/mystery_box_entrance.h"
#include "features/mystery_box/mystery_box_ui_form.h"
#include "features/pass/pass_check_entrance.h"
#include "features/pass/pass_check_offers.h"
#include "features/pass/pass_check_pop_ups.h"
#include "features/pass/pass_check_rows.h"
#include "features/pass/pass_check_ui_form.h"
#include "features/race/racing_box.h"
#include "features/race/racing_entrance.h"
#include "features/race/racing_ui_form.h"
#include "features/ranking/leaderboard_ui_form.h"
#include "features/remove_ads/remove_ads_entrance.h"
#include "features/remove_ads/remove_ads_ui_form.h"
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
#include "features/teams/widgets/chat_link_listener.h"
#include "features/teams/widgets/input_rules.h"
#include "features/teams/widgets/speech_bubble.h"
#include "features/treasure/endless_treasure_entrance.h"
#include "features/treasure/endless_treasure_form.h"
#include "features/treasure/endless_treasure_item.h"
#include "features/trophy/competition_ui_form.h"
#include "features/war/regimental_warfare_entrance.h"
#include "features/war/regimental_warfare_reward_ui_form.h"
#include "features/war/regimental_warfare_ui_form.h"
#include "features/wheel/turntable_activity_entrance.h"
#include "features/wheel/turntable_activity_ui_form.h"
#include "features/wheel/turntable_dial.h"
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
#include "kit/lives/life_column.h"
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
#include "levelflow/entry/level_arrow_ui_form.h"
#include "levelflow/entry/level_front_prop.h"
#include "levelflow/entry/level_front_ui_form.h"
#include "levelflow/entry/level_loaging_ui_form.h"
#include "levelflow/entry/level_restart_ui_form.h"
#include "levelflow/give_up/level_quit_ui_form.h"
#include "levelflow/give_up/level_resurrecl_collect_tips.h"
#include "levelflow/lives/more_lives_ui_form.h"
#include "levelflow/lives/unlimited_more_lives_ui_form.h"
#include "levelflow/win/level_coin_win_ui_form.h"
#include "levelflow/win/level_win_ui_form.h"
#include "payment/ads/bridge/ad_sdk_settings.h"
#include "payment/ads/fail_ui_form.h"

namespace game {

void RegisterAllComponents(engine::Assets& assets) {
  RegisterFrameComponents(assets);
  RegisterToolComponents(assets);

  // levelflow
  RegisterComponents<DifficultyPanel, CollectionTarget, TargetRow, LevelFrontProp, PropSlots>(assets);
  RegisterComponents<LevelFrontUIForm, LevelLoagingUIForm, LevelArrowUIForm>(assets);
  RegisterComponents<LevelWinUIForm, LevelCoinWinUIForm>(assets);
  RegisterComponents<LifeColumn, MoreLivesUIForm, UnlimitedMoreLivesUIForm>(assets);
  RegisterComponents<LevelResurreclUIForm, LevelResurreclShow, LevelResurreclScrollView, LevelResurreclNavigation,
                     LevelResurreclNavigationBtn, ResurrectionActivityItem>(assets);
  RegisterComponents<LevelQuitUIForm, LevelResurreclCollectTips, LostLife, LevelRestartUIForm>(assets);

  // rewards
  RegisterComponents<RewardUIForm2, RewardAnimationUIForm2, ItemShow, RewardItemData, GeneralRewardItem>(assets);
  RegisterComponents<ItemCell, CollectRewardItem, PassCheckIconAni>(assets);
  RegisterComponents<PreviewUIForm, PreviewTextUIForm, RewardChestUIForm2, RewardBoxUIForm2>(assets);
  RegisterComponents<RewardUIForm, RewardChestUIForm, RewardOptimizationUIForm, RewardAnimationUIForm>(assets);

  RegisterComponents<DailyBonusUIForm, DailyBonusItem, DailyBonusRewardItem, DailyBonusRewardAnimationUIForm>(assets);
  RegisterComponents<StarChestEntrance, LevelChestEntrance>(assets);
  RegisterComponents<LevelFrontThirdOrderActivity, ThirdOrderActivityUIForm>(assets);

  RegisterComponents<WinStreakEntrance, WinStreakStartUIForm, WinStreakProgressBar, WinStreakFailTips>(assets);
  RegisterComponents<WinStreakMainUIForm, WinStreakAvatar, WinStreakFishSpine>(assets);
  RegisterComponents<WinStreakItem, WinStreakUpItem, WinStreakGiftBox>(assets);

  RegisterComponents<PassCheckEntrance, PassCheckUIForm, PassCheckTitle, PassCheckBox, PassCheckBounsBank>(assets);
  RegisterComponents<PassCheckStartUIForm, PassCheckEndUIForm, PassCheckPurchaseUIForm, PassCheckCandyPassUIForm>(
      assets);
  RegisterComponents<PassCheckShopItem, PassCheckLivesItem, PassCheckResurrectionItem>(assets);

  RegisterComponents<MainCollect, CollectBar, CollegeDoubleLabel, CollectRewardUIForm>(assets);
  RegisterComponents<CollectUIForm, CollectItem, CollectIntroduceUIForm>(assets);

  // monetisation
  RegisterComponents<DidorEzir::Adsdk::AdSdkSettings, FirebaseCrashlyticsTester, MistplayEvent>(assets);
  RegisterComponents<FailUIForm, PrivacyPolicyUIForm>(assets);
  RegisterComponents<FreeAdvertisingEntrance, FreeAdvertisingUIForm, MysteryBoxEntrance, MysteryBoxUIForm>(assets);
  RegisterComponents<TurntableActivityEntrance, TurntableActivityUIForm, TurntableDial>(assets);

  // events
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

  // social
  RegisterComponents<HeadItem, NameItem, HeadUIForm, EnterNameUIForm, InputRules>(assets);
  RegisterComponents<ChatLinkListener, RowTap, SpeechBubble, TabButton, OwnColor>(assets);
  RegisterComponents<TeamUIForm, TeamItem, TeamPanel, SelectBadgeUIForm, SelectBadgeItem, TeamEditUIForm>(assets);
  RegisterComponents<TeamInfoUIForm, TeamInfoItem, KickOutUIForm, EnterTeamUIForm, ChangingClubsUIForm,
                     TeamConfirmUIForm>(assets);
  RegisterComponents<ChatList, ChatBoxItem, SystemMessagesItem, AskLivesItem, VIPTeam, FreeLivesUIForm, FreeLivesItem>(
      assets);
  RegisterComponents<LeaderboardUIForm, LeaderboardItem, LeaderboardTeamItem, EmailEntrance, EmailUIForm>(assets);
  RegisterComponents<NotGettingItem, TeamEventRowEntrance>(assets);
  RegisterComponents<RacingEntrance, RacingStartUIForm, RacingUIForm, RacingBox, RacingItem, RewardRacingChestUIForm>(
      assets);
  RegisterComponents<RegimentalWarfareEntrance, RegimentalWarfareStartUIForm, RegimentalWarfareUIForm,
                     RegimentalWarfareItem, RegimentalWarfareRewardUIForm>(assets);

  // home
  RegisterComponents<CoversHome, LoagingUIForm, MainUIForm, Navigation, NavigationBtn, CommentUIForm>(assets);
  RegisterComponents<ScrollRectBase, MainUIScrollRectInsideCtrl, SliderControl>(assets);
  RegisterComponents<LogonUIForm, MapSliderItem, MapItem, MapLevelBtn, MapAvatarBtn>(assets);
  RegisterComponents<MapHeadUp, ColumnScale, CompetitionPanel>(assets);
  RegisterComponents<CionColumn, LevelCionColumn, MainCionColumn>(assets);
  RegisterComponents<SettingsUIForm, LanguageUIForm, LanguageBtn>(assets);
  RegisterComponents<GuideWindow, GuideItemCircle, GuideItemRectangle, GuideItemPopup, ArrowParent>(assets);

  // account
  RegisterComponents<SaveYourProgressUIForm>(assets);

  // commerce
  RegisterComponents<ShopUIForm, ShopBigItem, ShopSmallItem>(assets);
  RegisterComponents<BeginnerPackUIForm, BeginnerPackRewardItem, BeginnerPackEntrance>(assets);
  RegisterComponents<SpecialGiftBagUIForm, ChristmasGiftPackageUIForm, ThreeInOneGiftPackUIForm,
                     SpecialGiftBagEntrance>(assets);
  RegisterComponents<RemoveAdsUIForm, RemoveAdsWinUIForm, RemoveAdsEntrance>(assets);
  RegisterComponents<EndlessTreasureA, EndlessTreasureB, EndlessTreasureEntrance>(assets);
  RegisterComponents<EndlessTreasureItem, EndlessTreasureItemA, EndlessTreasureRewardBox>(assets);
}

}  // namespace game
