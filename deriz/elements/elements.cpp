#include "deriz/elements/elements.h"

#include "deriz/board/pages/page.h"
#include "deriz/rules/rule_host.h"
#include "engine/content/assets.h"

namespace deriz {

Elements::Elements(engine::Assets& assets, const RuleHost& level)
    : settings(assets.Settings<ElementSettings>("elements")), level(level) {}

PageElements& Elements::Of(const EliminatePage& page) const { return *pages.at(page.PageIndex()).elements; }

PageElements& Elements::Current() const { return Of(level.Page()); }

Busy& Elements::AtWork(const EliminatePage& page) { return pages.at(page.PageIndex()).atWork; }

}  // namespace deriz
