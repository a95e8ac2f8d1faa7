/*
 * Places two markers and a line between them from the positions of the actors it refers to. Init
 * must come first, since it loads the models and finds the line among the children of the owner's
 * marker. After that Active shows the set, Update moves it, and Stop hides it.
 */
#include "battle/core/movers/TargetLineRenderer.h"

#include "battle/core/actors/Actor.h"
#include "engine/draw/Material.h"
#include "engine/world/LineGraphic.h"
#include "foundation/core/CoroutineManager.h"
#include "ui/CreateFromAsset.h"

namespace Battle::Movers {

using namespace Engine;

namespace {

constexpr float LineHeight = 0.5f;

Routine StopLater(TargetLineRenderer& line, float seconds) {
    co_yield Seconds{seconds};
    line.Stop();
}

}

void TargetLineRenderer::Init(Ref<SceneObject> parent) {
    _lockOnModelToTarget = UI2::CreateFromAsset("prefab:LockOn/LockOn", parent);
    _lockOnModelToOwner = UI2::CreateFromAsset("prefab:LockOn/LockOn", parent);
    if (_lockOnModelToOwner)
        _lineRenderer = _lockOnModelToOwner->GetFromChildren<LineGraphic>();
    Show(false);
}

void TargetLineRenderer::Active(Ref<Actor> owner, Ref<ActorBase> activator) {
    _owner = owner;
    _activator = activator;
    Show(true);
    Update();
}

void TargetLineRenderer::SetTarget(Ref<ActorBase> target) {
    _target = target;
    Update();
}

void TargetLineRenderer::Update() {
    if (!_isActive || !_lineRenderer || !_owner)
        return;
    // A target set before Active is kept and wins over the activator. With neither, the line
    // shrinks to a point at the owner.
    const Ref<ActorBase> other = _target ? _target : _activator;
    const glm::vec3 start = _owner->Position();
    const glm::vec3 end = other ? other->Position() : start;
    _lockOnModelToOwner->Transform.SetWorldPosition(start);
    _lockOnModelToTarget->Transform.SetWorldPosition(end);
    _lineRenderer->SetPoint(0, {start.x, LineHeight, start.z});
    _lineRenderer->SetPoint(1, {end.x, LineHeight, end.z});
    // The scale follows the length, 6 for a line of 6 units, so that the pattern repeats rather
    // than stretches.
    _lineRenderer->OwnMaterial()->SetTextureScale("_MainTex", {glm::distance(start, end), 1});
}

void TargetLineRenderer::Stop() {
    Show(false);
    // Without this the next Active would still point at the old target.
    _target = nullptr;
}

void TargetLineRenderer::Stop(float afterSeconds) {
    if (_owner)
        Foundation::CoroutineManager::StartCoroutine(this, StopLater(*this, afterSeconds));
}

void TargetLineRenderer::Show(bool shown) {
    _isActive = shown;
    if (!_lineRenderer)
        return;
    _lineRenderer->Owner().SetShown(shown);
    _lockOnModelToOwner->SetShown(shown);
    _lockOnModelToTarget->SetShown(shown);
}

}
