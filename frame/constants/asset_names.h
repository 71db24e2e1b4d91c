#pragma once

#include <array>

namespace game::ProConst {

// Forms, for those who close or name one without knowing its class.
inline constexpr const char* MAIN_UI_FROMS = "MainUIForm";
inline constexpr const char* LOGON_UI_FROMS = "LogonUIForm";
inline constexpr const char* LEVEL_FRONT_UI_FROMS = "LevelFrontUIForm";
inline constexpr const char* LEVEL_WIN_UI_FROMS = "LevelWinUIForm";
inline constexpr const char* LEVEL_RESURRECL_UI_FROMS = "LevelResurreclUIForm";
inline constexpr const char* LEVEL_RESTART_UI_FROMS = "LevelRestartUIForm";
inline constexpr const char* LEVEL_QUIT_UI_FROMS = "LevelQuitUIForm";
inline constexpr const char* LEVEL_ARROW_UI_FROMS = "LevelArrowUIForm";
inline constexpr const char* LEVEL_SHOP_UI_FROMS = "ShopUIForm";
inline constexpr const char* LEVEL_MORE_LIVES_UI_FROMS = "MoreLivesUIForm";
inline constexpr const char* LEVEL_UNLIMITED_MORE_LIVES_UI_FROMS = "UnlimitedMoreLivesUIForm";
inline constexpr const char* LEVEL_COIN_WIN_UI_FROMS = "LevelCoinWinUIForm";
inline constexpr const char* LEVEL_LOAGING_UI_FROMS = "LoagingUIForm";
inline constexpr const char* LEVEL_LEVEL_LOAGING_UI_FROMS = "LevelLoagingUIForm";
inline constexpr const char* SETTING_LANGUAGE_UI_FROMS = "LanguageUIForm";
inline constexpr const char* GM_UI_FROMS = "GMUIForm";
inline constexpr const char* REWARD_ANIMATION_UI_FROMS = "RewardAnimationUIForm";
inline constexpr const char* PRIVACY_POLICY_UI_FROMS = "PrivacyPolicyUIForm";
inline constexpr const char* OCCLUDE_UI_FROMS = "OccludeUIForm";

// Object pools.
inline constexpr const char* SHOP_PASS_CHECK_ITEM = "PassCheckShopItem";
inline constexpr const char* SHOP_BIG_ITEM = "ShopBigItem";
inline constexpr const char* SHOP_SMALL_ITEM = "ShopSmallItem";
inline constexpr const char* Reward_Item = "RewardItem";
inline constexpr const char* ITEM_SHOW = "RewardItemShow";
inline constexpr const char* COIN_ROTATE_IMAGE = "CoinRotateImage";
inline constexpr const char* COIN_ROTATE_IMAGE_SHADOW = "CoinRotateImageShadow";
inline constexpr const char* Fly_Coin = "fly_coin";
inline constexpr const char* Prompt_Text = "PromptText";
inline constexpr const char* SOUND = "Sound";
inline constexpr const char* PreviewRewardItem = "PreviewRewardItem";
inline constexpr const char* PassCheckRewardItem = "PassCheckRewardItem";
inline constexpr const char* CollectRewardItem = "CollectRewardItem";
inline constexpr const char* GeneralRewardItem = "GeneralRewardItem";
inline constexpr const char* BeginnerPackRewardItem = "BeginnerPackRewardItem";
inline constexpr const char* EndlessTreasureItemA1 = "EndlessTreasureItemA1";
inline constexpr const char* EndlessTreasureItemA2 = "EndlessTreasureItemA2";
inline constexpr const char* EndlessTreasureItemB1 = "EndlessTreasureItemB1";
inline constexpr const char* EndlessTreasureItemB2 = "EndlessTreasureItemB2";
inline constexpr const char* EndlessTreasureRewardItem = "EndlessTreasureRewardItem";
inline constexpr const char* EndlessTreasureRewardBox = "EndlessTreasureRewardBox";
inline constexpr const char* LeaderboardItem = "LeaderboardItem";
inline constexpr const char* LeaderboardTeamItem = "LeaderboardTeamItem";
inline constexpr const char* TeamItem = "TeamItem";
inline constexpr const char* TeamInfoItem = "TeamInfoItem";
inline constexpr const char* SelectBadgeItem = "SelectBadgeItem";
inline constexpr const char* OtherAskLivesItem = "OtherAskLivesItem";
inline constexpr const char* OtherChatBoxItem = "OtherChatBoxItem";
inline constexpr const char* MyAskLivesItem = "MyAskLivesItem";
inline constexpr const char* MyChatBoxItem = "MyChatBoxItem";
inline constexpr const char* VIPTeam = "VIPTeam";
inline constexpr const char* SystemMessagesItem = "SystemMessagesItem";
inline constexpr const char* FreeLivesItem = "FreeLivesItem";
inline constexpr const char* PASS_CHECK_TITLE = "PassCheckTitle";
inline constexpr const char* PASS_CHECK_BOX = "PassCheckBox";
inline constexpr const char* PASS_CHECK_BOUNS_BANK = "PassCheckBounsBank";
inline constexpr const char* CompetitionItem = "CompetitionItem";
inline constexpr const char* IndividualCompetitionItem = "IndividualCompetitionItem";
inline constexpr const char* DoublingIndividualCompetitionItem = "DoublingIndividualCompetitionItem";
inline constexpr const char* RacingItem = "RacingItem";
inline constexpr const char* NotGettingItem = "NotGettingItem";
inline constexpr const char* RegimentalWarfareItem = "RegimentalWarfareItem";
inline constexpr std::array<const char*, 4> LEVEL_MAP_ITEM = {"Map1", "Map2", "Map3", "Map4"};

// Fonts.
inline constexpr const char* FONT_FONT_UI_PATH = "Font/font_ui";
inline constexpr const char* ALIBABA = "Font/Alibaba-PuHuiTi-Medium";
inline constexpr const char* FONT_AGU_BLACK_PATH = "Font/AguBlack";
inline constexpr const char* FONT_COMMON_JA = "Font/Common_Ja";

}  // namespace game::ProConst
