#pragma once

#include <array>
#include <functional>
#include <vector>

#include "deriz/rules/move_curves.h"
#include "deriz/words/constants.h"
#include "deriz/words/fixed_list.h"
#include "engine/core/math.h"
#include "engine/core/object.h"
#include "engine/core/routines.h"

namespace deriz {

class EliminateGrid;
class FlightHost;

// Called with false in every step in which a flight waits or moves, and once with (true, 1, 0) at its end, even when
// that comes early because the object is gone. Only a flight that is stopped never reports its end.
using OnFlight = std::function<void(bool isFinished, float rate, float speed)>;

// In all flights, positions are in the world, and a delay of 0 or less is none. Except for missiles and tokens, the
// object is switched on as it sets off.

struct BezierFlight {
  engine::Vec3 start, corner, end;
  float timeCost = 1;  // at a `speedScale` of 1
  float delay = -1;
  bool shouldRotate = false;                  // its top points the way it flies
  const engine::Curve* animaCurve = nullptr;  // its angle over the flight, unless `shouldRotate` is set
  float cornerScale = 1;
  bool shouldResetSortingOrder = true;
  bool shouldPlayTargetCollectSound = false;
  float speedScale = 1;
  float speedAccelerate = 0;  // added to `speedScale` each second
  bool needCurve = false;     // eased by `targetFlyCurve`
};

inline constexpr size_t kMaxControlPoints = 8;
using ControlPoints = FixedList<engine::Vec2, kMaxControlPoints>;

struct BezierNFlight {
  ControlPoints points;
  float timeCost = 1;
  float delay = -1;
  bool shouldRotate = false;
  float cornerScale = 1;
  const engine::Curve* moveCurve = nullptr;
  bool shouldResetSortingOrder = true;
};

enum class SegmentMoveType { Normal, Coin };

struct Waypoint {
  engine::Vec3 position;
  float angle = 0;
  float scale = 1;
  engine::Vec3 shadowOffset{};
};

struct SegmentFlight {
  FixedList<Waypoint, 4> path;
  SegmentMoveType moveType = SegmentMoveType::Normal;
  float delay = -1;
  bool shouldResetSortingOrder = true;
  bool shouldPlayTargetCollectSound = false;
};

// A shake or a pop on the spot, then a curve to the end.
struct FlourishFlight {
  engine::Vec3 start, corner, end;
  float flourishTimeCost = 1;
  float moveTimeCost = 1;
  float delay = -1;
  float originAngle = 0;
  engine::Vec2 originScale{1, 1};
};

struct TokenFlight {
  engine::Vec3 start, corner, end;
  float timeCost = 1;
  float delay = -1;
};

// Moves flying copies. A `Routine` is for the caller to run or await; a `Handle` is under way already.
class Flights {
 public:
  using Flier = engine::Ref<engine::Object>;

  Flights(engine::Scene& scene, FlightHost& level);

  engine::Routine BezierMove(Flier go, BezierFlight flight, OnFlight onComplete = {});
  engine::Routine BezierMoveN(Flier go, BezierNFlight flight, OnFlight onComplete = {});
  // Along straight lines, faster over a longer distance. The speed it reports is the distance of that step.
  engine::Routine SegmentMove(Flier go, SegmentFlight flight, OnFlight onComplete = {});
  engine::Routine ShakeFly(Flier go, FlourishFlight flight, OnFlight onComplete = {});
  engine::Routine PopFly(Flier go, FlourishFlight flight, OnFlight onComplete = {});
  // The token for extra moves. It is shown while it waits.
  engine::Routine StepAddFly(Flier go, TokenFlight flight, OnFlight onComplete = {});
  // Spirals out from where it is, circles, and leaves along a tangent. `speed` multiplies its pace.
  engine::Routine RotateFly(Flier go, float startRadiunAngle, engine::Vec3 end, float speed, float delay,
                            OnFlight onComplete = {});

  // Appears after `delay`, lingers, lifts off up and to the left, and swings round to the target.
  engine::Handle MissleFly(const EliminateGrid& missleGrid, engine::Vec3 targetPosition, engine::Object& go,
                           float delay, OnFlight onComplete = {});
  // A spare move on its way to the cell that becomes a special piece.
  engine::Handle InteractionToPropFly(engine::Vec2 startP, engine::Vec2 cornerP, engine::Vec2 endP,
                                      engine::Object& flyGO, float delay, OnFlight onComplete = {});
  engine::Handle PropToBonusFly(engine::Vec2 startP, engine::Object& flyGO, float delay, OnFlight onComplete = {});

  // Three points, or four if the missile must swing round; all of them on the screen.
  ControlPoints MisslePath(engine::Vec2 start, engine::Vec2 target);
  engine::Vec2 LimitToScreen(engine::Vec2 point) const;

  // Each copy is drawn below those that set off before it, until the count is reset on a resting board.
  void SetSortingOrder(engine::Object& go);
  void ResetSortingOrderCount() { flyGOSortingOrderCount = FLY_SORTING_ORDER_BASE; }

  const MoveCurves curves;

 private:
  engine::Routine Flourish(Flier go, FlourishFlight flight, bool pops, OnFlight onComplete);

  FlightHost& level;
  int flyGOSortingOrderCount = FLY_SORTING_ORDER_BASE;
  std::array<std::vector<int>, kMaxControlPoints + 1> pascalTriangleMap;  // by the number of points
  engine::Routines routines;
};

}  // namespace deriz
