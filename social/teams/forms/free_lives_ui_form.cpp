/*
 * Lists the lives that team mates have sent and claims them one at a time. Init sizes the list
 * from the mails held by TeamServices, and each row looks up its mail there by index. A tap on a
 * row goes up to the form's Claim, which asks TeamServices and plays the reward on success. An
 * update message runs Init again, which closes the form once no mail is left.
 */
#include "social/teams/forms/free_lives_ui_form.h"

#include "data/gift_configure_data.h"
#include "engine/ui/text.h"
#include "events/common/event_steps.h"
#include "frame/dialogs/error_prompt_ui_form.h"
#include "frame/text/base64_helper.h"
#include "levelflow/lives/life_services.h"
#include "rewards/forms/reward_animation_ui_form2.h"
#include "social/common/awaiting.h"
#include "social/common/foreign_json.h"
#include "social/common/prompts.h"
#include "social/teams/team_services.h"
#include "social/widgets/fitted_text.h"

namespace game {

void FreeLivesUIForm::Create() {
  OnButton("_Close", [this] { OnClose(); });
  ReceiveMessage(ProConst::MESSAGE_UPDATE_TEAM_FREE_LIVES, [this] {
    // The message can arrive while the form is hidden, when there is nothing to redraw or close.
    if (object.Active()) Init();
  });
}

void FreeLivesUIForm::Init() {
  const auto waiting = static_cast<int>(context.Get<TeamServices>().GetUserEmailsList().size());
  scene.log.Info(engine::Format("生命邮件  {0}", waiting));
  if (waiting == 0) return OnClose();
  Bind<SlideItemBase>("_Content").SetCount(waiting);
}

void FreeLivesUIForm::Claim(const std::string& emailId) {
  const auto& lives = context.Get<LifeServices>();
  // Checked before the request, so a mail is not used up on a life that the player has no room
  // for.
  if (lives.Missing() == 0 || lives.AreUnlimited()) return ErrorPromptUIForm::Prompt(context, Prompts::kLivesFull);
  auto& teams = context.Get<TeamServices>();
  // The reward flies only after the claim has succeeded; a failure shows a prompt instead.
  teams.ClaimFreeLife(emailId, Awaiting(*this, [this, &teams](bool success) {
                        if (!success) return PromptFailure(context);
                        RewardAnimationUIForm2::Fly(context,
                                                    context.Get<GiftConfigureData>().ContentOf(teams.FreeLifeGift()));
                      }));
}

void FreeLivesItem::Create() {
  // Reads `emailId` at the tap, so the claim is for the mail of the latest Init.
  OnRowButton("_Btn", [this] { object.Above<FreeLivesUIForm>()->Claim(emailId); });
}

void FreeLivesItem::Init(int id, int, int) {
  const UserEmail& mail = context.Get<TeamServices>().GetUserEmailsList().at(id);
  emailId = mail.id;
  // Content that cannot be read gives an empty giver, so the row still appears and can be claimed
  // by its id.
  const auto giver = ReadForeign<EmailteamGiveLifeDate>(mail.content).value_or(EmailteamGiveLifeDate{});
  ShowOneLine(Bind<engine::Text>("_Name"), Base64Helper::Base64Decode(giver.nickname));
}

}  // namespace game
