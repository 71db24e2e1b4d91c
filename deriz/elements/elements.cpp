#include "deriz/elements/elements.h"

#include "deriz/board/pages/page.h"
#include "deriz/elements/page_elements.h"
#include "deriz/manager/level_run.h"
#include "engine/content/assets.h"
#include "engine/core/scene.h"

namespace deriz {

Elements::Elements(LevelRun& run) : settings(run.scene.assets.Settings<ElementSettings>("elements")), run(run) {
  subscriptions.push_back(run.loop.moveEnding.On([this](const TurnLoop::TypeSet& destroyed) { Spread(destroyed); }));
  subscriptions.push_back(run.loop.moveDone.On([this] {
    isSomePhonographDestroyed = false;
    Current().Convey();
  }));
}

void Elements::Furnish(EliminatePage& page, const EliminatePageData& pageData) {
  auto elements = std::make_unique<PageElements>(run, page);
  pages.push_back(elements.get());
  page.AddElement(std::move(elements));
  pages.back()->Build(pageData);
}

PageElements& Elements::Of(const EliminatePage& page) const { return *pages.at(page.PageIndex()); }

PageElements& Elements::Current() const { return Of(run.Page()); }

void Elements::Update() {
  if (std::exchange(shouldRefreshAreas, false)) Current().overlays.Refresh();
}

void Elements::Spread(const TurnLoop::TypeSet& destroyedTypes) {
  Spreading& spreading = run.reactions.spreading;
  PageOverlays& overlays = Current().overlays;
  if (!destroyedTypes[ToInt(EliminateItemType::Virus)]) overlays.PlayVirusSpreadAnimation(spreading.VirusSpread());
  if (!destroyedTypes[ToInt(EliminateItemType::Plasticine)]) {
    overlays.PlayPlasticineSpreadAnimation(spreading.PlasticineSpread());
  }
}

}  // namespace deriz
