#pragma once

#include "engine/draw/Bitmap.h"
#include "engine/draw/GraphicsFacts.h"
#include "engine/draw/Texture.h"
#include "engine/draw/View.h"
#include "engine/math/Rectangle.h"

#include <memory>
#include <optional>
#include <span>
#include <string>

namespace Engine {

namespace Platform {
class Window;
}
class DrawList;
class Material;
class Mesh;
struct Geometry;
struct Sprite;

// Draws pictures on the graphics card, through the window's context. Things are drawn in the order of the
// calls.
//
//     renderer.Begin(background);
//     renderer.SetView(view);
//     renderer.Draw(list);
//     renderer.End();
//     window.Swap();
class Renderer {
public:
    // Throws an Error that names the cause when the graphics card cannot do what is needed.
    explicit Renderer(Platform::Window& window);
    ~Renderer();
    Renderer(const Renderer&) = delete;
    Renderer& operator=(const Renderer&) = delete;

    const GraphicsFacts& Facts() const;

    // One picture: begins on the window, cleared.
    void Begin(const Colour& background);
    void End();

    // A whole picture of nothing but lists, in place of Begin, Draw and End. Without a graphics card only
    // what differs from the last such picture is drawn anew.
    struct Layer {
        const DrawList* List;
        View Sight;
        glm::mat4 Placement;
    };
    void DrawFlatPicture(const Colour& background, std::span<const Layer> layers);

    // What is drawn from here on lands in this texture (and, from shaders that light up, in a second one at
    // once); none goes back to the window. The viewport becomes the whole of it.
    void SetTarget(const std::shared_ptr<Texture>& target, const std::shared_ptr<Texture>& glow = nullptr);
    // Until it is taken away again, this takes all that is meant for the window. It becomes the target.
    void SetWindowStandIn(std::shared_ptr<Texture> standIn);
    glm::ivec2 TargetSize() const;
    // In pixels from the lower left; none is the whole target.
    void SetViewport(const std::optional<Rectangle>& area);
    // None leaves the colour and clears only the depth.
    void ClearTarget(const std::optional<Colour>& colour);
    // A target for this frame, as good as new. It returns to the store when its last holder lets go.
    std::shared_ptr<Texture> TemporaryTarget(int width, int height, bool depth = false,
                                             Texture::Format format = Texture::Format::Colour);

    // Of meshes, in the window and in targets of full colour. On at first; it costs a weak device much.
    void SetSmoothsEdges(bool smooths);

    void SetView(const View& view);
    const View& GetView() const;

    void Draw(const DrawList& list, const glm::mat4& placement = glm::mat4(1), float alpha = 1);
    // A sprite takes the place of the material's main texture.
    void Draw(const Mesh& mesh, const Material& material, const glm::mat4& placement = glm::mat4(1),
              const Colour& tint = Colour::White, const Sprite* sprite = nullptr);
    // For what changes in every picture.
    void Draw(const Geometry& shape, const Material& material, const glm::mat4& placement = glm::mat4(1),
              const Colour& tint = Colour::White, const Sprite* sprite = nullptr);
    // The whole source over the whole target (none: the window), through one pass of the material; no
    // material copies.
    void Copy(const std::shared_ptr<Texture>& source, const std::shared_ptr<Texture>& target,
              const Material* material = nullptr, int pass = 0);

    // What was drawn, up to the window's Swap; or a target's content.
    Bitmap Read();
    Bitmap Read(const std::shared_ptr<Texture>& target);
    // As a PNG file. Throws an Error naming the file when it cannot be written.
    void SavePicture(const std::string& path) { Read().Save(path); }

private:
    struct State;
    std::unique_ptr<State> _state;
};

}
