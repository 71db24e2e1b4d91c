#pragma once

#include <string_view>

#include "engine/core/routines.h"
#include "engine/system/platform.h"
#include "standins/phone/test_sheet.h"

namespace standins {

// The agent that loads and shows advertisements. It knows nothing of placements.
class AdMediation {
 public:
  static constexpr const char* kAgent = "com.tavrin.maxsdk.MAXSdkAgent";

  AdMediation(engine::Scene& scene, TestSheet& sheet);

  // Begins to load one advertisement of each kind.
  void Start();
  // Whether an advertisement would fill the screen now, if this were a phone.
  bool IsPlaying() const { return playing > 0; }

 private:
  struct Kind {
    const char* type;  // also its name on the test sheet
    const char* title;
    double score;
    bool rewards;
    bool loaded = false;
  };

  engine::Platform::Value Call(std::string_view method);
  bool CanServe(const Kind& kind) const;
  engine::Routine Load(Kind& kind);
  void Show(Kind& kind);
  engine::Routine Play(Kind& kind, Ending ending);
  void Report(const Kind& kind, int eventType);

  engine::Platform& platform;
  TestSheet& sheet;
  Kind video{"video", "A rewarded video", 0.012, true};
  Kind interstitial{"interstitial", "A full-screen advertisement", 0.004, false};
  int playing = 0;
  engine::Routines routines;
};

}  // namespace standins
