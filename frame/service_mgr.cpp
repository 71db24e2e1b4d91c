#include "frame/service_mgr.h"

#include <string>

#include "engine/core/log.h"

namespace game {

ServiceMgr::ServiceMgr(engine::Log& log) : log(log) {}

// Destroys the last service first, since each may use earlier ones until its end.
ServiceMgr::~ServiceMgr() {
  while (!services.empty()) {
    indexByName.erase(services.back().name);
    const Service last = std::move(services.back());
    services.pop_back();
  }
}

void ServiceMgr::Register(Service service) {
  if (!indexByName.emplace(service.name, services.size()).second) {
    log.Error("service重复注册：" + std::string(service.name));
    return;
  }
  services.push_back(std::move(service));
}

void* ServiceMgr::Get(std::string_view name, std::string_view type) const {
  const auto found = indexByName.find(name);
  if (found != indexByName.end() && services[found->second].type == type) return services[found->second].object.get();
  log.Error("尝试获取的service不存在：" + std::string(name));
  return nullptr;
}

std::vector<std::string_view> ServiceMgr::Names() const {
  std::vector<std::string_view> names;
  for (const Service& service : services) names.push_back(service.name);
  return names;
}

}  // namespace game
