#include "engine/system/input.h"

#include <thread>

#include "tests/support/test_scene.h"

namespace engine {
namespace {

TEST(InputTest, AFingerHasOnePhaseAStepAndNoTapIsLost) {
  tests::TestScene test;
  Input& input = test.scene.input;
  input.Press({1, 1});
  input.Move({2, 2});
  input.Move({3, 3});
  input.Release({3, 3});
  input.Press({9, 9});
  input.Press({5, 5}, 1);

  std::string seen;
  for (int step = 0; step < 5; ++step) {
    test.Step();
    for (const Touch& touch : input.Touches())
      seen += Format("{0}{1}", "BMEO"[static_cast<int>(touch.phase)], touch.position.x);
    seen += ' ';
  }
  EXPECT_EQ(seen, "B1B5 M3O5 E3O5 O5B9 O5O9 ");
}

TEST(InputTest, KeysAndTypedTextKeepTheirOrderEvenInASlowFrame) {
  tests::TestScene test;
  Input& input = test.scene.input;
  input.Type("bn");
  for (const char* key : {"left", "backspace", "backspace"}) {
    input.PressKey(key);
    input.ReleaseKey(key);
  }
  input.Type("u");
  input.PressKey("right");
  input.Type("!");

  std::string seen;
  for (int step = 0; step < 5; ++step) {
    test.Step();
    seen += input.Typed();
    for (const char* key : {"left", "backspace", "right"}) {
      if (input.KeyPressed(key)) seen += key[0];
    }
    seen += ' ';
  }
  EXPECT_EQ(seen, "bnlb b ur !  ");
}

TEST(InputTest, AKeyCombinationInOneSlowFrameCounts) {
  tests::TestScene test;
  Input& input = test.scene.input;
  for (const char* key : {"left ctrl", "g"}) input.PressKey(key);
  for (const char* key : {"left ctrl", "g"}) input.ReleaseKey(key);
  test.Step();
  EXPECT_TRUE(input.KeyPressed("g") && input.KeyHeld("left ctrl"));
  test.Step();
  EXPECT_FALSE(input.KeyHeld("left ctrl"));
}

TEST(PlatformTest, AgentsAnswerAtOnceOrInTheNextStepAndNeverThrow) {
  tests::TestScene test;
  std::string answers;
  const Hold hold = test.platform.answered.On(
      [&](auto object, auto method, auto text) { answers += Format("{0} {1} {2}", object, method, text); });
  test.platform.SetAgent("Store", [&](std::string_view, auto arguments) -> Platform::Value {
    if (arguments.empty()) throw std::runtime_error("nothing to buy");
    test.platform.Answer("Shop", "Bought", std::get<std::string>(arguments[0]));
    return true;
  });
  const Platform::Value bun[] = {std::string("bun")};
  EXPECT_EQ(test.platform.Call("Store", "buy", bun), Platform::Value(true));
  EXPECT_EQ(test.platform.Call("Store", "buy"), Platform::Value());
  EXPECT_EQ(test.platform.Call("Nobody", "buy"), Platform::Value());
  EXPECT_EQ(answers, "");
  test.Step();
  EXPECT_EQ(answers, "Shop Bought bun");
  EXPECT_EQ(test.logged.size(), 2u);
}

TEST(PlatformTest, AgentsMayAnswerFromOtherThreads) {
  tests::TestScene test;
  int answers = 0;
  const Hold hold = test.platform.answered.On([&](auto, auto, auto) { ++answers; });
  const auto answer = [&] {
    for (int i = 0; i < 10'000; ++i) test.platform.Answer("Shop", "Bought", "bun");
  };
  std::thread store(answer), ads(answer);
  store.join();
  ads.join();
  test.Step();
  EXPECT_EQ(answers, 20'000);
}

}  // namespace
}  // namespace engine
