/*
 * Draws flat lists and meshes with OpenGL ES into the window or into textures. State holds the
 * card's objects and what is bound now: target, glow, view and the stage of edge smoothing. A
 * picture goes from Begin, which follows a new context and clears, through targets, views and
 * draws to End. The first mesh after a clear may open a buffer with several samples a pixel, and
 * EndSmooth must bring it to the target before flat drawing, a change of target or reading.
 * Without a graphics card, DrawFlatPicture redraws only the areas that changed.
 */
#include "engine/draw/Renderer.h"

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/draw/ChangedTiles.h"
#include "engine/draw/DrawList.h"
#include "engine/draw/Material.h"
#include "engine/draw/PictureChanges.h"
#include "engine/draw/ShaderLibrary.h"
#include "engine/draw/ShaderPrograms.h"
#include "engine/draw/Sprite.h"
#include "engine/platform/Window.h"

#include <glm/ext/matrix_transform.hpp>
#include <glm/geometric.hpp>
#include <glm/gtc/type_ptr.hpp>
#include <glm/matrix.hpp>

#include <algorithm>
#include <array>
#include <vector>

namespace Engine {

using Detail::GpuContext;
using Detail::GpuMesh;
using Detail::GpuTexture;
using Detail::ShaderProgram;
using Detail::ShaderPrograms;
using Surface = ShaderLibrary::Code::Surface;

namespace {

// Shader output 0 is the picture and output 1 the glow; passing a count of 1 leaves the glow out.
constexpr GLenum PictureAndGlow[] = {GL_COLOR_ATTACHMENT0, GL_COLOR_ATTACHMENT1};

// The one light of the world.
constexpr glm::vec3 SunShinesAlong{-0.35f, -1, 0.45f};
constexpr Colour Sunlight = Colour::White;
constexpr Colour Skylight{0.55f, 0.58f, 0.66f, 1}; // reaches every side

void DrawTriangles(size_t first, size_t count) {
    // With an index buffer bound, OpenGL takes the start in bytes: index 6 is byte 24.
    glDrawElements(GL_TRIANGLES, GLsizei(count), GL_UNSIGNED_INT,
                   reinterpret_cast<void*>(first * sizeof(uint32_t)));
}

// Of a flat thing; 0 when it is seen at a slant, and so has no one size.
float PixelsPerUnit(const glm::mat4& toScreen, glm::vec2 screenSize) {
    // If the first two columns change w, depth differs across the thing's own plane. A w of 0 or
    // less puts its origin behind the eye.
    if (toScreen[0].w != 0 || toScreen[1].w != 0 || !(toScreen[3].w > 0))
        return 0;
    // The screen is 2 wide in clip coordinates, hence the half: an axis of length 0.2 on 1000
    // pixels makes 100 pixels a unit. The smaller of the two axes counts.
    const glm::vec2 scale = screenSize / (2 * toScreen[3].w);
    return std::min(glm::length(glm::vec2(toScreen[0]) * scale), glm::length(glm::vec2(toScreen[1]) * scale));
}

}

// Start makes the OpenGL objects held here and Stop gives them back, so a new one belongs in both.
// Sight and Background are touched by neither and outlast a change of context.
struct Renderer::State {
    Platform::Window& Window;
    // The window's number when Start ran; another number now means that all objects here belong to
    // a context that is gone.
    int ContextNumber = 0;
    GraphicsFacts Facts;
    ShaderPrograms Programs;
    std::shared_ptr<Texture> Target;
    // Only ever set together with a Target, since the window has no place for it.
    std::shared_ptr<Texture> Glow;
    // When set, takes the window's place wherever SetTarget is given none. Begin removes it.
    std::shared_ptr<Texture> WindowStandIn;
    GLuint TargetFrame = 0; // the frame buffer that targets are bound to in turn
    // One mesh that is filled anew for each Draw of a loose Geometry.
    std::unique_ptr<GpuMesh> Moving;
    std::shared_ptr<Mesh> WholeScreen;
    struct Stored {
        std::shared_ptr<Texture> Target;
        bool WasTaken; // in this picture
    };
    // Targets lent out by TemporaryTarget. A use count of 1 means that only this list holds one,
    // so it is free.
    std::vector<Stored> Store;
    View Sight;
    glm::mat4 ViewProjection{1};
    glm::vec3 Eye{0};

    // Meshes have hard edges. They are drawn into a buffer with several samples a pixel, which goes to the
    // target before anything flat is drawn over them.
    enum class Edges { Untouched, Smooth, Plain };
    // Untouched: cleared, and the next mesh may begin smoothing. Smooth: the sample buffer is
    // bound in place of the target. Plain: everything goes straight to the target until the next
    // clear with a colour.
    Edges TargetEdges = Edges::Plain;
    // What the device manages; WantsSmooth is what the caller asks for. Both must hold.
    bool CanSmooth = true;
    bool WantsSmooth = true;
    // The colour of the last clear, which BeginSmooth repeats in the sample buffer.
    Colour Background;
    struct SampleBuffers {
        GLuint Frame = 0;
        std::array<GLuint, 3> Parts{}; // colour, depth and glow
        // What the storage was made for. The 0 at first makes sure that it is made at the first
        // use.
        glm::ivec2 Size{0, 0};
        bool HasGlow = false;
    };
    // Two sets, so that going back and forth between window and textures of one size does not make
    // new storage each time.
    std::array<SampleBuffers, 2> Samples; // for the window and for textures

