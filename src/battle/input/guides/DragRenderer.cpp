/*
 * Places and sizes the pictures that show a pull. Created remembers the ring's own scale and hides
 * everything; Show clears what the last pull left, and SetLine then moves the parts, but only
 * while they are shown, so Show has to come first. SetLine also stores the start of the line,
 * which Shake trembles around and returns to.
 */
#include "battle/input/guides/DragRenderer.h"

#include "engine/animation/Animator.h"
#include "engine/math/Random.h"
#include "engine/math/Rotation.h"
#include "engine/math/Vectors.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Time.h"
#include "engine/ui/Picture.h"
#include "foundation/core/CoroutineManager.h"
#include "online/player/UserConfig.h"
#include "ui/CreateFromAsset.h"

DESCRIBE_COMPONENT(Battle::DragRenderer, (), (_pressPoint, _inputPoint, _line, _anim, _renderParent, _x), ())

namespace Battle {

using namespace Engine;
using Foundation::CoroutineManager;

namespace {

constexpr float Height = 1;
constexpr float AlertSeconds = 0.5f;

// The band, in layout units. It leaves the ring free.
constexpr float LayoutUnitsInOneOfTheArena = 33.5f;
constexpr float Gap = 80;
struct Band {
    float Width;
    float Shift; // toward the finger, in units of the arena
};
constexpr Band JoystickBand{110, 2.3f}, PullBackBand{140, 2.7f};

}

Ref<DragRenderer> DragRenderer::Create() {
    return UI2::CreateFromAsset<DragRenderer>("ui2/in_game:DragRenderer");
}

void DragRenderer::Created() {
    _originPressPointScale = _pressPoint->Owner().Transform.LocalScale();
    _anim->SetEnabled(false);
    Hide();
}

void DragRenderer::Show(bool playAnimation) {
    // A drag calls this in each frame; going on would reset the line and the ring every time.
    if (IsShown())
        return;
    _inputPoint->Owner().Transform.SetLocalPosition(glm::vec3(0));
    _line->Transform.SetSize({0, 0});
    _line->SetShown(false);
    _x->SetShown(false);
    _renderParent->SetShown(true);
    _pressPoint->Owner().Transform.SetLocalScale(_originPressPointScale);
    _anim->SetEnabled(playAnimation);
    if (playAnimation)
        _anim->Play("DragRender_Ani");
}

void DragRenderer::SetLine(glm::vec3 start, glm::vec3 end) {
    if (!IsShown())
        return;
    start.y = end.y = Height;
    _originPos = start;
    Owner().Transform.SetWorldPosition(start);
    _x->SetShown(start != end);
    // Without a length there is no direction, and the division below would be by zero.
    if (start == end)
        return;

    _inputPoint->Owner().Transform.SetWorldPosition(end);
    const float distance = glm::distance(start, end);
    const glm::vec3 direction = (end - start) / distance;
    const Band band = Lobby::UserConfig::InputType() == Lobby::InputType::TypeA ? JoystickBand : PullBackBand;
    _line->SetShown(true);
    // The gap is taken off the length: 10 units give 335 - 80 = 255, while 2 units give 67 - 80,
    // which is held at 0.
    _line->Transform.SetSize({band.Width, std::max(distance * LayoutUnitsInOneOfTheArena - Gap, 0.f)});
    // The length is the picture's second size, so a quarter turn lays that axis along the pull.
    _line->Transform.SetWorldRotation(LookRotation(direction) * About(Right, -90));
    // The middle of the line, moved on by the shift: with a distance of 10 and a shift of 2.7, it
    // is 7.7 from the start.
    _line->Transform.SetWorldPosition(start + direction * (distance / 2 + band.Shift));
}

void DragRenderer::SetCancelAreaScale(float scale) {
    _anim->SetEnabled(false);
    // Counts from the remembered scale, not the present one, so calls do not multiply: 2 and then
    // 3 gives 3.
    _pressPoint->Owner().Transform.SetLocalScale(_originPressPointScale * scale);
}

void DragRenderer::SetColor(const Colour& colour) {
    _pressPoint->SetColour(colour);
    _inputPoint->SetColour(colour);
}

void DragRenderer::Alert() {
    CoroutineManager::StopCoroutine(_shakeRoutine);
    _shakeRoutine = CoroutineManager::StartCoroutine(this, Shake());
}

Routine DragRenderer::Shake() {
    SetColor({1, 0, 0, 1});
    for (float time = 0; time < AlertSeconds; time += Time::FrameSeconds()) {
        const glm::vec2 aside = Random::InCircle();
        // Each offset starts from _originPos, so the steps do not add up, and a SetLine in the
        // meantime moves the shake along.
        Owner().Transform.SetWorldPosition(_originPos + glm::vec3(aside.x, 0, aside.y));
        co_yield NextFrame{};
    }
    // A shake that Alert replaces does not get here; its successor puts place and colour back.
    Owner().Transform.SetWorldPosition(_originPos);
    SetColor(Colour::White);
}

}
