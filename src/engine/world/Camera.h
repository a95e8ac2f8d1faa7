#pragma once

#include "engine/draw/View.h"
#include "engine/math/Colour.h"
#include "engine/scene/Component.h"
#include "engine/scene/Layers.h"

#include <memory>
#include <vector>

namespace Engine {

class Canvas;
class ICameraEffect;
class Renderer;
class Texture;

// Takes a picture of the world, from where its object is along the object's forward direction.
class Camera : public Component {
public:
    // The one whose object has the tag "MainCamera"; else the first that is shown; none when there is none.
    static Ref<Camera> Main();
    // Those that are shown, in the order in which they draw.
    static std::vector<Camera*> InDrawingOrder();

    // Later ones draw over earlier ones.
    int Order() const { return _order; }
    void SetOrder(int order);

    bool IsOrthographic() const { return _orthographic; }
    void SetOrthographic(bool orthographic);
    // Half of what an orthographic one sees from bottom to top, in world units.
    float OrthographicSize() const { return _orthographicSize; }
    void SetOrthographicSize(float size);
    // Of a perspective one, from bottom to top, in degrees.
    float FieldOfView() const { return _fieldOfView; }
    void SetFieldOfView(float degrees);

    // Which objects it sees; see Layers.h.
    uint32_t LayerMask() const { return _layers.Mask; }
    void SetLayerMask(uint32_t layers);

    // Draws into a texture in place of the screen; what lights up goes to a second one besides.
    const std::shared_ptr<Texture>& Target() const { return _target; }
    void SetTarget(std::shared_ptr<Texture> target, std::shared_ptr<Texture> glow = nullptr);
    // Clears what was there before; one without leaves it and draws over it.
    const Colour& Background() const { return _background; }
    void SetBackground(const Colour& colour);
    bool Clears() const { return _clears; }
    // Off where all that it sees has soft edges anyway: smoothing doubles the cost of a picture.
    bool SmoothsEdges() const { return _smoothsEdges; }

    View GetView() const;
    // z is the distance in front of the camera. Points of the screen count pixels from the lower left.
    glm::vec3 ToScreen(glm::vec3 worldPoint) const { return GetView().ToScreen(worldPoint); }
    glm::vec3 ToWorld(glm::vec3 screenPoint) const { return GetView().ToWorld(screenPoint); }
    View::Ray RayThrough(glm::vec2 screenPoint) const { return GetView().RayThrough(screenPoint); }

    // For the frame loop.
    void Draw(Renderer& renderer);
    std::vector<Canvas*> Canvases() const; // those that it draws, from the back to the front
    bool DrawsOnlyCanvases() const;        // and straight onto the screen

protected:
    void Shown() override;
    void Hidden() override;

private:
    DESCRIBED_FIELDS(Camera)

    bool Sees(const Component& component) const;
    std::vector<ICameraEffect*> Effects() const;
    void DrawGraphics(Renderer& renderer) const;

    int _order = 0;
    bool _orthographic = false;
    float _orthographicSize = 5;
    float _fieldOfView = 60;
    float _near = 0.3f;
    float _far = 1000;
    LayerSet _layers;
    bool _clears = true;
    bool _smoothsEdges = true;
    Colour _background{0.1f, 0.12f, 0.18f, 1};
    std::shared_ptr<Texture> _target;
    std::shared_ptr<Texture> _glow;
};

// A component beside a camera that works on its pictures.
class ICameraEffect {
public:
    virtual ~ICameraEffect() = default;
    virtual void BeforeDrawing(Camera& camera, Renderer& renderer) = 0; // may set the camera's target
    virtual void AfterDrawing(Camera& camera, Renderer& renderer) = 0;
};

}
