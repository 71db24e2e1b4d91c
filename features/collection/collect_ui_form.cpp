#include "features/collection/collect_ui_form.h"

#include <algorithm>

#include "data/gift_configure_data.h"
#include "engine/core/format.h"
#include "engine/ui/image.h"
#include "engine/ui/rect.h"
#include "engine/ui/text.h"
#include "features/collection/collect_activity_services.h"
#include "features/collection/collect_bar.h"
#include "features/collection/names.h"
#include "frame/forms/show_form.h"
#include "frame/forms/ui_mgr.h"
#include "frame/hooks.h"
#include "frame/language/lauguage.h"
#include "kit/rewards/preview_ui_form.h"

namespace game {

constexpr int kPiecesTitle = 2621, kSpecialsTitle = 2624;

void CollectItem::Create() {
  OnRowButton("_Chest",
              [this] { PreviewUIForm::Show(Bind("_Chest"), PreviewDirection::Down, giftId, kCollectPreview); });
}

void CollectItem::Init(int id, int, int) {
  const auto& collect = context.Get<CollectActivityServices>();
  const int count = static_cast<int>(collect.GetCollectActivityDate().tabulation.size());
  if (id >= count) return;
  Bind("_progress3").SetActive(id == 0);
  Bind("_progress2").SetActive(id > 0 && id + 1 == count);
  Bind("_progress1").SetActive(id > 0 && id + 1 < count);

  giftId = collect.StageAt(id).Gift;
  ShowItemOrChest(context.Get<GiftConfigureData>().ContentOf(giftId), Bind<ItemCell>("_Prop"), Bind("_Chest"),
                  UnitEnum::Collect);
  Bind<engine::Image>("Piece").SetPicture(collect.GetCollectActivityDate().Picture());
  Bind<engine::Text>("Target").SetText(engine::ToText(collect.StageAt(id).Collect));

  const CollectItemEnum state = collect.GetCollectItemEnum(id);
  const bool filled = state == CollectItemEnum::Receive;
  auto& number = Bind<engine::Text>("_text");
  number.SetText(engine::ToText(id + 1));
  number.SetOutline(filled ? filledOutline : openOutline);
  Bind<engine::Image>("_circle").SetPicture(filled ? "Texture/CollectActivity/circle2"
                                                   : "Texture/CollectActivity/circle1");
  Bind("_rewardColumn1").SetActive(filled);
  Bind("_rewardColumn2").SetActive(!filled);
  Bind("Gift").SetActive(!filled);
  Bind("_tick").SetActive(filled);
  Bind("_effect_item_zs").SetActive(state == CollectItemEnum::Unlock);
  Bind("_lock").SetActive(state == CollectItemEnum::Lock);
}

void CollectUIForm::Create() {
  OnButton("_Close", [this] { OnClose(); });
  OnButton("_detailed", [this] { ShowForm<CollectIntroduceUIForm>(context, /*playLevelFrontUIForm=*/true); });
  WhileShown(ProConst::MESSAGE_COLLECT_CLOSE, [this] { OnClose(); });
}

void CollectUIForm::Init() {
  const auto& collect = context.Get<CollectActivityServices>();
  const CollectActivityDate& event = collect.GetCollectActivityDate();
  Bind<Lauguage>("_failTitle").SetLauguageID(event.CollectsSpecials() ? kSpecialsTitle : kPiecesTitle);
  Bind<CollectBar>("Bar").Init();
  Bind<Countdown>("_ClockText").For(collect.GetSurplusTime());
  auto& list = Bind<SlideList>("_SlideList");
  list.mCount = static_cast<int>(event.tabulation.size());
  list.Init();
  RebaseSortingOrders();
  SpecifiedLevelLocation(list, event.index);
}

// Scrolls the stage's row to the bottom of the view, as far as the list's end allows.
void CollectUIForm::SpecifiedLevelLocation(SlideList& list, int index) {
  engine::Rect& content = engine::Rect::Of(list.object);
  const float travel = std::max(0.f, content.Height() - engine::Rect::Of(*list.object.Parent()).Height());
  content.SetAnchored({content.Anchored().x, -std::min(list.RowSize().y * static_cast<float>(index), travel)});
  list.UpdateSlideList();
}

void CollectIntroduceUIForm::Create() {
  EventStartForm::Create();
  WhileShown(ProConst::MESSAGE_COLLECT_CLOSE, [this] { OnClose(); });
}

void CollectIntroduceUIForm::Init(bool playLevelFrontUIForm) {
  m_PlayLevelFrontUIForm = playLevelFrontUIForm;
  const auto& collect = context.Get<CollectActivityServices>();
  const CollectActivityDate& event = collect.GetCollectActivityDate();
  Bind<Lauguage>("_introduceTitle").SetLauguageID(event.texts.introduceTitle);
  Bind<Lauguage>("_introduceDescribe")
      .SetLauguageID(event.texts.introduceDescribe, collect.StageAt(event.index).Collect);
  for (engine::Image* piece : Bind("Pieces").All<engine::Image>()) piece->SetPicture(event.Picture());
  countdown->For(collect.GetSurplusTime());
}

void CollectIntroduceUIForm::Play() {
  CloseUIForm();
  if (!m_PlayLevelFrontUIForm) return;
  context.ui.CloseUIForms(engine::TypeName<CollectUIForm>());
  context.hooks.offerNewestLevel(nullptr);
}

}  // namespace game
