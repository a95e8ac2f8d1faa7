#pragma once

#include "battle/ai/AbstractAI.h"

namespace Battle {

// Never shoots.
class DummyAI final : public AbstractAI {};

}
