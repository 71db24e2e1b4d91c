#pragma once

#include <functional>
#include <initializer_list>

#include "backend/pending.h"
#include "backend/records/archive.h"
#include "backend/records/launch.h"
#include "backend/records/team_events.h"
#include "backend/records/teams.h"
#include "backend/records/transactions.h"
#include "backend/sdk_config.h"
#include "engine/core/routines.h"

namespace engine {
struct HttpReply;
struct HttpRequest;
}  // namespace engine

namespace game {

// The client of the game's server, for the main thread. An operation gives no record if an argument fails its check,
// if the client isn't initialised, or if no readable reply comes. Nothing is retried.
class HalcyraSdk {
 public:
  using LogEventHandle = std::function<void(const std::string& logStr)>;

  explicit HalcyraSdk(engine::Scene& scene) : scene(scene), sending(scene) {}

  void Init(std::optional<SdkConfig> sdkConfig);
  bool IsInit() const { return config.has_value(); }
  // Null before `Init`. Later requests see what is changed in it.
  SdkConfig* GetSDKConfig() { return config ? &*config : nullptr; }
  void refreshSdkConfig() { config.value().baseLabel = config->getBaseData(); }

  void SetLogStatus(bool isOn) { isLogPrint = isOn; }
  void RegisterLogEventHandleFunc(LogEventHandle callback) { OnLogEvent.push_back(std::move(callback)); }
  void Log(const std::string& content) const;

  Pending<Res_UserRegister> UserUidRegister();
  Pending<Res_UserUidLogin> UserUidLogin(const std::string& uid, const std::string& uidCategory);
  Pending<Res_UserLogin> UserLogin(const std::string& userId);
  Pending<Res_UserSaveData> UserSaveData(const std::string& userId, const std::string& data);
  Pending<Res_UserOverrideData> UserOverrideData(const std::string& userId, const std::string& data);
  Pending<Res_QueryUserData> QueryUserData(const std::string& userId);
  Pending<Res_UserUidBind> UserUidBind(const std::string& userId, const std::string& uidCategory,
                                       const std::string& uid);
  Pending<Res_UserDelete> DeleteUser(const std::string& userId);

  Pending<Res_Launch> Launch(const std::string& userId, const LaunchParams& launchParams);
  Pending<Res_QueryConfigInfo> QueryConfigInfo(const std::string& userId, const ConfigDigests& configMd5Dict);
  Pending<Res_QueryServerTime> QueryServerTime();
  Pending<Res_QueryVersionUpdateInfo> QueryVersionUpdateInfo(const std::string& userId);

  Pending<Res_TeamCreate> TeamCreate(const std::string& userId, const CreateTeamParams& createTeamParams);
  Pending<Res_TeamEdit> TeamEdit(const std::string& userId, const EditTeamParams& editTeamParams);
  Pending<Res_TeamJoin> TeamJoin(const std::string& userId, const std::string& teamId);
  Pending<Res_TeamLeave> TeamLeave(const std::string& userId);
  Pending<Res_TeamKickMember> TeamKickMember(const std::string& userId, const std::string& kickMd5UserId);
  Pending<Res_TeamQuery> TeamQuery(const std::string& userId);
  Pending<Res_TeamQueryInfo> TeamQueryInfo(const std::string& teamId);
  Pending<Res_TeamSearch> TeamSearch(const std::string& searchName);

  Pending<Res_TeamQueryMsg> TeamQueryMsg(const std::string& userId, const std::string& teamMsgMd5);
  Pending<Res_TeamChat> TeamChat(const std::string& userId, const std::string& content, const std::string& param);
  Pending<Res_TeamApplyHelps> TeamApplyHelps(const std::string& userId, int helpLimit, const std::string& param);
  Pending<Res_TeamGivingLife> TeamGivingLife(const std::string& userId, const std::string& teamMsgId);
  Pending<Res_TeamAddAdmin> TeamAddAdmin(const std::string& userId, const std::string& selectedMd5UserId);
  Pending<Res_TeamRemoveAdmin> TeamRemoveAdmin(const std::string& userId, const std::string& selectedMd5UserId);
  Pending<Res_TeamWelfareMsg> TeamSendWelfareMsg(const std::string& userId, const std::string& userStrategyId,
                                                 const std::string& param);
  Pending<Res_TeamWelfareMsg> TeamReceiveWelfareMsg(const std::string& userId, const std::string& teamMsgId);

