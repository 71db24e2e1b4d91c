#include "deriz/words/item_type.h"

#include <algorithm>
#include <array>

namespace deriz {
namespace {

constexpr std::array<std::string_view, kItemTypeCount> kNames = {
#define DERIZ_NAME(name) #name,
    DERIZ_ITEM_TYPES(DERIZ_NAME)
#undef DERIZ_NAME
};

}  // namespace

std::string_view ItemTypeName(EliminateItemType type) { return IsItemType(ToInt(type)) ? kNames[ToInt(type)] : ""; }

std::optional<EliminateItemType> ItemTypeNamed(std::string_view name) {
  const auto found = std::ranges::find(kNames, name);
  if (found == kNames.end()) return std::nullopt;
  return static_cast<EliminateItemType>(found - kNames.begin());
}

}  // namespace deriz
