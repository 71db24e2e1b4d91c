#include "features/starter/beginner_pack_entrance.h"

#include "features/starter/beginner_pack_services.h"
#include "features/starter/beginner_pack_ui_form.h"

namespace game {

void BeginnerPackEntrance::Refresh() {
  const auto& pack = context.Get<BeginnerPackServices>();
  SetShown(pack.GetBeginnerPackEnum() == BeginnerPackEnum::Open && pack.GetBeginnerPackShop());
  countdown->For(pack.GetSurplusTime());
}

void BeginnerPackEntrance::OnEntrance() { BeginnerPackUIForm::Show(context); }

}  // namespace game
