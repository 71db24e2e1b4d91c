// The part of `TeamServices` that finds, founds, joins and leads teams.
#include "account/identity/account.h"
#include "analytics/level_report.h"
#include "backend/halcyra_sdk.h"
#include "data/data_mgr.h"
#include "data/game_data.h"
#include "features/teams/names.h"
#include "features/teams/team_services.h"
#include "frame/messages/message_center.h"
#include "frame/pro_const.h"

namespace game {

void TeamServices::TeamQuery(OnDone action) {
  const std::string userId = SignedInUserId(context);
  if (userId.empty()) return action(false);
  calls.Send(Sdk().TeamQuery(userId), [this, action](const auto& reply) {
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
      SetMyTeam(reply->team);
    }
    action(reply);
  });
}

void TeamServices::TeamCreate(const CreateTeamParams& params, OnReply<Res_TeamCreate> action) {
  const std::string userId = SignedInUserId(context);
  if (userId.empty()) return action(std::nullopt);
  Introduce();
  calls.Send(Sdk().TeamCreate(userId, params), [this, action](const auto& reply) {
    if (Succeeded(reply)) {
      auto transaction = context.store.Transaction();
      SetTeamID(reply->team.id, /*kickOut=*/false);
      SetMyTeam(reply->team);
      TrackMembership(ProConst::JOIN_CLUB, {reply->team.id, "TeamCreate"});
      context.inventory.AddData(GameDataEnum::CION, -kFoundingPrice, "CreateTeam", /*sendMessage=*/true);
      transaction.Commit();
    }
    action(reply);
  });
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
  Introduce();
  calls.Send(Sdk().TeamJoin(userId, teamId), [this, entry, action](const auto& reply) {
    if (Succeeded(reply)) {
      TrackMembership(ProConst::JOIN_CLUB, {reply->team.id, is_club_activity_skip ? "True" : "False", entry});
      SetTeamID(reply->team.id, /*kickOut=*/false);
      SetMyTeam(reply->team);
    }
    action(reply);
  });
}

void TeamServices::ActivityJoinTeam(OnReply<Res_TeamJoin> action) {
  TeamQuery([this, action](bool success) {
    if (!success || offered->teamBaseInfoList.empty()) return action(std::nullopt);
    TeamJoin("ActivityJoinTeam", offered->teamBaseInfoList.front().id, action);
  });
}

// The id goes last, so that the page has teams to offer when it hears of it.
void TeamServices::TeamLeave(OnDone action) {
  const std::string userId = SignedInUserId(context);
  if (userId.empty()) return action(false);
  calls.Send(Sdk().TeamLeave(userId), [this, action](const auto& reply) {
    if (!Succeeded(reply)) return action(false);
    TrackMembership(ProConst::LEAVE_CLUB, {data.TeamID});
    SetRedDotNum({});
    offered.reset();
    TeamQuery([this, action](bool) {
      SetTeamID("", /*kickOut=*/false);
      action(true);
    });
  });
}

void TeamServices::TeamKickMember(int level, std::string md5Id, OnDone action) {
  const std::string userId = SignedInUserId(context);
  if (userId.empty()) return action(false);
  calls.Send(Sdk().TeamKickMember(userId, md5Id), [this, level, md5Id, action](const auto& reply) {
    if (!Succeeded(reply)) return action(false);
    ChangeOwnTeam([&](Team& team) {
      if (team.memberDictionary) team.memberDictionary->Erase(md5Id);
    });
    action(true);
    TrackMembership(ProConst::ELIMINATE_CLUB_MEMBER, {data.TeamID}, {engine::ToText(level)});
  });
}

void TeamServices::TeamAddAdmin(const std::string& md5Id, OnReply<Res_TeamAddAdmin> action) {
  const std::string userId = SignedInUserId(context);
  if (userId.empty()) return action(std::nullopt);
  calls.Send(Sdk().TeamAddAdmin(userId, md5Id), [this, action](const auto& reply) {
    if (Succeeded(reply)) ChangeOwnTeam([&](Team& team) { team.adminList = reply->adminList; });
    action(reply);
  });
}

void TeamServices::TeamRemoveAdmin(const std::string& md5Id, OnDone action) {
  const std::string userId = SignedInUserId(context);
  if (userId.empty()) return action(false);
  calls.Send(Sdk().TeamRemoveAdmin(userId, md5Id), [this, action](const auto& reply) {
    if (Succeeded(reply)) ChangeOwnTeam([&](Team& team) { team.adminList = reply->adminList; });
    action(Succeeded(reply));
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

// The server hears a nickname at each login, and so not in the run in which the player was registered.
void TeamServices::Introduce() const {
  UploadUserField(context, ProConst::DATA_USER_NICK_NAME, context.Get<Account>().GetUserNickName(false));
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
