#include "tools/pictures/bake.h"

#include <sstream>

#include "tools/pictures/atlas.h"
#include "tools/pictures/bitmap.h"

namespace pictures {
namespace {

constexpr std::string_view kPageExtension = ".page";
constexpr std::string_view kIndexFile = "index.tsv";
constexpr std::string_view kIndexHeader =
    "name\tpage\tx\ty\tw\th\twidth\theight\tleft\ttop\tright\tbottom\tpageWidth\tpageHeight\trepeat\topaque\n";

struct PaintedPage {
  Path file;
  std::string opaque;  // a '1' or '0' for each slot
};

PaintedPage Paint(const Page& page, const Cache& cache) {
  std::ostringstream ingredients;
  ingredients << page.size.width << ' ' << page.size.height << ' ' << page.margin;
  for (const Slot& slot : page.slots) ingredients << ' ' << slot.x << ' ' << slot.y << slot.picture->svg;
  const Path file = cache.FileFor(ingredients.str(), kPageExtension);
  const Path flags = cache.FileFor(ingredients.str(), ".opaque");
  if (exists(file) && exists(flags)) return {file, ReadFile(flags)};

  Bitmap bitmap(page.size.width, page.size.height);
  std::string opaque;
  for (const Slot& slot : page.slots) {
    const Bitmap picture = Bitmap::Read(cache.Rendered(slot.picture->svg, slot.picture->file));
    bitmap.Paste(picture, slot.x, slot.y, page.margin);
    opaque += picture.Opaque() ? '1' : '0';
  }
  WriteIfChanged(file, bitmap.Packed());
  WriteIfChanged(flags, opaque);
  return {file, opaque};
}

// All cells of an index row but the name.
std::string IndexCells(const Page& page, const Slot& slot, char opaque) {
  const Picture& picture = *slot.picture;
  std::ostringstream row;
  const auto add = [&](const auto&... cells) { ((row << '\t' << cells), ...); };
  add(page.name, slot.x, slot.y, picture.texels.width, picture.texels.height, picture.width, picture.height);
  for (double margin : picture.slice) add(margin);
  add(page.size.width, page.size.height, picture.repeat, opaque);
  return row.str();
}

std::string Index(const std::vector<Page>& pages, const std::vector<PaintedPage>& painted, const Catalogue& catalogue) {
  Values rows;
  for (size_t p = 0; p < pages.size(); ++p) {
    for (size_t s = 0; s < pages[p].slots.size(); ++s) {
      const Slot& slot = pages[p].slots[s];
      rows[slot.picture->name] = IndexCells(pages[p], slot, painted[p].opaque.at(s));
    }
  }
  for (const auto& [alias, name] : catalogue.aliases) rows[alias] = rows.at(name);
  std::string index(kIndexHeader);
  for (const auto& [name, cells] : rows) index += name + cells + "\n";
  return index;
}

Path FileOf(const Page& page) { return page.name + std::string(kPageExtension); }

void RemoveOldPages(const Path& output, const std::vector<Page>& pages) {
  std::set<Path> old;
  for (const auto& entry : std::filesystem::directory_iterator(output)) old.insert(entry.path().filename());
  old.erase(kIndexFile);
  for (const Page& page : pages) old.erase(FileOf(page));
  for (const Path& file : old) remove(output / file);
}

}  // namespace

void Bake(const Path& artFolder, const Path& output, const Cache& cache) {
  const Catalogue catalogue(artFolder);
  Composer composer(catalogue);
  std::vector<Picture> pictures;
  for (const auto& [name, source] : catalogue.sources) {
    if (!source.IsPart()) pictures.push_back(composer.Compose(source));
  }
  const std::vector<Page> pages = LayOutPages(pictures);
  InParallel(pictures.size(), [&](size_t i) { cache.Rendered(pictures[i].svg, pictures[i].file); });

  create_directories(output);
  std::vector<PaintedPage> painted(pages.size());
  InParallel(pages.size(), [&](size_t i) {
    painted[i] = Paint(pages[i], cache);
    WriteIfChanged(output / FileOf(pages[i]), ReadFile(painted[i].file));
  });
  RemoveOldPages(output, pages);
  WriteIfChanged(output / kIndexFile, Index(pages, painted, catalogue));
}

}  // namespace pictures
