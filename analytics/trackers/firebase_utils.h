#pragma once

#include <string>

#include "frame/store/data_mgr.h"

// Two values that conversion measurement stores on the device.
namespace game::FirebaseUtils {

inline constexpr const char* kOdmInitiateStateKey = "firebase-odm-initiate-state";
inline constexpr const char* kUserEmailKey = "first-login-user-email";

inline int FirebaseOdmInitiateState(DataMgr& store) { return store.GetGlobalObjectData<int>(kOdmInitiateStateKey); }
inline void SetFirebaseOdmInitiateState(DataMgr& store, int state) {
  store.SaveGlobalObjectData(kOdmInitiateStateKey, state);
}

inline std::string UserEmail(DataMgr& store) { return store.GetGlobalObjectData<std::string>(kUserEmailKey); }
inline void SetUserEmail(DataMgr& store, const std::string& email) { store.SaveGlobalObjectData(kUserEmailKey, email); }

}  // namespace game::FirebaseUtils
