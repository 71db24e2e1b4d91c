#pragma once

#include <cstdint>

#include "engine/core/date_time.h"
#include "engine/core/ordered_map.h"
#include "frame/time/clock_set_back.h"

namespace game {

enum class SpecialGiftBagSkinEnum { SpecialGiftPackage = 0, ChristmasGiftPackage = 1, ThreeInOneGiftPack = 2 };
enum class SpecialGiftBagGearEnum { None = 0, Gear1, Gear2, Gear3, Gear4, Gear5, Gear6, Gear7 };
enum class SpecialGiftBagActivityStatus { None = 0, Open = 1, Cooling = 2 };

// The slot, and the pack that holds it or held it last.
struct SpecialGiftBagData {
  bool ConvertWorldTime = false;  // Without it, `EndDateTime` is still the local time of an older version.
  int firshPopUp = 0;
  int num = 0;  // levels won or lost since the last pop-up
  engine::UtcTime EndDateTime;
  int64_t DailyPopup = 0;  // ticks of the last pop-up's local time
  SpecialGiftBagGearEnum specialGiftBagGearEnum = SpecialGiftBagGearEnum::None;
  SpecialGiftBagActivityStatus specialGiftBagActivityStatus = SpecialGiftBagActivityStatus::None;
  SpecialGiftBagSkinEnum skin = SpecialGiftBagSkinEnum::SpecialGiftPackage;
  // The end of the last season in which the holiday pack was bought.
  engine::OrderedMap<SpecialGiftBagSkinEnum, engine::UtcTime> SpecialGiftPackageEndTimeDic;

  void Fields(auto& f) {
    f("ConvertWorldTime", ConvertWorldTime);
    f("firshPopUp", firshPopUp);
    f("num", num);
    f("EndDateTime", EndDateTime);
    f("DailyPopup", DailyPopup);
    f("specialGiftBagGearEnum", specialGiftBagGearEnum);
    f("specialGiftBagActivityStatus", specialGiftBagActivityStatus);
    f("skin", skin);
    f("SpecialGiftPackageEndTimeDic", SpecialGiftPackageEndTimeDic);
  }
  void SetBack(const ClockSetBack& clock) {
    engine::LocalTime popUp{{DailyPopup}};
    clock.Start(popUp);
    DailyPopup = popUp.ticks;
    clock.End(EndDateTime);
    for (auto& [skin, end] : SpecialGiftPackageEndTimeDic) clock.End(end);
  }
};

}  // namespace game
