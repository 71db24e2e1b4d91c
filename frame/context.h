#pragma once

#include <stdexcept>
#include <string>

#include "frame/service_mgr.h"

namespace engine {
class Object;
class Scene;
}  // namespace engine

namespace deriz {
class Eliminate;
}

namespace game {

class AnimationMrg;
class DataMgr;
class ExcelMgr;
class GameData;
class LanguageMgr;
class MessageCenter;
class ObjectPoolMgr;
class ResourcesMgr;
class SoundMgr;
class TimeMgr;
class UGUIScreen;
class UIMgr;
struct Hooks;
struct RunNotes;
struct Settings;
struct TemporaryData;

// The way to everything that the `App` owns. Services get it in their constructor, forms and items have it as
// `context`. The types of its members are only declared here: include the header of each one that you use.
//
// A constructor keeps the reference and does nothing else with it; work begins in `Init`.
struct Context {
  engine::Scene& scene;
  const Settings& settings;        // frame/settings.h
  Hooks& hooks;                    // frame/hooks.h
  MessageCenter& messages;         // frame/messages/message_center.h
  const TemporaryData& temporary;  // data/temporary_data.h; the level being played, and the notes
  RunNotes& notes;                 // frame/run_notes.h
  DataMgr& store;                  // frame/store/data_mgr.h
  ExcelMgr& tables;                // data/excel_mgr.h
  GameData& inventory;             // data/game_data.h
  SoundMgr& sound;                 // frame/sound_mgr.h
  TimeMgr& time;                   // frame/time/time_mgr.h
  ObjectPoolMgr& pools;            // frame/resources/object_pool_mgr.h
  AnimationMrg& animations;        // frame/animation/animation_mrg.h
  UGUIScreen& screen;              // frame/layout/ugui_screen.h
  ResourcesMgr& resources;         // frame/resources/resources_mgr.h
  LanguageMgr& language;           // frame/language/language_mgr.h
  UIMgr& ui;                       // frame/forms/ui_mgr.h
  deriz::Eliminate& eliminate;     // deriz/eliminate.h
  ServiceMgr& facilities;          // What features share besides services: the account, the tracker, native bridges.
  ServiceMgr& services;

  // A service or facility. All of them exist from the first `Init` on, so a missing one is an error of the program.
  template <class T>
  T& Get() const {
    T* found = facilities.IsServiceExist<T>() ? facilities.Get<T>() : services.Get<T>();
    if (found == nullptr) throw std::logic_error(std::string(engine::TypeName<T>()) + " is not registered");
    return *found;
  }
};

// The context of the game that an object belongs to.
Context& ContextOf(const engine::Object& object);

}  // namespace game