    bool HasGraphicsCard = true;
    std::shared_ptr<Texture> FlatPicture; // the last one, kept where there is no graphics card
    ChangedTiles Tiles;

    explicit State(Platform::Window& window) : Window(window) {}

    void Start();
    void Stop();
    void FollowContext(); // the window may have had to make a new one
    const GpuMesh& Upload(const Mesh& mesh);
    const GpuMesh& Upload(const DrawList& list);
    void BindTarget(const std::shared_ptr<Texture>& target, const std::shared_ptr<Texture>& glow);
    glm::ivec2 TargetSize() const {
        return Target ? glm::ivec2(Target->Width(), Target->Height()) : Window.Size();
    }

    GLuint PlainFrame() const { return Target ? TargetFrame : 0; }
    void Clear(const std::optional<Colour>& colour) const;
    void BeginSmooth();
    void EndSmooth();
    static const Texture* MainTexture(const Material& material, const Texture* picture);
    const ShaderProgram& Use(const Material& material, int pass, const Texture* picture,
                             bool isMasked = false);
    void SetValues(const ShaderProgram& program, const Material& material, const Texture* picture,
                   const Rectangle& part = {0, 0, 1, 1}, bool isDrawnLarge = false);
    void BindTexture(int unit, const Texture& texture, bool isDrawnLarge = false);
    void SetPlace(const ShaderProgram& program, const glm::mat4& placement, const Colour& tint);
    uint64_t LookOf(const DrawList::Batch& batch);
    // `reaches` holds the pixels that each batch may touch; those that miss `area` are left out.
    void DrawBatches(const DrawList& list, const glm::mat4& placement, float alpha,
                     std::span<const Rectangle> reaches = {}, const Rectangle& area = {});
    void DrawMesh(const GpuMesh& mesh, size_t count, const Material& material, const glm::mat4& placement,
                  const Colour& tint, const Sprite* sprite);
};

Renderer::Renderer(Platform::Window& window) : _state(std::make_unique<State>(window)) {
    // Must come before Start, which would begin a context over the one in use.
    if (GpuContext::Current() != 0)
        throw InvalidOperationError("There can be only one renderer at a time");
    _state->Start();
}

Renderer::~Renderer() {
    _state->Stop();
}

void Renderer::State::Start() {
    GpuContext::Begin();
    ContextNumber = Window.ContextNumber();
    const auto text = [](GLenum name) {
        const GLubyte* value = glGetString(name);
        // OpenGL may return null here, which a string must not be built from.
        return value != nullptr ? std::string(reinterpret_cast<const char*>(value)) : std::string();
    };
    Facts.Device = text(GL_RENDERER);
    Facts.Vendor = text(GL_VENDOR);
    Facts.Version = text(GL_VERSION);
    GLint major = 0, minor = 0, side = 0;
    glGetIntegerv(GL_MAJOR_VERSION, &major);
    glGetIntegerv(GL_MINOR_VERSION, &minor);
    glGetIntegerv(GL_MAX_TEXTURE_SIZE, &side);
    Facts.LargestTexture = side;
    // 3.1 and 3.2 give 45, and 3.0 gives 35; what lies below 3 is refused next.
    Facts.ShaderLevel = major > 3 || minor >= 1 ? 45 : 35;
    // A device that does not know the question leaves the number at 0 and ends up here too. The
    // context must be ended by hand, since no destructor runs after a throwing constructor, and
    // the next renderer would be refused.
    if (major < 3) {
        GpuContext::End();
        throw Error("This device draws with \"" + Facts.Version + "\"; OpenGL ES 3 is needed");
    }
    glGenFramebuffers(1, &TargetFrame);
    for (SampleBuffers& samples : Samples) {
        // Forgets the size from an earlier context, so that storage is made again in this one.
        samples = {};
        glGenFramebuffers(1, &samples.Frame);
        glGenRenderbuffers(3, samples.Parts.data());
    }
    // llvmpipe is Mesa's way of drawing on the processor.
    HasGraphicsCard = !Facts.Device.contains("llvmpipe");
    // A processor that draws for a window needs its time for other things.
    CanSmooth = Window.IsOffscreen() || HasGraphicsCard;
    Moving = std::make_unique<GpuMesh>();
    Geometry square;
    // The corners of clip space, so that with unit matrices the square covers the whole target.
    // Copy draws it.
    square.AddQuad({{-1, -1, 0}, {0, 0}}, {{-1, 1, 0}, {0, 1}}, {{1, 1, 0}, {1, 1}}, {{1, -1, 0}, {1, 0}});
    WholeScreen = std::make_shared<Mesh>(std::move(square));
    glEnable(GL_BLEND);
    // Fits colours that are already multiplied by their opacity. Copy alone turns blending off,
    // and turns it on again.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    // Clockwise triangles are fronts; the culling in DrawMesh rests on it.
    glFrontFace(GL_CW);
    // Rows are packed without gaps. The default of 4 would expect a row of 3 bytes to be filled up
    // to 4.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
}

void Renderer::State::Stop() {
    // This must come before any deleting: the old numbers might by now name objects of the new
    // context.
    if (Window.ContextNumber() != ContextNumber)
        GpuContext::End(); // nothing is left to be given back
    Programs.Clear();
    if (GpuContext::Current() != 0) {
        glDeleteFramebuffers(1, &TargetFrame);
        for (const SampleBuffers& samples : Samples) {
            glDeleteFramebuffers(1, &samples.Frame);
            glDeleteRenderbuffers(3, samples.Parts.data());
        }
    }
    Moving.reset();
    WholeScreen.reset();
    Store.clear();
    FlatPicture.reset();
    Tiles = {};
    Target.reset();
    Glow.reset();
    // Last, after everything above that may own objects of the card has been dropped.
    GpuContext::End();
}

const GraphicsFacts& Renderer::Facts() const {
    return _state->Facts;
}

void Renderer::State::FollowContext() {
    if (ContextNumber != Window.ContextNumber()) {
        Stop();
        Start();
    }
}

void Renderer::Begin(const Colour& background) {
    // The context comes first, since the next two calls already bind and clear.
    _state->FollowContext();
    // Also binds the window itself and sets the viewport to all of it.
    SetWindowStandIn(nullptr);
    ClearTarget(background);
}

void Renderer::End() {
    _state->EndSmooth();
    // A target that nobody took in this picture will not be missed.
    std::erase_if(_state->Store,
                  [](const auto& stored) { return !stored.WasTaken && stored.Target.use_count() == 1; });
    // With the marks gone, a target must be taken again in the next picture or be held by someone
    // to outlast it.
    for (State::Stored& stored : _state->Store)
        stored.WasTaken = false;
    if (const GLenum error = glGetError(); error != GL_NO_ERROR)
        Log::Error("The graphics card reports error {:#x}", error);
}

void Renderer::State::Clear(const std::optional<Colour>& colour) const {
    // glClear respects the depth mask, and a see-through mesh may have left it off; the old depth
    // would then stay.
    glDepthMask(GL_TRUE);
    if (colour)
        glClearColor(colour->R * colour->A, colour->G * colour->A, colour->B * colour->A, colour->A);
    glClear(GL_DEPTH_BUFFER_BIT | (colour ? GL_COLOR_BUFFER_BIT : 0u));
    // glClear fills both attachments with the colour, so the glow has to be darkened after it.
    if (colour && Glow) { // a background does not light up
        constexpr std::array<float, 4> dark{};
        glClearBufferfv(GL_COLOR, 1, dark.data());
    }
}

void Renderer::State::BeginSmooth() {
    SampleBuffers& samples = Samples[Target ? 1 : 0];
    const glm::ivec2 size = TargetSize();
    GLint alphaBits = 0;
    // Asked while the target is still bound, as the answer is about the bound frame. The sample
    // buffer needs the same format, or it could not be copied over.
    glGetIntegerv(GL_ALPHA_BITS, &alphaBits);
    glBindFramebuffer(GL_FRAMEBUFFER, samples.Frame);
    // Storage is made anew only when the size changes or a glow comes or goes.
    if (samples.Size != size || samples.HasGlow != bool(Glow)) {
        constexpr int samplesAPixel = 4;
        const std::array<GLenum, 3> formats{GLenum(alphaBits > 0 ? GL_RGBA8 : GL_RGB8), GL_DEPTH_COMPONENT24,
                                            GL_RGBA8};
        constexpr std::array<GLenum, 3> places{GL_COLOR_ATTACHMENT0, GL_DEPTH_ATTACHMENT,
                                               GL_COLOR_ATTACHMENT1};
        // Takes an earlier glow off first. The loop reaches it only when there is a glow now, and
        // one of an old size would otherwise stay attached.
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT1, GL_RENDERBUFFER, 0);
        for (size_t i = 0; i < (Glow ? 3u : 2u); ++i) {
            glBindRenderbuffer(GL_RENDERBUFFER, samples.Parts[i]);
            glRenderbufferStorageMultisample(GL_RENDERBUFFER, samplesAPixel, formats[i], size.x, size.y);
            glFramebufferRenderbuffer(GL_FRAMEBUFFER, places[i], GL_RENDERBUFFER, samples.Parts[i]);
        }
        // The choice of draw buffers is kept by the frame buffer, so it need not be repeated while
        // the storage stays.
        glDrawBuffers(Glow ? 2 : 1, PictureAndGlow);
        samples.Size = size;
        samples.HasGlow = bool(Glow);
    }
    // Going on without smoothing loses nothing: ClearTarget has cleared the target too, and
    // nothing was drawn since.
    if (glCheckFramebufferStatus(GL_FRAMEBUFFER) != GL_FRAMEBUFFER_COMPLETE) {
        CanSmooth = false;
        TargetEdges = Edges::Plain;
        glBindFramebuffer(GL_FRAMEBUFFER, PlainFrame());
        return;
    }
    TargetEdges = Edges::Smooth;
    // The samples still hold an earlier picture. Repeating the clear is enough, because flat
    // drawing would have ended the Untouched stage.
    Clear(Background);
}

