#include "foundation/util/AnimationEventReceiver.h"

#include "engine/reflect/Describe.h"

DESCRIBE_COMPONENT(Foundation::AnimationEventReceiver, (), (OnAnimationEvent), (InvokeAnimationEvent))
