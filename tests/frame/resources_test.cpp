#include <zip.h>

#include "engine/draw/picture.h"
#include "frame/resources/data_hot_fix.h"
#include "frame/resources/object_pool_mgr.h"
#include "frame/resources/resources_mgr.h"
#include "tests/support/test_scene.h"

namespace game {
namespace {

using engine::Picture;
using engine::Template;
using testing::Contains;
using testing::ElementsAre;
using testing::EndsWith;
using testing::IsEmpty;

struct Resources : testing::Test, tests::TestScene {
  Resources() {
    WriteAsset("templates/own/Coin.tpl", "Coin scale=3 active=no\n  Shine\n");
    WriteAsset("templates/own/deep/Star.tpl", "Star\n");
  }

  ResourcesMgr resources{scene};
  ObjectPoolMgr pools{scene.root};
};

TEST_F(Resources, TheCacheHoldsOneKindUnderAPathUntilItIsCleared) {
  EXPECT_NE(resources.LoadResource<Picture>("kit/panel", true), nullptr);
  EXPECT_EQ(resources.LoadResource<Template>("kit/panel", true), nullptr);
  EXPECT_THAT(logged, IsEmpty());
  resources.ClearAll();
  EXPECT_EQ(resources.LoadResource<Template>("kit/panel", true), nullptr);
  EXPECT_THAT(logged, ElementsAre(EndsWith("path : kit/panel")));
}

TEST_F(Resources, AFolderIsLoadedWithItsSubfolders) {
  EXPECT_EQ(resources.LoadAllResource<Template>("own", false).size(), 2u);
  EXPECT_EQ(resources.LoadAllResource<engine::Picture>("badges", false).size(), 104u);
}

TEST_F(Resources, PreloadingTakesAStepAPathAndReportsEachEmptyQueue) {
  std::vector<int64_t> doneAt;
  resources.PreloadingAction([&] { doneAt.push_back(scene.clock.Steps()); });
  for (const char* path : {"own/Coin", "own/Coin", "nothing"}) resources.Preloading(path);
  Step(10);
  resources.Preloading("kit/panel");
  Step(10);
  EXPECT_THAT(doneAt, ElementsAre(3, 11));
  EXPECT_EQ(resources.LoadResource<Template>("nothing", false), nullptr);
  EXPECT_THAT(logged, IsEmpty());
}

TEST_F(Resources, PoolsHandOutTheOldestAsGoodAsNew) {
  pools.Registered("coin", "own/Coin");
  pools.Registered("coin", "own/deep/Star");
  engine::Object& oldest = pools.PreloadingPrefab("coin", 2);
  engine::Object& taken = pools.TakePrefab("coin", scene.root, {4, 5});
  EXPECT_EQ(&taken, &oldest);
  EXPECT_EQ(taken.Name(), "coin");
  EXPECT_EQ(taken.World(), engine::Vec3(4, 5));
  EXPECT_EQ(taken.Scale().x, 1);
  EXPECT_TRUE(taken.Active());

  const engine::Ref<engine::Object> earlierLife = taken;
  taken.Need("Shine").SetActive(false);
  pools.SavePrefab("coin", taken);
  EXPECT_FALSE(earlierLife);
  for (int i = 0; i < 3; ++i) EXPECT_TRUE(pools.TakePrefab("coin", scene.root).Need("Shine").Active());
}

TEST_F(Resources, AReturnedObjectWaitsInItsPool) {
  pools.Registered("coin", "own/Coin");
  pools.SavePrefab("coin", pools.TakePrefab("coin", scene.root));
  EXPECT_EQ(scene.root.Search("_ObjectPoolMgr")->ChildCount(), 1);
}

TEST_F(Resources, ClearingDropsThePoolsButNotTheObjectsInUse) {
  pools.Registered("coin", "own/Coin");
  const engine::Ref<engine::Object> out = pools.TakePrefab("coin", scene.root),
                                    idle = pools.PreloadingPrefab("coin", 1);
  pools.ClearPool();
  EXPECT_TRUE(out && !idle);
  EXPECT_THROW(pools.TakePrefab("coin", scene.root), std::out_of_range);
  EXPECT_THAT(logged, Contains("没有注册"));
}

TEST_F(Resources, AnArchiveIsOpenedOnce) {
  const std::string folder = platform.CacheFolder(), path = folder + "/fix.zip";
  zip_t* archive = zip_open(path.c_str(), ZIP_CREATE, nullptr);
  zip_file_add(archive, "sheet", zip_source_buffer(archive, "rows", 4, 0), 0);
  zip_close(archive);

  DataHotFix hotFix(scene.log);
  const AssetBundle* bundle = hotFix.LoadHotFixAB(path);
  ASSERT_NE(bundle, nullptr);
  EXPECT_EQ(hotFix.LoadHotFixAB(path), bundle);
  EXPECT_EQ(bundle->Read("sheet"), "rows");
  EXPECT_EQ(bundle->Read("other"), std::nullopt);
  EXPECT_EQ(hotFix.LoadHotFixAB(folder), nullptr);
  EXPECT_TRUE(hotFix.CheckHotFixPath(folder));
  EXPECT_FALSE(hotFix.CheckHotFixPath(path));
}

}  // namespace
}  // namespace game