void Renderer::State::EndSmooth() {
    // A second call does nothing. Untouched becomes Plain as well, which matters: the copy below
    // overwrites the whole target, so smoothing may not start once something else has been drawn
    // there.
    if (std::exchange(TargetEdges, Edges::Plain) != Edges::Smooth)
        return;
    const SampleBuffers& samples = Samples[Target ? 1 : 0];
    const auto resolve = [size = samples.Size](GLenum part) {
        glReadBuffer(part);
        // Averaging samples needs the same rectangle on both sides.
        glBlitFramebuffer(0, 0, size.x, size.y, 0, 0, size.x, size.y, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    };
    glBindFramebuffer(GL_READ_FRAMEBUFFER, samples.Frame);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, PlainFrame());
    if (Glow) {
        // A copy writes to every enabled draw buffer, so glow and picture go one at a time. OpenGL
        // ES lets attachment 1 stand only in the second place, hence the none before it.
        constexpr GLenum glowAlone[] = {GL_NONE, GL_COLOR_ATTACHMENT1};
        glDrawBuffers(2, glowAlone);
        resolve(GL_COLOR_ATTACHMENT1);
        glDrawBuffers(1, PictureAndGlow);
    }
    resolve(GL_COLOR_ATTACHMENT0);
    if (Glow)
        glDrawBuffers(2, PictureAndGlow);
    glBindFramebuffer(GL_FRAMEBUFFER, PlainFrame());
    if (glGetError() != GL_NO_ERROR) {
        Log::Warning(
            "This device cannot smooth the edges of the world; from the next picture on it does without");
        CanSmooth = false;
    }
}

