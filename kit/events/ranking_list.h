#pragma once

#include <optional>
#include <span>
#include <string>

#include "frame/lists/scroll_view.h"

namespace game {

// A scrolling ranking with the player's own row pinned to its foot while that row lies further down. Without rows it
// shows the baker and a line of text. The template is "events/RankingList". Its child "Pinned" needs one row of each
// kind that can be pinned.
class RankingList : public UIBehaviour {
 public:
  enum class Scroll { ToTop, Stay };

  using UIBehaviour::UIBehaviour;
  void Create() override;
  void LateUpdate() override;

  // Both unpin. The second makes `count` rows of one pool, each with its index as `obj`.
  void Fill(std::span<const ScrollItemData> rows, Scroll scroll = Scroll::ToTop);
  void Fill(const std::string& pool, int count, Scroll scroll = Scroll::ToTop);
  // Pins a copy of the row at this index. An index without a row unpins. Of several kinds of row, the one that is named
  // like the row's pool is used.
  void Pin(int index);

  ScrollView& View() const { return *view; }

 private:
  ScrollViewItem* PinnedRowFor(const std::string& pool) const;

  engine::Ref<ScrollView> view;
  engine::Ref<engine::Object> content, pinned;
  std::optional<float> ownRowBottom;  // below the content's top
};

}  // namespace game
