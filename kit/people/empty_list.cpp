#include "kit/people/empty_list.h"

#include "engine/core/object.h"
#include "frame/language/lauguage.h"

namespace game {

void ShowWhyEmpty(engine::Object& sign, ListState state) {
  constexpr int kTexts[] = {10242, 1701, 10253};
  sign.Need("Baker").SetActive(state != ListState::OnItsWay);
  sign.Need("Sign").SetActive(state == ListState::Missing);
  sign.Need("Spinner").SetActive(state == ListState::OnItsWay);
  sign.Need<Lauguage>("Words").SetLauguageID(kTexts[static_cast<int>(state)]);
}

}  // namespace game
