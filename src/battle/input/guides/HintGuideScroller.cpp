#include "battle/input/guides/HintGuideScroller.h"

#include "engine/draw/Material.h"
#include "engine/math/Numbers.h"
#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "engine/scene/Time.h"
#include "engine/world/WorldGraphic.h"

#include <cmath>

DESCRIBE_COMPONENT(Battle::HintGuideScroller, (),
                   (_materialIndex, _renderer, scrollSpeed, _range, _minLength), ())

namespace Battle {

using namespace Engine;

void HintGuideScroller::SetLength(float length) {
    if (length > _minLength)
        _range.y = length;
}

// How many arrows there are is left to the line, which knows how long the leg is.
void HintGuideScroller::FrameStep() {
    const auto share = static_cast<float>(std::fmod(Time::Now() * scrollSpeed, _minLength) / _minLength);
    _renderer->OwnMaterials()
        .at(_materialIndex)
        ->SetTextureOffset("_MainTex", {-Lerp(_range.x, _range.y, share), 0});
}

}
