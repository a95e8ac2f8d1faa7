#include "collection/cubes/CubeTween.h"

#include "collection/cubes/CubeEffect.h"
#include "engine/math/Random.h"
#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/FadeGroup.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::CubeTween, (), (_cubePieces, _decos, _light), ())

namespace UI2 {

using namespace Engine;

void CubeTween::Init() {
    _positions.clear();
    for (const Ref<SceneObject>& piece : _cubePieces)
        _positions.push_back(piece->Transform.LocalPosition());
    _lightGroup = _light->GetOrAdd<FadeGroup>();
    _shadow = Owner().Child("Shadow");
}

void CubeTween::OnStartMotion() {
    constexpr float speed = 0.12f;
    for (size_t i = 0; i < _positions.size(); ++i)
        OnTween(i, speed, speed * static_cast<float>(i));
    OnLightTween(4 * speed);
}

void CubeTween::OnTween(size_t index, float speed, float delay) {
    const float pause = speed * static_cast<float>(_cubePieces.size());
    Tween::Sequence()
        .Wait(delay)
        .Append(
            Tween::LocalPosition(_cubePieces[index], _positions[index] / 0.9f, speed).SetEase(Ease::Linear))
        .Append(Tween::LocalPosition(_cubePieces[index], _positions[index], speed).SetEase(Ease::Linear))
        .OnEnd({this, [this, index, speed, pause] { OnTween(index, speed, pause); }});
}

void CubeTween::OnLightTween(float speed) {
    Tween::Scale(_light, 1.3f, speed).SetEase(Ease::Linear).BackAndForth();
}

void CubeTween::OnOpenTween() {
    constexpr float seconds = 0.3f;
    for (const Ref<SceneObject>& deco : _decos)
        Show(deco, false);
    for (size_t i = 0; i < _positions.size(); ++i) {
        const Ref<SceneObject>& piece = _cubePieces[i];
        const float scale = Random::Float(0.5f, 1.5f);
        const float angle = Random::Float(-120, 120);
        Tween::LocalPosition(piece, _positions[i] / 0.01f, seconds).SetEase(Ease::OutSine);
        Tween::RotationZ(piece, angle, seconds).SetEase(Ease::OutQuint);
        Tween::Scale(piece, scale, seconds).SetEase(Ease::Linear);
    }
    Tween::Sequence()
        .Append(Tween::Scale(_light, 2, 0.15f).SetEase(Ease::Linear))
        .Append(Tween::Alpha(_lightGroup, 0, 0.5f).SetEase(Ease::Linear));
    Show(_shadow, false);
    if (const auto effect = Get<CubeEffect>())
        effect->HideEffect();
    OnOpen();
}

}
