#include "engine/draw/page_keeper.h"

#include <gtest/gtest.h>

#include "engine/draw/material.h"
#include "engine/draw/renderer.h"
#include "engine/draw/texture.h"

namespace engine {
namespace {

struct Pages : testing::Test, NullRenderer {
  void Draw(const Batch& batch) override { Use(*batch.state.texture); }
  static void Use(Texture& texture) {
    if (!texture.storage) texture.storage = std::make_unique<Texture::Storage>();
    texture.used = true;
  }
  Texture& Add(std::string name) {  // 16 MB
    const auto texture = std::make_shared<Texture>(Texture::Kind::Page, 2048, 2048);
    keeper.Add(std::move(name), texture);
    return *texture;
  }
  void FrameAt(double now) { keeper.AfterFrame(*this, Material(), now); }

  PageKeeper keeper;
};

TEST_F(Pages, UnusedPagesAreFreedUnlessTheyAreKept) {
  Texture &map = Add("map-0"), &effects = Add("effects-0");
  Hold level = keeper.Keep("effects");
  Use(map);
  FrameAt(0);
  FrameAt(PageKeeper::kMaxRest - 1);
  EXPECT_TRUE(map.storage && effects.storage);
  FrameAt(100);
  EXPECT_TRUE(!map.storage && effects.storage);
  level.End();
  FrameAt(200);
  EXPECT_FALSE(effects.storage);
}

TEST_F(Pages, PagesOfThePreviousSceneAreFreedSoonButOnlyOnce) {
  Texture& map = Add("map-0");
  Use(map);
  FrameAt(0);
  Hold level = keeper.Keep("effects");
  FrameAt(2);
  EXPECT_FALSE(map.storage);
  Use(map);
  FrameAt(3);
  FrameAt(5);
  EXPECT_TRUE(map.storage);
}

TEST_F(Pages, OverTheLimitTheLongestUnusedAreFreedFirst) {
  std::vector<Texture*> pages;
  for (int second = 0; second < 5; ++second) {
    Use(*pages.emplace_back(&Add("form")));
    FrameAt(second);
  }
  for (int i = 0; i < 5; ++i) EXPECT_EQ(pages[i]->storage != nullptr, i >= 2) << i;
}

}  // namespace
}  // namespace engine
