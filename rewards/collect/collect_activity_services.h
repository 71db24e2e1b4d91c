#pragma once

#include "frame/context.h"

namespace game {

enum class CollectActivityEnum { NotOpen = 0, Open = 1 };

struct CollectActivityDate {
  int id = 0;  // the EliminateItemType that is collected
  CollectActivityEnum collectActivityEnum = CollectActivityEnum::NotOpen;
};

// The collect event. Not open yet.
class CollectActivityServices {
 public:
  explicit CollectActivityServices(Context& context) : context(context) {}
  virtual ~CollectActivityServices() = default;

  virtual void Init() {}

  virtual bool IsPopUp() { return false; }
  virtual void OpenPopUp() {}
  virtual int NowCollectNum() { return 0; }
  bool IsRunning() const { return m_collectActivityDate.collectActivityEnum == CollectActivityEnum::Open; }

  CollectActivityDate m_collectActivityDate;

 protected:
  Context& context;
};

}  // namespace game
