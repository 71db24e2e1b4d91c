#include "tools/pictures/bake.h"

#include <chrono>

#include "engine/draw/stage.h"
#include "engine/draw/texture.h"
#include "tests/support/test_scene.h"
#include "tools/pictures/atlas.h"
#include "tools/pictures/bitmap.h"
#include "tools/pictures/contact_sheet.h"

namespace pictures {
namespace {

constexpr Texel kRed{255, 0, 0, 255};
constexpr Texel kBlue{0, 0, 255, 255};
constexpr Texel kDarkRed{64, 0, 0, 255};
constexpr Texel kWhite{255, 255, 255, 255};

std::string Square(const std::string& fill) {
  return "<svg viewBox='0 0 10 10'><rect width='10' height='10' fill='" + fill + "'/></svg>";
}

class BakePictures : public testing::Test {
 protected:
  BakePictures() {
    Write("palette.tsv", "family\tbase\tline\nred\t#f00\t#400000\nblue\t#00f\t#000040\nwrong\t#0f0\t#00400\n");
    Write("groups.tsv", "group\tscale\tpages\na\t1\tshared\nb\t2\tshared\nbig\t1\town\n");
    Write("aliases.tsv", "alias\tpicture\n");
    Write("family.svg",
          "<svg><linearGradient id='l-{family}'><stop stop-color='{family.base}'/></linearGradient></svg>");
    WriteShared("#f00");
  }

  void Write(const std::string& file, const std::string& text) const {
    create_directories((art / file).parent_path());
    WriteIfChanged(art / file, text);
  }

  void WriteShared(const std::string& colour) const {
    Write("shared.svg", "<svg><linearGradient id='paint'><stop stop-color='" + colour + "'/></linearGradient></svg>");
  }

  void Run() const { Bake(art, output, cache); }

  Row Entry(const std::string& name) const {
    for (const Row& row : ReadTable(output / "index.tsv")) {
      if (row["name"] == name) return row;
    }
    throw std::runtime_error("the index lacks " + name);
  }

  Path PageOf(const std::string& name) const { return output / (Entry(name)["page"] + ".page"); }

  // The texel as the game reads it, multiplied by alpha. The page's rows are stored from the lowest up.
  Texel TexelOf(const std::string& name, int x, int y) const {
    const engine::Headless game({.assetFolders = {root}});
    const engine::Texture& page = *game.scene.stage.pictures.Get(name)->texture;
    std::vector<uint8_t> pixels(size_t{4} * page.width * page.height);
    page.load(pixels);
    const Row entry = Entry(name);
    const int column = std::stoi(entry["x"]) + x, row = page.height - 1 - std::stoi(entry["y"]) - y;
    const uint8_t* texel = &pixels[size_t{4} * (row * page.width + column)];
    return {texel[0], texel[1], texel[2], texel[3]};
  }

