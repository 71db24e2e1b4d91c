#pragma once

// The ids of the texts with which teams, events and the profile answer a player.
namespace game::Prompts {

inline constexpr int kWarNotOpen = 227;
inline constexpr int kLivesFull = 412;
inline constexpr int kNotReady = 722;
inline constexpr int kNoTeamFound = 822;
inline constexpr int kFailed = 823;
inline constexpr int kOpenTeam = 837, kClosedTeam = 838;
inline constexpr int kBadName = 841;
inline constexpr int kBadCharacter = 842;
inline constexpr int kBadWords = 843;
inline constexpr int kLevelNotReached = 844;
inline constexpr int kBadLength = 845;
inline constexpr int kYes = 867, kNo = 868;
inline constexpr int kLivesWaiting = 911;
inline constexpr int kAskedTooSoon = 912;
inline constexpr int kLevelTooLow = 931;
inline constexpr int kTeamFull = 932;
inline constexpr int kAlreadyDone = 933;
inline constexpr int kNoHelpLeft = 934;
inline constexpr int kTeamClosed = 935;
inline constexpr int kTeamsLocked = 936;
inline constexpr int kNoServer = 1712;
inline constexpr int kPlay = 3003, kJoinATeam = 3004;
inline constexpr int kNoOwnPoints = 3015;
inline constexpr int kBarredFromWar = 3141;
inline constexpr int kEnoughDeputies = 3941;

}  // namespace game::Prompts
