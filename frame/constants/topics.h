#pragma once

#include <functional>
#include <optional>
#include <string>
#include <variant>

#include "frame/messages/topic.h"

namespace engine {
struct DateTime;
}

namespace game {

// Payloads are defined by their senders' features.
struct EliminateData;
struct EliminateFailData;
struct EliminateGameFinishData;
struct GameDataChangedData;
struct MessageMapPage;
struct ProductDetail;
struct PurchaseDetail;
struct SavedObjectData;
enum class LevelStrategyEndEnum;

// A prop's count from the inventory, or the moment at which its unlimited time ends.
using PropCountOrEnd = std::variant<int, engine::DateTime>;

}  // namespace game

namespace game::ProConst {

// --- Entering, winning and losing a level.

// Whether it is the newest level.
inline constexpr Topic<bool> MESSAGE_UPDATE_ENTER_GAME{"Message_Update_Enter_Game"};
inline constexpr Topic<EliminateData> MESSAGE_UPDATE_VICTORY{"Message_Update_Victory"};
inline constexpr Topic<EliminateFailData> MESSAGE_UPDATE_FAIL{"Message_Update_Fail"};
inline constexpr Topic<EliminateGameFinishData> MESSAGE_FINISH_ELIMINATE_GAME{"MESSAGE_FINISH_ELIMINATE_GAME"};
inline constexpr Topic<bool> MESSAGE_UPDATE_RESURRECTION{"Message_Update_Resurrection"};
inline constexpr Topic<LevelStrategyEndEnum> MESSAGE_UPDATE_LEVEL_STRATEGY_CONSUME{
    "Message_Update_Level_Strategy_Consume"};
// The app quits.
inline constexpr Topic<> MESSAGE_UPDATE_END_GAME{"Message_Update_End_Game"};

// --- Inventory, saves and purchases.

// The number of coins.
inline constexpr Topic<int> MESSAGE_UPDATE_DATA_GOLD{"Message_Updata_Data_Gold"};
// The change, which is negative.
inline constexpr Topic<int> MESSAGE_UPDATE_COIN_CONSUMPTION{"Message_Update_Coin_Consumption"};
// The change of lives. When the inventory only announces its state again, it is their number.
inline constexpr Topic<int> MESSAGE_UPDATE_DATA_LIFE{"Message_Updata_Data_Life"};
inline constexpr Topic<> MESSAGE_UPDATE_DATA_LIFE_UNLIMITRD{"Message_Updata_Data_Life_Unlimited"};
inline constexpr Topic<PropCountOrEnd> MESSAGE_UPDATE_DATA_LEVEL_FRONT_1{"Message_Update_Data_Level_Front_1"};
inline constexpr Topic<PropCountOrEnd> MESSAGE_UPDATE_DATA_LEVEL_FRONT_2{"Message_Update_Data_Level_Front_2"};
inline constexpr Topic<PropCountOrEnd> MESSAGE_UPDATE_DATA_LEVEL_FRONT_3{"Message_Update_Data_Level_Front_3"};
// When the prop stops being unlimited.
inline constexpr Topic<engine::DateTime> MESSAGE_UPDATE_DATA_LEVEL_FRONT_UNLIMITED_1{
    "Message_Update_Data_Level_Front_Unlimited_1"};
inline constexpr Topic<engine::DateTime> MESSAGE_UPDATE_DATA_LEVEL_FRONT_UNLIMITED_2{
    "Message_Update_Data_Level_Front_Unlimited_2"};
inline constexpr Topic<engine::DateTime> MESSAGE_UPDATE_DATA_LEVEL_FRONT_UNLIMITED_3{
    "Message_Update_Data_Level_Front_Unlimited_3"};
inline constexpr Topic<int> MESSAGE_UPDATE_DATA_HAMMER{"Message_Update_Data_Hammer"};
inline constexpr Topic<int> MESSAGE_UPDATE_DATA_HORIZ{"Message_Update_Data_Horiz"};
inline constexpr Topic<int> MESSAGE_UPDATE_DATA_VERT{"Message_Update_Data_Vert"};
inline constexpr Topic<int> MESSAGE_UPDATE_DATA_DICE{"Message_Update_Data_Dice"};
inline constexpr Topic<bool> MESSAGE_UPDATE_REMOVE_ADS{"Message_Update_Data_Remove_Ads"};
inline constexpr Topic<GameDataChangedData> MESSAGE_UPDATE_DATA_PROP{"MESSAGE_UPDATE_DATA_PROP"};
inline constexpr Topic<SavedObjectData> MESSAGE_SAVE_OBJECT_DATA{"Message_Save_Object_Data"};
// A verified purchase, which the totals in `GameTrackData` already include.
inline constexpr Topic<PurchaseDetail> MESSAGE_UPDATE_PAG{"Message_Update_Pag"};
// A cancelled purchase, with its product if that is known.
inline constexpr Topic<std::optional<ProductDetail>> MESSAGE_UPDATE_PAG_FAIL{"Message_Update_fail"};
inline constexpr Topic<> MESSAGE_UPDATE_SHOW{"Message_Update_Show"};
inline constexpr Topic<> MESSAGE_USER_ID_UPDATE{"Message_User_Id_Update"};

// A day has begun, at any hour that `TimeMgr::Today` was asked for, or the clock was set. Whoever keeps a date reads it
// again and compares.
inline constexpr Topic<> MESSAGE_DAY_CHANGED{"MESSAGE_DAY_CHANGED"};

// --- Settings.

inline constexpr Topic<> MESSAGE_UPDATE_LAUGUAGE{"Update_Lauguage"};
inline constexpr Topic<> MESSAGE_UPDATE_MUSIC{"Message_Update_Music"};
inline constexpr Topic<> MESSAGE_UPDATE_SOUND{"Message_Update_Sound"};

// --- Home screen and map.

inline constexpr Topic<> MESSAGE_MAIN_EXITANIMATION{"Message_Main_ExitAnimation"};
// Carries what to do after the animation, which may be empty.
inline constexpr Topic<std::function<void()>> MESSAGE_MAIN_ENTERANIMATION{"Message_Main_EnterAnimation"};
// An entrance has finished its animation.
inline constexpr Topic<> MESSAGE_MAIN_ICON_SERVICES{"Message_Main_Icon_Services"};
inline constexpr Topic<> MESSAGE_MAIN_ICON_SERVICES_END{"Message_Main_Icon_Services_end"};
inline constexpr Topic<MessageMapPage> MESSAGE_MAP_REFRESH_PAGE{"Message_Map_Refresh_Page"};
// The level to centre on; none means the current one.
inline constexpr Topic<std::optional<int>> MESSAGE_MAP_RETURN_CYRRENT_LEVEL{"Message_Map_return_current_level"};
inline constexpr Topic<> MESSAGE_MAP_MOVE_AVATAR{"Message_Map_Move_Avatar"};
inline constexpr Topic<> MESSAGE_MAP_SPECIFIED_LEVEL_AVATAR{"Message_Map_Specified_Level_Avatar"};
inline constexpr Topic<> MESSAGE_COMPETITION_MAIN_SHOW{"Message_Competition_Main_Show"};
inline constexpr Topic<> MAIN_UI_FORM_DISPKAY{"MainUIForm_Display"};
inline constexpr Topic<> MESSAGE_MAP_SHOP{"Message_Map_Shop"};
inline constexpr Topic<> MESSAGE_MAP_TEAM{"Message_Map_Team"};
inline constexpr Topic<> MESSAGE_MAP_SETTING{"Message_Map_Setting"};
inline constexpr Topic<> MESSAGE_REVISE_SORT_ORDER{"Message_Revise_Sort_Order"};
inline constexpr Topic<int> MESSAGE_NAVIGATION_SETPAGE{"Message_Navigation_SetPage"};
// The selected tab, from 0.
inline constexpr Topic<int> MESSAGE_MAIN_END_DRAG_SELECTED{"Update_Main_End_Drag_Selected"};
// The same tab, once all tabs are laid out.
inline constexpr Topic<int> MESSAGE_MAIN_END_DRAG_ITEM{"Update_Main_End_Drag_Item"};
inline constexpr Topic<> MESSAGE_GUIDE_NEXT{"Message_Guide_Next"};
inline constexpr Topic<> MESSAGE_UPDATE_LEADERBOARD{"Message_Update_Leaderboard"};

// --- Asking an entrance to animate on the way back to the map; it answers with MESSAGE_MAIN_ICON_SERVICES.

inline constexpr Topic<> MESSAGE_PASSCHECK_ITEM_COLLECT{"Message_PassCheck_Item_collect"};
inline constexpr Topic<> MESSAGE_COMPETITION_RANK_ANIMATOR{"Message_Competition_Rank_Animator"};

// --- Events, offers and advertisements.

inline constexpr Topic<> MESSAGE_PASSCHECK_UPDATE{"Messag_PassCheck_UpDate"};
inline constexpr Topic<> MESSAGE_REMOVE_ADS{"Message_Remove_Ads"};
// The placement.
inline constexpr Topic<std::string> AD_LOAD_SUCCEEDED{"OnAdLoadSucceeded"};

// --- Teams and profile.

inline constexpr Topic<std::string> MESSAGE_HEAD_SELECTED{"Message_Head_Selected"};
inline constexpr Topic<> MESSAGE_HEAD_UPDATE{"Message_Head_Update"};
inline constexpr Topic<> MESSAGE_NAME_UPDATE{"Message_Name_Update"};
// The server had forgotten the user, and a new one has got the save: the old one's team and groups are gone.
inline constexpr Topic<> MESSAGE_USER_REPLACED{"Message_User_Replaced"};

// --- Families, used with a number: MESSAGE_MAP_REFRESH_BYTTEN.For(level).

inline constexpr Topic<int> MESSAGE_MAP_REFRESH_BYTTEN{"Message_Map_Refresh_Butten"};

// --- Reserved.

inline constexpr Topic<> MESSAGE_EMAIL_UPDATE{"Message_Email_Update"};
inline constexpr Topic<> MESSAGE_MAP_BACK_MAP{"Message_Map_Back_Map"};
inline constexpr Topic<> MESSAGE_PASSCHECK_Vip{"Message_PassCheck_Vip"};
inline constexpr Topic<> MESSAGE_REMOVE_ADS_BUY{"Message_Remove_Ads_Buy"};
inline constexpr Topic<> MESSAGE_TEAM_INFO_ENTRANCE_ANIMATION{"Message_Team_Info_Entrance_Animation"};

}  // namespace game::ProConst
