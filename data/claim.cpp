#include "data/claim.h"

#include "data/gift_configure_data.h"
#include "data/save_history.h"
#include "frame/context.h"
#include "frame/store/data_mgr.h"

namespace game {

GiftContent Claim(Context& context, int giftId, ClaimTerms terms, const std::function<void()>& markAndSave) {
  return Claim(context, context.Get<GiftConfigureData>().ContentOf(giftId), terms, markAndSave);
}

GiftContent Claim(Context& context, GiftContent items, ClaimTerms terms, const std::function<void()>& markAndSave) {
  auto transaction = context.store.Transaction();
  if (terms.onEachPhone) NoteState(context.store);
  context.Get<GiftConfigureData>().ReceiveGift(items, terms.reason, terms.announce);
  markAndSave();
  if (terms.onEachPhone) NoteSameState(context.store);
  transaction.Commit();
  return items;
}

}  // namespace game
