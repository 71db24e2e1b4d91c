#pragma once

#include <string_view>

namespace engine {
class Object;
}

// Functions that change one part of an effect, which they find by its path. A part that the template doesn't have is
// ignored.
namespace deriz {

void ShowPart(const engine::Object& effect, std::string_view path, bool shown);
// Shows `replacement` instead of `usual`, if it is there.
void SwapParts(const engine::Object& effect, std::string_view usual, std::string_view replacement);
void PlayPart(const engine::Object& effect, std::string_view path, std::string_view state);
void SetPartText(const engine::Object& effect, std::string_view path, std::string_view text);
void SetPartOrder(const engine::Object& effect, std::string_view path, int order);

// The body of a flying copy is its "show" and its "shadow", as against its trail.
void ShowBody(const engine::Object& copy, bool shown);
void SetBodyPicture(const engine::Object& copy, std::string_view picture);

// Gives a doughnut the icing of its flying copy, or the copy that of the doughnut.
void CopySkin(const engine::Object& from, const engine::Object& to);

}  // namespace deriz
