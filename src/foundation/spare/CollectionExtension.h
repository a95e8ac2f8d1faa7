#pragma once

#include "engine/math/Random.h"

namespace Foundation::CollectionExtension {

using Engine::Random::Shuffle;

}
