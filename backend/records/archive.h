#pragma once

#include "backend/records/reply.h"

namespace game {

// Made from the reply's text. Code 100 stands for every failure on the way.
struct Res_UploadArchive {
  int code = 0;
  std::string uploadCode;
};

// Made from the reply's headers.
struct Res_DownloadArchive {
  int code = 0;
  std::string uploadCode;
  void Wire(auto& w) { w(uploadCode); }
};

struct DataEvent {
  std::string projectId, userId, baseData, eventData;
  void Wire(auto& w) const { w(projectId, userId, baseData, eventData); }
};

struct Res_DataEvent {
  int code = 0;
};

}  // namespace game
