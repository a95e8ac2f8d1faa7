#pragma once

#include "engine/assets/Blueprint.h"

namespace Engine {

// Finds its targets, or reports that it has none.
void Follow(ObjectPath& path);

// What can only be settled when the whole tree stands: the order of its objects, layers and rectangles,
// wildcards, and who listens to which signal.
void Link(Blueprint& blueprint);

}
