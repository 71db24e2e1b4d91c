#pragma once

#include "frame/lists/slide_list.h"
#include "home/map/map_layout.h"

namespace game {

// A segment of the map. Its level buttons are the children of its "LevelBtnParent".
class MapItem : public engine::Component {
 public:
  using Component::Component;
  void Create() override { LevelBtnParent = object.Need("LevelBtnParent"); }

  // Numbers the buttons. Only the segment that begins with level 1 leaves `pushedBack` of them out.
  void Init(int minLevel, int mMaxIndex, int mMaxShowCount, int pushedBack);
  // Call it once for each instance.
  void Dress(const std::string& land, const std::string& landBelow, const std::string& landAbove);

  int LevelBtnCount() const { return LevelBtnParent->ChildCount(); }
  engine::Object& GetChildObj(int index) const { return LevelBtnParent->Child(index); }
  engine::Vec2 GetChildVector(int index) const { return GetChildObj(index).Position().XY(); }
  float GetChildHigh() const;
  MapSegmentShape Shape() const;

  // The size of `fitted`, shrunk to the width of `content` if that is narrower.
  static engine::Vec2 Adaptation(const engine::Rect& content, const engine::Rect& fitted);

 private:
  void ShowBorder(std::string_view side, const std::string& land);

  engine::Ref<engine::Object> LevelBtnParent;
};

// What MESSAGE_MAP_REFRESH_PAGE carries: a row of the map has got a segment whose buttons wait for their numbers.
struct MessageMapPage {
  int id = 0;  // from 0 at the bottom
  int mMaxIndex = 0, mMaxShowCount = 0;
  engine::Ref<MapItem> obj;
};

// A row of the map's list.
class MapSliderItem : public BaseSliderItem {
 public:
  using BaseSliderItem::BaseSliderItem;
  using BaseSliderItem::Init;
  void Init(int id, int mMaxIndex, int mMaxShowCount) override;

  // Null unless it shows the segment of this index now.
  MapItem* Showing(int id) const { return id == shownId ? segment.Get() : nullptr; }

 private:
  std::string crrStr;  // the pool of `segment`
  engine::Ref<MapItem> segment;
  int shownId = 0;
};

}  // namespace game
