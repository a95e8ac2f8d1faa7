/*
 * Registers the block's widget references for reflection and adds no behaviour.
 */
#include "collection/levelup/LevelUpElementContainer.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"

DESCRIBE_COMPONENT(UI2::LevelUpElementContainer, (), (TitleField, NameField, DescField, Container), ())
