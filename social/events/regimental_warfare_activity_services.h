/*
 * Pairs the stage of the team war, which starts as None, with hooks for subclasses; by default the
 * war reports itself closed and Open changes nothing.
 */
#pragma once

#include "frame/context.h"

namespace game {

enum class RegimentalWarfareEnum { None = 0, Join = 1, Open = 2, PullStage = 3, Reward = 4 };

struct RegimentalWarfareData {
  RegimentalWarfareEnum regimentalWarfareEnum = RegimentalWarfareEnum::None;
};

// The team war. Not open yet.
class RegimentalWarfareActivityServices {
 public:
  explicit RegimentalWarfareActivityServices(Context& context) : context(context) {}
  virtual ~RegimentalWarfareActivityServices() = default;

  virtual void Init() {}

  virtual bool IsOpen() { return false; }
  virtual void Open() {}

  // Public, so other code can read and change the stage directly, and Open does not touch it by
  // default.
  RegimentalWarfareData m_RegimentalWarfareData;

 protected:
  Context& context;
};

}  // namespace game
