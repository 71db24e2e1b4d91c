#include "deriz/elements/baby/care.h"

#include <algorithm>

#include "deriz/words/effect_names.h"

namespace deriz {
namespace {

using enum EliminateItemType;
using enum BabyAudio;
using namespace EliminateConstant;

constexpr Care kCares[] = {
    {MiniGameSoap, SYNTHETIC_MINIGAME_SOAP, ItemFly1, "places/body", &CareTimes::soapTime},
    {MiniGameTowel, SYNTHETIC_MINIGAME_TOWEL, ItemFly1, "places/body", &CareTimes::towelTime},
    {MiniGameCloth, SYNTHETIC_MINIGAME_CLOTH, ItemFly, "places/cloth", &CareTimes::clothTime},
    {MiniGameUnicorn, SYNTHETIC_MINIGAME_UNICORN, ItemFly1, "places/unicorn", &CareTimes::unicornTime},
    {MiniGameDiaper, SYNTHETIC_MINIGAME_DIAPER, ItemFly, "places/diaper", &CareTimes::diaperTime},
    {MiniGameBottle, SYNTHETIC_MINIGAME_BOTTLE, ItemFly1, "places/bottle", &CareTimes::drinkMilkTime},
    {MiniGameClothBearHat, SYNTHETIC_MINIGAME_CLOTH_BEAR_HAT, ItemFly, "places/bearHat", &CareTimes::bearHatTime},
    {MiniGameClothBearBody, SYNTHETIC_MINIGAME_CLOTH_BEAR_BODY, ItemFly, "places/bearCloth", &CareTimes::bearClothTime},
    {MiniGameClothBearSocks, SYNTHETIC_MINIGAME_CLOTH_BEAR_SOCKS, ItemFly, "places/bearSocks",
     &CareTimes::bearSocksTime},
    {MiniGameToyBear, SYNTHETIC_MINIGAME_TOY_BEAR, ItemFly1, "toys/Bear", &CareTimes::toyTime},
    {MiniGameToyPanda, SYNTHETIC_MINIGAME_TOY_PANDA, ItemFly1, "toys/Panda", &CareTimes::toyTime},
    {MiniGameToyCar, SYNTHETIC_MINIGAME_TOY_CAR, ItemFly1, "toys/Car", &CareTimes::toyTime},
    {MiniGameToyDoughnut, SYNTHETIC_MINIGAME_TOY_DOUGHNUT, ItemFly1, "toys/Doughnut", &CareTimes::toyTime},
    {MiniGameToyRabbit, SYNTHETIC_MINIGAME_TOY_RABBIT, ItemFly1, "toys/Rabbit", &CareTimes::toyTime},
    {MiniGameToyGiftBox, SYNTHETIC_MINIGAME_TOY_GIFT_BOX, ItemFly1, "toys/GiftBox", &CareTimes::toyTime},
};

}  // namespace

std::string_view NameOf(BabyAudio audio) {
  static constexpr std::string_view kNames[kBabyAudioCount] = {
      "BabyHappy",    "BabyNervous", "DerizSynthetic", "ItemFly",    "ItemFly1", "SoapBubble", "TowelWipe",
      "Shine",        "BabySob",     "BabyClap",       "BabyHiHiHi", "BabyCry",  "BottleDrop", "BabyA",
      "BabySurprice", "OneDrop",     "BabyHeHe",       "OneShine",   "MuchShine"};
  return kNames[static_cast<int>(audio)];
}

const Care* FindCare(EliminateItemType itemType) {
  const auto care = std::ranges::find(kCares, itemType, &Care::itemType);
  return care == std::end(kCares) ? nullptr : care;
}

}  // namespace deriz
