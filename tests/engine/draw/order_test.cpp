#include "engine/draw/draw_list.h"
#include "engine/draw/drawable.h"
#include "tests/engine/ui/ui_scene.h"

namespace engine {
namespace {

TEST(DrawList, IsSortedByLayerOrderDepthAndTree) {
  const std::pair<std::string_view, std::string_view> cases[] = {
      {"T\n c + Sprite sortingLayer=EItemMiddle order=-5\n b + Sprite order=999999\n a + Sprite", "abc"},
      {"T\n c at=0,0,-1 + Sprite\n a at=0,0,3 + Sprite\n b at=0,0,3 + Sprite\n x active=no + Sprite", "abc"},
      {"T\n d + Sprite order=2\n G + SortingGroup order=1\n  c + Sprite order=50\n  H + SortingGroup\n"
       "   b + Sprite order=99\n a + Sprite",
       "abcd"},
      {"T + Canvas order=100\n e + Canvas order=103 + Image\n a + Image\n b + Particles\n d + Sprite order=101\n"
       " N + Canvas\n  c at=0,0,9 + Image",
       "abcde"},
  };
  for (const auto& [tree, expected] : cases) {
    UiScene ui;
    ui.Make(tree, ui.scene.root);
    DrawList list(ui.scene);
    std::string order;
    for (const DrawList::Item& item : list.Gather()) order += item.drawable->object.Name();
    EXPECT_EQ(order, expected) << tree;
  }
}

}  // namespace
}  // namespace engine
