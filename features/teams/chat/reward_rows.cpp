#include "features/teams/chat/reward_rows.h"

#include <algorithm>

#include "data/gift_configure_data.h"
#include "engine/motion/clip_player.h"
#include "engine/motion/sequence.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "features/teams/names.h"
#include "features/teams/team_services.h"
#include "frame/dialogs/error_prompt_ui_form.h"
#include "frame/effects/put_grey.h"
#include "frame/text/base64_helper.h"
#include "kit/people/awaiting.h"
#include "kit/people/name_item.h"
#include "kit/people/prompts.h"
#include "kit/pop_ups/event_steps.h"
#include "kit/rewards/reward_animation_ui_form2.h"

namespace game {
namespace {

constexpr float kCountSeconds = 0.5f, kRestSeconds = 0.5f;

// The callback for a call that has granted `giftId` if it succeeds. Without its row the gift still flies, so that the
// counters learn of it.
template <class Then>
auto Earning(BaseItem& row, int giftId, Then then) {
  Context& context = ContextOf(row.object);
  return [&context, giftId, alive = engine::Ref(row), forRow = Awaiting(row, std::move(then))](bool success) {
    const bool orphaned = !alive;
    forRow(success);
    if (!success) return PromptFailure(context);
    if (orphaned) RewardAnimationUIForm2::Fly(context, context.Get<GiftConfigureData>().ContentOf(giftId));
  };
}

}  // namespace

void RewardingRow::Celebrate(int giftId, int coins, std::function<void()> landed) {
  SendMessage(ProConst::MESSAGE_SHOW_TEAM_RESOURCES, true);
  const GiftData gift{.Content = context.Get<GiftConfigureData>().ContentOf(giftId)};
  Bind<engine::Text>("_CoinNum").SetText(engine::Format("+{0}", gift.AmountOf(GameDataEnum::CION)));
  Bind<engine::ClipPlayer>("_Coin").Play("rise");

  std::vector<RewardAnimationData> flights;
  for (const auto& [id, item] : gift.Content) flights.push_back({item, Bind("_Button")});
  const auto finish = [&context = context, row = engine::Ref(*this), landed] {
    if (row && landed) landed();
    context.messages.SendMessage(ProConst::MESSAGE_SHOW_TEAM_RESOURCES, false);
  };
  const auto rest = [&canvas = context.ui.GetTraCanvasTransfrom(), finish] {
    engine::Sequence(canvas).Wait(kRestSeconds).Then(finish).Go();
  };
  ShowForm<RewardAnimationUIForm2>(context, flights, rest, /*display=*/false, coins);
}

void AskLivesItem::Create() {
  Keep(Bind<engine::Button>("_Button").tapped.On([this] { OnButton(); }));
}

void AskLivesItem::MyAskLivesItem(const TeamMsg& teamMsg, const AskLivesItemData& request) {
  own = true;
  Draw(teamMsg, request);
}

void AskLivesItem::OtherAskLivesItem(const TeamMsg& teamMsg, const AskLivesItemData& request) {
  Draw(teamMsg, request);
  OfferLife(request);
}

void AskLivesItem::UpdateScrollbar(const TeamMsg& teamMsg, const AskLivesItemData& request) {
  isTeamMsg = teamMsg;
  CountUpTo(request, /*leaveIfFull=*/true);
  if (!own) OfferLife(request);
}

void AskLivesItem::Draw(const TeamMsg& teamMsg, const AskLivesItemData& request) {
  isTeamMsg = teamMsg;
  limit = request.sumProgress;
  curProgressNum = std::min(request.Given(), limit);
  vipEnd = VipEndInUtc(ReadParam(request.param).VipEnd());
  const auto card = [this](const std::string& picture) {
    return [this, picture] { Bind<engine::Image>("_BG").SetPicture(picture); };
  };
  Bind<NameItem>("_NameText")
      .Init(Base64Helper::Base64Decode(teamMsg.senderNickname), vipEnd, {card(normalCard), card(vipCard)});
  ShowCount(static_cast<float>(curProgressNum));
}

void AskLivesItem::ShowCount(float given) {
  Bind<NameItem>("_NumText").Init(engine::Format("{0}/{1}", static_cast<int>(given), limit), vipEnd);
  Bind<engine::Image>("_Scrollbar/Fill").fill = given / static_cast<float>(limit);
}

void AskLivesItem::CountUpTo(const AskLivesItemData& request, bool leaveIfFull) {
  counting.Stop();
  limit = request.sumProgress;
  const auto from = static_cast<float>(std::exchange(curProgressNum, std::min(request.Given(), limit)));
  engine::Sequence count(object);
  count.Number(from, static_cast<float>(curProgressNum), kCountSeconds, [this](float given) { ShowCount(given); });
  if (leaveIfFull && request.IsFull()) count.Then([this] { Leave(); });
  counting = count.Go();
}

void AskLivesItem::OfferLife(const AskLivesItemData& request) {
  const bool given = IsAmong(request.curProgress, OwnPublicId(context));
  offer = given ? Offer::AlreadyGiven : Offer::Life;
  (given ? PutGrey::SetImagesToGray : PutGrey::SetImagesToNormal)(Bind("_Button"), true);
}

void AskLivesItem::OnButton() {
  if (offer == Offer::Nothing) return;
  Click();
  auto& teams = context.Get<TeamServices>();
  if (const int wait = teams.IsHelp(); wait > 0) {
    return ErrorPromptUIForm::Prompt(context, Prompts::kNoHelpLeft, engine::ToText(std::max(wait / 60, 1)));
  }
  if (offer == Offer::AlreadyGiven) return ErrorPromptUIForm::Prompt(context, Prompts::kAlreadyDone);
  teams.TeamGivingLife(isTeamMsg.id, Earning(*this, TeamServices::kGiverGift, [this](bool success) {
                         if (success) OnGiven();
                       }));
}

void AskLivesItem::OnGiven() {
  isTeamMsg = context.Get<TeamServices>().AddTeamMsgAskLives(isTeamMsg.id, OwnPublicId(context)).value_or(isTeamMsg);
  const AskLivesItemData request = ReadRequest(isTeamMsg).value();
  CountUpTo(request, /*leaveIfFull=*/false);
  offer = Offer::Nothing;
  PutGrey::SetImagesToGray(Bind("_Button"), /*includeInactive=*/true);
  Celebrate(TeamServices::kGiverGift, /*coins=*/1, [this, full = request.IsFull()] {
    if (full) Leave();
  });
}

void AskLivesItem::Leave() {
  TeamChatData change = context.Get<TeamServices>().RamoveAskLivesItem(isTeamMsg);
  change.refreshLocationEnum = RefreshLocationEnum::animationCompleted;
  SendMessage(ProConst::MESSAGE_UPDATE_TEAM_CHAT_RCTH, change);
}

void VIPTeam::Create() {
  OnRowButton("_Button", [this] { OnButton(); });
}

void VIPTeam::Init(const TeamMsg& teamMsg, const VIPTeamData& gift) {
  isTeamMsg = teamMsg;
  const engine::UtcTime vipEnd = VipEndInUtc(ReadParam(gift.param).VipEnd());
  Bind<NameItem>("_NameText").Init(Base64Helper::Base64Decode(teamMsg.senderNickname), vipEnd);
  const std::string me = OwnPublicId(context);
  ShowReceived(teamMsg.md5SenderId == me || IsAmong(gift.curProgress, me));
}

void VIPTeam::ShowReceived(bool received) {
  for (const char* name : {"_Image", "_ImageEffect", "_Describe"}) Bind(name).SetActive(received);
  for (const char* name : {"_Button", "_Describe2"}) Bind(name).SetActive(!received);
}

void VIPTeam::OnButton() {
  const auto answered = Earning(*this, TeamServices::kWelfareGift, [this](bool success) {
    if (!success) return;
    ShowReceived(true);
    Celebrate(TeamServices::kWelfareGift, RewardAnimationUIForm2::kCoinShower);
  });
  context.Get<TeamServices>().TeamReceiveWelfareMsg(isTeamMsg.id, answered);
}

}  // namespace game
