#pragma once

#include <any>
#include <deque>
#include <span>
#include <string>
#include <utility>

namespace game {

struct ScrollItemData {
  std::string InstantiateName;  // The pool of the row that shows it.
  std::any obj;
};

// The items of a list, top first, and the unbroken run of them that has rows now.
template <class T>
class ScrollData {
 public:
  // Both add the next item at that end to the run; an empty run begins with the list's first. Null at the list's end.
  const T* GetHeadData() {
    if (shown == 0) return BeginRun();
    if (first == 0) return nullptr;
    ++shown;
    return &allDatas[--first];
  }
  const T* GetEndData() {
    if (shown == 0) return BeginRun();
    return first + shown < allDatas.size() ? &allDatas[first + shown++] : nullptr;
  }

  // The last item of the run always stays.
  bool RemoveHeadData() {
    if (!RemoveEndData()) return false;
    ++first;
    return true;
  }
  bool RemoveEndData() {
    if (shown < 2) return false;
    --shown;
    return true;
  }

  void AddData(std::span<const T> items) { allDatas.insert(allDatas.end(), items.begin(), items.end()); }
  // Adds an item before all others. A run that begins at the top then includes it, though no row shows it; one further
  // down keeps its items.
  void AddData(T item) {
    allDatas.push_front(std::move(item));
    ++(first == 0 ? shown : first);
  }

  void ClearCurData() { first = shown = 0; }
  void Clear() {
    allDatas.clear();
    ClearCurData();
  }

  // The index of the run's first item, and how many it has.
  std::pair<size_t, size_t> GetRun() const { return {first, shown}; }
  int GetFirstIndex() const { return static_cast<int>(first); }
  const std::deque<T>& GetDataCount() const { return allDatas; }

 private:
  const T* BeginRun() {
    if (allDatas.empty()) return nullptr;
    shown = 1;
    return &allDatas.front();
  }

  std::deque<T> allDatas;
  size_t first = 0, shown = 0;
};

}  // namespace game
