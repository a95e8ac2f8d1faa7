#include "battle/core/actors/Actor.h"

#include "engine/math/Vectors.h"
#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"

DESCRIBE_COMPONENT(Battle::Actor, (), (_model, _towardDir), ())
