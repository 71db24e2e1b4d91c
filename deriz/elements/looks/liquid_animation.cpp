#include "deriz/elements/looks/liquid_animation.h"

#include <algorithm>
#include <span>

#include "deriz/elements/looks/cell_sprite.h"
#include "engine/core/object.h"
#include "engine/motion/clip_player.h"

namespace deriz {
namespace {

// The codes of each direction in which the liquid can flow. Codes with neighbours only at corners, and none at a side,
// have no direction.
constexpr int kUp[] = {2,   3,   6,   7,   10,  14,  34,  35,  42,  47,  66,  67,  70,  71,  78,  98,  99,
                       106, 111, 130, 131, 134, 135, 142, 163, 170, 175, 195, 198, 199, 227, 258, 259, 262,
                       263, 266, 270, 291, 303, 322, 323, 326, 327, 334, 355, 367, 387, 390, 391, 398, 455};
constexpr int kDown[] = {128, 129, 132, 133, 136, 140, 160, 161, 168, 192, 193, 194, 196, 197, 224, 225, 226, 384, 385,
                         386, 388, 389, 392, 394, 396, 397, 448, 449, 450, 451, 452, 453, 454, 488, 489, 490, 492, 493};
constexpr int kLeft[] = {8,   9,   12,  13,  33,  40,  41,  45,  72,  73,  74,  76,  77,  104, 105, 108, 109, 137, 138,
                         141, 169, 203, 207, 235, 264, 265, 268, 269, 328, 329, 330, 332, 333, 361, 393, 459, 463};
constexpr int kRight[] = {32,  36,  37,  44,  96,  97,  100, 101, 162, 164, 165, 172, 173,
                          228, 229, 288, 289, 290, 292, 293, 296, 297, 298, 300, 301, 352,
                          353, 354, 356, 357, 360, 362, 364, 365, 422, 423, 430, 486, 487};
constexpr int kUpLeft[] = {11, 15, 43, 75, 79, 107, 139, 143, 171, 239, 267, 271, 299, 331, 335, 363, 395, 399, 427};
constexpr int kUpRight[] = {38, 39, 46, 102, 103, 110, 166, 167, 174, 230, 231, 238, 294, 295, 302, 358, 359, 366, 431};
constexpr int kDownLeft[] = {200, 201, 202, 204, 205, 206, 232, 233, 234, 236, 237, 456, 457, 458, 460, 461, 462, 491};
constexpr int kDownRight[] = {416, 417, 418, 419, 420, 421, 424, 425, 426, 428, 429, 480, 481, 482, 483, 484, 485, 494};
constexpr int kMiddle[] = {0, 495};

struct Flow {
  std::string_view state;
  std::span<const int> codes;
};
constexpr Flow kFlows[] = {
    {"up", kUp},          {"down", kDown},        {"left", kLeft},          {"right", kRight},
    {"up_left", kUpLeft}, {"up_right", kUpRight}, {"down_left", kDownLeft}, {"down_right", kDownRight},
    {"middle", kMiddle}};

}  // namespace

int LiquidCode(const Grid<bool>& cells, Coord at) {
  int code = 0;
  for (int h = 1; h >= -1; --h) {
    for (int w = -1; w <= 1; ++w) code = 2 * code + ((h != 0 || w != 0) && cells.At(at + Coord{h, w}));
  }
  return code;
}

std::string_view FlowOfCode(int code) {
  const auto* flow =
      std::ranges::find_if(kFlows, [code](const Flow& one) { return std::ranges::binary_search(one.codes, code); });
  return flow == std::end(kFlows) ? "" : flow->state;
}

void EliminateLiquidAnimation::PlayAnimation(Coord cell, int state, std::function<void()> onComplete) {
  onAnimationComplete = std::move(onComplete);
  object.SetPosition(PositionOf(cell));
  object.SetActive(true);
  if (object.Need<engine::ClipPlayer>().Play(FlowOfCode(state)) == 0) OnAnimationDone();
}

void EliminateLiquidAnimation::ClipEvent(std::string_view name) {
  if (name == "OnAnimationDone") OnAnimationDone();
}

void EliminateLiquidAnimation::OnAnimationDone() {
  object.SetActive(false);
  if (const auto complete = std::exchange(onAnimationComplete, nullptr)) complete();
}

}  // namespace deriz
