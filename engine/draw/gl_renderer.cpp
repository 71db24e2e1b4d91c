#include "engine/draw/gl_renderer.h"

#include <GLES3/gl3.h>
#include <malloc.h>

#include <algorithm>
#include <cmath>
#include <stdexcept>
#include <utility>

#include "engine/draw/material.h"

namespace engine {
namespace {

constexpr int kSmallestPageLevel = 2;  // smaller mipmaps would let a page's pictures run into each other

struct GlTexture : Texture::Storage {
  GlTexture() { glGenTextures(1, &name); }
  ~GlTexture() override {
    glDeleteFramebuffers(1, &framebuffer);
    glDeleteTextures(1, &name);
  }
  GLuint name = 0, framebuffer = 0;
};

void UploadPicture(const Texture& texture, PageRoom& room) {
  const std::span<uint8_t> pixels = room.For(size_t{4} * texture.width * texture.height);
  texture.load(pixels);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, texture.width, texture.height, 0, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, kSmallestPageLevel);
}

void UploadBlank(const Texture& glyphs) {
  const Bitmap blank(glyphs.width, glyphs.height, /*channels=*/1);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, blank.width, blank.height, 0, GL_RED, GL_UNSIGNED_BYTE, blank.bytes.data());
}

// Sends no blank pixels, which would take longer than drawing: `Begin` clears the target.
void MakeRoom(const Texture& target) {
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, target.width, target.height, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
}

// A page that is known to be drawn smaller gets room for its mipmaps at once: the driver goes by the filter when it
// allocates a page, and to add them later it would clear and copy all of it.
void Upload(const Texture& texture, PageRoom& room, bool shrinks) {
  const GLint wrap = texture.kind == Texture::Kind::Tiled ? GL_REPEAT : GL_CLAMP_TO_EDGE;
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, shrinks ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR);
  if (texture.kind == Texture::Kind::Glyphs) return UploadBlank(texture);
  if (texture.kind == Texture::Kind::Target) return MakeRoom(texture);
  UploadPicture(texture, room);
}

GlTexture& Bind(Texture& texture, int unit, PageRoom& room, bool shrinks = false) {
  glActiveTexture(GL_TEXTURE0 + unit);
  texture.used = true;
  const bool fresh = !texture.storage;
  if (fresh) texture.storage = std::make_unique<GlTexture>();
  auto& stored = static_cast<GlTexture&>(*texture.storage);
  glBindTexture(GL_TEXTURE_2D, stored.name);
  if (fresh) Upload(texture, room, shrinks);
  for (const auto& [x, y, pixels] : texture.patches) {
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, pixels.width, pixels.height, GL_RED, GL_UNSIGNED_BYTE, pixels.bytes.data());
  }
  texture.patches.clear();
  return stored;
}

// Only batches that would flicker get mipmaps: they take a third more memory, and a software renderer needs half as
// long again for every pixel.
void ReadSmallerCopies(GlTexture& page, bool wanted) {
  if (wanted && !std::exchange(page.hasSmallerCopies, true)) glGenerateMipmap(GL_TEXTURE_2D);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, wanted ? GL_LINEAR_MIPMAP_NEAREST : GL_LINEAR);
}

void Attach(GLuint program, GLenum stage, const std::string& source) {
  const GLuint shader = glCreateShader(stage);
  const char* text = source.c_str();
  glShaderSource(shader, 1, &text, nullptr);
  glCompileShader(shader);
  GLint compiled = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
  char complaint[1024] = "";
  glGetShaderInfoLog(shader, sizeof complaint, nullptr, complaint);
  glAttachShader(program, shader);
  glDeleteShader(shader);
  if (!compiled) throw std::runtime_error(std::string("A shader doesn't compile: ") + complaint);
}

void Attribute(GLuint location, int count, GLenum type, size_t stride, size_t offset) {
  glEnableVertexAttribArray(location);
  glVertexAttribPointer(location, count, type, type != GL_FLOAT, stride, reinterpret_cast<const void*>(offset));
}

std::vector<GLushort> QuadCorners() {
  std::vector<GLushort> corners;
  for (size_t quad = 0; quad < Renderer::kMaxQuads; ++quad) {
    for (const int corner : {0, 1, 2, 0, 2, 3}) corners.push_back(quad * 4 + corner);
  }
  return corners;
}

}  // namespace