const GpuMesh& Renderer::State::Upload(const Mesh& mesh) {
    // A mesh outlives a context, but its copy on the card does not. Marking it as new makes the
    // next step fill the fresh one.
    if (!mesh._gpu || !mesh._gpu->IsAlive()) {
        mesh._gpu = std::make_shared<GpuMesh>();
        mesh._isNew = true;
    }
    // Filled only after a change; the exchange takes the mark off in the same step.
    if (std::exchange(mesh._isNew, false)) {
        const Geometry* shape = &mesh._geometry;
        mesh._gpu->Fill({&shape, 1}, false);
    }
    return *mesh._gpu;
}

const GpuMesh& Renderer::State::Upload(const DrawList& list) {
    if (!list._gpu || !list._gpu->IsAlive()) {
        list._gpu = std::make_shared<GpuMesh>();
        list._isNew = true;
    }
    if (std::exchange(list._isNew, false)) {
        // All batches go into one buffer in their order, and DrawBatches counts on that order to
        // find where each begins.
        std::vector<const Geometry*> shapes;
        shapes.reserve(list._batches.size());
        for (const DrawList::Batch& batch : list._batches)
            shapes.push_back(&batch.Shape);
        list._gpu->Fill(shapes, false);
    }
    return *list._gpu;
}

void Renderer::State::BindTarget(const std::shared_ptr<Texture>& target,
                                 const std::shared_ptr<Texture>& glow) {
    // Must happen while Target is still the old one, since it decides which samples are copied and
    // where they go.
    EndSmooth();
    Target = target;
    Glow = target ? glow : nullptr;
    if (!target) {
        glBindFramebuffer(GL_FRAMEBUFFER, 0);
        return;
    }
    const auto attach = [](GLenum place, const Texture* texture) {
        glFramebufferTexture2D(GL_FRAMEBUFFER, place, GL_TEXTURE_2D,
                               texture != nullptr ? texture->Upload().Id : 0, 0);
    };
    glBindFramebuffer(GL_FRAMEBUFFER, TargetFrame);
    // Uploading also makes the texture's `_gpu`, which the depth line below reads.
    attach(GL_COLOR_ATTACHMENT0, target.get());
    // Without a glow this attaches 0 and so removes the one of an earlier target.
    attach(GL_COLOR_ATTACHMENT1, glow.get());
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, target->_gpu->Depth);
    glDrawBuffers(glow ? 2 : 1, PictureAndGlow);
}

void Renderer::SetTarget(const std::shared_ptr<Texture>& target, const std::shared_ptr<Texture>& glow) {
    _state->BindTarget(target ? target : _state->WindowStandIn, target ? glow : nullptr);
    if (target && glCheckFramebufferStatus(GL_FRAMEBUFFER) != GL_FRAMEBUFFER_COMPLETE)
        Log::Error("This device cannot draw into a texture of {} x {} pixels", target->Width(),
                   target->Height());
    // Each change of target opens the viewport to the whole of it, so a smaller one must be set
    // afterwards.
    SetViewport(std::nullopt);
}

void Renderer::SetWindowStandIn(std::shared_ptr<Texture> standIn) {
    // Stored first, because SetTarget looks it up.
    _state->WindowStandIn = std::move(standIn);
    SetTarget(nullptr);
}

glm::ivec2 Renderer::TargetSize() const {
    return _state->TargetSize();
}

