#pragma once

#include "engine/reflect/TypeDescription.h"

namespace Engine {

// The field that an author means. Letter case, underscores and the spelling of "colour" are forgiven.
const FieldDescription* LookForAuthoredField(const TypeDescription& type, std::string_view name);
// KeyNotFoundError, naming the fields that there are, in place of none.
const FieldDescription& FindAuthoredField(const TypeDescription& type, std::string_view name);

}
