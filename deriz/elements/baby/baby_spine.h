#pragma once

#include <map>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/routine.h"
#include "engine/draw/material.h"
#include "engine/draw/picture.h"

namespace engine {
class Skeleton;
class Sprite;
}  // namespace engine

namespace deriz {

// Each is the position of its clip in the skeleton's list.
enum class BabyExpression {
  BlowBubble,
  DrinkMilk,
  Sad,
  HappyGood,
  HappyClap,
  HappyLaugh,
  IdleCupid,
  IdleLook,
  IdleLookButterfly,
  IdleNormal,
  IdleStay,
  NervousStart,
  NervousContinue,
  NervousEnd,
  DozeOffStart,
  DozeOffContinue,
  DozeOffEnd,
  None,
};

// A baby that can be dressed. Its slots are the sprites below its skeleton that have the names of
// `GetAllWearPartNames`.
class BabySpine : public engine::Component {
 public:
  struct ClothSprite {
    std::string name;  // of the slot that it is for
    engine::PictureRef picture;
  };
  using Dress = std::optional<std::vector<ClothSprite>>;

  using Component::Component;

  // Returns false if there is no skeleton with clips. In a level, a screen mask clips the clothes.
  bool Initialize(int sortingOrder, bool isEliminateModule);
  void SetScreenMask(engine::PictureRef screenMask);
  // Slots for which the dress has nothing go back to what the template shows.
  void ChangeCloth(Dress dress);
  void Play(std::span<const int> indexes, const std::vector<bool>& enableLoop);
  bool IsPlaying(BabyExpression expression) const;
  const std::vector<float>& GetAnimateDelays() const { return animateDelays; }
  static std::vector<std::string_view> GetAllWearPartNames();

  void Update() override;

 private:
  // A slot, and what it shows when it is not dressed.
  struct Attachment {
    engine::Ref<engine::Sprite> slot;
    engine::PictureRef picture;
    engine::MaterialRef material;
  };

  Attachment FindAttachment(std::string_view name) const;
  engine::Routine SetOrderLater(int sortingOrder);
  void Complain(std::string_view what) const;

  engine::Skeleton* spine = nullptr;
  std::vector<std::string_view> animateClips;
  std::vector<float> animateDelays;
  std::map<std::string_view, Attachment> NAMEtoATTACHMENT;
  engine::MaterialRef clothMaterial;
  Dress clothSprites;
  float CD = 0;  // seconds until missing slots are looked for again
};

}  // namespace deriz
