#include "levelflow/continues/resurrection_services.h"

#include "data/all_level_data.h"
#include "data/eliminate_data.h"
#include "data/excel_mgr.h"
#include "data/sheets/levels.h"
#include "data/temporary_data.h"
#include "frame/constants/storage_keys.h"
#include "frame/constants/topics.h"
#include "frame/store/data_mgr.h"

namespace game {

void ResurrectionServices::Init() {
  data = context.store.GetObjectData<ResurrectionData>(ProConst::DATA_RESURRECTION);
  subscriptions.Add(ProConst::MESSAGE_UPDATE_VICTORY, this, &ResurrectionServices::Victory);
  subscriptions.Add(ProConst::MESSAGE_UPDATE_FAIL, this, &ResurrectionServices::Fail);
}

int ResurrectionServices::GetExtraSteps() {
  if (context.temporary.InLevel != context.Get<AllLevelData>().CurrentMaxLevel()) return 0;
  int steps = 0;
  for (const Resurrection::Sheet2& row : context.tables.GetList<Resurrection::Sheet2>()) {
    if (data.fail < row.Fail) break;
    steps = row.Step;
  }
  return steps;
}

void ResurrectionServices::Victory(const EliminateData& content) {
  if (content.ClearanceNewLevel) SetFail(0);
}

void ResurrectionServices::Fail(const EliminateFailData& content) {
  if (content.ClearanceNewLevel && content.FailureType == EliminateFailData::kOutOfMoves) SetFail(data.fail + 1);
}

void ResurrectionServices::SetFail(int fail) {
  data.fail = fail;
  context.store.SaveObjectData(ProConst::DATA_RESURRECTION, data);
}

}  // namespace game
