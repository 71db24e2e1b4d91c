#include "home/map/map_head_up.h"

#include "engine/core/format.h"
#include "engine/motion/sequence.h"
#include "engine/ui/rect.h"
#include "engine/ui/text.h"
#include "features/collection/collect_activity_services.h"
#include "features/collection/names.h"
#include "features/teams/names.h"
#include "features/teams/team_services.h"
#include "frame/constants/topics.h"
#include "frame/forms/tavrin_helper.h"
#include "frame/layout/clear_of_notch.h"
#include "frame/layout/coordinate_transformation.h"
#include "kit/people/head_item.h"

namespace game {
namespace {

using engine::Rect;

constexpr float kColumnsTop = -135, kColumnsBelowCollectBar = -249;
constexpr engine::Vec2 kUp{0, 1}, kRight{1, 0};

}  // namespace

void MapHeadUp::Init() {
  pieces = {{Bind("Collect"), kUp, &upDown},       {Bind("Top"), kUp, &upDown},
            {Bind("ClearanceBtn"), -kUp, &upDown}, {TavrinHelper::NeedNear(object, "Navigation"), -kUp, &upDown},
            {Bind("Left"), -kRight, &leftRight},   {Bind("Right"), kRight, &leftRight}};
  CollectActivitye();
  ReceiveMessage(ProConst::MESSAGE_COLLECT_CLOSE, [this] { PlaceColumns(/*belowCollectBar=*/false); });
  ReceiveMessage(ProConst::MESSAGE_MAIN_COLLECT_INIT, this, &MapHeadUp::CollectActivitye);
  MessageUpdateTeamFreeLives();
  ReceiveMessage(ProConst::MESSAGE_UPDATE_TEAM_FREE_LIVES, this, &MapHeadUp::MessageUpdateTeamFreeLives);
  Bind<HeadItem>("HeadPortrait").Init(/*redDot=*/true);
  RigisterButtonObjectEvent(Bind("HeadPortrait"), [this] { SendMessage(ProConst::MESSAGE_MAP_SETTING); });
  ReceiveMessage(ProConst::MESSAGE_MAIN_ENTERANIMATION, this, &MapHeadUp::EnterAnimation);
  ReceiveMessage(ProConst::MESSAGE_MAIN_EXITANIMATION, this, &MapHeadUp::ExitAnimation);
}

void MapHeadUp::CollectActivitye() { PlaceColumns(context.Get<CollectActivityServices>().IsRunning()); }

void MapHeadUp::PlaceColumns(bool belowCollectBar) {
  for (const char* name : {"Left", "Right"}) {
    Rect& column = Bind<Rect>(name);
    const float top = belowCollectBar ? kColumnsBelowCollectBar : kColumnsTop;
    column.SetAnchored({column.Anchored().x, top - NotchHeight(scene)});
  }
}

void MapHeadUp::MessageUpdateTeamFreeLives() {
  const size_t lives = context.Get<TeamServices>().lives.GetUserEmailsList().size();
  Bind("TeamFreeLives").SetActive(lives > 0);
  Bind<engine::Text>("TeamFreeLivesText").SetText(engine::ToText(lives));
  Bind("LiveAddImage").SetActive(lives == 0);
}

void MapHeadUp::Piece::SetAway(float distance) {
  object->SetPosition(object->Position() + engine::Vec3(outwards * (distance - away)));
  away = distance;
}

void MapHeadUp::ExitAnimation() {
  for (Piece& piece : pieces) {
    piece.motion.Stop();
    piece.SetAway(piece.entry->Move);
  }
}

void MapHeadUp::EnterAnimation(const std::function<void()>& callback) {
  for (Piece& piece : pieces) {
    const auto path = engine::Path::Polyline({{piece.away, 0}, {-piece.entry->ResilienceMove, 0}, {0, 0}});
    piece.motion.Stop();
    piece.motion =
        engine::Sequence(object)
            .Wait(piece.entry->WaitTime)
            .Number(0, 1, piece.entry->EntryTime, [&piece, path](float share) { piece.SetAway(path(share).x); })
            .Go();
  }
  if (callback) engine::Sequence(object).Wait(HomeScreenWaiting).Then(callback).Go();
}

void ColumnScale::Create() {
  LeftObj = object.Need("Left");
  RightObj = object.Need("Right");
}

void ColumnScale::Update() {
  float scale = 1;
  for (engine::Object* column : {LeftObj.Get(), RightObj.Get()}) {
    const Rect& rect = Rect::Of(*column);
    const float lack = Higth - CoordinateTransformation::DistanceBottom(rect, Rect::Of(object));
    const float lowerEdge = rect.Local().min.y;
    if (lack > 0 && lowerEdge < 0) scale = std::min(scale, (lowerEdge + lack) / lowerEdge);
  }
  LeftObj->SetScale(scale);
  RightObj->SetScale(scale);
}

}  // namespace game
