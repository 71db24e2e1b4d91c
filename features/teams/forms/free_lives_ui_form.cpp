#include "features/teams/forms/free_lives_ui_form.h"

#include "data/gift_configure_data.h"
#include "engine/core/scene.h"
#include "engine/ui/text.h"
#include "features/teams/names.h"
#include "features/teams/team_services.h"
#include "frame/dialogs/error_prompt_ui_form.h"
#include "frame/text/base64_helper.h"
#include "kit/lives/life_services.h"
#include "kit/people/awaiting.h"
#include "kit/people/fitted_text.h"
#include "kit/people/foreign_json.h"
#include "kit/people/prompts.h"
#include "kit/pop_ups/event_steps.h"
#include "kit/rewards/reward_animation_ui_form2.h"

namespace game {

void FreeLivesUIForm::Create() {
  OnButton("_Close", [this] { OnClose(); });
  ReceiveMessage(ProConst::MESSAGE_UPDATE_TEAM_FREE_LIVES, [this] {
    if (object.Active()) Init();
  });
}

void FreeLivesUIForm::Init() {
  const auto waiting = static_cast<int>(context.Get<TeamServices>().lives.GetUserEmailsList().size());
  scene.log.Info(engine::Format("生命邮件  {0}", waiting));
  if (waiting == 0) return OnClose();
  Bind<SlideItemBase>("_Content").SetCount(waiting);
}

void FreeLivesUIForm::Claim(const std::string& emailId) {
  const auto& stock = context.Get<LifeServices>();
  if (stock.Missing() == 0 || stock.AreUnlimited()) return ErrorPromptUIForm::Prompt(context, Prompts::kLivesFull);
  auto& lives = context.Get<TeamServices>().lives;
  lives.EmailComplete(emailId, "FreeLivesItem", Awaiting(*this, [this, &lives](int taken) {
                        if (taken == 0) return PromptFailure(context);
                        RewardAnimationUIForm2::Fly(context,
                                                    context.Get<GiftConfigureData>().ContentOf(lives.FreeLifeGift()));
                      }));
}

void FreeLivesItem::Create() {
  OnRowButton("_Btn", [this] { object.Above<FreeLivesUIForm>()->Claim(emailId); });
}

void FreeLivesItem::Init(int id, int, int) {
  const UserEmail& mail = context.Get<TeamServices>().lives.GetUserEmailsList().at(id);
  emailId = mail.id;
  const auto giver = ReadForeign<EmailteamGiveLifeDate>(mail.content).value_or(EmailteamGiveLifeDate{});
  ShowOneLine(Bind<engine::Text>("_Name"), Base64Helper::Base64Decode(giver.nickname));
}

}  // namespace game
