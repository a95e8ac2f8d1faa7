#pragma once

#include "engine/assets/Blueprint.h"

namespace Engine {

// Where a path leads from an object, never above `root`: one object or, with a wildcard, any number.
// KeyNotFoundError, naming what is there, when it leads nowhere.
std::vector<PlannedObject*> FollowPath(std::string_view path, PlannedObject& from, PlannedObject& root);
// FormatError for a wildcard.
PlannedObject& FollowPathToOne(std::string_view path, PlannedObject& from, PlannedObject& root);

}
