#pragma once

#include "engine/draw/View.h"
#include "engine/math/Colour.h"
#include "engine/scene/Component.h"

#include <glm/mat4x4.hpp>

#include <memory>
#include <optional>
#include <vector>

namespace Engine {

class Camera;
class DrawList;

// How many pixels a layout unit takes.
enum class ScreenMatch {
    Expand, // so many that the reference size fits; what the screen has besides becomes room
    Pixels, // one
};

// The surface on which everything below its object is drawn, in the order of the tree.
//
// On any object further down a Canvas of its own can lift that part out: with OverridesOrder it is drawn as a
// layer among all canvases. It then takes touches only if it has a CanvasRaycaster besides; see
// Canvas::AddLayer.
class Canvas : public Component {
public:
    enum class Mode {
        Overlay, // over everything; world places are pixels of the screen
        Camera,  // fills what its camera sees, and moves with it; an overlay while there is no camera
        World,   // stands in the world like any object, as large as authored
    };

    Canvas();
    ~Canvas() override;

    void SetMode(Mode mode);
    bool IsOverlay() const; // together with what it lies on
    bool IsInWorld() const; // likewise
    // The one that draws it, unless it is an overlay; as long as none is set, the main camera.
    Ref<Engine::Camera> GetCamera() const;
    void SetCamera(Ref<Engine::Camera> camera);

    // Higher is further up; of two equal ones the later made is. Overlays lie over all others.
    int Order() const { return _order; }
    void SetOrder(int order);
    bool OverridesOrder() const { return _overridesOrder; }
    void SetOverridesOrder(bool overrides);

    // Only keeps touches away for a while: whoever taps on it means what lies below.
    bool IsShield() const { return _shield; }

    ScreenMatch Match() const { return _match; }
    void SetMatch(ScreenMatch match);
    // Pixels in a layout unit.
    float ScaleFactor() const;
    // World units in a layout unit, for Mode::Camera. The camera is made to see that much, or the canvas
    // moved to where it does; 0 takes the camera as it is.
    void SetUnitSize(float size);

    // Gives an object a drawing layer of its own, or its layer another order.
    static Ref<Canvas> AddLayer(SceneObject& object, int order, bool takesTouches = true);
    static void RemoveLayer(SceneObject& object);

    // The canvas on which an object is drawn; none when it lies on none.
    static Ref<Canvas> Of(const SceneObject& object);
    // The one at the top of its tree: the whole screen or popup to which this is a part.
    const Canvas& Root() const;
    // Those that are shown and have a layer, from the back to the front.
    static std::vector<Canvas*> InDrawingOrder();

    // How it falls onto the screen.
    View GetView() const;
    // Where a screen point or a ray meets an object's rectangle, in the object's own coordinates; none when
    // the rectangle is seen from its edge.
    std::optional<glm::vec2> PointOn(const SceneObject& object, glm::vec2 screenPoint) const;
    static std::optional<glm::vec2> PointOn(const SceneObject& object, const View::Ray& ray);
    glm::vec2 ToScreen(glm::vec3 worldPoint) const;

    // For the frame loop: lays it out, if anything changed; brings its list up to date.
    void LayOut();
    const DrawList& Refresh();
    glm::mat4 Placement() const; // of the list

protected:
    void Created() override;
    void Shown() override;
    void Hidden() override;

private:
    DESCRIBED_FIELDS(Canvas)

    // All that its list depends on.
    struct Painting {
        uint32_t Changes = 0;
        float Alpha = 0;
        bool Interactive = true;
        friend bool operator==(const Painting&, const Painting&) = default;
    };

    bool IsLayer() const;
    void FitScreen();
    void FitCamera(Engine::Camera& camera, glm::vec2 size);

    Mode _mode = Mode::Overlay;
    int _order = 0;
    bool _overridesOrder = false;
    // Covers the canvases up to its own order whole: also their layers, however high those are lifted.
    bool _curtain = false;
    bool _shield = false;
    ScreenMatch _match = ScreenMatch::Expand;
    glm::vec2 _referenceSize{720, 1280};
    Ref<Engine::Camera> _camera;
    float _unitSize = 0;
    float _distance = 100; // from the camera

    std::unique_ptr<DrawList> _list;
    uint32_t _laidOut = 0;
    Painting _painted;
};

}
