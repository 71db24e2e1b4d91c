#pragma once

#include <memory>
#include <string>

namespace engine {

// Plays the voices. This base class is silent, and no rule can tell the difference.
class Speakers {
 public:
  static constexpr int kNoChannel = -1;

  virtual ~Speakers() = default;
  virtual bool Audible() const { return false; }
  // Returns a channel, which is the caller's until it stops it or lets the rest of the sound ring out.
  virtual int Play(const std::string& /*file*/, bool /*loop*/, float /*volume*/) { return kNoChannel; }
  virtual void SetVolume(int /*channel*/, float /*volume*/) {}
  virtual void SetSide(int /*channel*/, float /*side*/) {}
  virtual void Stop(int /*channel*/) {}
  // Pauses or resumes all voices.
  virtual void SetPaused(bool /*paused*/) {}
};

// The device's speakers, or silent ones if it has none.
std::unique_ptr<Speakers> OpenSpeakers();

}  // namespace engine
