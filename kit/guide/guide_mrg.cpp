#include "kit/guide/guide_mrg.h"

#include <algorithm>

#include "data/all_level_data.h"
#include "data/excel_mgr.h"
#include "data/gift_configure_data.h"
#include "engine/core/format.h"
#include "frame/constants/storage_keys.h"
#include "frame/forms/ui_mgr.h"
#include "frame/store/data_mgr.h"
#include "kit/guide/guide_window.h"

namespace game {
namespace {

constexpr int kStartsWithItsWindow = 1;
constexpr int kTeamGuide = 6;

}  // namespace

void GuideMrg::Init() {
  guideDic = context.tables.GetIntDic<Guide::Sheet1>();
  guideStep = context.store.GetObjectData<std::vector<int>>(ProConst::GUIDE_STEP);
}

bool GuideMrg::IsDone(int id) const { return std::ranges::find(guideStep, id) != guideStep.end(); }

bool GuideMrg::IsTeamGuide() const { return IsDone(kTeamGuide); }

const Guide::Sheet1* GuideMrg::FirstDue(std::string_view windowName) const {
  const int newestLevel = context.Get<AllLevelData>().CurrentMaxLevel();
  for (const auto& [id, sheet] : guideDic) {
    const bool due =
        sheet.WindowName == windowName && sheet.trigger == kStartsWithItsWindow && sheet.level <= newestLevel;
    if (due && !IsDone(id)) return &sheet;
  }
  return nullptr;
}

void GuideMrg::IsStartGuide(std::string_view WndName) {
  const Guide::Sheet1* sheet = FirstDue(WndName);
  if (sheet == nullptr) return;
  auto transaction = context.store.Transaction();
  guideStep.push_back(sheet->id);
  context.store.SaveObjectData(ProConst::GUIDE_STEP, guideStep);
  Unlock(*sheet);
  Grant(*sheet);
  transaction.Commit();
  ShowWindow(sheet->id, *sheet, ActionOf(*sheet));
}

void GuideMrg::StartGuide(int key, const Guide::Sheet1& sheet, Action action) {
  Grant(sheet);
  ShowWindow(key, sheet, std::move(action));
}

void GuideMrg::SaveGuideData(const std::vector<int>& id) {
  auto transaction = context.store.Transaction();
  for (const int key : id) {
    const Guide::Sheet1* sheet = guideDic.Find(key);
    if (sheet == nullptr || IsDone(key)) continue;
    Unlock(*sheet);
    guideStep.push_back(key);
  }
  context.store.SaveObjectData(ProConst::GUIDE_STEP, guideStep);
  transaction.Commit();
}

GuideMrg::Action GuideMrg::ActionOf(const Guide::Sheet1& sheet) const {
  const auto found = actionDic.find(sheet.WindowName);
  return found == actionDic.end() ? Action() : found->second;
}

void GuideMrg::Unlock(const Guide::Sheet1& sheet) {
  if (!engine::Trim(sheet.Unlock).empty()) context.store.SaveObjectData(sheet.Unlock, true);
}

void GuideMrg::Grant(const Guide::Sheet1& sheet) {
  if (sheet.Gift != 0) context.Get<GiftConfigureData>().ReceiveGift(sheet.Gift, "GuideMrg", /*sendMessage=*/true);
}

void GuideMrg::ShowWindow(int key, const Guide::Sheet1& sheet, Action action) {
  if (auto* window = context.ui.ShowUIForms<GuideWindow>(engine::Format("Guide{0}", key))) {
    window->Init(sheet, std::move(action));
  } else if (sheet.Action && action) {
    action();
  }
}

}  // namespace game
