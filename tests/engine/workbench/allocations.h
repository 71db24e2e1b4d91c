#pragma once

#include <cstddef>

namespace tests {

// How often this thread has called `operator new`.
size_t Allocations();

}  // namespace tests
