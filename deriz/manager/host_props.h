#pragma once

#include <span>
#include <vector>

#include "deriz/eliminate_types.h"
#include "engine/core/math.h"
#include "engine/core/routine.h"

namespace deriz {

class EliminateGrid;
class LevelRun;
struct PropPlacement;

// Special pieces that the host hands in: chosen before the level, sent by a live event or won with a video. Decides
// what they are and where they go.
class HostProps {
 public:
  explicit HostProps(LevelRun& run) : run(run) {}

  // Replaces what is still queued.
  void SetPreProps(std::span<const PrePropType> preProps, bool watched, ActivityPropSendShowStyle activityStyle,
                   std::span<const PrePropType> activityProps);
  // For the turn loop: places the queue if there are cells for all of it, and returns whether it did.
  bool PlaceQueued();

  // Places them at once, as many as there are cells for.
  void VideoPropToGrid(std::span<const PrePropType> videoPropTypes, engine::Vec2 startScreenPosition);
  // Call it when the props of a basket have reached their cells. Any of the cells may be null.
  void BasketPropToGrid(EliminateGrid* missleGrid, EliminateGrid* bombGrid, EliminateGrid* exchangeGrid);

  // Call it when a special piece was made in this cell. Near the end of the moves the host may offer more for a video.
  void TryOpenVideoPropChest(const EliminateGrid& syntheticGrid);

 private:
  std::vector<EliminateItemType> PrePropTypeToItemType(std::span<const PrePropType> props, int lineDraws);
  void AddPropsForVideo();
  engine::Routine SendEventProps(std::vector<PropPlacement> placements);

  LevelRun& run;
  std::vector<EliminateItemType> preSendProps;
  std::vector<EliminateItemType> activitySendProps;
  ActivityPropSendShowStyle activityPropSendShowStyle = ActivityPropSendShowStyle::None;
};

}  // namespace deriz
