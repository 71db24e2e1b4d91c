#include "data/item_amounts.h"

#include "data/game_data.h"
#include "engine/core/format.h"
#include "engine/ui/text.h"

namespace game::Unit {
namespace {

using engine::Object;
using engine::Text;

enum class Treatment { None, Coins, Counted, Unlimited, Timed };

Treatment TreatmentOf(GameDataEnum kind) {
  using enum GameDataEnum;
  switch (kind) {
    case CION:
      return Treatment::Coins;
    case LIFE:
    case STAR:
    case BOMB:
    case CUBE:
    case PLANES:
    case HAMMER:
    case HORIZ:
    case VERT:
    case DICE:
    case AddSteps:
    case REMOVEADS:
      return Treatment::Counted;
    case UNLIMITEDLIFE:
    case UNLIMITEDBOMB:
    case UNLIMITEDCUBE:
    case UNLIMITEDPLANES:
      return Treatment::Unlimited;
    case COLLECT_DOUBLE:
      return Treatment::Timed;
    default:
      return Treatment::None;
  }
}

void WriteAmount(Text& text, Treatment treatment, int num) {
  if (treatment == Treatment::Coins) {
    text.SetText(engine::ToText(num));
  } else if (treatment == Treatment::Counted) {
    text.SetText(engine::Format("X{0}", num));
  } else if (treatment != Treatment::None && num >= 1) {
    text.SetText(ShortDuration(num));
  }
}

void ShowBanner(Banner banner, bool shown) {
  for (Object* decoration : banner) decoration->SetActive(shown);
}

}  // namespace

void ShopItemUnit(Text& text, GameDataEnum gameDataEnum, int num) {
  const Treatment treatment = TreatmentOf(gameDataEnum);
  WriteAmount(text, treatment == Treatment::Coins ? Treatment::Counted : treatment, num);
}

void BeginnerPackItemUnit(Text& text, GameDataEnum gameDataEnum, int num) {
  WriteAmount(text, TreatmentOf(gameDataEnum), num);
}

void CollegeItemUnit(Text& text, Object& limitless, Text& limitlessText, GameDataEnum gameDataEnum, int num,
                     Banner banner) {
  const Treatment treatment = TreatmentOf(gameDataEnum);
  if (treatment == Treatment::None) return;
  const bool unlimited = treatment == Treatment::Unlimited;
  ShowBanner(banner, treatment != Treatment::Counted);
  text.object.SetActive(!unlimited);
  limitless.SetActive(unlimited);
  WriteAmount(unlimited ? limitlessText : text, treatment, num);
}

void RacingItemUnit(Text& text, Object& limitless, Text& limitlessText, GameDataEnum gameDataEnum, int num,
                    Banner banner) {
  CollegeItemUnit(text, limitless, limitlessText, gameDataEnum, num, banner);
  if (gameDataEnum == GameDataEnum::CION) ShowBanner(banner, /*shown=*/false);
}

void RegimentalWarfareItemUnit(Text& text, Text& noInfinite, Object& limitless, Text& limitlessText,
                               GameDataEnum gameDataEnum, int num, Banner banner) {
  const Treatment treatment = TreatmentOf(gameDataEnum);
  if (treatment == Treatment::None) return;
  CollegeItemUnit(text, limitless, limitlessText, gameDataEnum, num, banner);
  noInfinite.object.SetActive(treatment == Treatment::Coins);
  if (treatment != Treatment::Coins) return;
  text.object.SetActive(false);
  WriteAmount(noInfinite, treatment, num);
  WriteAmount(limitlessText, treatment, num);
}

}  // namespace game::Unit
