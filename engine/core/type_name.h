#pragma once

#include <string_view>

namespace engine {

// The name of a type with its namespaces, as the compiler spells it. The type may be incomplete.
template <class T>
constexpr std::string_view QualifiedTypeName() {
  constexpr std::string_view signature = __PRETTY_FUNCTION__;
  constexpr size_t start = signature.find("T = ") + 4;
  constexpr size_t semicolon = signature.find(';', start);
  return signature.substr(start, (semicolon == signature.npos ? signature.rfind(']') : semicolon) - start);
}

constexpr std::string_view WithoutNamespaces(std::string_view name) { return name.substr(name.rfind(':') + 1); }

// The name of a class without its namespaces: what services and forms are known by.
template <class T>
constexpr std::string_view TypeName() {
  constexpr std::string_view name = WithoutNamespaces(QualifiedTypeName<T>());
  return name;
}

}  // namespace engine
