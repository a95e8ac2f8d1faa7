/*
 * Describes the popup by its base alone, as it adds no fields.
 */
#include "lobby/social/ClanApplyGuidPopup.h"

#include "engine/reflect/Describe.h"

DESCRIBE_COMPONENT(Social::ClanApplyGuidPopup, (UI2::PagePopup), (), ())
