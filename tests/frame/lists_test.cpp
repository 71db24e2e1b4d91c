#include "engine/content/template.h"
#include "engine/core/format.h"
#include "engine/ui/rect.h"
#include "frame/components.h"
#include "frame/lists/scroll_view.h"
#include "frame/lists/slide_list.h"
#include "tests/support/test_app.h"

namespace game {
namespace {

using engine::Rect;
using Move = SlideWindow::Move;

TEST(SlideWindow, MovesByOneRowUnlessTheViewIsOutOfReach) {
  const struct {
    int first;
    float position;
    Move move;
    int firstAfter;
  } cases[] = {
      {10, 12.5f, Move::None, 10},    {10, 13, Move::Forward, 11}, {10, 12, Move::Backward, 9},
      {10, 18.9f, Move::Forward, 11}, {10, 19, Move::Jump, 19},    {10, 99, Move::Jump, 92},
      {10, 2.1f, Move::Backward, 9},  {10, 1.5f, Move::Jump, 1},   {0, 0, Move::None, 0},
      {92, 97, Move::None, 92},
  };
  for (const auto& c : cases) {
    SlideWindow window{.mCount = 100, .mMaxShowCount = 8, .mMinIndex = c.first, .mMaxIndex = c.first + 8};
    EXPECT_EQ(window.Follow(c.position, {3, 2}), c.move) << c.position;
    EXPECT_EQ(window.mMinIndex, c.firstAfter) << c.position;
    EXPECT_EQ(window.mMaxIndex, c.firstAfter + 8) << c.position;
  }
}

struct Slat : BaseSliderItem {
  using BaseSliderItem::BaseSliderItem;
  using BaseSliderItem::Init;
  void Init(int id, int, int) override { index = id; }
  int index = -1;
};

struct Line : ScrollViewItem {
  using ScrollViewItem::ScrollViewItem;
  void RefreshData() override { ++refreshes; }
  int refreshes = 0;
};

// Views of 600 x 400.
struct Lists : testing::Test, tests::TestApp {
  Lists() {
    RegisterComponents<Slat, Line>(scene.assets);
    WriteAsset("templates/own/Slat.tpl", "Slat size=300,50 + Slat\n");
    WriteAsset("templates/own/Low.tpl", "Low size=600,100 + Line\n");
    WriteAsset("templates/own/High.tpl", "High size=600,200 + Line\n");
    StartWithoutForms();
    for (const char* name : {"Slat", "Low", "High"}) app.pools.Registered(name, std::string("own/") + name);
  }

  engine::Object& Make(std::string_view onView, std::string_view onContent) {
    const std::string name = engine::Format("own/View{0}", ++views);
    WriteAsset(
        "templates/" + name + ".tpl",
        engine::Format("View size=600,400 + Scroller elastic=no {0}\n  Content anchor=stretchTop pivot=top {1}\n",
                       onView, onContent));
    engine::Object& view = engine::Instantiate(name, app.ui.GetTraCanvasTransfrom());
    content = &view.Need<Rect>("Content");
    return view;
  }
  void ScrollTo(float y) { content->SetAnchored({0, y}); }

  static void ExpectRowsInPlace(const SlidingRows& list) {
    for (int index = list.Window().mMinIndex; const auto& row : list.Rows()) {
      EXPECT_EQ(row->object.Need<Slat>().index, index);
      EXPECT_EQ(row->object.Position(), list.GetPos(index++));
    }
  }

  ScrollView& MixedList(int count) {
    auto& list = Make("+ ScrollView spacing=10 top=30", "").Need<ScrollView>();
    std::vector<ScrollItemData> items;
    for (int i = 0; i < count; ++i) items.push_back({i % 3 == 0 ? "High" : "Low", i});
    list.AddData(items);
    list.Init();
    list.UpdateH();
    return list;
  }
  int Refreshes() const {
    int sum = 0;
    for (const Line* line : content->object.All<Line>()) sum += line->refreshes;
    return sum;
  }

