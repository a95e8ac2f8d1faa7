/*
 * Registers the skill popup as a component built on CardTooltip.
 */
#include "collection/tooltips/SkillTooltip.h"

#include "engine/reflect/Describe.h"

DESCRIBE_COMPONENT(UI2::SkillTooltip, (UI2::CardTooltip), (), ())
