#pragma once

#include <array>
#include <map>
#include <set>
#include <string>

#include "tools/pictures/catalogue.h"
#include "tools/pictures/element.h"

namespace pictures {

struct Size {
  int width = 0;
  int height = 0;
};

// A picture that is ready for the renderer.
struct Picture {
  std::string name;
  std::string atlas;  // pictures with the same one share pages
  Path file;
  std::string svg;  // stands alone, and holds only the shared definitions that it uses
  Size texels;
  double width = 0;  // in reference pixels, like the height and the slice margins
  double height = 0;
  std::array<double, 4> slice = {};  // left, top, right, bottom
  bool ownPage = false;
  bool repeat = false;
};

// Turns sources into plain SVG documents: fills in their rows, and adds the gradients, filters and other pictures that
// they refer to.
class Composer {
 public:
  explicit Composer(const Catalogue& catalogue);

  Picture Compose(const Source& source);

 private:
  void Share(Element root);

  // The source's own shapes in a group whose id is made from its name, ready to be drawn by any picture.
  const Element& Shapes(const std::string& name, const Location& askedAt);
  void PlaceUsedPictures(Element& element);
  void CollectDefinitions(const Element& element, const std::set<std::string>& ownIds, std::set<std::string>& needed);

  const Catalogue& catalogue;
  std::map<std::string, Element> definitions;  // by id: what is shared, and the shapes of every source read so far
  std::map<std::string, Element> roots;        // by picture: the <svg> element without its children
  std::set<std::string> beingRead;
};

}  // namespace pictures
