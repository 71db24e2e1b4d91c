#include "engine/draw/material.h"
#include "engine/draw/offscreen_renderer.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "frame/components.h"
#include "kit/guide/guide_mrg.h"
#include "kit/guide/guide_window.h"
#include "tests/home/home_app.h"

namespace game {
namespace {

// A form with two buttons, and a guide 1 for it with the given steps.
struct Guided : testing::Test, tests::HomeApp {
  void Prepare(const std::string& steps, const std::string& rows = "1\t1\t-1\tStage\t0\t\ttrue\n") {
    RegisterComponents<BaseUIForm>(scene.assets);
    WriteAsset("tables/Guide_Sheet1.tsv", "id\ttrigger\tlevel\tWindowName\tGift\tUnlock\tAction\n" + rows);
    WriteAsset("templates/UIPrefabs/Forms/Guide1.tpl", "Guide1 : home/Guide\n" + steps);
    WriteAsset("templates/UIPrefabs/Forms/Stage.tpl",
               "Stage anchor=stretch + Canvas + BaseUIForm\n"
               "  Target at=100,200 size=200,80 + Image + Button\n"
               "    Caption + Text text=Go\n"
               "  Other at=0,-300 size=200,80 + Image + Button\n");
    Reach(9);
    StartWithoutForms();
    engine::Object& stage = app.ui.ShowUIForms("Stage")->object;
    for (const char* name : {"Target", "Other"}) {
      listening.push_back(stage.Need<engine::Button>(name).tapped.On([this, name] { story += name[0]; }));
    }
    Get<GuideMrg>().AddActionDic("Stage", [this] { story += "!"; });
  }

  void Begin(const std::string& steps) {
    Prepare(steps);
    Get<GuideMrg>().IsStartGuide("Stage");
    Wait(0.4);
  }

  static std::string StepOf(const std::string& kind, const std::string& settings) {
    return "  Step anchor=stretch + " + kind + " window=Stage targets=Target,Absent hole=Target " + settings +
           "\n    Mask anchor=stretch + Image material=hole\n"
           "    Hand + ArrowParent target=Target offset=7,0\n"
           "    Other + ArrowParent target=Targt\n";
  }
  float Hole(const char* value) { return Child("Mask").Need<engine::Image>().material->Number(value); }