// A linked shader, and the names of the values that it reads from a material.
struct GlRenderer::Program {
  struct Value {
    std::string name;
    GLint location;
  };

  explicit Program(Shader shader) {
    Attach(name, GL_VERTEX_SHADER, VertexSource(shader));
    Attach(name, GL_FRAGMENT_SHADER, FragmentSource(shader));
    glLinkProgram(name);
    glUseProgram(name);
    textureOffset = glGetUniformLocation(name, "textureOffset");
    toLocal = glGetUniformLocation(name, "toLocal");
    pixelScale = glGetUniformLocation(name, "pixelScale");
    GLint count = 0;
    glGetProgramiv(name, GL_ACTIVE_UNIFORMS, &count);
    for (int i = 0; i < count; ++i) NoteUniform(i);
  }
  ~Program() { glDeleteProgram(name); }

  void NoteUniform(int index) {
    char text[64] = "";
    GLint size = 0;
    GLenum type = 0;
    glGetActiveUniform(name, index, sizeof text, nullptr, &size, &type, text);
    const Value value{text, glGetUniformLocation(name, text)};
    if (type == GL_FLOAT_VEC4 && !value.name.ends_with("Area")) numbers.push_back(value);
    if (type != GL_SAMPLER_2D || value.name == kMainTexture) return;
    // Unit 0 is the main texture's. The value's location becomes that of the picture's area on its page.
    textures.push_back({value.name, glGetUniformLocation(name, (value.name + "Area").c_str())});
    glUniform1i(value.location, textures.size());
  }

  const GLuint name = glCreateProgram();
  GLint textureOffset, toLocal, pixelScale;
  std::vector<Value> numbers, textures;
};

GlRenderer::GlRenderer(int screenWidth)
    : screenWidth(screenWidth), white(Texture::Kind::Page, 1, 1), blank(Texture::Kind::Page, 1, 1) {
  white.load = [](auto pixels) { std::ranges::fill(pixels, 255); };
  blank.load = [](auto pixels) { std::ranges::fill(pixels, 0); };
#ifdef __GLIBC__
  // Large blocks, such as a decoded page, go back to the system as soon as they are freed.
  mallopt(M_MMAP_THRESHOLD, 256 << 10);
  // Keeps what the driver frees in each frame, so that the next one needn't wait for cleared memory. glibc no longer
  // sees to this by itself once the threshold above is set.
  mallopt(M_TRIM_THRESHOLD, 16 << 20);
  mallopt(M_TOP_PAD, 1 << 20);
#endif
  glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  glDisable(GL_DITHER);

  const auto open = [](Stream& stream) {
    glGenVertexArrays(1, &stream.layout);
    glGenBuffers(1, &stream.buffer);
    glBindVertexArray(stream.layout);
    glBindBuffer(GL_ARRAY_BUFFER, stream.buffer);
  };
  open(quads);
  Attribute(0, 2, GL_FLOAT, sizeof(Vertex), offsetof(Vertex, position));
  Attribute(1, 4, GL_UNSIGNED_BYTE, sizeof(Vertex), offsetof(Vertex, color));
  Attribute(2, 3, GL_FLOAT, sizeof(Vertex), offsetof(Vertex, uv));
  const std::vector<GLushort> corners = QuadCorners();
  glGenBuffers(1, &quadCorners);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, quadCorners);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, std::span(corners).size_bytes(), corners.data(), GL_STATIC_DRAW);

  open(triangles);
  Attribute(0, 2, GL_FLOAT, sizeof(MeshVertex), offsetof(MeshVertex, position));
  Attribute(1, 4, GL_UNSIGNED_BYTE, sizeof(MeshVertex), offsetof(MeshVertex, color));
  for (int set = 0; set < 4; ++set) {
    Attribute(2 + set, 4, GL_FLOAT, sizeof(MeshVertex), offsetof(MeshVertex, uv) + set * sizeof(Vec4));
  }
  Attribute(6, 3, GL_FLOAT, sizeof(MeshVertex), offsetof(MeshVertex, normal));
}

GlRenderer::~GlRenderer() {
  glDeleteBuffers(1, &quadCorners);
  for (const Stream& stream : {quads, triangles}) {
    glDeleteBuffers(1, &stream.buffer);
    glDeleteVertexArrays(1, &stream.layout);
  }
}

