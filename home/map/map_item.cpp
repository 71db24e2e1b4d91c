#include "home/map/map_item.h"

#include "engine/content/template.h"
#include "engine/core/format.h"
#include "engine/ui/image.h"
#include "engine/ui/rect.h"
#include "frame/constants/asset_names.h"
#include "frame/constants/topics.h"
#include "frame/resources/object_pool_mgr.h"

namespace game {

void MapItem::Init(int minLevel, int mMaxIndex, int mMaxShowCount, int pushedBack) {
  const int skipped = minLevel == 1 ? pushedBack : 0;
  for (int i = 0; i < LevelBtnCount(); ++i) {
    GetChildObj(i).Need<BaseSliderItem>().Init(i < skipped ? 0 : minLevel + i - skipped, mMaxIndex, mMaxShowCount);
  }
}

void MapItem::Dress(const std::string& land, const std::string& landBelow, const std::string& landAbove) {
  engine::Instantiate(engine::Format("home/lands/{0}/{1}", land, object.Name()), object.Need("Land"));
  if (landBelow != land) ShowBorder("BorderBelow", land);
  if (landAbove != land) ShowBorder("BorderAbove", landAbove);
}

// The border lies across the line between two segments. Both show it, since either may be drawn above the other.
void MapItem::ShowBorder(std::string_view side, const std::string& land) {
  auto& border = object.Need<engine::Image>(side);
  border.object.SetActive(true);
  border.SetPicture("places/border_" + land);
}

float MapItem::GetChildHigh() const { return engine::Rect::Of(object).Height() * object.Scale().y; }

MapSegmentShape MapItem::Shape() const {
  MapSegmentShape shape{GetChildHigh(), {}};
  for (int i = 0; i < LevelBtnCount(); ++i) shape.buttons.push_back(GetChildVector(i));
  return shape;
}

engine::Vec2 MapItem::Adaptation(const engine::Rect& content, const engine::Rect& fitted) {
  return content.Width() < fitted.Width() ? fitted.Size() * (content.Width() / fitted.Width()) : fitted.Size();
}

void MapSliderItem::Init(int id, int mMaxIndex, int mMaxShowCount) {
  if (segment) context.pools.SavePrefab(crrStr, segment->object);
  object.SetName(engine::ToText(id));
  shownId = id;
  crrStr = ProConst::LEVEL_MAP_ITEM[static_cast<size_t>(id) % ProConst::LEVEL_MAP_ITEM.size()];
  segment = context.pools.TakePrefab(crrStr, object).Need<MapItem>();
  object.SetIndex(id == mMaxIndex ? 0 : -1);
  SendMessage(ProConst::MESSAGE_MAP_REFRESH_PAGE, MessageMapPage{id, mMaxIndex, mMaxShowCount, segment});
}

}  // namespace game
