#pragma once

#include "kit/events/event_entrance.h"

namespace engine {
class Image;
class Skeleton;
}  // namespace engine

namespace game {

class ChestServices;

// A chest's tile on the map, with its bar. A tap opens a full chest and bounces any other.
class ChestEntrance : public EventEntrance {
 public:
  using EventEntrance::EventEntrance;
  void Create() override;

 protected:
  virtual ChestServices& Chest() const = 0;

  // Both show the chest's count: the first at once, the second after the bar has grown to it.
  void ShowCount();
  engine::Routine GrowToCount();
  // The tile takes no taps while the returned hold lives.
  engine::Hold Busy();

  engine::Ref<engine::Skeleton> SkeletonGraphicGiftbox;
  int CrrNum = 0;  // the count that is shown

 private:
  void OnEntrance() override;
  void SetText(int num);
  float Fill() const;

  engine::Ref<engine::Image> Schedule;
  int busy = 0;
};

class StarChestEntrance : public ChestEntrance {
 public:
  using ChestEntrance::ChestEntrance;
  void Init() override;

 private:
  ChestServices& Chest() const override;
  void Refresh() override;
  void OnOpen();
  engine::Routine MessageUpdate();
  engine::Routine DropStars(int initNum, int endNum);
};

class LevelChestEntrance : public ChestEntrance {
 public:
  using ChestEntrance::ChestEntrance;
  void Init() override;

 private:
  ChestServices& Chest() const override;
  void Refresh() override;
};

}  // namespace game
