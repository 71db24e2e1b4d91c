#pragma once

#include <functional>

#include "backend/records/teams.h"
#include "features/teams/chat/team_messages.h"
#include "frame/forms/base_item.h"

namespace game {

// A card in the chat whose button earns the player a gift.
class RewardingRow : public BaseItem {
 public:
  using BaseItem::BaseItem;

 protected:
  // Shows how a gift, which must have been granted, flies from the button to the counters. `landed` runs if the row
  // still exists by then.
  void Celebrate(int giftId, int coins, std::function<void()> landed = {});

  TeamMsg isTeamMsg;
};

// A request for lives. Once it has counted up to its end, it has itself removed.
class AskLivesItem : public RewardingRow {
 public:
  using RewardingRow::RewardingRow;
  void Fields(auto& f) { f("normal", normalCard), f("vip", vipCard); }
  void Create() override;

  void MyAskLivesItem(const TeamMsg& teamMsg, const AskLivesItemData& request);
  void OtherAskLivesItem(const TeamMsg& teamMsg, const AskLivesItemData& request);
  void UpdateScrollbar(const TeamMsg& teamMsg, const AskLivesItemData& request);

 private:
  enum class Offer { Nothing, Life, AlreadyGiven };

  void Draw(const TeamMsg& teamMsg, const AskLivesItemData& request);
  void ShowCount(float given);
  void CountUpTo(const AskLivesItemData& request, bool leaveIfFull);
  void OfferLife(const AskLivesItemData& request);
  void OnButton();
  void OnGiven();
  void Leave();

  std::string normalCard, vipCard;
  engine::UtcTime vipEnd;
  int limit = 1, curProgressNum = 0;
  Offer offer = Offer::Nothing;
  bool own = false;
  engine::Handle counting;
};

// The gift of a member who has bought the pass.
class VIPTeam : public RewardingRow {
 public:
  using RewardingRow::Init;
  using RewardingRow::RewardingRow;
  void Create() override;

  void Init(const TeamMsg& teamMsg, const VIPTeamData& gift);

 private:
  void ShowReceived(bool received);
  void OnButton();
};

}  // namespace game
