// When advertisements may show, and which events the attribution back end hears of.
#pragma once

#include <string>
#include <string_view>

namespace game {

namespace AdStartegy {
// Only row "1" is read.
struct Common {
  static constexpr std::string_view kSheet = "AdStartegy_Common";
  std::string id;
  std::string OnlineParametersKey;  // the remote parameter that may replace the rows of Local

  void Fields(auto& f) {
    f("id", id);
    f("OnlineParametersKey", OnlineParametersKey);
  }
};

struct Local {
  static constexpr std::string_view kSheet = "AdStartegy_Local";
  std::string page;  // the placement
  int openLevel = 0;
  std::string CDs;        // seconds before the day's 1st, 2nd, ... show, joined by ";"; the last one repeats
  int frequency = 0;      // chances to show after which an interstitial skips its wait
  int TheDailyLimit = 0;  // negative: no limit
  int Enabled = 0;        // only 1 is on

  void Fields(auto& f) {
    f("page", page);
    f("openLevel", openLevel);
    f("CDs", CDs);
    f("frequency", frequency);
    f("TheDailyLimit", TheDailyLimit);
    f("Enabled", Enabled);
  }
};

// Nothing reads this sheet.
struct Cloud : Local {
  static constexpr std::string_view kSheet = "AdStartegy_Cloud";
};
}  // namespace AdStartegy

namespace TrackEventData {
struct Adjust {
  static constexpr std::string_view kSheet = "TrackEventData_Adjust";
  std::string adjustID;
  std::string eventName;
  std::string nickName;
  std::string note;
  int conditionType = 0;  // on the first detail: 0 none, 1 at least, 2 inside an interval, 3 equal
  std::string condition;
  int trackFrequency = 0;  // 2 every time, 3 once a day, else once

  void Fields(auto& f) {
    f("adjustID", adjustID);
    f("eventName", eventName);
    f("nickName", nickName);
    f("note", note);
    f("conditionType", conditionType);
    f("condition", condition);
    f("trackFrequency", trackFrequency);
  }
};
}  // namespace TrackEventData

namespace TrackerAdjust {
// Nothing reads this sheet.
struct Events : TrackEventData::Adjust {
  static constexpr std::string_view kSheet = "TrackerAdjust_Events";
};
}  // namespace TrackerAdjust

}  // namespace game
