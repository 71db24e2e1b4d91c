#pragma once

#include <span>
#include <string_view>

namespace game {

// An event that the publisher's back end knows.
struct CatalogueEvent {
  std::string_view name;
  std::string_view fields;  // the names of its details, in their order, separated by spaces
};

std::span<const CatalogueEvent> EventCatalogue();

}  // namespace game