GlRenderer::View GlRenderer::ViewOf(Texture& target) {
  GlTexture& stored = Bind(target, 0, pageRoom);
  if (!stored.framebuffer) {
    glGenFramebuffers(1, &stored.framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, stored.framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, stored.name, 0);
  }
  return {stored.framebuffer, 0, 0, target.width, target.height};
}

void GlRenderer::Begin(Texture* target, Color clear) {
  if (!target) pageRoom = {};
  view = target ? ViewOf(*target) : screen;
  glBindFramebuffer(GL_FRAMEBUFFER, view.framebuffer);
  glViewport(view.x, view.y, view.width, view.height);
  glDisable(GL_SCISSOR_TEST);
  glClearColor(clear.r, clear.g, clear.b, clear.a);
  glClear(GL_COLOR_BUFFER_BIT);
}

void GlRenderer::Draw(const Batch& batch) {
  SetValues(Use(batch.state.shader), batch);
  Texture& texture = batch.state.texture ? *batch.state.texture : white;
  GlTexture& stored = Bind(texture, 0, pageRoom, batch.state.shrinks);
  if (texture.load) ReadSmallerCopies(stored, batch.state.shrinks);
  Clip(batch.state.clip);
  (batch.state.opaque ? glDisable : glEnable)(GL_BLEND);

  const auto send = [](const Stream& stream, auto vertices) {
    glBindVertexArray(stream.layout);
    glBindBuffer(GL_ARRAY_BUFFER, stream.buffer);
    glBufferData(GL_ARRAY_BUFFER, vertices.size_bytes(), vertices.data(), GL_STREAM_DRAW);
  };
  if (batch.quads.empty()) {
    send(triangles, batch.triangles);
    glDrawArrays(GL_TRIANGLES, 0, batch.triangles.size());
  } else {
    send(quads, batch.quads);
    glDrawElements(GL_TRIANGLES, batch.quads.size() / 4 * 6, GL_UNSIGNED_SHORT, nullptr);
  }
}

Bitmap GlRenderer::Capture() {
  Bitmap pixels(view.width, view.height);
  glReadPixels(view.x, view.y, view.width, view.height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.bytes.data());
  return pixels;
}

GlRenderer::Program& GlRenderer::Use(Shader shader) {
  std::unique_ptr<Program>& program = programs[static_cast<int>(shader)];
  if (!program) program = std::make_unique<Program>(shader);
  glUseProgram(program->name);
  return *program;
}

void GlRenderer::SetValues(const Program& program, const Batch& batch) {
  const Material& own = batch.state.material ? *batch.state.material : batch.globals;
  for (const auto& [name, location] : program.numbers) {
    const Vec4 value = (own.Has(name) ? own : batch.globals).Vector(name);
    glUniform4f(location, value.x, value.y, value.z, value.w);
  }
  int unit = 0;
  for (const auto& [name, areaLocation] : program.textures) {
    const Picture* picture = own.GetTexture(name) ? own.GetTexture(name) : batch.globals.GetTexture(name);
    // A mask that isn't set lets everything through, and a cover that isn't set covers nothing.
    Bind(picture ? *picture->texture : name == "_CoverTex" ? blank : white, ++unit, pageRoom);
    const Box area = picture ? picture->uv : Box{{0, 0}, {1, 1}};
    glUniform4f(areaLocation, area.min.x, area.min.y, area.Width(), area.Height());
  }
  const auto& [right, up, origin] = batch.toLocal;
  const float toLocal[] = {right.x, right.y, up.x, up.y, origin.x, origin.y};
  glUniformMatrix3x2fv(program.toLocal, 1, GL_FALSE, toLocal);
  glUniform2f(program.textureOffset, own.textureOffset.x, own.textureOffset.y);
  glUniform1f(program.pixelScale, static_cast<float>(view.width) / screenWidth);
}

void GlRenderer::Clip(const std::optional<Box>& clip) const {
  if (!clip) return glDisable(GL_SCISSOR_TEST);
  const auto pixel = [](float coordinate, int length) {
    return std::lround((std::clamp(coordinate, -1.f, 1.f) + 1) / 2 * length);
  };
  const int left = pixel(clip->min.x, view.width), bottom = pixel(clip->min.y, view.height);
  const int right = pixel(clip->max.x, view.width), top = pixel(clip->max.y, view.height);
  glEnable(GL_SCISSOR_TEST);
  glScissor(view.x + left, view.y + bottom, std::max(right - left, 0), std::max(top - bottom, 0));
}

}  // namespace engine