void Renderer::SetViewport(const std::optional<Rectangle>& area) {
    const glm::ivec2 size = TargetSize();
    // The area is in pixels from the lower left, as OpenGL counts; fractions are cut off.
    if (area)
        glViewport(int(area->X), int(area->Y), int(area->Width), int(area->Height));
    else
        glViewport(0, 0, size.x, size.y);
}

void Renderer::ClearTarget(const std::optional<Colour>& colour) {
    State& s = *_state;
    // Without a colour only the depth goes, and smoothing carries on in the buffer that is bound.
    if (colour) {
        // Binds the target itself again, so that the clear below reaches it and not the samples.
        s.EndSmooth();
        s.Background = *colour;
        // The sample buffers have 8 bits a channel and can be copied only to a target of the same
        // kind. No target or no glow passes.
        const auto hasFullColour = [](const auto& target) {
            return !target || target->PixelFormat() == Texture::Format::Colour;
        };
        const bool smooths = s.CanSmooth && s.WantsSmooth && hasFullColour(s.Target) && hasFullColour(s.Glow);
        s.TargetEdges = smooths ? State::Edges::Untouched : State::Edges::Plain;
    }
    // The target is cleared even when smoothing may follow, because perhaps no mesh will come.
    s.Clear(colour);
}

std::shared_ptr<Texture> Renderer::TemporaryTarget(int width, int height, bool depth,
                                                   Texture::Format format) {
    // Lends only what nobody else holds. The caller must keep the pointer while using the target,
    // or the next call may hand out the same one.
    for (auto& [target, wasTaken] : _state->Store)
        if (target.use_count() == 1 && target->Width() == width && target->Height() == height &&
            target->_hasDepth == depth && target->PixelFormat() == format) {
            wasTaken = true;
            return target;
        }
    // Like one lent again, it is not cleared here; a reused one still shows its last use.
    return _state->Store.emplace_back(Texture::Target(width, height, depth, format), true).Target;
}

void Renderer::SetSmoothsEdges(bool smooths) {
    _state->WantsSmooth = smooths;
}

void Renderer::SetView(const View& view) {
    State& s = *_state;
    s.Sight = view;
    s.ViewProjection = view.Projection * view.FromWorld;
    // The inverse leads from the camera to the world, so its last column is the camera's place.
    s.Eye = glm::vec3(glm::inverse(view.FromWorld)[3]);
}

const View& Renderer::GetView() const {
    return _state->Sight;
}

// The material's own, unless a picture takes its place.
const Texture* Renderer::State::MainTexture(const Material& material, const Texture* picture) {
    static const Property name("_MainTex");
    if (picture != nullptr)
        return picture;
    // The answer is never null: without any picture it is plain white.
    const Material::Value* own = material.Find(name);
    return own != nullptr && own->Picture ? own->Picture.get() : Texture::White().get();
}

const ShaderProgram& Renderer::State::Use(const Material& material, int pass, const Texture* picture,
                                          bool isMasked) {
    // Without a graphics card, looking up a texture is two thirds of the work for a pixel.
    const bool isUntextured = MainTexture(material, picture) == Texture::White().get();
    return Programs.Use(material.GetShader(), pass, isMasked, isUntextured);
}

void Renderer::State::BindTexture(int unit, const Texture& texture, bool isDrawnLarge) {
    // Binding acts on the active unit, so the unit is chosen first.
    glActiveTexture(GLenum(GL_TEXTURE0 + unit));
    GpuTexture& gpu = texture.Upload();
    glBindTexture(GL_TEXTURE_2D, gpu.Id);
    // Down to half its size a picture is calm without its smaller copies, which would double the work.
    const GLint plain = texture._options.Smooth ? GL_LINEAR : GL_NEAREST;
    const GLint filter = texture._options.Mipmaps && !isDrawnLarge ? GL_LINEAR_MIPMAP_LINEAR : plain;
    // The filter belongs to the texture, not to the unit. Remembering the last one saves setting
    // it again at each draw.
    if (std::exchange(gpu.Shrinking, filter) != filter)
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
}

