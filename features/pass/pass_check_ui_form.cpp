#include "features/pass/pass_check_ui_form.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/motion/sequence.h"
#include "engine/ui/image.h"
#include "engine/ui/rect.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/text.h"
#include "features/pass/names.h"
#include "features/pass/pass_check_pop_ups.h"
#include "features/pass/pass_check_rows.h"
#include "frame/constants/asset_names.h"
#include "frame/constants/topics.h"
#include "frame/dialogs/occlude_ui_form.h"
#include "frame/forms/ui_mgr.h"
#include "frame/layout/screen_safe_area_services.h"
#include "kit/rewards/play_particles.h"
#include "kit/vip/vip_services.h"

namespace game {
namespace {

using engine::Handle;
using engine::Hold;
using engine::Routine;
using engine::Seconds;
using engine::Sequence;
using PassStages::kBank;

constexpr const char* kGuideForm = "Guide7";
constexpr float kTourPause = 0.5f, kTourTime = 5;

}  // namespace

void PassCheckUIForm::Create() {
  slider = Bind<engine::Image>("m_Slider");  // before there are rows, since each row has an "m_Slider" too
  m_ScrollView = Bind<ScrollView>("m_ScrollView");
  m_Content = Bind<engine::Rect>("m_Content");
  OnButton("m_Close", [this] { Close(); });
  for (const char* name : {"m_Introduce", "m_scheduleBG"}) {
    OnButton(name, [this] { context.ui.ShowUIForms<PassCheckCandyPassUIForm>(); });
  }
  RigisterButtonObjectEvent(Bind("m_Activate"), [this] { PassCheckPurchaseUIForm::Offer(context); });
  OnButton("WelcomeGift", [this] { ClaimWelcomeGift(); });
  WhileShown(ProConst::MESSAGE_PASSCHECK_UPDATE, [this] { ShowVip(); });
}

void PassCheckUIForm::Init() {
  StopRoutines();
  const auto& pass = context.Get<PassCheckServices>();
  const PassCheckServicesData& season = pass.GetPassCheckServicesData();
  stages.assign(pass.PassCheckSheet().begin(), pass.PassCheckSheet().end());
  ClearNotch();
  FillList();
  ShowVip();
  const PassStages::Position shown = PassStages::GetStage(stages, season.badge);
  ShowSlider(static_cast<float>(shown.sliderMin), shown.sliderMax);
  ShowStageMark(shown.stage);
  Bind<Countdown>("m_Time").For(pass.GetTime(), [this] { Close(); });
  Bind("WelcomeGift").SetActive(false);

  if (season.first || pass.State() == PassCheckServicesEnum::Tutorial) {
    Run(Tour());
  } else {
    ScrollTo(OffsetOf(shown.stage, rowLead));
    Run(StartAnimations(shown));
  }
}

void PassCheckUIForm::Close() {
  const Action next = HandOver();
  scene.tweens.Stop(m_Content->object);
  m_ScrollView->ClearData();
  // The guide can't go on without this form.
  context.ui.CloseUIForms(kGuideForm);
  context.Get<PassCheckServices>().TutorialEnd();
  if (next) next();
}

// The header moves down as a whole, and the list gets shorter by as much.
void PassCheckUIForm::ClearNotch() {
  const engine::Rect& screen = engine::Rect::Of(object);
  const float inset = screen.Local().max.y - context.Get<ScreenSafeAreaServices>().GetTopSafeArea(screen);
  Bind<engine::Rect>("Body").SetOffsets({}, {0, -std::max(inset, 0.f)});
}

void PassCheckUIForm::FillList() {
  std::vector<ScrollItemData> rows{{ProConst::PASS_CHECK_TITLE, {}}};
  for (int index = 0; index < std::ssize(stages); ++index) {
    rows.push_back({ProConst::PASS_CHECK_BOX, PassCheckData{index, stages[index]}});
  }
  rows.push_back({ProConst::PASS_CHECK_BOUNS_BANK, {}});
  scene.tweens.Stop(m_Content->object);
  m_ScrollView->ClearData();
  m_ScrollView->AddData(rows);
  m_ScrollView->Init([this](engine::Object& row) { RebaseSortingOrders(row); });
}

void PassCheckUIForm::ShowVip() {
  Bind("m_Activate").SetActive(context.Get<PassCheckServices>().IsOnSale());
  Bind("m_Activate2").SetActive(context.Get<VipServices>().GetVip());
}

void PassCheckUIForm::ShowSlider(float badges, int full) {
  slider->fill = badges / static_cast<float>(std::max(full, 1));
  Bind<engine::Text>("m_SliderText").SetText(engine::Format("{0}/{1}", static_cast<int>(badges), full));
}

void PassCheckUIForm::ShowStageMark(int stage) {
  Bind("m_SliderCoin").SetActive(stage == kBank);
  Bind("m_SliderLv").SetActive(stage != kBank);
  if (stage != kBank) Bind<engine::Text>("m_SliderLvText").SetText(engine::ToText(stages[stage].id - 1));
}

float PassCheckUIForm::OffsetOf(int stage, float lead) const {
  const float end = std::max(0.f, m_Content->Height() - engine::Rect::Of(m_ScrollView->object).Height());
  return stage == kBank ? end : std::clamp(m_ScrollView->AppointItemH(stage) - lead, 0.f, end);
}

void PassCheckUIForm::ScrollTo(float offset) {
  m_ScrollView->object.Need<engine::ScrollView>().StopMovement();
  m_Content->SetAnchored({0, offset});
  m_ScrollView->UpdateH();
}

Routine PassCheckUIForm::Tour() {
  ScrollTo(OffsetOf(kBank, 0));
  Hold block = OccludeUIForm::Block(context, "PassCheckUIForm1");
  const Handle tour = Sequence(m_Content->object)
                          .Wait(kTourPause)
                          .MoveAnchored(*m_Content, {0, 0}, kTourTime, m_animationCurve)
                          .Wait(kTourPause)
                          .Go();
  co_await tour;
  block.End();
  Bind("WelcomeGift").SetActive(true);
  SendMessage(ProConst::MESSAGE_GUIDE_NEXT);
}

// The guide's last step points at this tap area, which is there even if the gift was taken before a crash.
void PassCheckUIForm::ClaimWelcomeGift() {
  Bind("WelcomeGift").SetActive(false);
  for (PassCheckBox* row : m_Content->object.All<PassCheckBox>()) {
    if (row->Show && row->Index() == 0) row->Claim(PassCheckEnum::L);
  }
}

Routine PassCheckUIForm::StartAnimations(PassStages::Position from) {
  auto& pass = context.Get<PassCheckServices>();
  const int gain = pass.GetPassCheckServicesData().obtainBadge - pass.GetPassCheckServicesData().badge;
  const Segments segments = PassStages::GetStageProgressBar(stages, from, gain);
  if (gain <= 0 || segments.empty()) co_return pass.RecordBadge();

  const Hold block = OccludeUIForm::Block(context, "PassCheckUIForm2");
  for (size_t i = 0; i + 1 < segments.size(); ++i) co_await FillSlider(segments[i], segments[i + 1].index);
  co_await engine::AllOf(FillSlider(segments.back(), segments.back().index), BoxAnimation(segments));
}

Routine PassCheckUIForm::FillSlider(PassCheckProgressBar segment, int nextStage) {
  const int full = PassStages::FullLength(stages, segment);
  const Handle growth = Sequence(m_Content->object)
                            .Number(static_cast<float>(segment.min), static_cast<float>(segment.max), segment.time,
                                    [this, full](float badges) { ShowSlider(badges, full); })
                            .Go();
  co_await growth;
  ShowStageMark(nextStage);
  if (!PassStages::Completes(stages, segment)) co_return;
  PlayParticles(Bind("Effects"));
  context.Get<PassCheckServices>().ReportFilled(segment, nextStage == kBank);
}

Routine PassCheckUIForm::BoxAnimation(Segments segments) {
  const auto firstInBank = std::ranges::find(segments, kBank, &PassCheckProgressBar::index);
  const Segments passed(segments.begin(), firstInBank), banked(firstInBank, segments.end());
  const bool movesOn = passed.size() > 1;
  if (movesOn) {
    co_await PlayMarker(ProConst::MESSAGE_PASSCHECK_ANIMATION_BANNER.For(stages[passed.front().index].id), "GoOut",
                        ProConst::MESSAGE_PASSCHECK_ANIMATION_BANNER_END);
    co_await MoveAnimation(passed, !banked.empty());
  } else if (!passed.empty()) {
    SendMessage(ProConst::MESSAGE_PASSCHECK_ANIMATION.For(stages[passed.front().index].id), passed.front());
    co_await Seconds(PassCheckProgressBar::time);
  }

  context.Get<PassCheckServices>().RecordBadge();
  if (movesOn && banked.empty()) {
    co_await PlayMarker(ProConst::MESSAGE_PASSCHECK_ANIMATION_BANNER_ENTER.For(stages[passed.back().index].id),
                        "display", ProConst::MESSAGE_PASSCHECK_ANIMATION_BANNER_ENTER_END);
  } else {
    SendMessage(ProConst::MESSAGE_PASSCHECK_ANIMATION.For(kBank), banked);
  }
  SendMessage(ProConst::MESSAGE_PASSCHECK_REFRESHDATA);
}

// The rails of the completed stages fill one after another as the list moves.
Routine PassCheckUIForm::MoveAnimation(Segments passed, bool toBank) {
  const float from = m_Content->Anchored().y, to = OffsetOf(toBank ? kBank : passed.back().index, rowLead);
  const auto count = static_cast<float>(passed.size());
  const auto show = [this, passed, from, to, count](float share) {
    m_Content->SetAnchored({0, engine::Lerp(from, to, share)});
    for (float done = share * count; const PassCheckProgressBar& segment : passed) {
      const float filled = PassStages::Completes(stages, segment) ? engine::Clamp01(done--) : 0;
      SendMessage(ProConst::MESSAGE_PASSCHECK_ANIMATION.For(stages[segment.index].id), filled);
    }
  };
  const Handle move =
      Sequence(m_Content->object).Number(0, 1, PassCheckProgressBar::time * count, show, m_animationCurve2).Go();
  co_await move;
}

// If the stage's row is out of sight, nothing would answer the request.
Routine PassCheckUIForm::PlayMarker(Topic<std::string> request, std::string state, Topic<> answer) {
  if (!context.messages.HasListener(request)) co_return;
  engine::Signal played;
  const Subscription listening = context.messages.AddMsgListener(answer, played.Callback());
  SendMessage(request, state);
  co_await played.Wait();
}

}  // namespace game
