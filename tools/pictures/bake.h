#pragma once

#include "tools/pictures/cache.h"

namespace pictures {

// Makes `output` hold the atlas pages of all pictures in the art folder and their index.tsv, and no older pages. Only
// pictures and pages that the cache doesn't know are made, and only files that differ are written.
void Bake(const Path& artFolder, const Path& output, const Cache& cache);

}  // namespace pictures
