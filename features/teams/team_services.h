#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "account/identity/server_calls.h"
#include "backend/records/mail.h"
#include "backend/records/teams.h"
#include "engine/core/date_time.h"
#include "engine/core/ordered_map.h"
#include "features/teams/chat/chat_merge.h"
#include "features/teams/mate_lives.h"
#include "features/teams/team_members.h"
#include "frame/messages/message_center.h"
#include "frame/time/clock_set_back.h"
#include "frame/time/end_timer.h"
#include "kit/claims/mail_claims.h"

namespace game {

class HalcyraSdk;

// `Unlock`: the level is reached, but the player has not tapped the page's unlock button yet.
enum class TeamUnlockEnum { NotUnlocked = 0, Unlock = 1, Unlocked = 2 };

struct TeamServicesData {
  static constexpr int kMaxHelp = 12;
  static constexpr double kSecondsPerCredit = 3600;

  TeamUnlockEnum teamUnlockEnum = TeamUnlockEnum::NotUnlocked;
  std::string name;
  std::string TeamID;                      // empty without a team
  engine::LocalTime chatAskLivesDateTime;  // of the last request for lives
  int Help = kMaxHelp;                     // lives that the player may still give
  engine::LocalTime HelpTime;              // each full hour since then adds one
  engine::LocalTime Reddot;                // from when the tab may show its "!"
  std::optional<SavedTeam> team;           // stays after leaving; only `TeamID` tells whether there is a team

  void Fields(auto& f) {
    f("teamUnlockEnum", teamUnlockEnum), f("name", name), f("TeamID", TeamID);
    f("chatAskLivesDateTime", chatAskLivesDateTime), f("Help", Help), f("HelpTime", HelpTime);
    f("Reddot", Reddot), f("team", team);
  }
  void SetBack(ClockSetBack clock) {
    clock.Start(chatAskLivesDateTime);
    clock.End(Reddot);
    // `HelpTime` stays in the future by up to `kMaxHelp` credits, which takes back those that came too early.
    clock.now = engine::AddSeconds(clock.now, kMaxHelp * kSecondsPerCredit);
    clock.Start(HelpTime);
  }
};

// The player's team, its chat and what mates do for each other there. An operation that needs a user fails at once
// without one.
class TeamServices {
 public:
  static constexpr int kFoundingPrice = 100;
  static constexpr int kGiverGift = 425, kWelfareGift = 424;

  explicit TeamServices(Context& context);

  void Init();
  // The launch calls these two, in this order.
  void SetTeamID(std::string teamId, bool kickOut);
  void InitTeam();

  const TeamServicesData& GetTeam() const { return data; }
  const std::string& GetTeamID() const { return data.TeamID; }
  bool IsTeam() const { return !data.TeamID.empty(); }
  // Whether the player has changed team since that step. If so, replies to requests from before are out of date.
  bool HasChangedTeamSince(int64_t step) const { return changedInStep > step; }
  const std::optional<SavedTeam>& GetMyTeam() const { return data.team; }

  TeamUnlockEnum GetTeamUnlockEnum();
  void Unlocked();
  // Silences the tab's "!" until tomorrow.
  void SetRedDotTime();

  std::string GetName() const;
  void SetName(std::string name);
  // Runs `action` once the player has typed a name.
  void Join(std::function<void()> action);

  // Whether a name has nothing but ASCII letters, digits and blanks, and at least one of them.
  static bool IsEnterRegex(std::string_view text);
  static bool IsEnterLength(std::string_view text, int minimum, int maximum);

  // Membership: team_operations.cpp

  void TeamQuery(OnDone action);
  void TeamSearch(const std::string& searchName, OnReply<Res_TeamSearch> action);
  void TeamQueryInfo(const std::string& teamId, bool myTeam, OnReply<Res_TeamQueryInfo> action);
  // Takes the price if it succeeds. A player who already has a team gets that one, and pays only if an earlier request
  // without a reply has founded it.
  void TeamCreate(const CreateTeamParams& params, OnReply<Res_TeamCreate> action);
  void TeamEdit(const EditTeamParams& params, OnReply<Res_TeamEdit> action);
  // `entry` tells the analytics from where. If no reply comes, the team's list of members tells what has become of it;
  // until that has come, the player has no chat.
  void TeamJoin(std::string entry, const std::string& teamId, OnReply<Res_TeamJoin> action);
  // Joins the first team that is offered.
  void ActivityJoinTeam(OnReply<Res_TeamJoin> action);
  void TeamLeave(OnDone action);
  void TeamKickMember(int level, std::string md5Id, OnDone action);
  void TeamAddAdmin(const std::string& md5Id, OnReply<Res_TeamAddAdmin> action);
  void TeamRemoveAdmin(const std::string& md5Id, OnDone action);

  void SetMyTeam(const Team& team);
  static Teamadmin GetTeamAdmin(const std::string& md5Id, const Res_TeamQueryInfo& info) {
    return RoleOf(md5Id, info.team);
  }
  // Removes a member from the data of the team that was asked for last.
  void Remove(const std::string& md5Id);

  // The last reply of each kind.
  const std::optional<Res_TeamQuery>& GetTeamQuery() const { return offered; }
  // Whether a `TeamQuery` awaits its reply.
  bool AsksForTeams() const { return asksForTeams; }
  const std::optional<Res_TeamSearch>& GetTeamSearch() const { return found; }
  const std::optional<Res_TeamQueryInfo>& GetResTeamQueryInfo() const { return res_TeamQueryInfo; }
  // The members of the player's team.
  const std::vector<TeamQueryInfoData>& GetTeamQueryInfoDatas() const { return members; }

