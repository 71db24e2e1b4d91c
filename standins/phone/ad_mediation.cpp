#include "standins/phone/ad_mediation.h"

#include "engine/core/format.h"
#include "engine/core/scene.h"

namespace standins {
namespace {

constexpr int kLoaded = 1, kError = 3, kRewarded = 5, kClosed = 6, kShown = 7, kRevenuePaid = 8;
constexpr double kLoadingSeconds = 1, kPlayingSeconds = 2;

}  // namespace

AdMediation::AdMediation(engine::Scene& scene, TestSheet& sheet)
    : platform(scene.devices.platform), sheet(sheet), routines(scene) {
  platform.SetAgent(kAgent, [this](std::string_view method, auto) { return Call(method); });
}

void AdMediation::Start() {
  routines.Run(Load(video));
  routines.Run(Load(interstitial));
}

engine::Platform::Value AdMediation::Call(std::string_view method) {
  if (method == "IsRewardedAdReady") return video.loaded && CanServe(video);
  if (method == "IsInterstitialAdReady") return interstitial.loaded && CanServe(interstitial);
  if (method == "ShowRewardedAd") Show(video);
  if (method == "ShowInterstitialAd") Show(interstitial);
  if (method == "showMediationDebugger") sheet.Show("The mediation's debugger");
  return {};
}

bool AdMediation::CanServe(const Kind& kind) const {
  return platform.reachability != engine::Reachability::None && sheet.AnswerOf(kind.type) != Ending::Fail;
}

engine::Routine AdMediation::Load(Kind& kind) {
  do {
    co_await engine::Seconds(kLoadingSeconds);
  } while (!CanServe(kind));
  kind.loaded = true;
  Report(kind, kLoaded);
}

void AdMediation::Show(Kind& kind) {
  if (!kind.loaded || !CanServe(kind)) return Report(kind, kError);
  kind.loaded = false;
  Report(kind, kShown);
  sheet.Ask(kind.type, kind.title, [this, &kind](Ending ending) { routines.Run(Play(kind, ending)); });
}

engine::Routine AdMediation::Play(Kind& kind, Ending ending) {
  if (ending != Ending::Silent) Report(kind, ending == Ending::Fail ? kError : kRevenuePaid);
  ++playing;
  co_await engine::Seconds(sheet.ByHand() ? 0 : kPlayingSeconds);
  --playing;
  if (ending == Ending::Silent) {
    kind.loaded = true;  // so that one silence doesn't end all advertisements of the run
    co_return;
  }
  if (ending == Ending::Ok && kind.rewards) Report(kind, kRewarded);
  Report(kind, kClosed);
  co_await Load(kind);
}

void AdMediation::Report(const Kind& kind, int eventType) {
  constexpr const char* kRecord =
      R"({"adId":"test-{0}","name":"test","type":"{0}","page":"","score":{1},"eventType":{2}})";
  platform.Answer("AdSdk", "OnAdEvent", engine::Format(kRecord, kind.type, kind.score, eventType));
}

}  // namespace standins