void Renderer::State::SetValues(const ShaderProgram& program, const Material& material,
                                const Texture* picture, const Rectangle& part, bool isDrawnLarge) {
    const ShaderLibrary& library = ShaderLibrary::Get();
    static const Property mainTexture("_MainTex");
    // Goes by what the shader asks for, so values that the material has but the shader does not
    // use are passed over.
    for (const ShaderProgram::Input& input : program.Inputs) {
        const Material::Value* own = material.Find(input.Name);
        const ShaderLibrary::Global* global = library.FindGlobal(input.Name);
        if (input.TextureUnit < 0) {
            // The material's own number wins, then a global one, then the shader's default, then
            // 0.
            const glm::vec4 value =
                own != nullptr ? own->Numbers
                : global != nullptr
                    ? global->Numbers
                    : library.DefaultOf(material.GetShader(), input.Name).value_or(glm::vec4(0));
            input.Type == GL_FLOAT ? glUniform1f(input.Location, value.x)
                                   : glUniform4fv(input.Location, 1, glm::value_ptr(value));
            continue;
        }
        const bool isMain = input.Name == mainTexture;
        // The main texture always finds one, at worst white. Other textures go from the material's
        // own to the global one and end at `nothing`.
        const Texture* texture = isMain ? MainTexture(material, picture) : nullptr;
        if (texture == nullptr && own != nullptr)
            texture = own->Picture.get();
        if (texture == nullptr && global != nullptr)
            texture = global->Picture.get();
        // Without one, whatever is added to a surface is nothing.
        static const Texture nothing(Bitmap(1, 1));
        BindTexture(input.TextureUnit, texture != nullptr ? *texture : nothing, isMain && isDrawnLarge);
        glUniform1i(input.Location, input.TextureUnit);
    }
    const Material::Value* main = material.Find(mainTexture);
    const glm::vec4 place = main != nullptr ? main->ScaleAndOffset : glm::vec4(1, 1, 0, 0);
    // Puts the material's repeat and offset inside the sprite's part of the texture. A part from
    // 0.5 with width 0.25 and an offset of 0.5 begins at 0.5 + 0.5 * 0.25 = 0.625 and is 0.25 wide
    // at scale 1.
    glUniform4f(program.TexturePlace, place.x * part.Width, place.y * part.Height,
                part.X + place.z * part.Width, part.Y + place.w * part.Height);
}

void Renderer::State::SetPlace(const ShaderProgram& program, const glm::mat4& placement, const Colour& tint) {
    // OpenGL ignores a value for location -1, so a shader need not have all of these.
    glUniformMatrix4fv(program.ViewProjection, 1, GL_FALSE, glm::value_ptr(ViewProjection));
    glUniformMatrix4fv(program.Placement, 1, GL_FALSE, glm::value_ptr(placement));
    glUniform4f(program.WholeTint, tint.R, tint.G, tint.B, tint.A);
    // Checked only because the inverse is work that most flat shaders would not use.
    if (program.NormalPlacement >= 0) {
        // The inverse transposed keeps normals upright on a surface that is stretched more along
        // one axis than along another.
        const glm::mat3 turn = glm::transpose(glm::inverse(glm::mat3(placement)));
        glUniformMatrix3fv(program.NormalPlacement, 1, GL_FALSE, glm::value_ptr(turn));
    }
    const glm::vec3 sun = glm::normalize(SunShinesAlong);
    glUniform3fv(program.SunDirection, 1, glm::value_ptr(sun));
    glUniform4f(program.SunColour, Sunlight.R, Sunlight.G, Sunlight.B, 1);
    glUniform4f(program.SkyColour, Skylight.R, Skylight.G, Skylight.B, 1);
    glUniform3fv(program.Eye, 1, glm::value_ptr(Eye));
}

void Renderer::State::DrawBatches(const DrawList& list, const glm::mat4& placement, float alpha,
                                  std::span<const Rectangle> reaches, const Rectangle& area) {
    // Written this way round, the test also stops an alpha that is not a number.
    if (list.IsEmpty() || !(alpha > 0))
        return;
    // Flat things go straight onto the target, so the smoothed world must be there first.
    EndSmooth();
    const GpuMesh& mesh = Upload(list);
    // Flat batches cover each other by their order alone, and a mirrored placement must not make
    // them vanish.
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    static const Material plain;
    const float pixelsPerUnit = PixelsPerUnit(ViewProjection * placement, TargetSize());
    size_t end = 0;
    for (size_t i = 0; i < list._batches.size(); ++i) {
        const DrawList::Batch& batch = list._batches[i];
        // Must come before anything is skipped, so that the count stays right: after batches of 6
        // and 12 indices, the second is 6 to 18 whether or not the first was drawn.
        const size_t first = std::exchange(end, end + batch.Shape.Triangles.size());
        // No reaches means that the whole list is drawn.
        if (!reaches.empty() && !reaches[i].Overlaps(area))
            continue;
        const Material& look = batch.Look ? *batch.Look : plain;
        const ShaderProgram& program = Use(look, 0, batch.Picture.get(), batch.Cut != nullptr);
        // At 100 pixels a unit, 150 texels a unit count as large, since 150 < 200. A slanted thing
        // has 0 pixels a unit and never does. Nor does a batch with a Look, whose material may
        // repeat the texture.
        const bool isDrawnLarge = !batch.Look && batch.TexelsPerUnit < 2 * pixelsPerUnit;
        SetValues(program, look, batch.Picture.get(), {0, 0, 1, 1}, isDrawnLarge);
        SetPlace(program, placement, {1, 1, 1, alpha});
        if (const DrawList::Mask* mask = batch.Cut.get()) {
            BindTexture(0, *mask->Picture);
            glUniform1i(program.MaskPicture, 0);
            glUniformMatrix4fv(program.MaskPlacement, 1, GL_FALSE, glm::value_ptr(mask->ToTexture));
            const Rectangle& part = mask->Part;
            // Passed as left, lower, right and upper edge rather than as a size.
            glUniform4f(program.MaskPart, part.X, part.Y, part.Right(), part.Top());
        }
        mesh.Bind();
        DrawTriangles(first, end - first);
    }
}

