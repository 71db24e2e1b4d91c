#pragma once

#include <string>
#include <string_view>

namespace engine {

// Some log lines carry tags for a console that colours them: <color=red>, <size=30>, <b>, <i> and their ends.
std::string WithoutMarkup(std::string_view text);

}  // namespace engine
