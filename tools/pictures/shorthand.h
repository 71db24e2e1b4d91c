#pragma once

#include "tools/pictures/catalogue.h"
#include "tools/pictures/element.h"

namespace pictures {

// Drops the elements whose `when` fails and fills in "{column}" and "{family.shade}" in all others.
void FillIn(Element& element, const Values& values, const Catalogue& catalogue);

// Writes out the attributes `turn` and `glaze` as plain SVG. assets/art/README.md describes them.
void ExpandShorthand(Element& root, const Catalogue& catalogue);

}  // namespace pictures
