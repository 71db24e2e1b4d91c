#pragma once

namespace engine {

class Renderer {};
class NullRenderer : public Renderer {};

}  // namespace engine
