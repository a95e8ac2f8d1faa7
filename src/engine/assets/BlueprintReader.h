#pragma once

#include "engine/assets/Blueprint.h"

namespace Engine {

// Works a template or scene through. What is wrong is reported and left out; a template always has its root.
std::unique_ptr<Blueprint> ReadBlueprint(const Template& original);

}
