#include "deriz/reactions/reaction_families.h"

namespace deriz {

ReactionFamilies::ReactionFamilies(LevelRun& run, EliminateReact& react)
    : swaps(run, react),
      synthesis(run, react),
      flights(run, react),
      hits(run, react),
      removal(run, react),
      firing(run, react),
      areas(run, react),
      blasts(run, react),
      missiles(run, react),
      boosters(run, react),
      props(run, react),
      bonusTime(run, react),
      shuffle(run, react),
      dye(run, react),
      generation(run, react),
      bubbles(run, react),
      spreading(run, react) {}

ReactionParts ReactionFamilies::All() {
  return {swaps,    synthesis, flights,   hits,    removal, firing,     areas,   blasts,   missiles,
          boosters, props,     bonusTime, shuffle, dye,     generation, bubbles, spreading};
}

}  // namespace deriz
