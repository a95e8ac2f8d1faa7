#include "foundation/spare/Transform.h"

namespace Common::Logic {

void Transform::Translate(float distance) {
    Position += Direction * distance;
}

void Transform::Translate(const Vector2& moveVector, Space axis) {
    if (axis == Space::Local)
        Position += Vector2::GetLocalOffset(Direction, moveVector);
    else if (axis == Space::World)
        Position += moveVector;
}

}
