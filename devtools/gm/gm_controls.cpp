#include "devtools/gm/gm_controls.h"

#include "account/cloud/cloud_archive_service.h"
#include "account/identity/server_service.h"
#include "account/levelupdate/level_updater.h"
#include "data/abcd_tag_services.h"
#include "deriz/eliminate.h"
#include "deriz/manager/eliminate_manager.h"
#include "devtools/gm/gm_actions.h"
#include "devtools/gm/gm_ui_form.h"
#include "engine/core/scene.h"
#include "features/collection/collect_activity_services.h"
#include "features/pass/pass_check_services.h"
#include "features/race/racing_activity_services.h"
#include "features/trophy/competition_services.h"
#include "frame/forms/ui_mgr.h"
#include "frame/language/language_mgr.h"
#include "frame/time/time_mgr.h"
#include "kit/rewards/reward_box_ui_form2.h"
#include "kit/rewards/reward_chest_ui_form2.h"
#include "kit/rewards/reward_ui_form2.h"
#include "kit/vip/vip_services.h"
#include "levelflow/eliminate_services.h"
#include "payment/ads/bridge/android_max_ad_sdk.h"

namespace game {
namespace {

using enum GMControl::Kind;

constexpr int kSampleReward = 352, kSampleGift = 163;

// The shapes of an action: a function of the game, and a method of a service without and with the number.
template <auto function>
void Do(GMUIForm& panel, int) {
  function(panel.Game());
}

template <class Service, void (Service::*method)()>
void Call(GMUIForm& panel, int) {
  (panel.Game().Get<Service>().*method)();
}

template <class Service, void (Service::*method)(int)>
void Set(GMUIForm& panel, int number) {
  (panel.Game().Get<Service>().*method)(number);
}

void Jump(GMUIForm& panel, int) {
  if (const std::optional<int> level = gm::NumberIn(panel.TextOf("LevelInput"))) gm::JumpTo(panel.Game(), *level);
}

void Fail(GMUIForm& panel, int) {
  if (gm::Lose(panel.Game())) panel.CloseUIForm();
}

void SwitchTimeScale(Context& context) { context.scene.speed = context.scene.speed == 2 ? 1 : 2; }

void ReplayEntry(Context& context) {
  context.messages.SendMessage(ProConst::MESSAGE_MAIN_ENTERANIMATION, std::function<void()>());
}

std::vector<std::string> Languages() {
  std::vector<std::string> names;
  for (const LanguageInfo& language : kLanguages) names.emplace_back(language.name);
  return names;
}

std::vector<std::string> Tags() {
  const auto names = EnumNames(ABCDTagEnum::End).first(static_cast<size_t>(ABCDTagEnum::End));
  return {names.begin(), names.end()};
}

void SetTag(GMUIForm& panel, int index) {
  panel.Game().Get<ABCDTagServices>().SetTagEnum(static_cast<ABCDTagEnum>(index));
  panel.Game().eliminate.SetPlayerType(static_cast<deriz::PlayerType>(index));
}

void EndPass(Context& context) {
  context.Get<PassCheckServices>().EndNow();
  context.Get<VipServices>().EndNow();
}

// Returns null while a real reward is being shown, since the form would forget the action that is to follow it.
template <class Form>
Form* ShowIfFree(Context& context) {
  return context.ui.GetCurrentShowUIForm<Form>() ? nullptr : context.ui.ShowUIForms<Form>();
}

void ShowReward(Context& context) {
  if (auto* form = ShowIfFree<RewardUIForm2>(context)) form->Init(kSampleReward, nullptr, "");
}

template <class Form>
void ShowGift(Context& context) {
  if (auto* form = ShowIfFree<Form>(context)) form->Giftbox(kSampleGift, "", nullptr);
}

void SwitchServer(GMUIForm& panel, int) {
  auto& server = panel.Game().Get<ServerService>();
  server.SetUseTestServer(!server.UseTestServer());
  panel.UpdateServerButtonText();
}

void SwitchLevelServer(GMUIForm& panel, int) {
  auto& updater = panel.Game().Get<LevelUpdater>();
  updater.SetUseDebugSettings(!updater.UseDebugSettings());
  panel.UpdateSwitchServerButtonText();
}

void ShowAdDebugger(Context& context) {
  DidorEzir::Adsdk::MAXSdk::ShowMediationDebugger(context.scene.devices.platform);
}

constexpr GMControl kLevel[] = {
    {"LevelInput", "Level", Field},
    {"UpdataLevel", "Jump there", Button, Jump},
    {"Win", "Win", Button, Do<gm::Win>},
    {"Fail", "Fail", Button, Fail},
    {"AllRmoveData", "Stuck board", Button, Call<EliminateServices, &EliminateServices::RefreshTooMany>},
    {"levelLogToggle", "Level log", Switch, [](GMUIForm& panel, int on) { panel.Game().eliminate.EnableLog(on); },
     [](Context& context) -> int { return context.eliminate.GetManager().settings.enableLog; }},
    {"TimeScale", "Speed 1 or 2", Button, Do<SwitchTimeScale>},
    {"MainEnterAnimation", "Map's entry", Button, Do<ReplayEntry>},
};

constexpr GMControl kPlayer[] = {
    {"dropdown", "Language", RedChoice,
     [](GMUIForm& panel, int index) { gm::RestartIn(panel.Game(), static_cast<LanguageType>(index)); },
     [](Context& context) { return static_cast<int>(context.language.GetCrrLanguage()); }, Languages},
    {"ABDCD", "Group", Choice, SetTag,
     [](Context& context) { return static_cast<int>(context.Get<ABCDTagServices>().GetTagEnum()); }, Tags},
    {"UnlockAllProps", "Unlock all props", Button, Do<gm::UnlockAllProps>},
    {"LimitBooster", "99 of each booster", Button, Do<gm::AddBoosters>},
    {"mockCampaignInputField", "Campaign", Field},
    {"mockCampaignButton", "Set campaign", Button,
     [](GMUIForm& panel, int) { gm::MockCampaign(panel.Game(), panel.TextOf("mockCampaignInputField")); }},
    {"TimeCheating", "Server's clock", Switch, [](GMUIForm& panel, int on) { panel.Game().time.SetTimeCheating(on); },
     [](Context& context) -> int { return context.time.GetTimeCheating(); }},
};

constexpr GMControl kEvents[] = {
    {"Collecy", "Collected a win", Field,
     [](GMUIForm& panel, int count) { panel.Game().Get<CollectActivityServices>().test = count; }},
    {"Racing", "Race crowns", Field, Set<RacingActivityServices, &RacingActivityServices::SetNum>},
    {"passCheckBadge", "Add badges", Field, Set<PassCheckServices, &PassCheckServices::SetItemCollect>},
    {"passCheckBtn", "End pass in 3 min", Button, Do<EndPass>},
    {"competitionLevel", "Cup level", Field, Set<CompetitionServices, &CompetitionServices::SetLevel>},
    {"competitionBtn", "End cup in 3 min", Button, Call<CompetitionServices, &CompetitionServices::EndNow>},
};

constexpr GMControl kRewards[] = {
    {"rewardUI", "Show a reward", Button, Do<ShowReward>},
    {"rewardUI2", "Show a chest", Button, Do<ShowGift<RewardChestUIForm2>>},
    {"rewardUI3", "Show a gift box", Button, Do<ShowGift<RewardBoxUIForm2>>},
    {"rewardUI4", "Send team's gift", Button, Do<gm::SendWelfare>},
};

constexpr GMControl kServer[] = {
    {.name = "switchServer", .label = "", .kind = Button, .action = SwitchServer, .labelName = "switchServerText"},
    {.name = "switchLevelServer",
     .label = "",
     .kind = Button,
     .action = SwitchLevelServer,
     .labelName = "switchLevelServerText"},
    {"maxSdkDebugger", "Ad debugger", Button, Do<ShowAdDebugger>},
    {"clearLevelUpdate", "Wipe level updates", RedButton,
     Call<LevelUpdater, &LevelUpdater::DeleteAllLevelUpdateVersions>},
};

constexpr GMControl kSave[] = {
    {"uploadArchiveButton", "Upload", Button,
     [](GMUIForm& panel, int) { panel.Game().Get<CloudArchiveService>().UploadArchive(); }},
    {"downloadArchiveButton", "Download to log", Button, Do<gm::LogCloudArchive>},
    {"exportArchiveButton", "Export to file", Button, Do<gm::ExportArchive>},
    {"LocalZIPOverlayArchive", "Replace from file", RedButton, Do<gm::OverlayArchive>},
    {"mockDeviceIdInputField", "Device id", Field},
    {.name = "mockDeviceIdButton",
     .label = "",
     .kind = RedButton,
     .action = [](GMUIForm& panel,
                  int) { gm::SwitchMockDeviceId(panel.Game(), panel.TextOf("mockDeviceIdInputField")); },
     .labelName = "mockDeviceIdText"},
    {"Restart", "Restart", RedButton, [](GMUIForm& panel, int) { panel.Game().language.RestartOrKillApp(); }},
};

constexpr GMSection kSections[] = {{"Level", kLevel},     {"Player", kPlayer}, {"Events", kEvents},
                                   {"Rewards", kRewards}, {"Server", kServer}, {"Save", kSave}};

}  // namespace

std::span<const GMSection> GMSections() { return kSections; }

}  // namespace game
