#pragma once

#include <string_view>

namespace deriz {

// Lines for a full page: a belt, wind, viruses and six objects.
inline constexpr std::string_view kCrowdOfObjects = R"(
item ConveyerBelt at 6,0 path 6,1-8
wind 8 left
item Virus at 0,4  item Virus at 0,3  item Virus at 0,5
item Bottles at 1,0 parts BottlesListener 0-1,0-1
item WhackAMole at 1,7 parts WhackAMoleListener 0-1,7-8
item Bulb at 4,0 parts BulbListener 3-4,0-1
item ChickenTarget at 4,7 parts ChickenTargetListener 3-4,7-8
item Magnet at 9,0 path 9,1-3
item Collector at 10,6 collects 3 90
)";

}  // namespace deriz