void Renderer::Draw(const DrawList& list, const glm::mat4& placement, float alpha) {
    _state->DrawBatches(list, placement, alpha);
}

uint64_t Renderer::State::LookOf(const DrawList::Batch& batch) {
    // Takes in what shapes the batch's pixels apart from its geometry and place, which Tiles.Add
    // gets separately.
    uint64_t look = 0;
    const auto addTexture = [&](const std::shared_ptr<Texture>& texture) {
        if (!texture)
            return;
        const uint64_t filling = texture->Upload().Filling;
        // A target can be drawn into at any time, so it gets a new number at each look and never
        // passes as unchanged.
        look = Fingerprint(look, texture->_isTarget ? GpuTexture::NewFilling() : filling);
    };
    addTexture(batch.Picture);
    if (const DrawList::Mask* mask = batch.Cut.get()) {
        addTexture(mask->Picture);
        look = Fingerprint(Fingerprint(look, mask->ToTexture), mask->Part);
    }
    if (batch.Look) {
        look = Fingerprint(look, ShaderLibrary::Get().IndexOf(batch.Look->GetShader()));
        for (const Material::Value& value : batch.Look->_values) {
            addTexture(value.Picture);
            look = Fingerprint(Fingerprint(look, value.Numbers), value.ScaleAndOffset);
        }
    }
    return look;
}

