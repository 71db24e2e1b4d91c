#include "engine/content/pool.h"
#include "engine/motion/clip.h"
#include "engine/sound/sounds.h"
#include "tests/support/test_scene.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

struct Jar : Component {
  using Component::Component;
  void Fields(auto& f) { f("label", label), f("sweets", sweets), f("needs", needs); }
  void Create() override { object.Need(needs); }

  std::string label, needs;
  std::vector<int> sweets{1};
};

struct Oven {
  int heat = 0;
  void Fields(auto& f) { f("heat", heat); }
};

struct TemplateTest : testing::Test, tests::TestScene {
  TemplateTest() {
    scene.assets.Register<Jar>("Jar");
    WriteAsset("templates/shop/shelf.tpl", R"(
# A comment
shelf  scale=2  + Jar needs=row/jar
  row  active=no
    jar  at=1,2 tag=coin
      + Jar label="two \"words\"" \
            sweets=3,4
)");
  }
};

TEST_F(TemplateTest, AMisspeltSettingIsNamedAndTheOthersCount) {
  WriteAsset("settings/ovens/big.json", R"({"heat": 200, "haet": 220})");
  EXPECT_EQ(scene.assets.Settings<Oven>("ovens/big").heat, 200);
  EXPECT_THAT(errors, ElementsAre("there is no setting /haet"));
}

TEST_F(TemplateTest, ACopyOfAnotherTemplateChangesOnlyWhatItNames) {
  WriteAsset("templates/room.tpl",
             "room\n  left : shop/shelf\n    row/jar at=5,5 + Jar sweets=[9]\n    lid\n  right : shop/shelf\n"
             "  third : shop/shelf + Jar needs=top/jar\n    row name=top");
  Instantiate("shop/shelf", scene.root);
  for (int instance = 0; instance < 2; ++instance) {
    const Object& room = Instantiate("room", scene.root);
    const Jar &left = room.Need<Jar>("left/row/jar"), &right = room.Need<Jar>("right/row/jar");
    EXPECT_EQ(left.label, "two \"words\"");
    EXPECT_THAT(left.sweets, ElementsAre(9));
    EXPECT_THAT(right.sweets, ElementsAre(3, 4));
    EXPECT_EQ(left.object.World(), Vec3(10, 10));
    EXPECT_FALSE(left.object.ActiveInTree());
    EXPECT_TRUE(room.Find("left/lid") && !room.Find("right/lid"));
    EXPECT_TRUE(room.Find("third/top/jar") && !room.Find("third/row"));
  }
  EXPECT_THAT(logged, ElementsAre());
}

TEST_F(TemplateTest, AMistakeInACopyIsNamedWithItsOwnFile) {
  WriteAsset("templates/lid.tpl", "lid\n  knob  + Pot");
  WriteAsset("templates/pan.tpl", "pan\n\n\n  top : lid");
  Instantiate("pan", scene.root);
  EXPECT_THAT(logged, ElementsAre(HasSubstr("templates/pan.tpl: line 2 of lid: there is no component Pot")));
}

TEST_F(TemplateTest, AMistakeIsLoggedOnceWithItsLineAndTheRestIsBuilt) {
  const char* const texts[] = {
      "a\n  b at=x", "a\n  + Pot", "a\n  + Jar sweets=many", "a\n  + Jar colour=3", "a\n  + Jar label=\"x", "a\nb",
      "a\n  b : 6",  "a\n\tb"};
  for (int number = 0; const char* text : texts) {
    WriteAsset(Format("templates/{0}.tpl", number), text);
    logged.clear();
    Instantiate(ToText(number), scene.root);
    EXPECT_EQ(Instantiate(ToText(number), scene.root).Name(), ToText(number));
    EXPECT_THAT(logged, ElementsAre(HasSubstr(Format("templates/{0}.tpl: line 2", number++))));
  }
}

TEST_F(TemplateTest, AMissingChildThrowsAndLeavesNoObject) {
  WriteAsset("templates/bare.tpl", "bare + Jar needs=lid/knob");
  EXPECT_THAT([&] { Instantiate("bare", scene.root); },
              testing::ThrowsMessage<std::runtime_error>(HasSubstr("bare.tpl: \"lid/knob\"")));
  EXPECT_FALSE(scene.root.Find("bare"));
}

TEST_F(TemplateTest, APoolHandsOutItsOldestObjectAsGoodAsNew) {
  Object& shelf = scene.root.Add("shelf");
  Pool pool("shop/shelf", shelf);
  pool.Fill(2);
  const Ref<Object> oldest = shelf.Child(0);
  Object& first = pool.Take(scene.root, {3, 4});
  EXPECT_EQ(oldest, &first);
  EXPECT_TRUE(first.ActiveInTree() && first.Scale() == (Vec2{1, 1}) && first.World() == Vec3(3, 4));
  first.Need<Jar>("row/jar").sweets.clear();
  first.Destroy();
  EXPECT_FALSE(oldest);
  pool.Shrink(0);
  EXPECT_THAT(pool.Take(scene.root).Need<Jar>("row/jar").sweets, ElementsAre(3, 4));
}

TEST_F(TemplateTest, NoNameCanLeadOutOfTheAssetsFolder) {
  EXPECT_TRUE(scene.assets.Read("templates/shop/shelf.tpl"));
  EXPECT_FALSE(scene.assets.Read("templates/../templates/shop/shelf.tpl"));
}

TEST(ShippedAssets, EveryTemplateAndClipCanBeRead) {
  tests::TestScene test;
  Assets& assets = test.scene.assets;
  for (const auto& path : assets.List(Template::kFolder, Template::kExtension)) assets.Load<Template>(path);
  for (const auto& path : assets.List(ClipSet::kFolder, ClipSet::kExtension)) assets.Load<ClipSet>(path);
  EXPECT_THAT(test.logged, ElementsAre());
}

}  // namespace
}  // namespace engine
