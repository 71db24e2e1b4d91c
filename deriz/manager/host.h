#pragma once

#include <deque>
#include <functional>
#include <string>
#include <vector>

#include "deriz/eliminate_types.h"
#include "engine/core/math.h"

namespace engine {
class Log;
}

namespace deriz {

// The game around the module, as the module knows it: a set of callbacks.
//
// News is delivered at the end of the step, when none of the module's code is on the stack any more. So the host may
// close a level from inside any callback.
class Host {
 public:
  // For news about the state of the level, which is dropped if that level is closed before then.
  template <class... A, class... V>
  void TellAboutLevel(const std::function<void(A...)>& callback, V... values) {
    if (callback) waiting.push_back({[callback, values...] { callback(values...); }, true});
  }
  // For what the host must hear in any case, such as a booster that was used up.
  template <class... A, class... V>
  void Tell(const std::function<void(A...)>& callback, V... values) {
    if (callback) waiting.push_back({[callback, values...] { callback(values...); }, false});
  }

  // A callback that fails is logged, and the others still run.
  void Deliver(const engine::Log& log);
  void DropNewsAboutLevel();

  // Returns the id in digits if the host has no text for it.
  std::string GetLocalizationTextByID(int id) const;

  std::function<void()> OnBackButtonClicked;
  std::function<void()> OnSetButtonClicked;
  std::function<void()> OnBonusTime;
  std::function<void(int)> OnGameWinned;
  std::function<void(const std::vector<TargetInfo>&)> OnGameLosed;
  std::function<void(int)> RefreshToMany;
  std::function<void(PropType)> OnPropUsed;
  std::function<void(PropType)> OnBuyProp;
  std::function<void(bool, bool)> OnMusicAndSoundChanged;
  std::function<void(engine::Vec2)> OpenVideoPropChest;
  std::function<void(int)> OnTutoralFinishStep;
  std::function<std::string(int)> GetLocalizationTextEvent;
  std::function<void(EliminateItemType, EliminateItemType)> OnPropGroupTriggered;
  std::function<void(EliminateItemType, EliminateItemType)> OnPropGenerateBySwitch;
  std::vector<std::function<void()>> OnOneInteractionDoneListener;
  std::function<void(const std::vector<std::string>&)> ReleaseAssetBundleAssetFunction;

 private:
  struct News {
    std::function<void()> tell;
    bool aboutLevel;
  };
  std::deque<News> waiting;
};

}  // namespace deriz
