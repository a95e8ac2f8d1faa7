/*
 * Builds a fixed stock of lines, rings and one head, and lays them out again for each path.
 * SetPosition hides the pieces in use, places the new ones and lists them in _activedElements,
 * which then drives showing, hiding, fading and the running light. Active(true) starts the light
 * for the Default type; Active(false) stops the routines and puts the materials back, so that the
 * next aim starts afresh. SetLocked and WaitAndDisable have no effect while the line is inactive.
 */
#include "battle/input/guides/GuideLineRenderer.h"

#include "battle/core/world/Tables.h"
#include "battle/input/AimingContext.h"
#include "engine/OfThisRun.h"
#include "engine/device/Device.h"
#include "engine/draw/Material.h"
#include "engine/routine/Routines.h"
#include "engine/scene/Time.h"
#include "engine/world/LineGraphic.h"
#include "presentation/effects/EffectController.h"
#include "staticdata/records/battle/ArrowInfo.h"
#include "staticdata/records/battle/EffectInfo.h"
#include "ui/CreateFromAsset.h"

namespace Battle {

using namespace Engine;

namespace {

constexpr Colour LockedColour = Colour::FromBytes(208, 0, 0);
constexpr Colour UnlockedColour = Colour::FromBytes(208, 134, 0);
constexpr float MarkerScale = 0.1f; // a ring is authored with the radius 10
constexpr glm::vec3 MarkerLift{0, 1, 0};

struct SharedLine {
    Ref<GuideLineRenderer> Renderer;
};

}

Ref<GuideLineRenderer> GuideLineRenderer::Create(GuideLineType type) {
    return SceneObject::Create("GuideLineRenderer")->Add<GuideLineRenderer>(type);
}

Ref<GuideLineRenderer> GuideLineRenderer::Shared() {
    Ref<GuideLineRenderer>& line = OfThisRun<SharedLine>().Renderer;
    if (!line)
        line = Create(GuideLineType::Default);
    return line;
}

void GuideLineRenderer::Created() {
    const Ref<SceneObject> marks = SceneObject::Create("GuideLine", &Owner());
    marks->Transform.SetLocalPosition({0, GuideYPosition(), 0});
    _circleEffectParent = SceneObject::Create("CircleEffect", &Owner());
    _circleEffectSerial.Attach(_circleEffectParent,
                               Aiming::Effects().SlingShotGuideLineHeaderEffectPath.GetValue());
    _circleEffectParent->SetShown(false);

    _head = MakeElement("Guide_Head", marks);
    // Ring and line of the same index belong to one leg. The first line lies 0.1 up and the last
    // 0.01.
    for (size_t i = 0; i < MaxGuideLineCount; ++i) {
        _bounds.push_back(MakeElement("Guide_HitPoint", marks));
        _guildeLines.push_back(MakeElement("GuideLine", &Owner())->Get<LineGraphic>());
        // What is nearer to the camera is drawn on top. A shot may come back the way it went, and then the
        // way there must be seen. This moves no leg: their points are places in the world.
        _guildeLines.back()->Owner().Transform.SetLocalPosition(glm::vec3(0, MaxGuideLineCount - i, 0) *
                                                                0.01f);
    }
    // Has to be read before the first path, because LayPiece overwrites this scale.
    _tiling = _guildeLines.front()->OwnMaterial()->GetTextureScale("_MainTex").x;
    if (_type == GuideLineType::Default)
        ApplyColour(); // the circle's effect is white by itself
}

GuideLineRenderer::Element GuideLineRenderer::MakeElement(const std::string& name,
                                                          Ref<SceneObject> parent) const {
    const bool isHint = _type == GuideLineType::Hint;
    const std::string path = "prefab:Arrows/GuideLine/" + name + (isHint ? "_Hint" : "");
    const Element element = UI2::CreateFromAsset(path, parent)->GetFromChildren<WorldGraphic>();
    // Stays hidden until SetPosition puts it to use.
    element->Owner().SetShown(false);
    if (!isHint)
        element->OwnMaterial()->SetFloat("_MaskWidth", float(Aiming::Settings().GuideLine().MoveWidth));
    return element;
}

void GuideLineRenderer::Active(bool value) {
    // A line that is fading still counts as active, so Active(true) does not call the fade off;
    // Active(false) does.
    if (std::exchange(_isActivated, value) == value)
        return;
    Routines::Stop(std::exchange(_moveColor, nullptr));
    if (value) {
        // At frame speed, also while a battle is caught up with: that would wait for an end, and it has none.
        if (_type == GuideLineType::Default)
            _moveColor = StartRoutine(MoveColor(Aiming::Settings().GuideLine().MoveDelayTime));
        return;
    }

    // The next aim finds it as new, whatever this one was in the middle of.
    Routines::Stop(std::exchange(_fade, nullptr));
    _isDisappearing = false;
    HideElements();
    // Goes through the whole stock, since pieces of an earlier, longer path may have kept their
    // values.
    ForEachElement([](Material& material) {
        material.SetFloat("_Progress", 0);
        material.SetFloat("_Impact", 0);
        material.SetFloat("_Opacity", 1);
    });
    // SetLocked ignores an inactive line, so the colour of a lock has to be taken back here.
    if (std::exchange(_isLocked, false))
        ApplyColour();
}

void GuideLineRenderer::SetPosition(std::span<const glm::vec3> hitPoints, float circleSize,
                                    bool isHeadCircle) {
    // Comes before the check, so that a path of fewer than two points leaves nothing on the floor.
    HideElements();
    if (hitPoints.size() < 2)
        return;

    // The ring at the end needs a marker of its own.
    const size_t pieces = std::min(hitPoints.size() - 1, MaxGuideLineCount - (isHeadCircle ? 1 : 0));
    // Four points make three legs. Fifteen points are cut to ten legs with an arrow head, or to
    // nine with a ring, which then takes the tenth marker.
    for (size_t i = 0; i < pieces; ++i) {
        // The ring is listed before its leg, and the light follows that order. A hint has no rings
        // along the way; it can only get one at its end.
        if (_type == GuideLineType::Default)
            LayMarker(i, hitPoints[i], circleSize);
        LayPiece(i, hitPoints[i], hitPoints[i + 1]);
    }
    // On a path that was cut off, this is the last point laid, not the last one given.
    LayEnd(pieces, hitPoints[pieces - 1], hitPoints[pieces], circleSize, isHeadCircle);
    for (const Element element : _activedElements)
        element->Owner().SetShown(true);
}

void GuideLineRenderer::LayPiece(size_t index, glm::vec3 from, glm::vec3 to) {
    // Both ends take the height of the type, so the aim at 0.5 runs above a hint at 0.2.
    from.y = to.y = GuideYPosition();
    LineGraphic& piece = *_guildeLines[index];
    piece.SetPoint(0, from);
    piece.SetPoint(1, to);
    // Keeps the arrows equally dense on every leg: at 0.5 arrows a unit, 12 units show 6.
    // MoveColor reads the number back as the leg's length.
    piece.OwnMaterial()->SetTextureScale("_MainTex", {glm::distance(from, to) * _tiling, 1});
    _activedElements.emplace_back(&piece);
}

void GuideLineRenderer::LayMarker(size_t index, glm::vec3 position, float circleSize) {
    Transform& marker = _bounds[index]->Owner().Transform;
    marker.SetWorldPosition(position + MarkerLift);
    // A radius of 3 gives a scale of 0.3, which brings the authored 10 down to 3.
    marker.SetLocalScale(circleSize * MarkerScale);
    _activedElements.push_back(_bounds[index]);
}

void GuideLineRenderer::LayEnd(size_t index, glm::vec3 from, glm::vec3 end, float circleSize,
                               bool isHeadCircle) {
    from.y = end.y = GuideYPosition();
    if (isHeadCircle) {
        LayMarker(index, end, circleSize);
        _circleEffectParent->Transform.SetWorldPosition(end + MarkerLift);
        // A path laid during a fade must not bring the circle back.
        _circleEffectParent->SetShown(!_isDisappearing);
        return;
    }
    Transform& head = _head->Owner().Parent()->Transform;
    head.SetWorldPosition(end);
    head.LookAlong(end - from);
    _activedElements.push_back(_head);
}

void GuideLineRenderer::HideElements() {
    for (const Element element : _activedElements)
        element->Owner().SetShown(false);
    _activedElements.clear();
    _circleEffectParent->SetShown(false);
}

void GuideLineRenderer::SetLocked(bool isLock, bool isMyTurn) {
    // While inactive, the state is not even stored, so a lock has to be set again after
    // Active(true). A repeated state causes neither a pulse nor a new colour.
    if (!_isActivated || std::exchange(_isLocked, isLock) == isLock)
        return;
    if (isMyTurn)
        Device().PlayHaptic(isLock ? HapticKind::Strong : HapticKind::Light);
    ApplyColour();
}

void GuideLineRenderer::ApplyColour() {
    const Colour colour = _isLocked ? LockedColour : UnlockedColour;
    ForEachElement([&](Material& material) { material.SetColour("_TintColor", colour); });
    if (const auto circle = _circleEffectSerial.Picture())
        circle->ApplyColor(colour, true);
}

// Reaches hidden pieces too, so that a longer path shows them in the right colour later.
void GuideLineRenderer::ForEachElement(const std::function<void(Material&)>& change) const {
    change(*_head->OwnMaterial());
    for (size_t i = 0; i < MaxGuideLineCount; ++i) {
        change(*_bounds[i]->OwnMaterial());
        change(*_guildeLines[i]->OwnMaterial());
    }
}

void GuideLineRenderer::SetOnShown(Property property, float value) {
    // Goes by the list as it is now, so a piece laid in the middle of a fade joins at the next
    // frame.
    for (const Element element : _activedElements)
        element->OwnMaterial()->SetFloat(property, value);
}

// A light runs from the start of the path to its end, over and over.
Routine GuideLineRenderer::MoveColor(float delayTime) {
    const auto step = float(Aiming::Settings().GuideLine().MovedCount);
    for (size_t index = 0; _isActivated; ++index) {
        // Waits for a path; the modulo below needs a list that is not empty.
        if (_activedElements.empty()) {
            co_yield Seconds{delayTime};
            continue;
        }
        // The list may have been rebuilt during a wait, with fewer pieces than before.
        index %= _activedElements.size();
        // The texture's scale is the element's length in arrows.
        const std::shared_ptr<Material> material = _activedElements[index]->OwnMaterial();
        float progress = 0;
        do {
            // The scale is read anew in each round, because the leg may change its length
            // meanwhile. With a scale of 3 and a step of 2, the light shows 2, then 3, and is
            // done.
            progress += step;
            material->SetFloat("_Progress", std::min(progress, material->GetTextureScale("_MainTex").x));
            co_yield Seconds{delayTime};
        } while (progress < material->GetTextureScale("_MainTex").x);
        // Otherwise the light would stay on this piece while the next one runs.
        material->SetFloat("_Progress", 0);
    }
}

void GuideLineRenderer::WaitAndDisable(float waitTime, float completeTime) {
    if (!_isActivated)
        return;
    // A second call starts the fade over instead of running two on the same materials.
    Routines::Stop(_fade);
    _fade = StartRoutine(Fade(waitTime, completeTime));
}

Routine GuideLineRenderer::Fade(float waitTime, float completeTime) {
    _isDisappearing = true;
    _circleEffectParent->SetShown(false);
    // First the impact climbs to 1, then the opacity falls to 0: a quarter of the way through
    // completeTime it is 0.75. A time of 0 skips its loop and the division in it.
    for (float time = 0; time < waitTime;) {
        time += Time::FrameSeconds();
        SetOnShown("_Impact", std::min(time / waitTime, 1.f));
        co_yield NextFrame{};
    }
    for (float time = 0; time < completeTime;) {
        time += Time::FrameSeconds();
        SetOnShown("_Opacity", std::max(1 - time / completeTime, 0.f));
        co_yield NextFrame{};
    }
    // Emptied first, because Active(false) stops whatever _fade holds, and that would be this very
    // routine.
    _fade = nullptr;
    Active(false);
}

}
