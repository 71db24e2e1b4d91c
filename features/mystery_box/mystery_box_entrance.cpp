#include "features/mystery_box/mystery_box_entrance.h"

#include "data/excel_mgr.h"
#include "engine/motion/sequence.h"
#include "engine/motion/skeleton.h"
#include "engine/ui/rect.h"
#include "features/mystery_box/mystery_box_services.h"
#include "features/mystery_box/mystery_box_ui_form.h"
#include "features/mystery_box/names.h"
#include "frame/constants/topics.h"
#include "frame/forms/show_form.h"

namespace game {

void MysteryBoxEntrance::Create() {
  Entrance = Bind("_Entrance");
  Land();
  RigisterButtonObjectEvent(Entrance, {this, &MysteryBoxEntrance::OnTap});
  ReceiveMessage(ProConst::MAIN_UI_FORM_DISPKAY, this, &MysteryBoxEntrance::Land);
  ReceiveMessage(ProConst::MESSAGE_MYSTERY_BOX, [this] {
    if (context.Get<MysteryBoxServices>().IsStart()) Fly();
  });
}

void MysteryBoxEntrance::Fly() {
  Land();
  Entrance->SetActive(true);
  Entrance->Need<engine::Skeleton>().Play(0, "animation", /*loop=*/true);

  const float beyondEdge = engine::Rect::Of(object).Width() / 2 + engine::Rect::Of(*Entrance).Width();
  const int pauseSeconds = context.tables.Tunable("MysteryBoxTime").Consume;
  Entrance->SetPosition({beyondEdge, 0, 0});
  flight = engine::Sequence(object)
               .Move(*Entrance, {-beyondEdge, 0}, flightTime, engine::Ease::Linear)
               .Then([this, pauseSeconds] { pause.After(pauseSeconds, [this] { Fly(); }); })
               .Go();
}

void MysteryBoxEntrance::Land() {
  flight.Stop();
  pause.Stop();
  Entrance->SetActive(false);
}

void MysteryBoxEntrance::OnTap() {
  Land();
  ShowForm<MysteryBoxUIForm>(context);
}

}  // namespace game