  Pending<Res_TeamBattleInfo> QueryTeamBattleInfo(const std::string& userId);
  Pending<Res_TeamBattleInfo> QueryHistoryTeamBattleInfo(const std::string& battleId, const std::string& userId);
  Pending<Res_TeamTreasureInfo> QueryTeamTreasureInfo(const std::string& userId);
  Pending<Res_TeamTreasureInfo> QueryHistoryTeamTreasureInfo(const std::string& treasureId, const std::string& userId);
  Pending<Res_CompleteTeamTreasure> CompleteTeamTreasure(const std::string& treasureId, const std::string& userId);
  Pending<Res_QueryUserTeamData> QueryUserTeamData(const std::string& userId);

  Pending<Res_OperationStatus> EmailRead(const std::string& userId, const std::string& emailId);
  Pending<Res_OperationStatus> EmailComplete(const std::string& userId, const std::string& emailId,
                                             const std::string& data);
  Pending<Res_OperationStatus> EmailMultiComplete(const std::string& userId,
                                                  const std::vector<std::string>& emailIdList, const std::string& data);
  Pending<Res_EmailQuery> EmailQuery(const std::string& userId);

  Pending<Res_TopInfo> QueryTopInfo(const std::string& userId, const std::vector<int>& topCategoryList);
  Pending<Res_FameInfo> QueryFameInfo();

  Pending<Res_GroupInfo> GroupJoin(const JoinGroupParams& joinGroupParams);
  Pending<Res_GroupInfo> GroupQuery(const std::string& groupId, int category);
  Pending<Res_GroupInfo> GroupQueryByCode(const QueryGroupByCodeParams& queryGroupByCodeParams);
  Pending<Res_GroupSaveData> GroupSaveData(const std::string& userId, const std::string& groupId,
                                           const std::string& data, int category);
  Pending<Res_SeniorGroup> SeniorGroupJoin(int category, const std::string& userId, const std::string& data);
  Pending<Res_SeniorGroup> SeniorGroupQuery(const std::string& userId, const std::string& groupId, int category);
  Pending<Res_OperationStatus> SeniorGroupSaveData(const std::string& userId, const std::string& groupId,
                                                   const std::string& data, int category);
  Pending<Res_SeniorGroupAward> SeniorGroupAward(const std::string& userId, const std::string& groupId, int category);

  Pending<Res_CreateTransaction> CreateTransaction(const std::string& userId, const std::string& productId,
                                                   int payType);
  Pending<Res_QueryTransaction> QueryTransaction(const std::string& userId, const std::string& transactionId);
  Pending<Res_QueryMultiTransaction> QueryMultiTransaction(const std::string& userId,
                                                           const std::vector<std::string>& transactionIdList);
  Pending<Res_WeChatQuerySession> QueryWeChatOpenId(const std::string& code);

  // The file is `filePath` + `fileName`. If it can't be read, this fails with an error. Without a readable reply, the
  // code is 100.
  Pending<Res_UploadArchive> UploadArchive(const std::string& userId, const std::string& filePath,
                                           const std::string& fileName, const std::string& uploadCode);
  // If the file exists, the archive is appended to it. Without a readable reply this fails with an error.
  Pending<Res_DownloadArchive> DownloadArchive(const std::string& userId, const std::string& downloadPath,
                                               const std::string& fileName);

  // Events go out three at a time, or at once with `isFlush`.
  void AddDataEvent(const std::string& userId, const std::string& eventData, bool isFlush);

 private:
  struct Check {
    bool passed;
    std::string line;
  };
  static Check Needed(const std::string& text, std::string_view what);

  // Logs the first check that fails, or that the client isn't initialised.
  bool MaySend(std::initializer_list<Check> checks = {}) const;
  template <class Reply, class Request>
  Pending<Reply> Call(std::string_view path, const Request& request, std::initializer_list<Check> checks = {});
  template <class Reply>
  Pending<Reply> NoRecord(std::exception_ptr failure = nullptr);
  // `read` is given the plain body of a successful reply and throws if it is unreadable; `done` follows in any case.
  engine::Hold SendPost(std::string_view path, std::string body, std::function<void(std::string_view)> read,
                        std::function<void()> done);
  engine::Hold Send(engine::HttpRequest request, std::function<void(engine::HttpReply)> answer);

  Res_UploadArchive ReadUploadReply(const engine::HttpReply& reply, const std::string& userId) const;
  Res_DownloadArchive ReadDownloadReply(const engine::HttpReply& reply, const std::string& file) const;
  engine::Routine SendDataEvent(std::vector<DataEvent> events);

  engine::Scene& scene;
  std::optional<SdkConfig> config;
  bool isLogPrint = true;
  std::vector<LogEventHandle> OnLogEvent;
  std::vector<DataEvent> dataEventList;
  engine::Routines sending;
};

}  // namespace game
