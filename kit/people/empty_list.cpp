#include "kit/people/empty_list.h"

#include "engine/core/object.h"
#include "frame/language/lauguage.h"

namespace game {

constexpr int kNeedsConnection = 10242, kStillEmpty = 10253;

void ShowWhyEmpty(engine::Object& sign, bool listed) {
  sign.Need("Sign").SetActive(!listed);
  sign.Need<Lauguage>("Words").SetLauguageID(listed ? kStillEmpty : kNeedsConnection);
}

}  // namespace game
