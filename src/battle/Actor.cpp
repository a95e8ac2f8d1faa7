/*
 * Describes the battle actor component by its `_model` and `_towardDir` fields.
 */
#include "battle/Actor.h"

#include "engine/math/Vectors.h"
#include "engine/reflect/Describe.h"

DESCRIBE_COMPONENT(Battle::Actor, (), (_model, _towardDir), ())
