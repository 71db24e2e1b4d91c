// What each of the baby's things is for.
#pragma once

#include <string_view>

#include "deriz/words/item_type.h"

namespace deriz {

// Each is the clip "deriz/baby/<name>".
enum class BabyAudio {
  BabyHappy,
  BabyNervous,
  DerizSynthetic,
  ItemFly,
  ItemFly1,
  SoapBubble,
  TowelWipe,
  Shine,
  BabySob,
  BabyClap,
  BabyHiHiHi,
  BabyCry,
  BottleDrop,
  BabyA,
  BabySurprice,
  OneDrop,
  BabyHeHe,
  OneShine,
  MuchShine,
};
inline constexpr int kBabyAudioCount = static_cast<int>(BabyAudio::MuchShine) + 1;

std::string_view NameOf(BabyAudio audio);

// An animation that plays once, and the idle that takes over this many seconds later.
struct BabyGesture {
  std::string_view animation;
  float time;
  std::string_view idle;
};

// How long the board stays locked after each kind of care.
struct CareTimes {
  float soapTime = 1, towelTime = 1, clothTime = 1;
  float unicornTime = 2, diaperTime = 2, drinkMilkTime = 2;
  float bearHatTime = 2, bearSocksTime = 2, bearClothTime = 2, toyTime = 2;
};

struct Care {
  EliminateItemType itemType;
  std::string_view gatherEffect;
  BabyAudio flightSound;
  std::string_view flightTarget;  // a part of the mini game
  float CareTimes::*lockTime;
};

// Returns null for a type that isn't one of the baby's things.
const Care* FindCare(EliminateItemType itemType);

}  // namespace deriz
