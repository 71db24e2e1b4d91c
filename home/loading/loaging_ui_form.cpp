#include "home/loading/loaging_ui_form.h"

#include "account/levelupdate/level_updater.h"
#include "analytics/tracker_extension.h"
#include "data/excel_mgr.h"
#include "data/gift_configure_data.h"
#include "data/temporary_data.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/system/platform.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "frame/constants/asset_names.h"
#include "frame/constants/pop_up_positions.h"
#include "frame/constants/storage_keys.h"
#include "frame/constants/topics.h"
#include "frame/dialogs/confirm_ui_form.h"
#include "frame/forms/awning.h"
#include "frame/forms/ui_mgr.h"
#include "frame/language/language_mgr.h"
#include "frame/resources/object_pool_mgr.h"
#include "frame/resources/resources_mgr.h"
#include "frame/sound_mgr.h"
#include "frame/store/data_mgr.h"
#include "home/loading/home_pools.h"
#include "home/loading/server_login.h"
#include "home/main_ui_form.h"
#include "kit/pop_ups/pop_up_services.h"
#include "levelflow/eliminate_services.h"

namespace game {
namespace {

using engine::Format;
using engine::Routine;

constexpr int kCheckTimeOut = 5;
// New levels come after all others, so nobody has to wait long for them. The next start goes on with the download.
constexpr double kMaxDownload = 20;
constexpr double openNoNetworkFormsInterval = 2;
constexpr double kBeforePopUps = 0.5, kBeforeLevel = 0.2;
// The game's name stays in sight this long, since a new board takes no move for a while.
constexpr double kNameBeforeLevel = 0.7;
constexpr double kMaxServerWait = 10;
constexpr float kWaitingBarEnd = 0.95f;
constexpr int kLoading = 1701, kOffline = 1711, kServerUnreachable = 1712, kTryAgain = 1713, kSkip = 1714;

// What the level updater has answered. It is shared, since the answer may come when nobody waits for it any more.
struct Offer {
  std::string error;
  std::vector<LevelUpdateHeader> headers;
  engine::Signal arrived;
};

}  // namespace

void LoagingUIForm::Create() {
  logo = Bind("Logo");
  fill = Bind<engine::Image>("fill");
  progressText = Bind<engine::Text>("progressText");
}

void LoagingUIForm::Start() {
  const bool isOnline = scene.devices.platform.IsOnline();
  scene.log.Info(isOnline ? "开始检查云更" : "无网络跳过云更，直接加载资源");
  Begin(isOnline);
}

void LoagingUIForm::Begin(bool checksForLevels) {
  loading.Stop();
  isDownloading = false;
  loading = Run(Load(checksForLevels));
}

Routine LoagingUIForm::Load(bool checksForLevels) {
  if (checksForLevels) co_await CheckLevelUpdate();
  co_await PreloadResources();
  context.notes.ResourceLoadedTime = static_cast<float>(scene.clock.Real());
  scene.log.Info(Format("资源加载完成的time=${0}", context.notes.ResourceLoadedTime));
  InitMainUI();
  context.Get<ServerLogin>().Start();
  co_await OpenFirstScreen();
}

Routine LoagingUIForm::CheckLevelUpdate() {
  ShowBar(false);
  SetProgress(0);
  const auto offer = std::make_shared<Offer>();
  context.Get<LevelUpdater>().CheckLevelUpdate(
      [offer](const std::string& error, const std::vector<LevelUpdateHeader>& headers) {
        offer->error = error;
        offer->headers = headers;
        offer->arrived.Give();
      },
      kCheckTimeOut);
  co_await offer->arrived.Wait();
  scene.log.Info(Format("关卡云更新检测完成->{0}, 云更个数->{1}", offer->error, offer->headers.size()));
  if (offer->error.empty() && !offer->headers.empty()) co_await Download(offer->headers);
}

// The wait for the download ends once: when it is over or when the player skips it, whichever comes first.
Routine LoagingUIForm::Download(const std::vector<LevelUpdateHeader>& packs) {
  engine::Signal over;
  leaveDownload = over.Callback();
  const auto onUpdate = [form = engine::Ref(this)](float share) {
    if (form) form->SetProgress(share);
  };
  const auto OnLevelUpdateFinished = [leave = leaveDownload](const std::string& /*error*/) { leave(); };
  isDownloading = true;
  ShowBar(true);
  context.Get<LevelUpdater>().StartLevelUpdate(packs, onUpdate, OnLevelUpdateFinished);
  const engine::Handle limit = Run(engine::After(kMaxDownload, SkipDownload()));
  co_await over.Wait();
  limit.Stop();
  isDownloading = false;
}

std::function<void()> LoagingUIForm::SkipDownload() const {
  return [&updater = context.Get<LevelUpdater>(), leave = leaveDownload] {
    updater.PauseDownload();
    leave();
  };
}

Routine LoagingUIForm::PreloadResources() {
  SendMessage(ProConst::MESSAGE_UPDATE_LEADERBOARD);
  ClearConfirmUIForm();
  ShowBar(false);
  context.tables.PreloadResources();
  PreloadHomeTemplates(context);
  engine::Signal preloaded;
  context.resources.PreloadingAction(preloaded.Callback());
  co_await preloaded.Wait();
}

void LoagingUIForm::InitMainUI() {
  scene.log.Info("InitMainUI");
  const TemporaryData& run = context.temporary;
  const auto now = static_cast<float>(scene.clock.Real());
  TrackerExtension::TrackEnterGameSpendTime(context, now - run.GameLaunchTime,
                                            run.ResourceLoadedTime - run.GameLaunchTime, now - run.ResourceLoadedTime);
  for (const char* segment : ProConst::LEVEL_MAP_ITEM) context.pools.PreloadingPrefab(segment, 1);
  CountLaunch();
}

Routine LoagingUIForm::OpenFirstScreen() {
  const bool straightIntoLevel = context.inventory.InMandatoryLevels();
  if (!straightIntoLevel) scene.log.Info("Open Main UI Form");
  if (auto* home = context.ui.ShowUIForms<MainUIForm>()) home->Init();
  Awning::Of(context).ChangeIn(straightIntoLevel ? kBeforeLevel : kBeforePopUps);
  Awning::Of(context).ShowSign(*logo, straightIntoLevel ? kNameBeforeLevel : 0);

  if (straightIntoLevel) {
    context.sound.StopSound();  // The map's music would only be heard for a moment.
    co_await engine::Seconds(kBeforeLevel);
    context.Get<EliminateServices>().EnterMandatoryLevel();
  } else {
    co_await engine::Seconds(kBeforePopUps);
    CloseUIForm();
    context.Get<PopUpServices>().InitPopUp(ProConst::INIT_LONG_MAP);
    context.Get<PopUpServices>().NextPopUp();
  }
}

void LoagingUIForm::CountLaunch() {
  auto transaction = context.store.Transaction();
  const int launches = context.store.GetObjectData(ProConst::ENTER_GAME_NUM, 0);
  context.store.SaveObjectData(ProConst::ENTER_GAME_NUM, launches + 1);
  if (launches == 0) {
    context.Get<GiftConfigureData>().ReceiveGift(context.tables.Tunable("InitCoin").Reward, "LoagingUIForm",
                                                 /*sendMessage=*/false);
  }
  transaction.Commit();
}

// The bar replaces the word "Loading".
void LoagingUIForm::ShowBar(bool shown) {
  Bind("progressBarRoot").SetActive(shown);
  Bind("Loading").SetActive(!shown);
}

void LoagingUIForm::SetProgress(float value) {
  scene.log.Info(Format("关卡云更进度->{0}", value));
  fill->fill = value;
  progressText->SetText(Format("{0}: {1}%", context.language.GetLanguageStr(kLoading), static_cast<int>(value * 100)));
}

// --- Losing the network during a download.

void LoagingUIForm::Update() {
  if (scene.devices.platform.IsOnline()) return ClearConfirmUIForm();
  const bool mayAsk = !networkConfirmUIForm && scene.clock.Real() >= nextOpenNoNetworkFormsTime;
  if (isDownloading && mayAsk) ShowNoNetworkTipsForms();
}

void LoagingUIForm::ShowNoNetworkTipsForms() {
  networkConfirmUIForm = context.ui.ShowUIForms<ConfirmUIForm>();
  if (!networkConfirmUIForm) return;
  networkConfirmUIForm->SetInfo(kOffline, kServerUnreachable, /*onClickMaskClose=*/true, [form = engine::Ref(this)] {
    if (!form) return;
    form->networkConfirmUIForm = nullptr;
    form->nextOpenNoNetworkFormsTime = form->scene.clock.Real() + openNoNetworkFormsInterval;
  });
  networkConfirmUIForm->SetGreenButton(kTryAgain);
  networkConfirmUIForm->SetRedButton(kSkip, SkipDownload());
}

void LoagingUIForm::ClearConfirmUIForm() {
  if (networkConfirmUIForm) networkConfirmUIForm->OnClose();
}

void LoagingUIForm::OpenLevelUpdateErrorTips() {
  auto* dialog = context.ui.ShowUIForms<ConfirmUIForm>();
  if (dialog == nullptr) return;
  const auto beginning = [form = engine::Ref(this)](bool checksForLevels) {
    if (form) form->Begin(checksForLevels);
  };
  dialog->SetInfo(kOffline, kServerUnreachable);
  dialog->SetGreenButton(kTryAgain, std::bind_front(beginning, true));
  dialog->SetRedButton(kSkip, std::bind_front(beginning, false));
}

// --- Waiting for the server.

void LoagingUIForm::StartWaitServer() {
  waiting.Stop();
  waiting = Run(WaitServerCor());
}

void LoagingUIForm::StopWaitServer() {
  waiting.Stop();
  ShowWaiting(100, 1);
}

Routine LoagingUIForm::WaitServerCor() {
  ShowBar(true);
  const int64_t steps = engine::StepsFor(kMaxServerWait);
  for (int64_t step = 0; step < steps; ++step) {
    const float share = static_cast<float>(step) / static_cast<float>(steps);
    ShowWaiting(static_cast<int>(share * 100), share * kWaitingBarEnd);
    co_await engine::NextStep{};
  }
  ShowWaiting(95, kWaitingBarEnd);
}

void LoagingUIForm::ShowWaiting(int percent, float filled) {
  progressText->SetText(Format("{0}%", percent));
  fill->fill = filled;
}

}  // namespace game
