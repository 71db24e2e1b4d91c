#pragma once

#include <array>
#include <optional>
#include <set>
#include <span>
#include <string_view>
#include <vector>

#include "deriz/elements/baby/care.h"
#include "deriz/reactions/busy.h"
#include "engine/core/component.h"
#include "engine/core/routine.h"
#include "engine/motion/curve.h"

namespace engine {
class Skeleton;
}

namespace deriz {

class EliminateGrid;
class EliminatePage;
class LevelRun;

// The baby above the board. When the player clears its things, they gather, fly up to it and are used, once in a level
// for each kind. Its template has the skeleton "baby", "effects", and below "places" and "toys" the parts that `Care`
// names.
class EliminateMiniGame : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) {
    f("flyPositionRateCurve", flyPositionRateCurve), f("flySpeed", flySpeed), f("shakeToFlyTime", shakeToFlyTime);
    f("soapTime", times.soapTime), f("towelTime", times.towelTime), f("clothTime", times.clothTime);
    f("unicornTime", times.unicornTime), f("diaperTime", times.diaperTime), f("drinkMilkTime", times.drinkMilkTime);
    f("bearHatTime", times.bearHatTime), f("bearSocksTime", times.bearSocksTime);
    f("bearClothTime", times.bearClothTime), f("toyTime", times.toyTime), f("endDelayTime", endDelayTime);
    f("soapChangeCleanSkinTime", soapChangeCleanSkinTime), f("towelBabyHappyTime", towelBabyHappyTime);
  }

  // Gives the level a baby if one of its goals is for it. Call it before the first page starts.
  static void Attach(LevelRun& level);
  // Call it when pieces are removed from these cells. Does nothing unless they are the baby's and the level has one.
  static void Report(LevelRun& level, EliminateItemType itemType, std::span<EliminateGrid* const> cells, float delay);

  // It begins as dirty or as sad as the level's goals suggest.
  void Initialize(LevelRun& level);
  void StartPage();
  // Does nothing for a type that has flown before, or that is not the baby's.
  void GenerateAndFly(EliminateItemType itemType, engine::Vec3 position, std::span<EliminateGrid* const> itemGrids,
                      float delay);
  bool IsBusy() { return isBusy.Read(); }

  // Whether a touch has begun on the picture of that object in this step.
  bool GetInteractInfo(const engine::Object& clickGO) const;
  void ChangeSkin(std::string_view skinName);
  // Does nothing if it is playing.
  void PlayAudio(BabyAudio audio, bool loop = false);
  void StopAudio(BabyAudio audio) { voices[static_cast<size_t>(audio)].Stop(); }

  void Destroyed() override;

 private:
  engine::Routine Journey(const Care& care, engine::Vec3 centre, std::vector<engine::Vec3> starts, float delay);
  engine::Routine MoveToCenter(const Care& care, engine::Vec3 centre, std::vector<engine::Vec3> starts, float delay);
  engine::Routine Flying(const Care& care, engine::Object& copy);
  engine::Routine AnimatorCountDown(float seconds);

  void SitAbove(EliminatePage& page);
  void WantToDrinkMilk();
  engine::Routine Cry();
  void TakeCare(const Care& care);
  void BathWithSoap();
  void TowelOff();
  void ChangeCloth();
  void PlayUnicorn();
  void ChangeDiaper();
  void DrinkMilk();
  void WearBearHat();
  void WearBearSocks();
  void WearBearCloth();
  void ReceiveToy(engine::Object& toy);

  void Loop(std::string_view animation);
  void Express(BabyGesture gesture);
  void Cheer();
  void Applaud();
  void ShowEffect(std::string_view name, bool shown = true) const;

  engine::Curve flyPositionRateCurve{{{0, 0}, {1, 1}}};
  float flySpeed = 1;  // flights a second
  float shakeToFlyTime = 1;
  CareTimes times;
  float endDelayTime = 1;  // added to the lock on the level's last page
  float soapChangeCleanSkinTime = 2;
  float towelBabyHappyTime = 1;

  LevelRun* run = nullptr;
  engine::Skeleton* baby = nullptr;
  std::array<engine::Handle, kBabyAudioCount> voices;
  engine::Handle crying;
  std::set<EliminateItemType> generatedItemType;
  int toyCount = 0;
  Busy isBusy;
  engine::Hold inputBar;  // shared by all journeys: the first to end unlocks the board
};

}  // namespace deriz
