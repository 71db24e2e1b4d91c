#pragma once

namespace game {

struct Context;

// Tells the pools where their templates lie. Nothing is made or read yet.
void RegisterHomePools(Context& context);
// Queues the templates that the first screens need.
void PreloadHomeTemplates(Context& context);

}  // namespace game
