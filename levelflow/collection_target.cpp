#include "levelflow/collection_target.h"

#include "engine/core/format.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace game {

void CollectionTarget::SetImage(std::string_view picture) { Bind<engine::Image>("Icon").SetPicture(picture); }

void CollectionTarget::SetText(std::string_view text) { Bind<engine::Text>("Count").SetText(text); }

void TargetRow::ShowTargets(std::span<const deriz::TargetInfo> targets) {
  const std::vector<CollectionTarget*> slots = object.All<CollectionTarget>();
  for (size_t i = 0; i < slots.size(); ++i) {
    slots[i]->object.SetActive(i < targets.size());
    if (i >= targets.size()) continue;
    slots[i]->SetImage(targets[i].icon);
    // A coin level asks for no number: the player takes as many as there are moves for.
    slots[i]->SetText(targets[i].count > 0 ? engine::ToText(targets[i].count) : "");
  }
}

}  // namespace game
