#include "kit/people/pictures.h"

#include "engine/core/format.h"

namespace game {
namespace {

struct Series {
  std::string_view stem;
  int count, fallback;

  std::string Name(int number) const { return std::string(stem) + engine::ToText(number); }

  std::string Known(std::string_view name) const {
    const int number = name.starts_with(stem) ? engine::Parse<int>(name.substr(stem.size())).value_or(0) : 0;
    return Name(number >= 1 && number <= count && Name(number) == name ? number : fallback);
  }
};

constexpr Series kAvatars{"head", kAvatarCount, 6};
constexpr Series kBadges{"Item", kBadgeCount, 1};

}  // namespace

std::string AvatarName(int number) { return kAvatars.Name(number); }

std::string BadgeName(int number) { return kBadges.Name(number); }

std::string KnownAvatar(std::string_view name) { return kAvatars.Known(name); }

std::string KnownBadge(std::string_view name) { return kBadges.Known(name); }

std::string AvatarPicture(std::string_view name) { return "Texture/Setting/Head/" + KnownAvatar(name); }

std::string BadgePicture(std::string_view name) { return "Texture/Team/Item/" + KnownBadge(name); }

}  // namespace game
