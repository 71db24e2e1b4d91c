#pragma once

#include "app/content_types.h"
#include "data/excel_mgr.h"
#include "data/game_data.h"
#include "data/temporary_data.h"
#include "deriz/eliminate.h"
#include "frame/animation/animation_mrg.h"
#include "frame/context.h"
#include "frame/forms/ui_mgr.h"
#include "frame/hooks.h"
#include "frame/language/language_mgr.h"
#include "frame/layout/ugui_screen.h"
#include "frame/messages/message_center.h"
#include "frame/resources/object_pool_mgr.h"
#include "frame/resources/resources_mgr.h"
#include "frame/settings.h"
#include "frame/sound_mgr.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"

namespace game {

// The whole game, on a scene that outlives it. It starts in the scene's next step; until then the saves can still be
// prepared, and a service that is registered takes the place of the real one.
class App {
 public:
  explicit App(engine::Scene& scene, Settings settings = {});
  ~App();

  // Starts it now, unless it has started already.
  void Start();
  // Restarts in place, as after a change of account: drops forms, listeners, timers and the level, and lets the
  // services read their saves again. The caller then shows the loading form.
  void Afresh();

  engine::Scene& scene;
  const Settings settings;
  TemporaryData temporary;
  Context context;
  engine::Object& startGame;

  Hooks hooks;
  MessageCenter messages;
  DataMgr store{scene, messages, hooks};
  ExcelMgr tables{scene, hooks, SheetCatalogue()};
  GameData inventory{context};
  SoundMgr sound{context};
  TimeMgr time{context};
  ObjectPoolMgr pools{startGame};
  AnimationMrg animations{startGame};
  UGUIScreen screen;
  ResourcesMgr resources{scene};
  LanguageMgr language{context};
  UIMgr ui{context};
  deriz::Eliminate eliminate{scene, scene.seed};
  ServiceMgr facilities{scene.log};
  ServiceMgr services{scene.log};
  Subscription levelEnds;

 private:
  bool started = false;
};

}  // namespace game