  static constexpr engine::Vec2 kTarget{460, 840}, kOther{360, 340};
  std::string story;  // T and O for taps that arrive, ! for the guide's end action
  std::vector<engine::Hold> listening;
};

TEST_F(Guided, OfTwoThatAreDueOnlyTheFirstStartsAndIsSavedBeforeItShows) {
  Prepare(StepOf("GuideItemCircle", ""),
          "5\t0\t-1\tStage\t0\t\tfalse\n"
          "4\t1\t10\tStage\t0\t\tfalse\n"
          "1\t1\t9\tStage\t201\tX\tfalse\n"
          "3\t1\t-1\tStage\t0\tY\tfalse\n");
  std::vector<std::string> savedUnseen;
  const auto watch = app.messages.AddMsgListener(ProConst::MESSAGE_SAVE_OBJECT_DATA, [&](const SavedObjectData& saved) {
    if (!Shows("Guide1")) savedUnseen.push_back(saved.key);
  });
  auto& guides = Get<GuideMrg>();
  guides.IsStartGuide("Stage");
  EXPECT_EQ(Top(), "Guide1");
  EXPECT_THAT(savedUnseen, testing::IsSupersetOf({"GuideStep", "X"}));
  EXPECT_EQ(Saved("GuideStep") + Saved("X") + Saved("Y"), "[1]truenone");
  EXPECT_GT(app.inventory.GetData(GameDataEnum::HAMMER), 0);
  Tap(kTarget);
  EXPECT_EQ(story, "T");  // Its row doesn't ask for the end action.

  EXPECT_TRUE(guides.IsGuide("Stage"));
  guides.SaveGuideData({3, 1, 77});
  EXPECT_EQ(Saved("GuideStep") + Saved("Y"), "[1,3]true");
  EXPECT_FALSE(guides.IsGuide("Stage"));
}

TEST_F(Guided, OnlyTheTargetCanBeReachedAndEachTapOnItEndsOneStep) {
  std::string second = StepOf("GuideItemCircle", "diameter=120");
  Begin(StepOf("GuideItemRectangle", "automatic") + second.replace(2, 4, "Second"));
  EXPECT_EQ(engine::Vec2(Hole("_RectWidth"), Hole("_RectHeight")), engine::Vec2(85, 25));
  EXPECT_NEAR(Hole("_Center"), 100, 0.01);
  EXPECT_NEAR(Child("Hand").Position().x, 107, 0.01);
  Tap(kOther);
  Tap(kTarget);
  EXPECT_EQ(story, "T");
  Tap(kTarget);
  Tap(kTarget);
  Tap(kOther);
  EXPECT_EQ(story, "TT!TO");
  EXPECT_THAT(errors, testing::IsEmpty());
  for (const char* name : {"Absent", "Targt"}) {
    EXPECT_THAT(logged, testing::Contains(testing::HasSubstr(engine::Format("Stage has no {0}", name))));
  }
}

TEST_F(Guided, ATapAnywhereEndsAStepWhoseFormHasGone) {
  Begin(StepOf("GuideItemRectangle", "clickNext"));
  app.ui.CloseUIForms("Stage");
  Tap(kTarget);
  EXPECT_EQ(story, "!");
  EXPECT_THAT(Forms(), testing::IsEmpty());
}

TEST_F(Guided, ACopyLooksAndWorksLikeItsTarget) {
  Begin(StepOf("GuideItemRectangle", "copy"));
  EXPECT_EQ(TextOf("Mask/Target/Caption"), "Go");
  EXPECT_TRUE(engine::AimAt(Child("Mask/Target")).reached);
  Tap(kTarget);
  EXPECT_EQ(story, "T!");
}

TEST_F(Guided, AStepThatWaitsForItsMessageIgnoresTaps) {
  Begin(StepOf("GuideItemRectangle", "cancelNextStep clickNext"));
  Tap(kOther);
  Tap(kTarget);
  EXPECT_EQ(story, "T");
  app.messages.SendMessage(ProConst::MESSAGE_GUIDE_NEXT);
  EXPECT_EQ(story, "T!");
}

TEST(Guides, LeaveNoScreenBrightAtOnce) {
  engine::OffscreenRenderer renderer(90, 160);
  tests::TestApp game({.screen = {90, 160}, .renderer = &renderer});
  game.WriteAsset("templates/UIPrefabs/Forms/Stage.tpl",
                  "Stage anchor=stretch + Canvas + BaseUIForm kind=Fixed\n"
                  "  Paint anchor=stretch + Image color=#FF0000\n");
  game.WriteAsset("templates/UIPrefabs/Forms/Guide1.tpl",
                  "Guide1 : home/Guide\n"
                  "  Step anchor=stretch + GuideItemRectangle window=Stage clickNext\n"
                  "    Mask anchor=stretch + Image color=#000000 material=hole\n");
  game.StartWithoutForms();
  const auto redAfter = [&](double seconds) {
    for (int64_t step = engine::StepsFor(seconds); step > 0; --step) {
      game.Step();
      game.scene.Draw();
    }
    return *renderer.Capture().At(45, 20);
  };
  game.app.ui.ShowUIForms("Stage");
  dynamic_cast<GuideWindow&>(*game.app.ui.ShowUIForms("Guide1")).Init({}, nullptr);
  EXPECT_EQ(redAfter(0.5), 0);
  game.Tap({45, 20});
  EXPECT_LT(redAfter(0.02), 100);
  EXPECT_EQ(redAfter(0.2), 255);
}

}  // namespace
}  // namespace game
