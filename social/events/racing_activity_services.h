#pragma once

#include <functional>
#include <string>
#include <vector>

#include "data/gift_data.h"
#include "data/sheets/events.h"
#include "frame/context.h"

namespace game {

enum class RacingActivityEnum { None = 0, Open = 1, PullStage = 2, Reward = 3 };
enum class RacingBoxEnum { incomplete = 0, canBeClaimed = 1, received = 2 };

struct RacingTeamMember {
  std::string md5UserId;
  int RacingActivityDataNum = 0;  // the points that this member has brought
};

struct RacingActivityData {
  RacingActivityEnum racingActivityEnum = RacingActivityEnum::None;
  std::string teamID;
  int racingActivityNum = 0;
  int sumItemCount = 0;
  int level = 0;
  std::vector<RacingBoxEnum> racingBoxEnumList;
  std::vector<RacingTeamMember> teamMemberList;
};

// The team race. Not open yet.
class RacingActivityServices {
 public:
  explicit RacingActivityServices(Context& context) : context(context) {}
  virtual ~RacingActivityServices() = default;

  virtual void Init() {}

  virtual bool IsOpen() { return false; }
  virtual bool IsEnd() { return false; }
  virtual void OpenActivity() {}
  virtual void End() {}
  // Adds up what the player has won and grants none of it.
  virtual GiftData CompleteTeamTreasure(std::vector<int>& /*boxIds*/, GiftData& /*personalGiftData*/,
                                        std::function<void(bool signedIn)> action) {
    action(false);
    return {};
  }
  // From 1; -1 for one who is no member.
  virtual int GetRanking(const std::string& /*md5UserId*/) { return -1; }
  virtual const RacingActivity::level* racingActivityLevel(int /*level*/) { return nullptr; }

  RacingActivityData m_RacingActivityData;

 protected:
  Context& context;
};

}  // namespace game
