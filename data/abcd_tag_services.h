#pragma once

#include <span>
#include <string_view>

namespace game {

struct Context;

enum class ABCDTagEnum { None = 0, A = 1, B = 2, C = 3, D = 4, End = 5 };
enum class NewAndOldUserEnum { None = 0, New = 1, Old = 2 };

std::span<const std::string_view> EnumNames(ABCDTagEnum);

// Puts every player into one of four test groups, at random and for good.
class ABCDTagServices {
 public:
  explicit ABCDTagServices(Context& context) : context(context) {}

  void Init();
  // Follows the open save, which a restart may have changed. One without a group gets one.
  void ReadTag();

  ABCDTagEnum GetTagEnum() const { return DataABCDTag; }
  void SetTagEnum(ABCDTagEnum tag);

  // Players are old if their save was begun by a later version than this one.
  NewAndOldUserEnum GetNewAndOldUserEnum() const { return newAndOldUser; }

 private:
  NewAndOldUserEnum NewAndOldUser() const;

  Context& context;
  ABCDTagEnum DataABCDTag = ABCDTagEnum::None;
  NewAndOldUserEnum newAndOldUser = NewAndOldUserEnum::None;
};

}  // namespace game
