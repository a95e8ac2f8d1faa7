#pragma once

#include "engine/math/Colour.h"
#include "engine/routine/Routine.h"
#include "engine/scene/SceneObject.h"
#include "presentation/effects/StoppableEffect.h"

#include <span>

namespace Engine {
class LineGraphic;
class Material;
class Property;
class WorldGraphic;
}

namespace Battle {

enum class GuideLineType {
    Default, // the aim of whoever shoots; there is one in a battle
    Hint,    // what a lesson suggests
};

// Draws a predicted path on the arena's floor: a line for each leg, a ring at the start and at each rebound,
// and an arrow head or a ring at the end. Destroy its object to be rid of it.
//
//     const auto hint = GuideLineRenderer::Create(GuideLineType::Hint);
//     hint->Active(true);
//     hint->SetPosition(points, monster->AttackSize());
class GuideLineRenderer final : public Engine::Component {
public:
    // A longer path is cut off.
    static constexpr size_t MaxGuideLineCount = 10;

    explicit GuideLineRenderer(GuideLineType type) : _type(type) {}
    static Engine::Ref<GuideLineRenderer> Create(GuideLineType type); // hidden
    // The battle's one of the type Default, made at the first asking.
    static Engine::Ref<GuideLineRenderer> Shared();

    GuideLineType Type() const { return _type; }
    float GuideYPosition() const { return _type == GuideLineType::Default ? 0.5f : 0.2f; }

    bool IsActivated() const { return _isActivated; }
    void Active(bool value);
    // `circleSize` is the radius of the rings. `isHeadCircle`: the shot stops at the end.
    void SetPosition(std::span<const glm::vec3> hitPoints, float circleSize, bool isHeadCircle = false);
    // Red while the aim is locked. The phone pulses when it is the player's own aim.
    void SetLocked(bool isLock, bool isMyTurn);
    // Flashes, fades and switches itself off.
    void WaitAndDisable(float waitTime, float completeTime);

protected:
    void Created() override;

private:
    using Element = Engine::Ref<Engine::WorldGraphic>;

    Element MakeElement(const std::string& name, Engine::Ref<Engine::SceneObject> parent) const;
    void LayPiece(size_t index, glm::vec3 from, glm::vec3 to);
    void LayMarker(size_t index, glm::vec3 position, float circleSize);
    void LayEnd(size_t index, glm::vec3 from, glm::vec3 end, float circleSize, bool isHeadCircle);
    void HideElements();
    void SetOnShown(Engine::Property property, float value);
    void ApplyColour();
    void ForEachElement(const std::function<void(Engine::Material&)>& change) const;

    Engine::Routine MoveColor(float delayTime);
    Engine::Routine Fade(float waitTime, float completeTime);

    GuideLineType _type;
    std::vector<Engine::Ref<Engine::LineGraphic>> _guildeLines;
    std::vector<Element> _bounds;
    Element _head;                         // its parent is what is placed and turned
    float _tiling = 1;                     // arrows in a unit of the line's length
    std::vector<Element> _activedElements; // in the order of the path
    Engine::Ref<Engine::SceneObject> _circleEffectParent;
    Presentation::StoppableEffect _circleEffectSerial;
    bool _isActivated = false;
    bool _isLocked = false;
    bool _isDisappearing = false;
    Engine::RoutineHandle _moveColor, _fade;
};

}
