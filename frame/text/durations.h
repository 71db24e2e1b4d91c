#pragma once

#include <string>

// Seconds in the game's short notations. The examples show 93,784, 3,725 and 65 seconds; below zero all give "--".
namespace game::Unit {

// "1D:2H:3M", "1H:2M:5S", "1M:5S"
std::string ShowTime(int num);
// Countdowns: "1d  2h", "1h  2m", "01:05"
std::string ShowTime2(int num);
// Ages: "1d 2h", "1h 2m", "1m 5s"
std::string ShowTimeChat(int num);
// "1563:04", "62:05", "01:05"
std::string ShowFrontTime(int num);

// How long a timed reward lasts: "26h", "1h", "1m". Empty below one second.
std::string ShortDuration(int seconds);

}  // namespace game::Unit
