#pragma once

#include <functional>
#include <vector>

#include "frame/forms/base_ui_form.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

class ConfirmUIForm;
struct LevelUpdateHeader;

// What a player sees while the game starts or restarts. It leads on by itself, to the map or into the newest level.
class LoagingUIForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Create() override;
  void Start() override;
  void Update() override;

  // Shows a bar that fills slowly for ten seconds, for a wait of unknown length.
  void StartWaitServer();
  void StopWaitServer();
  // Asks whether to look for new levels once more or to go on without them.
  void OpenLevelUpdateErrorTips();

 private:
  void Begin(bool checksForLevels);
  engine::Routine Load(bool checksForLevels);
  engine::Routine CheckLevelUpdate();
  engine::Routine Download(const std::vector<LevelUpdateHeader>& packs);
  engine::Routine PreloadResources();
  void InitMainUI();
  void CountLaunch();
  engine::Routine OpenFirstScreen();

  // Returns what ends the wait for the download.
  std::function<void()> SkipDownload() const;
  void ShowBar(bool shown);
  void SetProgress(float value);
  void ShowNoNetworkTipsForms();
  void ClearConfirmUIForm();
  engine::Routine WaitServerCor();
  void ShowWaiting(int percent, float filled);

  engine::Ref<engine::Image> fill;
  engine::Ref<engine::Text> progressText;
  engine::Ref<engine::Object> logo;

  bool isDownloading = false;
  std::function<void()> leaveDownload;
  engine::Ref<ConfirmUIForm> networkConfirmUIForm;
  double nextOpenNoNetworkFormsTime = 0;
  engine::Handle loading, waiting;
};

}  // namespace game