  // Lists that the forms keep here.
  void SetSearchList(std::vector<TeamBaseInfo> teams) { searchList = std::move(teams); }
  const std::vector<TeamBaseInfo>& GetSearchList() const { return searchList; }
  void SetListTeamBaseInfo(std::vector<TeamBaseInfo> teams) { teamBaseInfos = std::move(teams); }
  const std::vector<TeamBaseInfo>& GetListTeamBaseInfo() const { return teamBaseInfos; }

  // The chat: team_chat.cpp

  // There is one poll, however often it is started.
  void PollingQueryMsg();
  void TeamQueryMsg(OnReply<Res_TeamQueryMsg> action);
  // An empty text is not sent, and `action` doesn't hear of it. Without a reply the next list tells whether the text
  // has arrived.
  void TeamChat(const std::string& content, OnDone action);
  // Merges a whole list of the server and announces what has changed.
  void InitTeamChatData(std::vector<TeamMsg> list);
  // Has the page drop its rows, and announces everything again.
  void RefreshTeamMsgDic();
  void ClearChatRcth();
  TeamChatData RamoveAskLivesItem(const TeamMsg& request);

  const TeamTips& GetRedDotNum() const { return tips; }
  void SetRedDotNum(TeamTips counts);

  // Lives and gifts: team_lives.cpp and team_gifts.cpp. Rewards are granted before `action` runs. It is up to the
  // caller to show them flying.

  // Seconds until the player may ask again.
  int IsChatAskLivesDateTime() const;
  void TeamApplyHelps(OnDone action);
  // Seconds until the player may give again; 0 while a credit is left.
  int IsHelp();
  void TeamGivingLife(const std::string& teamMsgId, OnDone action);
  // Adds a giver to a request and returns it; none if it is no longer held.
  std::optional<TeamMsg> AddTeamMsgAskLives(const std::string& id, const std::string& nameId);

  // Does nothing, and doesn't even run `action`, until a launch has brought the season pass.
  void TeamSendWelfareMsg(OnReply<Res_TeamWelfareMsg> action);
  void TeamReceiveWelfareMsg(const std::string& id, OnDone action);

  MateLives lives;
  bool is_club_activity_skip = false;  // A team event has sent the pager to the team page.

 private:
  struct Joining {
    std::string teamId, entry;
  };
  // Returns whether it took the list. `digest` is empty unless that came from a poll.
  using TakesList = std::function<bool(const std::vector<TeamMsg>& list, const std::string& digest)>;
  struct UnansweredPost {
    std::string text;
    std::vector<std::string> before;  // the ids of the player's own messages that said the same already
    OnDone action;
  };
  // The gift for answering a message in the chat of `team`.
  struct ChatClaim {
    std::string team;
    int gift = 0;
    void Fields(auto& f) { f("team", team), f("gift", gift); }
  };
  using ChatClaims = engine::OrderedMap<std::string, ChatClaim>;  // by message
  using AskServer = std::function<void(std::function<void(MailClaims::Answer)> answered)>;

  HalcyraSdk& Sdk() const;
  void Save() const;
  void ForgetOtherUser();
  void Introduce(OnDone action);
  void Enter(const Joining& join, const Team& team);
  void ResolveJoin(OnReply<Res_TeamJoin> action);
  void PayForFounding(const Team& team);
  TakesList TakingList();
  std::vector<std::string> OwnPosts(const std::string& text) const;
  void SettlePosts(const std::vector<UnansweredPost>& posts);
  ChatClaims OpenClaims() const;
  void ClaimInChat(const std::string& messageId, int gift, const AskServer& ask, OnDone action);
  void ResolveClaim(const std::string& messageId, OnDone action);
  void EndClaim(const std::string& messageId, bool pays, bool announce);
  void SettleClaims();
  void ChangeOwnTeam(const std::function<void(Team&)>& change);
  void TrackMembership(const char* event, std::vector<std::string> before, std::vector<std::string> after = {}) const;
  // Starts the wait for the next request for lives, unless a later one has.
  void NoteRequest(engine::LocalTime asked);
  std::string VipParam(std::optional<std::string> type = {}) const;

  Context& context;
  ServerCalls calls;
  Subscriptions subscriptions;
  EndTimer poll;
  TeamServicesData data;

  int64_t changedInStep = 0;

  std::string user;  // to whom the following belongs
  bool asksForTeams = false;
  std::optional<Res_TeamQuery> offered;
  std::optional<Res_TeamSearch> found;
  std::optional<Res_TeamQueryInfo> res_TeamQueryInfo;
  std::vector<TeamQueryInfoData> members;
  std::vector<TeamBaseInfo> searchList, teamBaseInfos;
  std::vector<TeamMsg> teamMsgDic;
  std::string teamQueryMsgMd5;  // the server's digest of them
  int chatVersion = 0;          // rises with each change that a list under way may not contain yet
  TeamTips tips;
  std::string teamSendWelfareMsgID;  // the season pass's strategy
  std::optional<Joining> joining;    // got no reply, so the player may be in that team by now
  std::vector<UnansweredPost> unansweredPosts;
  std::vector<std::string> claimsUnderWay, claimsFoundPaid;  // by message
};

}  // namespace game