void Renderer::DrawFlatPicture(const Colour& background, std::span<const Layer> layers) {
    State& s = *_state;
    // A graphics card redraws everything, since that costs it little. The rest is for a processor
    // that draws by itself.
    if (s.HasGraphicsCard) {
        Begin(background);
        for (const Layer& layer : layers) {
            SetView(layer.Sight);
            Draw(*layer.List, layer.Placement);
        }
        return End();
    }

    // Begin is not called on this way, so a new context has to be noticed here.
    s.FollowContext();
    const glm::ivec2 size = s.Window.Size();
    s.Tiles.Begin(size, Fingerprint(0, background));
    // For each layer one rectangle per batch, in the order of the list, because DrawBatches looks
    // them up by the batch's number.
    std::vector<std::vector<Rectangle>> reaches(layers.size());
    for (size_t i = 0; i < layers.size(); ++i) {
        // All batches of all layers are added before the first area is drawn; only then can
        // Tiles.End tell what changed.
        const glm::mat4 toClip = layers[i].Sight.Projection * layers[i].Sight.FromWorld * layers[i].Placement;
        for (const DrawList::Batch& batch : layers[i].List->_batches)
            reaches[i].push_back(s.Tiles.Add(batch.Shape, toClip, s.LookOf(batch)));
    }

    // Keeps the last picture, so that areas without a change need no drawing. A window of another
    // size needs a new one.
    if (!s.FlatPicture || glm::ivec2(s.FlatPicture->Size()) != size)
        s.FlatPicture = Texture::Target(size.x, size.y, false);
    SetTarget(s.FlatPicture);
    // Holds back clearing as well as drawing, so nothing outside the area is touched.
    glEnable(GL_SCISSOR_TEST);
    for (const Rectangle& area : s.Tiles.End()) {
        glScissor(int(area.X), int(area.Y), int(area.Width), int(area.Height));
        // Each area is built up again from the background through all layers, as blended things
        // cannot be exchanged one by one.
        s.Clear(background);
        for (size_t i = 0; i < layers.size(); ++i) {
            SetView(layers[i].Sight);
            s.DrawBatches(*layers[i].List, layers[i].Placement, 1, reaches[i], area);
        }
    }
    // The scissor would cut the copy to the window too.
    glDisable(GL_SCISSOR_TEST);
    // Only the drawing side changes; reading stays on FlatPicture, which SetTarget bound. The
    // whole picture is copied, since a window need not keep its old pixels after it has been
    // shown.
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    glBlitFramebuffer(0, 0, size.x, size.y, 0, 0, size.x, size.y, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    SetTarget(nullptr);
    End();
}

void Renderer::State::DrawMesh(const GpuMesh& mesh, size_t count, const Material& material,
                               const glm::mat4& placement, const Colour& tint, const Sprite* sprite) {
    if (count == 0)
        return;
    const ShaderLibrary::Code& code = ShaderLibrary::Get().CodeOf(material.GetShader());
    // Solid things write depth and hide their backs. All others are tested against the depth but
    // leave none, so they do not cut holes into what is drawn behind them later.
    const bool isSolid = code.Kind == Surface::Lit;
    // Waits for the first mesh that has something to draw, so purely flat pictures never pay for
    // the samples.
    if (TargetEdges == Edges::Untouched)
        BeginSmooth();
    glEnable(GL_DEPTH_TEST);
    // At equal depth the later one shows, so a second mesh can lie exactly on the first.
    glDepthFunc(GL_LEQUAL);
    glDepthMask(isSolid ? GL_TRUE : GL_FALSE);
    isSolid ? glEnable(GL_CULL_FACE) : glDisable(GL_CULL_FACE);

    const auto drawPass = [&](int pass) {
        const ShaderProgram& program =
            Use(material, pass, sprite != nullptr ? sprite->Picture.get() : nullptr);
        if (sprite != nullptr)
            SetValues(program, material, sprite->Picture.get(), sprite->Part);
        else
            SetValues(program, material, nullptr);
        SetPlace(program, placement, tint);
        mesh.Bind();
        DrawTriangles(0, count);
    };
    static const Property frameWidth("_FrameWidth");
    // GetFloat falls back on the shader's default, so a material that never set the width may
    // still have a frame.
    if (code.HasFrame && material.GetFloat(frameWidth) > 0) {
        // The far side of a slightly thicker body looks out all around the body itself.
        glCullFace(GL_FRONT);
        // The frame leaves no depth, so the body drawn next covers all of it but the rim.
        glDepthMask(GL_FALSE);
        drawPass(1);
        glCullFace(GL_BACK);
        glDepthMask(GL_TRUE);
    }
    drawPass(0);
}

void Renderer::Draw(const Mesh& mesh, const Material& material, const glm::mat4& placement,
                    const Colour& tint, const Sprite* sprite) {
    // Uploading comes first and brings the card's copy up to date with the count that is drawn.
    _state->DrawMesh(_state->Upload(mesh), mesh.Get().Triangles.size(), material, placement, tint, sprite);
}

void Renderer::Draw(const Geometry& shape, const Material& material, const glm::mat4& placement,
                    const Colour& tint, const Sprite* sprite) {
    if (shape.IsEmpty())
        return;
    const Geometry* pointer = &shape;
    // Overwrites the shape of the last such call, so the buffer serves this one draw and must be
    // filled again for the next.
    _state->Moving->Fill({&pointer, 1}, true);
    _state->DrawMesh(*_state->Moving, shape.Triangles.size(), material, placement, tint, sprite);
}

void Renderer::Copy(const std::shared_ptr<Texture>& source, const std::shared_ptr<Texture>& target,
                    const Material* material, int pass) {
    State& s = *_state;
    // The target stays bound afterwards, so the caller has to choose the next one. The source must
    // be another texture, since OpenGL cannot read what it is drawing into.
    SetTarget(target);
    static const Material copy("Copy");
    const Material& look = material != nullptr ? *material : copy;
    // This picture takes the place of the material's own main texture, even when it is only white.
    const Texture* picture = source ? source.get() : Texture::White().get();
    const GpuMesh& mesh = s.Upload(*s.WholeScreen);
    // The square is in clip coordinates already, so the view must not move it. SetPlace is the
    // only reader here, and the view is back right after.
    const glm::mat4 before = std::exchange(s.ViewProjection, glm::mat4(1));
    const ShaderProgram& program = s.Use(look, pass, picture);
    s.SetValues(program, look, picture);
    s.SetPlace(program, glm::mat4(1), Colour::White);
    s.ViewProjection = before;
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    // The copy replaces what was there, opacity included; blended, clear pixels would let the old
    // ones through.
    glDisable(GL_BLEND);
    mesh.Bind();
    // Two triangles of three indices: the square from Start.
    DrawTriangles(0, 6);
    // Nothing else turns blending on again, and all other drawing needs it.
    glEnable(GL_BLEND);
}

Bitmap Renderer::Read() {
    // Pixels cannot be read from a buffer with several samples.
    _state->EndSmooth();
    const glm::ivec2 size = TargetSize();
    // Four bytes a pixel, a form that OpenGL ES can always read out for such targets.
    std::vector<uint8_t> rows(size_t(size.x) * size_t(size.y) * 4);
    glReadPixels(0, 0, size.x, size.y, GL_RGBA, GL_UNSIGNED_BYTE, rows.data());
    Bitmap picture(size.x, size.y);
    const size_t length = size_t(size.x) * 4;
    const bool isWindow = !_state->Target;
    for (int y = 0; y < size.y; ++y) {
        // OpenGL gives the lowest row first, so the rows are turned over.
        const uint8_t* from = &rows[size_t(size.y - 1 - y) * length];
        uint8_t* to = &picture.Pixels[size_t(y) * length];
        for (size_t i = 0; i < length; i += 4) {
            // The window counts as opaque whatever its alpha channel holds.
            const unsigned alpha = isWindow ? 255 : from[i + 3];
            // Divides the opacity out again, rounded: 64 at alpha 128 gives (16320 + 64) / 128 =
            // 128. The limit catches colours brighter than their alpha, which would not fit a
            // byte.
            for (size_t channel = 0; channel < 3; ++channel)
                to[i + channel] =
                    alpha == 0 ? uint8_t(0)
                               : uint8_t(std::min(255u, (from[i + channel] * 255u + alpha / 2) / alpha));
            to[i + 3] = uint8_t(alpha);
        }
    }
    return picture;
}

Bitmap Renderer::Read(const std::shared_ptr<Texture>& target) {
    const std::shared_ptr<Texture> before = _state->Target;
    const std::shared_ptr<Texture> glowBefore = _state->Glow;
    // Sets no viewport, so the caller's stays in force. Smoothing that was under way ends here,
    // and meshes drawn afterwards stay plain until the next clear with a colour.
    _state->BindTarget(target, nullptr);
    Bitmap picture = Read();
    _state->BindTarget(before, glowBefore);
    return picture;
}

}
