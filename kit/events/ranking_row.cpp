#include "kit/events/ranking_row.h"

#include "engine/core/format.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "kit/people/fitted_text.h"
#include "kit/people/head_item.h"
#include "kit/people/name_item.h"
#include "kit/people/pictures.h"

namespace game {

using engine::Image;
using engine::Text;

void RankingRow::Create() {
  Keep(Bind<engine::Button>("_GiftBox").tapped.On([this] {
    if (!giftTapped) return;
    Click();
    giftTapped(Bind("_GiftBox"));
  }));
}

void RankingRow::ShowPlace(int rank, bool own) {
  Bind("_EntranceAnimation").SetActive(true);
  Bind<Image>("_BG").SetPicture(own ? myBG : otherBG);
  Bind<Text>("_Text").SetColor(own ? myScore : otherScore);
  const bool medal = rank >= 1 && rank <= std::ssize(ranks);
  Bind("_RankImg").SetActive(medal);
  Bind("_RankTxt").SetActive(!medal);
  if (medal) Bind<Image>("_RankImg").SetPicture(ranks[rank - 1]);
  Bind<Text>("_RankTxt").SetText(engine::ToText(rank));
  Bind("_GiftBox").SetActive(false);
  ShowNote("");
}

void RankingRow::ShowNothing() { Bind("_EntranceAnimation").SetActive(false); }

void RankingRow::ShowOwnPlayer() {
  ShowEmblem(/*team=*/false);
  Bind<HeadItem>("_headPortrait").Init(/*redDot=*/false);
  Bind<NameItem>("_Name").Init();
}

void RankingRow::ShowPlayer(std::string name, std::string_view headName, engine::DateTime passCheckVip) {
  ShowEmblem(/*team=*/false);
  Bind<HeadItem>("_headPortrait").Init(headName, passCheckVip);
  Bind<NameItem>("_Name").Init(std::move(name), VipEndInUtc(passCheckVip));
}

void RankingRow::ShowTeam(std::string name, std::string_view badge) {
  ShowEmblem(/*team=*/true);
  Bind<Image>("_logo").SetPicture(BadgePicture(badge));
  Bind<NameItem>("_Name").Init(std::move(name), engine::UtcTime{});
}

void RankingRow::ShowEmblem(bool team) {
  Bind("_logo").SetActive(team);
  Bind("_headPortrait").SetActive(!team);
}

void RankingRow::ShowNote(std::string_view words) {
  ShowOneLine(Bind<Text>("_Note"), words);
  engine::Rect& name = Bind<engine::Rect>("_Name");
  name.SetAnchored({name.Anchored().x, words.empty() ? 0 : noteLift});
}

void RankingRow::ShowScore(int64_t score) { ShowOneLine(Bind<Text>("_Text"), engine::ToText(score)); }

void RankingRow::ShowGift(std::string_view picture, std::function<void(engine::Object&)> tapped) {
  Bind("_GiftBox").SetActive(true);
  Bind<Image>("_GiftBox").SetPicture(picture);
  Bind<engine::Button>("_GiftBox").interactable = static_cast<bool>(tapped);
  giftTapped = std::move(tapped);
}

}  // namespace game
