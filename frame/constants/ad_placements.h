#pragma once

namespace game::ProConst {

// Where a video or a full-screen advertisement is offered. The strategy table and the analytics use these texts.
inline constexpr const char* AD_PAGE_ADD_LIFE = "addlife";
inline constexpr const char* AD_PAGE_LEVEL_RESTART = "tryagain";
inline constexpr const char* AD_PAGE_REVIVE = "revive";
inline constexpr const char* AD_PAGE_SUCCESS = "success";
inline constexpr const char* AD_PAGE_PAUSE = "pause";
inline constexpr const char* AD_PAGE_FAIL = "fail";
inline constexpr const char* AD_PAGE_SPIN = "spin";
inline constexpr const char* AD_PAGE_LOGINDOUBLE = "logindouble";
inline constexpr const char* AD_PAGE_FREEREWARDS = "freerewards";
inline constexpr const char* AD_PAGE_PLAY = "play";
inline constexpr const char* AD_PAGE_MYSTERYREWARDS = "mysteryrewards";
inline constexpr const char* AD_PAGE_LEVELREWARDS = "levelrewards";
inline constexpr const char* AD_PAGE_STARREWARDS = "starrewards";
inline constexpr const char* AD_PAGE_WINREWARD = "winreward";
inline constexpr const char* AD_PAGE_SPINDOUBLE = "spindouble";
inline constexpr const char* AD_PAGE_BOUNTYTREASURE = "bountytreasure";
inline constexpr const char* AD_PAGE_BOUNTYTREASURE_A = "bountytreasure_a";
inline constexpr const char* AD_PAGE_BOUNTYTREASURE_B = "bountytreasure_b";

inline constexpr const char* DEFAULT_AD_STRATEGY = "default_ad_strategy_1_13_0_or_newer";

}  // namespace game::ProConst