  Rect* content = nullptr;
  int views = 0;
};

TEST_F(Lists, ASlideListKeepsOnlyItsWindowWhateverItsLength) {
  auto& list = Make("", "+ SlideList item=own/Slat direction=Up").Need<SlideList>("Content");
  list.mCount = 10'000;
  list.Init();
  EXPECT_EQ(list.GetScale(), 2);
  EXPECT_EQ(content->Height(), 1'000'000);
  EXPECT_EQ(list.GetPos(2), engine::Vec3(300, 250));

  ScrollTo(-5050);
  list.UpdateSlideList();
  EXPECT_EQ(list.Window().mMinIndex, 51);
  ExpectRowsInPlace(list);
  Step(10);
  EXPECT_EQ(list.Window().mMinIndex, 49) << "a few rows before the first in sight";
  ExpectRowsInPlace(list);
  EXPECT_EQ(content->object.ChildCount(), 4 + 4);
}

TEST_F(Lists, RowsMayRunToEitherSide) {
  for (const auto& [direction, sign] : {std::pair("Right", 1.0f), std::pair("Left", -1.0f)}) {
    const std::string settings = engine::Format("+ SlideItemBase item=Slat direction={0}", direction);
    auto& list = Make("horizontal vertical=no", settings).Need<SlideItemBase>("Content");
    list.SetCount(100);
    EXPECT_EQ(list.Rows().size(), 12u);
    EXPECT_EQ(content->Width(), 30'000);
    EXPECT_EQ(list.GetPos(1).x, sign * 450);

    content->SetAnchored({-sign * 15'000, 0});
    Step(10);
    EXPECT_THAT(50 - list.Window().mMinIndex, testing::AllOf(testing::Ge(1), testing::Le(5))) << direction;
    ExpectRowsInPlace(list);
  }
}

TEST_F(Lists, PooledRowsFollowTheScrollingOneAStepAndARebuildBeginsAtTheTop) {
  auto& list = Make("", "+ SlideItemBase item=Slat spacing=10").Need<SlideItemBase>("Content");
  list.SetCount(100);
  EXPECT_EQ(list.Rows().size(), 8u + 10);
  EXPECT_EQ(list.Rows()[0]->object.Scale().x, 1);
  ScrollTo(9 * 60);
  Step(2);
  EXPECT_EQ(list.Window().mMinIndex, 2);
  Step(10);
  EXPECT_EQ(list.Window().mMinIndex, 5);
  ExpectRowsInPlace(list);

  list.SetCount(3);
  Step();
  EXPECT_EQ(content->object.ChildCount(), 3);
  EXPECT_EQ(content->Anchored().y, 0);
  ExpectRowsInPlace(list);
}

TEST_F(Lists, AScrollViewMeasuresRowsThatDoNotExist) {
  ScrollView& list = MixedList(30);
  EXPECT_EQ(content->Height(), 30 + 10 * 210 + 20 * 110);
  EXPECT_EQ(list.AppointItemH(1), 30 + 210 + 110);
  EXPECT_EQ(list.AppointItemH(30), content->Height());
  EXPECT_LE(content->object.ChildCount(), 5);

  list.ClearData();
  EXPECT_EQ(content->object.ChildCount(), 0);
  list.Init();
  EXPECT_EQ(content->Height(), 30);
}

TEST_F(Lists, RowsOfMixedKindsCoverTheViewAndRestWhenItRests) {
  ScrollView& list = MixedList(30);
  for (const float y : {2000.0f, 3900.0f, 750.0f}) {
    ScrollTo(y);
    Step(40);
    for (const Line* line : content->object.All<Line>()) {
      if (!line->Show) continue;
      const int index = std::any_cast<int>(line->obj);
      EXPECT_EQ(line->object.Name(), index % 3 == 0 ? "High" : "Low");
      EXPECT_NEAR(-Rect::Of(line->object).Anchored().y, list.AppointItemH(index - 1), 0.01);
    }
    EXPECT_LE(list.AppointItemH(std::any_cast<int>(list.FindFirst()->obj) - 1), y);
    EXPECT_GE(list.AppointItemH(std::any_cast<int>(list.FindEnd()->obj)), y + 400);

    const int settled = Refreshes();
    Step(10);
    EXPECT_EQ(Refreshes(), settled);
  }
  EXPECT_LE(content->object.ChildCount(), 10);
}

TEST_F(Lists, NoRowsAreRebuiltWhileTheListRestsAnywhere) {
  MixedList(30);
  for (float y = 0; y < 500; y += 5) {
    ScrollTo(y);
    Step(3);
    const int settled = Refreshes();
    Step(3);
    ASSERT_EQ(Refreshes(), settled) << y;
  }
}

TEST(ScrollData, AnItemPutInFrontDoesNotDisturbARunFurtherDown) {
  ScrollData<int> data;
  data.AddData(std::vector{10, 20, 30});
  data.GetEndData();
  data.GetEndData();
  EXPECT_TRUE(data.RemoveHeadData());
  EXPECT_FALSE(data.RemoveEndData());
  data.AddData(5);
  EXPECT_EQ(*data.GetHeadData(), 10);
  EXPECT_EQ(*data.GetEndData(), 30);
  EXPECT_EQ(data.GetEndData(), nullptr);
}

}  // namespace
}  // namespace game
