#pragma once

#include "frame/context.h"

namespace game {

// Keeps the whole save in the cloud.
class CloudArchiveService {
 public:
  explicit CloudArchiveService(Context& context) : context(context) {}
  virtual ~CloudArchiveService() = default;

  virtual void Init() {}
  virtual void StartUploadWork() {}
  virtual void OnUpdate() {}

 protected:
  Context& context;
};

}  // namespace game
