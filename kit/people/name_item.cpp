#include "kit/people/name_item.h"

#include "account/identity/account.h"
#include "engine/ui/text.h"
#include "frame/effects/gold_name.h"
#include "frame/time/time_mgr.h"
#include "kit/people/fitted_text.h"
#include "kit/vip/vip_services.h"

namespace game {

engine::UtcTime VipEndInUtc(engine::DateTime passCheckVip) {
  return {engine::AddSeconds(passCheckVip, -kServerZoneSeconds)};
}

void NameItem::Create() {
  text = object.Need<engine::Text>();
  plainColor = text->GetColor();
  outline = text->Style().outline;
  Plain(text->GetText());
}

void NameItem::Init(Actions actions) {
  auto& vip = context.Get<VipServices>();
  Draw(context.Get<Account>().GetUserNickName(/*base64DeCode=*/true), vip.GetVip() ? vip.TimeVip() : 0, actions,
       [this, actions] { Init(actions); });
  ReceiveMessage(ProConst::MESSAGE_NAME_UPDATE, this, &NameItem::NameUpdate);
}

void NameItem::Init(std::string name, engine::UtcTime vip, Actions actions) {
  Draw(name, TimeMgr::GetSubSeconds(vip, context.time.GetUtcDateTime()), actions,
       [this, name, vip, actions] { Init(name, vip, actions); });
}

void NameItem::Draw(std::string_view name, double vipSeconds, const Actions& actions, std::function<void()> again) {
  vipEnd.End();
  subscriptions.Clear();
  golden = vipSeconds > 0;
  if (golden) {
    Vip(name);
    vipEnd = context.time.HoldTimer(context.time.SetTimeout(vipSeconds, std::move(again)));
  } else {
    Plain(name);
  }
  if (const auto& action = golden ? actions.vipAction : actions.normalAction) action();
}

void NameItem::Plain(std::string_view name) {
  text->material = nullptr;
  text->SetOutline(outlined ? outline : std::nullopt);
  text->SetColor(plainColor);
  ShowOneLine(*text, name);
}

void NameItem::Vip(std::string_view name) {
  text->SetOutline(outline);
  text->SetColor(vipColor);
  ShowOneLine(*text, name);
  auto* gold = object.Get<GoldName>();
  (gold ? *gold : object.Add<GoldName>()).SetText(std::string(text->GetText()));
}

void NameItem::NameUpdate() {
  const std::string name = context.Get<Account>().GetUserNickName(/*base64DeCode=*/true);
  golden ? Vip(name) : Plain(name);
}

}  // namespace game
