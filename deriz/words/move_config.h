#pragma once

namespace deriz {

// The pace of the match game. Speeds are world units a second, times seconds; a rate is progress from 0 to 1 a second.
struct EliminateMoveConfig {
  // Falls.
  static constexpr float fallStartSpeed = 4.33f;
  static constexpr float spawnStartSpeed = 4.33f;
  static constexpr float fallSpeedAcceleration = 0.67f;  // for each step, not each second
  static constexpr float fallMaxSpeed = 13.33f;
  static constexpr float fallLockCountDown = 0.03f;  // on the cell that a piece falls out of
  static constexpr float fallStartFollowSpeedMinus = 67;

  // Pieces on the board.
  static constexpr float switchSpeed = 5;        // rate
  static constexpr float syntheticSpeed = 6.5f;  // rate
  static constexpr float trainMoveSpeed = 1.5f;  // rate
  static constexpr float waveScale = 0.15f;
  static constexpr float waveSpeed = 20;

  // Flights.
  static constexpr float missleFlyDelay = 0.25f;
  static constexpr float targetFlyTimeCost = 1.8f;
  static constexpr float targetCornerScale = 1.6f;
  static constexpr float targetCornerAngle = -5;
  static constexpr float targetShakeTimeCost = 1;
  static constexpr float targetPopTimeCost = 0.8f;
  static constexpr float targetShadowCornerScale = 0.3f;
  static constexpr float stepAddCornerHeightScale = 2;
  static constexpr float stepAddFlyTimeCost = 1;
  static constexpr float stepAddFlyDelayTime = 0.1f;
  static constexpr float generateFlyTimeCost = 3;
  static constexpr float bonusTimeCoinFlyTimeCost = 0.1f;  // for each unit of the path
  static constexpr float stepToPropFlyTimeCost = 0.03f;    // for each unit of the path

  // How long nothing falls into a cell after a hit.
  static constexpr float itemDestroyLockGridFall = 0.2f;
  static constexpr float propReactLockGridFall = 0.5f;
  static constexpr float itemSyntheticLockGridFall = 0;

  // The colour ball.
  static constexpr float exchangeBallStagger = 0.08f;
  static constexpr float exchangeBallShootSpeed = 3;  // rate
  static constexpr float exchangeBallTargetFlyDelay = -1;
  static constexpr float exchangeBallBombTriggerGap = 0.03f;
  static constexpr float exchangeBallTwoTypeGap = 0.5f;

  // Matches. A match that forms while pieces still fall waits for more pieces to join it.
  static constexpr float derizDestroyTimeGap = 0;
  static constexpr float propDelayTime = 0.05f;
  static constexpr float derizDelayTime = 0.1f;

  // After a win, taps don't end the bonus time for this long.
  static constexpr float bonusTimeInteractionDelay = 1.8f;
};

}  // namespace deriz
