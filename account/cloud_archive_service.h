#pragma once

#include "data/store/user_data.h"
#include "frame/context.h"

namespace game {

// Keeps the whole save in the cloud. Nothing is uploaded yet.
class CloudArchiveService {
 public:
  explicit CloudArchiveService(Context& context) : context(context) {}
  virtual ~CloudArchiveService() = default;

  virtual void Init() {}
  virtual void StartUploadWork() {}
  virtual void OnUpdate() {}

  // Replaces the current user's save. It is static because the save store calls it before there are services.
  static bool OverrideLocalArchive(Context& context, const UserData& userData);

 protected:
  Context& context;
};

}  // namespace game
