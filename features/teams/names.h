#pragma once

#include <string>

#include "frame/messages/topic.h"

namespace game {

struct TeamChatData;
struct TeamInfoEntranceData;
struct TeamTips;

}  // namespace game

namespace game::ProConst {

inline constexpr Topic<TeamInfoEntranceData> MESSAGE_RACING_ENTRANCE_ANIMATION{"Message_Racing_Entrance_Animation"};
inline constexpr Topic<TeamInfoEntranceData> MESSAGE_REGIMENTAL_WARFARE_ENTRANCE_ANIMATION{
    "Message_Regimental_Warfare_Entrance_Animation"};
inline constexpr Topic<> MESSAGE_UPDATE_TEAM{"Message_Update_Team"};
// Whether the player was kicked out.
inline constexpr Topic<bool> MESSAGE_UPDATE_TEAM_ID{"Message_Update_Team_ID"};
inline constexpr Topic<> MESSAGE_UPDATE_TEAM_JOIN{"Message_Update_Team_Join"};
inline constexpr Topic<> MESSAGE_UPDATE_TEAM_INFO_INIT{"Message_Update_Team_Info_Init"};
inline constexpr Topic<TeamChatData> MESSAGE_UPDATE_TEAM_CHAT_RCTH{"Message_Update_Team_Chat_Rcth"};
inline constexpr Topic<> MESSAGE_CLEAR_TEAM_CHAT_RCTH{"Message_Clear_Team_Chat_Rcth"};
inline constexpr Topic<> MESSAGE_UPDATE_TEAM_ASK_LIVES_TIME_BTN{"Message_Update_Team_Ask_Lives_Time_Btn"};
inline constexpr Topic<bool> MESSAGE_SHOW_TEAM_RESOURCES{"Message_Update_Team_Resources"};
inline constexpr Topic<> MESSAGE_UPDATE_TEAM_FREE_LIVES{"Message_Update_Team_Free_Lives"};
inline constexpr Topic<TeamTips> MESSAGE_UPDATE_TEAM_RED_DOT{"Message_Update_Team_Red_Dot"};
inline constexpr Topic<std::string> MESSAGE_UPDATE_TEAM_SELECT_BADGE{"Message_Update_Team_Select_Badge"};

// Stored in players' saves: never correct its spelling.
inline constexpr const char* DATA_TEAM = "Data_Team";
inline constexpr const char* DATA_CLAIMED_LIVES = "Data_Claimed_Lives";
inline constexpr const char* DATA_CLAIMED_IN_CHAT = "Data_Claimed_In_Chat";
inline constexpr const char* DATA_FOUNDED_TEAMS = "Data_Founded_Teams";
inline constexpr const char* DATA_HAS_THE_NAME_BEEN_MODIFIED = "Data_Has_The_Name_Been_Modified";

}  // namespace game::ProConst
