#include "engine/draw/picture.h"

#include <zstd.h>

#include <stdexcept>

#include "engine/content/assets.h"
#include "engine/core/scene.h"
#include "engine/draw/page_keeper.h"
#include "engine/draw/texture.h"

namespace engine {
namespace {

constexpr std::string_view kIndex = "pictures/index.tsv";
constexpr Vec2 kStandInSize{64, 64};

// A line of the index: name, page, and then only numbers.
struct IndexRow {
  enum Column { X, Y, W, H, Width, Height, Left, Top, Right, Bottom, PageWidth, PageHeight, Repeat, Opaque, Count };

  bool Read(std::string_view line) {
    const std::vector<std::string_view> cells = Split(line, '\t');
    if (cells.size() < 2 + Count) return false;
    name = cells[0];
    page = cells[1];
    for (int column = 0; column < Count; ++column) {
      const std::optional<float> number = Parse<float>(cells[2 + column]);
      if (!number || *number < 0 || *number > 1e6f) return false;
      numbers[column] = *number;
    }
    return numbers[PageWidth] >= 1 && numbers[PageHeight] >= 1 && numbers[Width] > 0 && numbers[Height] > 0;
  }

  // The index counts from the page's top, textures from their foot.
  Picture On(std::shared_ptr<Texture> texture) const {
    const auto& n = numbers;
    const auto uv = [&](float x, float y) { return Vec2{x / n[PageWidth], 1 - y / n[PageHeight]}; };
    return {name,
            std::move(texture),
            {uv(n[X], n[Y] + n[H]), uv(n[X] + n[W], n[Y])},
            {n[Width], n[Height]},
            {n[Left], n[Top], n[Right], n[Bottom]},
            n[Opaque] != 0};
  }

  std::string name, page;
  std::array<float, Count> numbers;
};

void FillWithStandIn(std::span<uint8_t> pixels) {
  constexpr uint8_t kPixel[] = {200, 90, 140, 200};
  for (size_t i = 0; i < pixels.size(); ++i) pixels[i] = kPixel[i % std::size(kPixel)];
}

void ReadPage(const Scene& scene, const std::string& file, std::span<uint8_t> pixels) {
  const bool read = scene.log.Guard(file, [&] {
    const std::optional<std::string> packed = scene.assets.Read(file);
    if (!packed) throw std::runtime_error("it is missing");
    if (ZSTD_decompress(pixels.data(), pixels.size(), packed->data(), packed->size()) != pixels.size()) {
      throw std::runtime_error("it is damaged");
    }
  });
  if (!read) FillWithStandIn(pixels);
}

}  // namespace

Pictures::Pictures(Scene& scene, PageKeeper& keeper) : scene(scene), keeper(keeper) {}

PictureRef Pictures::Find(std::string_view name) {
  if (!std::exchange(indexRead, true)) ReadIndex();
  const auto found = byName.find(name);
  return found == byName.end() ? nullptr : found->second;
}

PictureRef Pictures::Get(std::string_view name) {
  if (PictureRef picture = Find(name)) return picture;
  if (const auto known = standIns.find(name); known != standIns.end()) return known->second;
  scene.log.Warning(Format("The picture {0} is missing", name));
  std::shared_ptr<Texture>& texture = pages[""];
  if (!texture) {
    texture = std::make_shared<Texture>(Texture::Kind::Page, 1, 1);
    texture->load = FillWithStandIn;
  }
  return standIns[std::string(name)] =
             std::make_shared<Picture>(Picture{.name = std::string(name), .texture = texture, .size = kStandInSize});
}

PictureRef Pictures::MakeTarget() const { return MakeTarget(scene.screen.width, scene.screen.height); }

PictureRef Pictures::MakeTarget(int width, int height) const {
  auto target = std::make_shared<Picture>();
  target->texture = std::make_shared<Texture>(Texture::Kind::Target, width, height);
  target->size = Vec2(static_cast<float>(width), static_cast<float>(height));
  return target;
}

void Pictures::ReadIndex() {
  const std::string index = scene.assets.Read(kIndex).value_or("");
  const std::vector<std::string_view> lines = Split(index, '\n');
  for (size_t i = 1; i < lines.size(); ++i) {
    if (IndexRow row; row.Read(lines[i])) {
      const auto& n = row.numbers;
      auto page = Page(row.page, n[IndexRow::PageWidth], n[IndexRow::PageHeight], n[IndexRow::Repeat] != 0);
      byName[row.name] = std::make_shared<Picture>(row.On(std::move(page)));
    } else if (!Trim(lines[i]).empty()) {
      scene.log.Error(Format("{0}: line {1} doesn't describe a picture", kIndex, i + 1));
    }
  }
}

std::shared_ptr<Texture> Pictures::Page(const std::string& name, int width, int height, bool tiled) {
  std::shared_ptr<Texture>& page = pages[name];
  if (!page) {
    page = std::make_shared<Texture>(tiled ? Texture::Kind::Tiled : Texture::Kind::Page, width, height);
    page->load = [this, name](auto pixels) { ReadPage(scene, "pictures/" + name + ".page", pixels); };
    keeper.Add(name, page);
  }
  return page;
}

}  // namespace engine
