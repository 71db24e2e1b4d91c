#include "deriz/presentation/pool.h"

#include "tests/deriz/level_from.h"

namespace deriz {
namespace {

struct Pools : testing::Test, tests::TestScene {
  Pools() { WriteAsset("templates/deriz/crumb.tpl", "crumb\n  show\n"); }

  std::vector<engine::Object*> Take(int count) {
    std::vector<engine::Object*> taken;
    while (std::ssize(taken) < count) taken.push_back(pool.GetInstance("crumb", scene.root));
    return taken;
  }
  // Releases the instances one by one. Returns how many are waiting in the pool after each.
  std::vector<int> GiveBack(const std::vector<engine::Object*>& instances) {
    std::vector<int> waiting;
    for (engine::Object* instance : instances) {
      pool.ReleaseInstance(*instance);
      waiting.push_back(poolRoot.ChildCount());
    }
    return waiting;
  }

  EliminateResource resources{scene};
  engine::Object& poolRoot = scene.root.Add("pool");
  EliminatePool pool{resources, poolRoot};
};

TEST_F(Pools, WhatIsHandedOutAgainIsAsNewAndOldReferencesAreEmpty) {
  engine::Object& first = *Take(1)[0];
  const engine::Ref earlierLife(first);
  first.Need("show").SetActive(false);
  EXPECT_EQ(GiveBack({&first, &first}), (std::vector{1, 1}));
  EXPECT_FALSE(earlierLife);

  const engine::Object& second = *Take(1)[0];
  EXPECT_EQ(poolRoot.ChildCount(), 0);
  EXPECT_TRUE(second.Need("show").ActiveInTree());
}

TEST_F(Pools, AfterABurstTwentyAreKeptAndAfterAMemoryWarningThree) {
  const std::vector<int> waiting = GiveBack(Take(25));
  EXPECT_EQ(waiting[4], 0);
  EXPECT_EQ(waiting[5], 1);
  EXPECT_EQ(waiting.back(), 20);

  pool.OnLowMemory();
  EXPECT_EQ(poolRoot.ChildCount(), 0);
  EXPECT_EQ(GiveBack(Take(5)), (std::vector{0, 0, 1, 2, 3}));
  pool.Clear();
  EXPECT_EQ(poolRoot.ChildCount(), 0);
  EXPECT_EQ(GiveBack(Take(5)).back(), 3);
}

TEST_F(Pools, ThoseBeyondTheLimitLeaveNothingWhenTheyComeBack) {
  const std::vector<engine::Object*> taken = Take(OnePool::MAX_SIZE + 2);
  for (int i = 0; i < OnePool::MAX_SIZE; ++i) taken[i]->Destroy();
  EXPECT_EQ(GiveBack({taken.back(), taken[OnePool::MAX_SIZE]}), (std::vector{0, 1}));
}

TEST(PoolsOfALevel, HearOfLowMemoryAndASlowDevicePlaysTheSame) {
  const auto play = [](DevicePerformanceLevel performance) {
    LevelFrom level({"moves 12", "page", "? ? ? ? ? ?", "? ? ? ? ? ?", "? ? ? ? ? ?", "? ? ? ? ? ?", "? ? Bomb ? ? ?"});
    EliminateManager& manager = level.game.GetManager();
    manager.performance.SetDevicePerformanceLevel(performance);
    double seconds = 0;
    while (!level.Run().outcome.HasEnded()) {
      level.Play(HintedMove(level.Run()).value());
      seconds += level.Settle();
    }
    const engine::Object& poolRoot = manager.root.Need("pool");
    EXPECT_GT(poolRoot.ChildCount(), 0);
    level.scene.lowMemory.Raise();
    EXPECT_EQ(poolRoot.ChildCount(), 0);
    return std::tuple(level.Board(), level.Score(), seconds);
  };
  EXPECT_EQ(play(DevicePerformanceLevel::Low), play(DevicePerformanceLevel::Middle));
}

}  // namespace
}  // namespace deriz
