#pragma once

#include "engine/assets/Blueprint.h"

namespace Engine {

// Finds its target, or reports that it has none. A path with a wildcard is followed up to that.
void Follow(ObjectPath& path);

// What can only be settled when the whole tree stands: the order of its objects, layers and rectangles,
// wildcards, and who listens to which signal.
void Link(Blueprint& blueprint);

}
