// How the pilot finds what a word names: an object's name, or its name with those of some objects above it, as in
// "Settings/BtnClose".
#pragma once

#include <string_view>
#include <vector>

namespace engine {
class Object;
}

namespace pilot {

bool Matches(const engine::Object& object, std::string_view name);
// The objects of that name that are switched on, in the order of the tree.
std::vector<engine::Object*> ShownNamed(engine::Object& branch, std::string_view name);

// Scrolls to the object, as a person would, if it lies beyond the end of a vertical list.
void ScrollTo(const engine::Object& object);

}  // namespace pilot