  engine::TemporaryFolder folder;
  const Path root = folder.path;
  const Path art = root / "art";
  const Path output = root / "pictures";
  const Cache cache{root / "cache"};
};

TEST_F(BakePictures, IndexTellsSizesSlicesPagesAndAliases) {
  Write("b/panel.svg",
        "<svg viewBox='0 0 20 10' width='40' atlas='x' slice='1 2 3 4'><rect width='5' height='5'/></svg>");
  Write("a/cloth.svg", "<svg viewBox='0 0 8 8' page='repeat'><rect width='8' height='8'/></svg>");
  Write("big/sky.svg", Square("#00f"));
  Write("aliases.tsv", "alias\tpicture\nTexture/Panel\tb/panel\nskies/*\tbig/*\n");
  Run();
  EXPECT_EQ(ReadFile(output / "index.tsv"),
            "name\tpage\tx\ty\tw\th\twidth\theight\tleft\ttop\tright\tbottom\tpageWidth\tpageHeight\trepeat\topaque\n"
            "Texture/Panel\tb.x-0\t2\t2\t80\t40\t40\t20\t1\t2\t3\t4\t84\t44\t0\t0\n"
            "a/cloth\ta.cloth\t0\t0\t8\t8\t8\t8\t0\t0\t0\t0\t8\t8\t1\t1\n"
            "b/panel\tb.x-0\t2\t2\t80\t40\t40\t20\t1\t2\t3\t4\t84\t44\t0\t0\n"
            "big/sky\tbig.sky\t0\t0\t10\t10\t10\t10\t0\t0\t0\t0\t10\t10\t0\t1\n"
            "skies/sky\tbig.sky\t0\t0\t10\t10\t10\t10\t0\t0\t0\t0\t10\t10\t0\t1\n");
}

TEST_F(BakePictures, EachRowOfATableIsAPicture) {
  Write("a/crate.svg", R"(<svg viewBox="0 0 10 10">
      <rect width="10" height="10" fill="{family.base}"/>
      <rect width="5" height="10" fill="#fff" when="planks>1"/></svg>)");
  Write("a/crate.tsv", "name\tfamily\tplanks\nweak\tred\t1\nstrong\tblue\t10\n");
  Run();
  EXPECT_EQ(TexelOf("a/weak", 2, 5), kRed);
  EXPECT_EQ(TexelOf("a/strong", 2, 5), kWhite);
  EXPECT_EQ(TexelOf("a/strong", 7, 5), kBlue);
  EXPECT_THROW(Entry("a/crate"), std::runtime_error);
}

TEST_F(BakePictures, ASecondTableMultipliesTheFirst) {
  Write("a/flag.svg", R"(<svg viewBox="0 0 10 10">
      <rect width="10" height="10" fill="{family.base}"/><rect x="{x}" width="5" height="10" fill="#fff"/></svg>)");
  Write("a/flag.tsv", "name\tfamily\nwarm\tred\ncold\tblue\n");
  Write("a/flag.by.tsv", "name\tx\n_left\t0\n_right\t5\n");
  Run();
  EXPECT_EQ(TexelOf("a/warm_left", 2, 5), kWhite);
  EXPECT_EQ(TexelOf("a/warm_left", 7, 5), kRed);
  EXPECT_EQ(TexelOf("a/cold_right", 2, 5), kBlue);
  EXPECT_EQ(TexelOf("a/cold_right", 7, 5), kWhite);
  EXPECT_THROW(Entry("a/warm"), std::runtime_error);
}

TEST_F(BakePictures, GlazeGivesRimOutlineBodyAndClippedDecoration) {
  Write("a/sweet.svg", R"(<svg viewBox="0 0 40 40">
      <rect glaze="red" finish="flat" line="8" rim="16" x="10" y="10" width="20" height="20">
        <rect x="20" width="20" height="40" fill="#00f"/></rect></svg>)");
  Run();
  const std::pair<int, Texel> expected[] = {{3, kWhite}, {8, kDarkRed}, {15, kRed}, {25, kBlue}, {32, kDarkRed}};
  for (const auto& [x, texel] : expected) EXPECT_EQ(TexelOf("a/sweet", x, 20), texel) << x;
}

TEST_F(BakePictures, UsedPicturesAreCentredScaledAndKeepTheirOwnIds) {
  const auto dab = [](const std::string& colour) {
    return "<svg viewBox='-1 -1 2 2'><linearGradient id='own'><stop stop-color='" + colour +
           "'/></linearGradient><rect x='-1' y='-1' width='2' height='2' fill='url(#own)'/></svg>";
  };
  Write("a/_red.svg", dab("#f00"));
  Write("b/_blue.svg", dab("#00f"));
  Write("a/both.svg", R"(<svg viewBox="0 0 30 10">
      <use href="a/_red" at="5 5" size="10"/><use href="b/_blue" at="25 5" size="10"/></svg>)");
  Run();
  EXPECT_EQ(TexelOf("a/both", 9, 9), kRed);
  EXPECT_EQ(TexelOf("a/both", 20, 0), kBlue);
  EXPECT_EQ(TexelOf("a/both", 15, 5).alpha, 0);
  EXPECT_THROW(Entry("a/_red"), std::runtime_error);
}

TEST_F(BakePictures, WhatDrawingProgramsSaveLooksAsItDoesThere) {
  Write("a/saved.SVG", R"(<svg viewBox='0 0 10 10' fill='none'>
      <inkscape:view/><linearGradient id='stops'><stop style='stop-color:#f00; stop-opacity:1'/></linearGradient>
      <linearGradient id='fade' xlink:href='#stops'/>
      <rect width='10' height='10' inkscape:label='x' style='-inkscape-stroke:none;fill: url(#fade)'/>
      <rect width='10' height='10' aria-label='#1'/></svg>)");
  Run();
  EXPECT_EQ(TexelOf("a/saved", 5, 5), kRed);
}

TEST_F(BakePictures, EdgesGoOnIntoTheMarginAndColoursAreMultipliedByAlpha) {
  Write("a/half.svg", R"(<svg viewBox="0 0 10 10">
      <rect width="5" height="10" fill="#f00"/><rect x="5" width="5" height="10" fill="#fff" opacity="0.2"/></svg>)");
  Run();
  EXPECT_EQ(TexelOf("a/half", -2, -2), kRed);
  EXPECT_EQ(TexelOf("a/half", 11, 11), (Texel{51, 51, 51, 51}));
}

TEST_F(BakePictures, OnlyPagesThatChangedAreWrittenAndOldOnesGo) {
  Write("a/painted.svg", Square("url(#paint)"));
  Write("b/plain.svg", Square("#fff"));
  Write("big/gone.svg", Square("#fff"));
  Run();
  const Path gone = PageOf("big/gone");
  const auto longAgo = last_write_time(PageOf("b/plain")) - std::chrono::hours(1);
  last_write_time(PageOf("b/plain"), longAgo);

  WriteShared("#00f");
  remove(art / "big/gone.svg");
  Run();
  EXPECT_EQ(TexelOf("a/painted", 5, 5), kBlue);
  EXPECT_EQ(last_write_time(PageOf("b/plain")), longAgo);
  EXPECT_FALSE(exists(gone));
}

TEST_F(BakePictures, AFaultIsNamedWithItsFileAndLine) {
  const auto withLine = [](const std::string& line) { return "<svg viewBox='0 0 9 9'>\n" + line + "\n</svg>"; };
  const struct {
    std::string file, text, message;
  } faults[] = {
      {"a/x.svg", withLine("<rect x=1/>"), "a/x.svg:2: not well-formed"},
      {"a/x.svg", withLine("<rect fill='url(#none)'/>"), "a/x.svg:2: nothing has the id 'none'"},
      {"a/x.svg", withLine("<use href='a/none'/>"), "a/x.svg:2: no picture 'a/none'"},
      {"a/x.svg", withLine("<use href='a/x'/>"), "a/x.svg:2: 'a/x' is drawn into itself"},
      {"a/x.svg", withLine("<rect style='fill:#e0315'/>"), "a/x.svg:2: '#e0315' isn't a colour"},
      {"a/x.svg", withLine("<rect glaze='wrong' finish='flat'/>"), "a/x.svg:2: '#00400' isn't a colour"},
      {"a/x.svg", "<svg viewBox='0 0 9 9' fill='#e0315'/>", "a/x.svg:1: '#e0315' isn't a colour"},
      {"a/x.svg", withLine("<rect glaze='mauve'/>"), "a/x.svg:2: the palette has no 'mauve.line'"},
      {"a/x.svg", withLine("<rect fill='{colour}'/>"), "a/x.svg:2: no column 'colour'"},
      {"a/x.svg", "<svg viewBox='0 0 9'/>", "a/x.svg:1: '0 0 9' should be 4 numbers"},
      {"a/x.svg", "<svg width='9mm' viewBox='0 0 9 9'/>", "a/x.svg:1: '9mm' should be a number without a unit"},
      {"a/x.svg", withLine("<text>Hi</text>"), "a/x.svg:2: turn the text into paths"},
      {"a/x.svg", withLine("<image xlink:href='a.png'/>"), "a/x.svg:2: embed the image"},
      {"a/x.svg", "<svg viewBox='0 0 9 9' slice='5 0 5 0'/>", "a/x.svg:1: the slice margins overlap"},
      {"a/x.svg", "<svg viewBox='0 0 2047 9'/>", "a/x.svg:1: 'a/x' is too large"},
      {"c/x.svg", Square("#fff"), "c/x.svg:1: groups.tsv has no group 'c'"},
      {"a/good.tsv", "name\tlives\n\none\n", "a/good.tsv:3: 1 cells for 2 columns"},
      {"a/good.tsv", "name\none\none\n", "a/good.tsv:3: 'a/one' is also made by"},
      {"aliases.tsv", "alias\tpicture\nother\ta/none\n", "aliases.tsv:2: no picture 'a/none'"},
  };
  Write("a/good.svg", Square("#fff"));
  for (const auto& [file, text, message] : faults) {
    Write(file, text);
    EXPECT_THAT([&] { Run(); }, testing::ThrowsMessage<SourceError>(testing::HasSubstr(message)));
    remove(art / file);
  }
}

TEST_F(BakePictures, ContactSheetShowsColourAndGrey) {
  Write("a/red.svg", Square("#f00"));
  DrawContactSheet(art, {.prefixes = {"a"}}, root / "sheet.png", cache);
  const Bitmap sheet = Bitmap::Read(root / "sheet.png");
  EXPECT_EQ(sheet.At(60, 80), kRed);
  EXPECT_EQ(sheet.At(170, 50), kRed);
  EXPECT_EQ(sheet.At(170, 120).red, sheet.At(170, 120).blue);

  Write("a/_part.svg", Square("#f00"));
  DrawContactSheet(art, {.prefixes = {"a/_"}}, root / "sheet.png", cache);
  EXPECT_EQ(Bitmap::Read(root / "sheet.png").width, sheet.width);
}

TEST(MapPictures, SegmentsOfALandJoinWithoutASeam) {
  const Catalogue catalogue(tests::Fixture("../assets/art"));
  Composer composer(catalogue);
  const engine::TemporaryFolder folder;
  const Cache cache(folder.path);
  std::vector<Bitmap> segments;
  for (const char* name : {"places/meadow1", "places/meadow2", "places/meadow3", "places/meadow4"}) {
    const Picture picture = composer.Compose(catalogue.sources.at(name));
    segments.push_back(Bitmap::Read(cache.Rendered(picture.svg, picture.file)));
  }
  for (size_t i = 0; i < segments.size(); ++i) {
    const Bitmap& lower = segments[i];
    const Bitmap& upper = segments[(i + 1) % segments.size()];
    int jumps = 0;
    for (int x = 0; x < lower.width; ++x) {
      jumps += std::abs(lower.At(x, 0).red - upper.At(x, upper.height - 1).red) > 40;
    }
    EXPECT_LT(jumps, lower.width / 25) << "above segment " << i + 1;  // slanting outlines cause a few
  }
}

bool Overlap(const Slot& a, const Slot& b, int gap) {
  return a.x < b.x + b.picture->texels.width + gap && b.x < a.x + a.picture->texels.width + gap &&
         a.y < b.y + b.picture->texels.height + gap && b.y < a.y + a.picture->texels.height + gap;
}

TEST(Atlas, PicturesKeepApartWithinPagesOfTheirAtlas) {
  std::vector<Picture> pictures(300);
  for (int i = 0; Picture & picture : pictures) {
    picture.atlas = ++i % 3 ? "many" : "few";
    picture.texels = {1 + i * 97 % 600, 1 + i * 61 % 400};
  }
  size_t placed = 0;
  for (const Page& page : LayOutPages(pictures)) {
    EXPECT_LE(std::max(page.size.width, page.size.height), kMaxPageSide);
    for (const Slot& slot : page.slots) {
      ++placed;
      EXPECT_THAT(page.name, testing::StartsWith(slot.picture->atlas));
      EXPECT_LE(slot.x + slot.picture->texels.width + page.margin, page.size.width);
      EXPECT_LE(slot.y + slot.picture->texels.height + page.margin, page.size.height);
      for (const Slot& other : page.slots) EXPECT_TRUE(&slot == &other || !Overlap(slot, other, 2 * page.margin));
    }
  }
  EXPECT_EQ(placed, pictures.size());
}

}  // namespace
}  // namespace pictures
