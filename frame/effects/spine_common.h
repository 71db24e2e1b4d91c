#pragma once

#include <functional>
#include <string>
#include <vector>

namespace engine {
class Skeleton;
}

// Clips of a skeleton, one after another on its first track.
namespace game::SpineCommon {

// Plays the clip `inxdex` of `play`. Without `loop` that is all, and `end` follows it. With `loop` the others follow,
// round and round, and `end` is only called if that first clip was the list's last.
void PlaySpine(engine::Skeleton& anim, std::vector<std::string> play, bool loop, size_t inxdex = 0,
               std::function<void()> end = {});

// Calls `action` at the end of each clip, until `UnRegister` or the next `PlaySpine`.
void PlaySpineAddEvent(engine::Skeleton& anim, std::function<void()> action);
void UnRegister(engine::Skeleton& anim);

}  // namespace game::SpineCommon
