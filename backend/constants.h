#pragma once

#include <string_view>

// The numbers and names that client and server share.
namespace game::Constants {

inline constexpr int code_100 = 100;
inline constexpr int code_200 = 200;

inline constexpr int platform_ios = 1;
inline constexpr int platform_android = 2;
inline constexpr int platform_weChatMiniGame = 3;

inline constexpr int channel_google = 1;
inline constexpr int channel_apple = 2;
inline constexpr int channel_official = 3;
inline constexpr int channel_huawei = 4;
inline constexpr int channel_oppo = 5;
inline constexpr int channel_vivo = 6;
inline constexpr int channel_xiaomi = 7;
inline constexpr int channel_bilibili = 8;
inline constexpr int channel_wechat_miniGame = 9;

inline constexpr std::string_view Uid_Category_Device = "deviceId";
inline constexpr std::string_view Uid_Category_Facebook = "facebook";
inline constexpr std::string_view Uid_Category_Apple = "apple";
inline constexpr std::string_view Uid_Category_Google = "google";
inline constexpr std::string_view Uid_Category_WeChat = "weChat";
inline constexpr std::string_view Uid_Category_QQ = "qq";
inline constexpr std::string_view Uid_Category_WeChat_MiniGame = "weChatMiniGame";

inline constexpr std::string_view user_info_Project = "projectId";
inline constexpr std::string_view user_info_UserId = "userId";
inline constexpr std::string_view user_info_Country = "country";
inline constexpr std::string_view user_info_Platform = "platform";
inline constexpr std::string_view user_info_Channel = "channel";
inline constexpr std::string_view user_info_Version = "version";
inline constexpr std::string_view user_info_UidData = "uidData";
inline constexpr std::string_view user_info_UserCategory = "userCategory";
inline constexpr std::string_view user_info_Origin = "origin";
inline constexpr std::string_view user_info_Campaign = "campaign";
inline constexpr std::string_view user_info_RegisterTime = "registerTime";
inline constexpr std::string_view user_info_LastLoginTime = "lastLoginTime";
inline constexpr std::string_view user_info_SumLoginDays = "sumLoginDays";
inline constexpr std::string_view user_info_LastPayTime = "lastPayTime";
inline constexpr std::string_view user_info_SumPay = "sumPay";
inline constexpr std::string_view user_info_PayCount = "payCount";
inline constexpr std::string_view user_info_MaxPay = "maxPay";
inline constexpr std::string_view user_info_LastWatchAdTime = "lastWatchAdTime";
inline constexpr std::string_view user_info_SumWatchAd = "sumWatchAd";
inline constexpr std::string_view user_info_UserData = "userData";

inline constexpr int launch_key_1_server_time = 1;
inline constexpr int launch_key_2_top = 2;
inline constexpr int launch_key_3_email = 3;
inline constexpr int launch_key_4_strategy = 4;
inline constexpr int launch_key_5_user_data = 5;
inline constexpr int launch_key_6_team_info = 6;
inline constexpr int launch_key_7_config_info = 7;
inline constexpr int launch_key_8_senior_group = 8;

// The game shows only mails of category 3, and of 8, which mend a save. Those of 6 are lives.
inline constexpr int email_category_normal = 1;
inline constexpr int email_category_levelUp = 2;
inline constexpr int email_category_orderRecover = 3;
inline constexpr int email_category_feedbackAward = 4;
inline constexpr int email_category_gameNotify = 5;
inline constexpr int email_category_teamGiveLife = 6;
inline constexpr int email_category_system = 7;

inline constexpr int email_status_uncompleted = 0;
inline constexpr int email_status_completed = 1;
inline constexpr int email_status_read = 2;

inline constexpr int top_category_global = 1;
inline constexpr int top_category_local = 2;
inline constexpr int top_category_friend_fb = 3;
inline constexpr int top_category_team = 4;
inline constexpr int top_category_team_local = 5;

inline constexpr int team_msg_category_join = 1;
inline constexpr int team_msg_category_leave = 2;
inline constexpr int team_msg_category_kick = 3;
inline constexpr int team_msg_category_help = 4;
inline constexpr int team_msg_category_chat = 5;
inline constexpr int team_msg_category_add_admin = 6;
inline constexpr int team_msg_category_remove_admin = 7;
inline constexpr int team_msg_category_welfare = 8;

inline constexpr int team_status_open = 1;
inline constexpr int team_status_close = 2;

inline constexpr int config_category_common = 1;
inline constexpr int config_category_msg = 2;
inline constexpr int config_category_region = 3;

inline constexpr int pay_type_weChat_mini_iOS = 1;

inline constexpr int transaction_status_pay_success = 1;
inline constexpr int transaction_status_waiting_pay = 2;
inline constexpr int transaction_status_close = 3;
inline constexpr int transaction_status_notified = 4;
inline constexpr int transaction_status_expire = 5;

}  // namespace game::Constants
