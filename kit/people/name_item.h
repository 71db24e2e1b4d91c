#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "engine/core/date_time.h"
#include "frame/forms/base_item.h"

namespace engine {
class Text;
}

namespace game {

// Players write the end of their pass on the server's clock.
engine::UtcTime VipEndInUtc(engine::DateTime passCheckVip);

// Sits on a text and shows a player's name there, in gold for as long as that player's pass lasts; the template is
// "social/Name". The plain name has the text's own colour and, unless `outlined`, no outline. A long name is cut to
// fit.
class NameItem : public BaseItem {
 public:
  // Each may be empty, and runs whenever its look is drawn.
  struct Actions {
    std::function<void()> normalAction, vipAction;
  };

  using BaseItem::BaseItem;
  void Fields(auto& f) { f("vipColor", vipColor), f("outlined", outlined); }
  void Create() override;

  // The player's own name, kept up to date.
  void Init() override { Init(Actions{}); }
  void Init(Actions actions);
  // Another player's name, already decoded. `vip` is when it turns plain.
  void Init(std::string name, engine::UtcTime vip, Actions actions = {});

 private:
  void OnDestroy() override { vipEnd.End(); }
  void Draw(std::string_view name, double vipSeconds, const Actions& actions, std::function<void()> again);
  void Plain(std::string_view name);
  void Vip(std::string_view name);
  void NameUpdate();

  engine::Color vipColor{252 / 255.0f, 204 / 255.0f, 42 / 255.0f, 1};
  bool outlined = false;

  engine::Ref<engine::Text> text;
  engine::Color plainColor;
  std::optional<engine::Color> outline;
  engine::Hold vipEnd;
  bool golden = false;
};

}  // namespace game
