#pragma once

#include <memory>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/core/type_name.h"

namespace engine {
class Log;
}

namespace game {

// Owns one object of each registered class for the whole run and finds it by that class's name.
class ServiceMgr {
 public:
  explicit ServiceMgr(engine::Log& log);
  ServiceMgr(const ServiceMgr&) = delete;
  ~ServiceMgr();

  // The first registration of a name wins; a second is logged and dropped. `service` may be of a derived class.
  template <class T>
  void Register(std::shared_ptr<T> service) {
    Register({engine::TypeName<T>(), engine::QualifiedTypeName<T>(), std::move(service)});
  }

  // A missing service is logged and reads as null.
  template <class T>
  T* Get() const {
    return static_cast<T*>(Get(engine::TypeName<T>(), engine::QualifiedTypeName<T>()));
  }

  template <class T>
  bool IsServiceExist() const {
    return indexByName.contains(engine::TypeName<T>());
  }

  // In the order of registration.
  std::vector<std::string_view> Names() const;

 private:
  struct Service {
    std::string_view name;
    std::string_view type;
    std::shared_ptr<void> object;
  };

  void Register(Service service);
  void* Get(std::string_view name, std::string_view type) const;

  engine::Log& log;
  std::vector<Service> services;
  std::unordered_map<std::string_view, size_t> indexByName;
};

}  // namespace game
