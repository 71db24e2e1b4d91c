// The part of `TeamServices` that finds, founds, joins and leads teams.
#include <algorithm>

#include "account/identity/account.h"
#include "account/identity/server_service.h"
#include "analytics/level_report.h"
#include "backend/halcyra_sdk.h"
#include "data/game_data.h"
#include "features/teams/chat/team_messages.h"
#include "features/teams/names.h"
#include "features/teams/team_services.h"
#include "frame/constants/analytics_names.h"
#include "frame/constants/storage_keys.h"
#include "frame/constants/topics.h"
#include "frame/messages/message_center.h"
#include "frame/store/data_mgr.h"

namespace game {

constexpr int kHasTeam = 1005;

void TeamServices::TeamQuery(OnDone action) {
  const std::string userId = SignedInUserId(context);
  if (userId.empty()) return action(false);
  asksForTeams = true;
  calls.Send(Sdk().TeamQuery(userId), [this, action](const auto& reply) {
    asksForTeams = false;
    offered = reply;
    action(Succeeded(reply));
  });
}

void TeamServices::TeamSearch(const std::string& searchName, OnReply<Res_TeamSearch> action) {
  calls.Send(Sdk().TeamSearch(searchName), [this, action](const auto& reply) {
    found = reply;
    action(reply);
  });
}

// An answer about a team that the player has left meanwhile must not bring the player back into it.
void TeamServices::TeamQueryInfo(const std::string& teamId, bool myTeam, OnReply<Res_TeamQueryInfo> action) {
  calls.Send(Sdk().TeamQueryInfo(teamId), [this, myTeam, action, asMemberOf = data.TeamID](const auto& reply) {
    res_TeamQueryInfo = reply;
    if (myTeam && Succeeded(reply) && data.TeamID == asMemberOf) {
      SetTeamID(reply->team.id, /*kickOut=*/false);
      PayForFounding(reply->team);
      SetMyTeam(reply->team);
    }
    action(reply);
  });
}

void TeamServices::TeamCreate(const CreateTeamParams& params, OnReply<Res_TeamCreate> action) {
  const std::string userId = SignedInUserId(context);
  if (userId.empty()) return action(std::nullopt);
  const auto answered = [this, action](std::optional<Res_TeamCreate> reply) {
    if (reply && reply->code == kHasTeam && !reply->team.id.empty()) reply->code = Constants::code_200;
    if (Succeeded(reply)) {
      joining.reset();
      auto transaction = context.store.Transaction();
      SetTeamID(reply->team.id, /*kickOut=*/false);
      PayForFounding(reply->team);
      SetMyTeam(reply->team);
      transaction.Commit();
    }
    action(reply);
  };
  Introduce([this, userId, params, answered, action](bool reached) {
    if (!reached) return action(std::nullopt);
    SavedValue<std::vector<std::string>> founded(context.store, ProConst::DATA_FOUNDED_TEAMS);
    std::vector<std::string> names = founded.Get();
    names.push_back(params.name);
    founded.Set(names);
    calls.Send(Sdk().TeamCreate(userId, params), answered);
  });
}

// Takes the price for a team that the player has founded, even if the reply was lost: the name is saved before the
// request. A team that the save holds already was founded and paid on another phone.
void TeamServices::PayForFounding(const Team& team) {
  SavedValue<std::vector<std::string>> founded(context.store, ProConst::DATA_FOUNDED_TEAMS);
  const std::vector<std::string> names = founded.Get();
  if (names.empty()) return;
  auto transaction = context.store.Transaction();
  founded.Set({});
  const bool isKnown = data.team && data.team->id == team.id;
  if (!isKnown && IsAmong(names, team.name) && team.leaderId == OwnPublicId(context)) {
    TrackMembership(ProConst::JOIN_CLUB, {team.id, "TeamCreate"});
    const int price = std::min(kFoundingPrice, context.inventory.GetData(GameDataEnum::CION));  // Some may be spent.
    context.inventory.AddData(GameDataEnum::CION, -price, "CreateTeam", /*sendMessage=*/true);
  }
  transaction.Commit();
}

void TeamServices::TeamEdit(const EditTeamParams& params, OnReply<Res_TeamEdit> action) {
  const std::string userId = SignedInUserId(context);
  if (userId.empty()) return action(std::nullopt);
  calls.Send(Sdk().TeamEdit(userId, params), [this, params, action](const auto& reply) {
    if (Succeeded(reply)) {
      ChangeOwnTeam([&](Team& team) {
        team.logo = params.logo;
        team.description = params.description;
        team.minJoinLevel = params.minJoinLevel;
        team.status = params.status;
      });
      Save();
    }
    action(reply);
  });
}

void TeamServices::TeamJoin(std::string entry, const std::string& teamId, OnReply<Res_TeamJoin> action) {
  const std::string userId = SignedInUserId(context);
  if (userId.empty()) return action(std::nullopt);
  if (joining && joining->teamId != teamId) {
    return ResolveJoin([this, entry, teamId, action](const auto&) {
      joining ? action(std::nullopt) : TeamJoin(entry, teamId, action);
    });
  }
  const Joining join{teamId, std::move(entry)};
  const auto answered = [this, join, action](const std::optional<Res_TeamJoin>& reply) {
    joining.reset();
    if (!reply) {
      joining = join;
      return ResolveJoin(action);
    }
    if (Succeeded(reply)) Enter(join, reply->team);
    action(reply);
  };
  Introduce([this, userId, teamId, answered, action](bool reached) {
    reached ? calls.Send(Sdk().TeamJoin(userId, teamId), answered) : action(std::nullopt);
  });
}

void TeamServices::Enter(const Joining& join, const Team& team) {
  TrackMembership(ProConst::JOIN_CLUB, {team.id, is_club_activity_skip ? "True" : "False", join.entry});
  SetTeamID(team.id, /*kickOut=*/false);
  SetMyTeam(team);
}

// The held chat may be another team's. `action` gets a success if the player is in the team.
void TeamServices::ResolveJoin(OnReply<Res_TeamJoin> action) {
  ClearChatRcth();
  RefreshTeamMsgDic();
  const std::string asked = joining->teamId;
  calls.Send(Sdk().TeamQueryInfo(asked), [this, asked, action](const auto& reply) {
    if (reply && joining && joining->teamId == asked) {
      const Joining join = *std::exchange(joining, std::nullopt);
      const auto& members = reply->team.memberDictionary;
      if (Succeeded(reply) && members && members->Find(OwnPublicId(context))) Enter(join, reply->team);
    }
    const bool joined = Succeeded(reply) && !joining && data.TeamID == asked;
    action(joined ? std::optional(Res_TeamJoin{reply->code, reply->team}) : std::nullopt);
  });
}

void TeamServices::ActivityJoinTeam(OnReply<Res_TeamJoin> action) {
  TeamQuery([this, action](bool success) {
    if (!success || offered->teamBaseInfoList.empty()) return action(std::nullopt);
    TeamJoin("ActivityJoinTeam", offered->teamBaseInfoList.front().id, action);
  });
}

// The team's id is removed last, so that the page has teams to offer when it is told.
void TeamServices::TeamLeave(OnDone action) {
  const std::string userId = SignedInUserId(context);
  if (userId.empty()) return action(false);
  calls.Send(Sdk().TeamLeave(userId), [this, action](const auto& reply) {
    // After a lost reply, or if the captain was quicker, the chat's reply tells whether the player is still in the
    // team.
    if (!Succeeded(reply)) return TeamQueryMsg([this, action](const auto&) { action(!IsTeam()); });
    joining.reset();
    TrackMembership(ProConst::LEAVE_CLUB, {data.TeamID});
    SetRedDotNum({});
    offered.reset();
    TeamQuery([this, action](bool) {
      SetTeamID("", /*kickOut=*/false);
      action(true);
    });
  });
}

// If one of the next three requests gets no reply, the team's data shows whether it was carried out.
void TeamServices::TeamKickMember(int level, std::string md5Id, OnDone action) {
  const std::string userId = SignedInUserId(context);
  if (userId.empty()) return action(false);
  const auto answered = [this, level, md5Id, action](bool removed) {
    if (!removed) return action(false);
    ChangeOwnTeam([&](Team& team) {
      if (team.memberDictionary) team.memberDictionary->Erase(md5Id);
    });
    action(true);
    TrackMembership(ProConst::ELIMINATE_CLUB_MEMBER, {data.TeamID}, {engine::ToText(level)});
  };
  calls.Send(Sdk().TeamKickMember(userId, md5Id), [this, md5Id, answered](const auto& reply) {
    if (reply) return answered(Succeeded(reply));
    TeamQueryInfo(data.TeamID, /*myTeam=*/true, [md5Id, answered](const auto& info) {
      answered(Succeeded(info) && info->team.memberDictionary && !info->team.memberDictionary->Contains(md5Id));
    });
  });
}

void TeamServices::TeamAddAdmin(const std::string& md5Id, OnReply<Res_TeamAddAdmin> action) {
  const std::string userId = SignedInUserId(context);
  if (userId.empty()) return action(std::nullopt);
  calls.Send(Sdk().TeamAddAdmin(userId, md5Id), [this, md5Id, action](const auto& reply) {
    if (Succeeded(reply)) ChangeOwnTeam([&](Team& team) { team.adminList = reply->adminList; });
    if (reply) return action(reply);
    TeamQueryInfo(data.TeamID, /*myTeam=*/true, [md5Id, action](const auto& info) {
      const bool named = Succeeded(info) && RoleOf(md5Id, info->team) == Teamadmin::DeputyCaptain;
      action(named ? std::optional(Res_TeamAddAdmin{{info->code, info->team.adminList}}) : std::nullopt);
    });
  });
}

void TeamServices::TeamRemoveAdmin(const std::string& md5Id, OnDone action) {
  const std::string userId = SignedInUserId(context);
  if (userId.empty()) return action(false);
  calls.Send(Sdk().TeamRemoveAdmin(userId, md5Id), [this, md5Id, action](const auto& reply) {
    if (Succeeded(reply)) ChangeOwnTeam([&](Team& team) { team.adminList = reply->adminList; });
    if (reply) return action(Succeeded(reply));
    TeamQueryInfo(data.TeamID, /*myTeam=*/true, [md5Id, action](const auto& info) {
      action(Succeeded(info) && RoleOf(md5Id, info->team) == Teamadmin::None);
    });
  });
}

void TeamServices::SetMyTeam(const Team& team) {
  UploadUserField(context, "TeamName", team.name);
  data.team = SavedTeam{team};
  Save();
  members = RankMembers(context, team);
  context.messages.SendMessage(ProConst::MESSAGE_UPDATE_TEAM);
  context.messages.SendMessage(ProConst::MESSAGE_UPDATE_LEADERBOARD);
}

void TeamServices::Remove(const std::string& md5Id) {
  if (!res_TeamQueryInfo) return;
  auto& listed = res_TeamQueryInfo->team.memberDictionary;
  if (listed && listed->Erase(md5Id)) std::erase_if(members, [&](const auto& member) { return member.md5ID == md5Id; });
}

// Tells the server the player's name, by which a team greets newcomers. Otherwise only a login does so, not a
// registration. `action` gets whether the server was reached: only then may the team's request follow.
void TeamServices::Introduce(OnDone action) {
  const UserData name{{ProConst::DATA_USER_NICK_NAME,
                       engine::JsonValue::FromText(context.Get<Account>().GetUserNickName(/*base64DeCode=*/false))}};
  context.Get<ServerService>().UserSaveData(name, /*isUserData=*/true, /*SaveObjectData=*/true,
                                            [this, user = SignedInUserId(context), action](bool reached) {
                                              if (user == SignedInUserId(context)) action(reached);
                                            });
}

void TeamServices::ChangeOwnTeam(const std::function<void(Team&)>& change) {
  if (data.team) change(*data.team);
  if (res_TeamQueryInfo && res_TeamQueryInfo->team.id == data.TeamID) change(res_TeamQueryInfo->team);
}

// The details are the level, `before`, the coins and `after`.
void TeamServices::TrackMembership(const char* event, std::vector<std::string> before,
                                   std::vector<std::string> after) const {
  LevelReport(context).NewestLevel().AddEach(before).Coins().AddEach(after).Send(event);
}

}  // namespace game
