#include "tools/pictures/contact_sheet.h"

#include <algorithm>
#include <sstream>

#include "tools/pictures/composer.h"

namespace pictures {
namespace {

constexpr int kSheetWidth = 1700;
constexpr int kSmall = 68;
constexpr int kGap = 4;
constexpr int kCaption = 18;
constexpr std::string_view kBackdrop = "#4F5FAE";  // the board's cells

std::vector<Picture> Choose(const Catalogue& catalogue, const std::vector<std::string>& prefixes) {
  Composer composer(catalogue);
  std::vector<Picture> chosen;
  for (const std::string& prefix : prefixes) {
    const size_t before = chosen.size();
    const bool parts = prefix.find("/_") != std::string::npos;
    for (const auto& [name, source] : catalogue.sources) {
      if (name.starts_with(prefix) && source.IsPart() == parts) chosen.push_back(composer.Compose(source));
    }
    if (chosen.size() == before) throw std::runtime_error("no picture's name begins with '" + prefix + "'");
  }
  return chosen;
}

// The sheet is rendered inside the cache's folder, where it finds the pictures by their bare file names.
std::string View(const Path& png, int x, int y, int size, const std::string& filter = "none") {
  const Values attributes = {{"href", png.filename()},         {"x", std::to_string(x)},
                             {"y", std::to_string(y)},         {"width", std::to_string(size)},
                             {"height", std::to_string(size)}, {"filter", filter}};
  return Element{"image", attributes}.Text();
}

}  // namespace

void DrawContactSheet(const Path& artFolder, const SheetOrder& order, const Path& png, const Cache& cache) {
  const std::vector<Picture> pictures = Choose(Catalogue(artFolder), order.prefixes);
  std::vector<Path> rendered(pictures.size());
  InParallel(pictures.size(), [&](size_t i) { rendered[i] = cache.Rendered(pictures[i].svg, pictures[i].file); });

  const int count = static_cast<int>(pictures.size());
  const Size tile{order.size + kSmall + 3 * kGap, std::max(order.size, 2 * kSmall) + kCaption + kGap};
  const int columns = std::clamp(kSheetWidth / tile.width, 1, count);
  const int rows = (count + columns - 1) / columns;

  std::ostringstream svg;
  svg << "<svg xmlns='http://www.w3.org/2000/svg' width='" << columns * tile.width << "' height='" << rows * tile.height
      << "' font-family='sans-serif' font-size='13' fill='#fff'>"
      << "<filter id='grey' color-interpolation-filters='sRGB'><feColorMatrix type='saturate' values='0'/></filter>"
      << "<rect width='100%' height='100%' fill='" << kBackdrop << "'/>";
  for (int i = 0; i < count; ++i) {
    const int x = i % columns * tile.width + kGap;
    const int y = i / columns * tile.height + kCaption;
    const int beside = x + order.size + kGap;
    svg << "<text x='" << x << "' y='" << y - kGap << "'>" << pictures[i].name << "</text>"
        << View(rendered[i], x, y, order.size) << View(rendered[i], beside, y, kSmall)
        << View(rendered[i], beside, y + kSmall, kSmall, "url(#grey)");
  }
  svg << "</svg>";
  const Path sheet = cache.Rendered(svg.str(), png);
  WriteIfChanged(png, ReadFile(sheet));
  remove(sheet);
}

}  // namespace pictures
