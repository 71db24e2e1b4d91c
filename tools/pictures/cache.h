#pragma once

#include <functional>
#include <string_view>

#include "tools/pictures/text_files.h"

namespace pictures {

// Files named by a hash of all that went into them. Any number of checkouts and threads may share the folder, and it
// may be deleted between builds.
class Cache {
 public:
  explicit Cache(Path folder);

  // Below $XDG_CACHE_HOME or ~/.cache.
  static Path DefaultFolder();

  Path FileFor(std::string_view ingredients, std::string_view ending) const;

  // The PNG of an SVG document, rendered now unless it was before. A failure is blamed on `source`.
  Path Rendered(std::string_view svg, const Path& source) const;

 private:
  Path folder;
};

// Calls `work` with 0 to count - 1 on all cores. If calls throw, one of the exceptions is passed on at the end.
void InParallel(size_t count, const std::function<void(size_t)>& work);

}  // namespace pictures
