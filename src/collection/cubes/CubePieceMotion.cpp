/*
 * Builds a sequence that lasts the delay plus twice the speed, so 0.1 and 0.2 make 0.5 seconds.
 */
#include "collection/cubes/CubePieceMotion.h"

#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"

DESCRIBE_COMPONENT(UI2::CubePieceMotion, (), (_pieces, _localPosition, _orgPosition), ())

namespace UI2 {

using namespace Engine;

Tween CubePieceMotion::OnTween(size_t index, float speed, float delay) {
    // Each at throws for an index that its list lacks. _orgPosition starts empty, so it has to be
    // filled before the first call.
    const Ref<SceneObject> piece = _pieces.at(index);
    return Tween::Sequence()
        .Wait(delay)
        .Append(Tween::LocalPosition(piece, _localPosition.at(index), speed).SetEase(Ease::Linear))
        .Append(Tween::LocalPosition(piece, _orgPosition.at(index), speed).SetEase(Ease::Linear));
}

}
