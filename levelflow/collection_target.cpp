#include "levelflow/collection_target.h"

#include "engine/core/format.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace game {

void CollectionTarget::Create() {
  icon = Bind<engine::Image>("Icon");
  count = Bind<engine::Text>("Count");
}

void CollectionTarget::SetImage(std::string_view picture) { icon->SetPicture(picture); }

void CollectionTarget::SetText(std::string_view text) { count->SetText(text); }

void TargetRow::ShowTargets(const std::optional<std::vector<deriz::TargetInfo>>& targets) {
  const std::vector<CollectionTarget*> slots = object.All<CollectionTarget>();
  for (size_t i = 0; i < slots.size(); ++i) {
    const bool used = targets && i < targets->size();
    slots[i]->object.SetActive(used);
    if (!used) continue;
    const deriz::TargetInfo& target = (*targets)[i];
    slots[i]->SetImage(target.icon);
    // A coin level asks for no number: the player takes as many as there are moves for.
    slots[i]->SetText(target.count > 0 ? engine::ToText(target.count) : "");
  }
}

}  // namespace game
