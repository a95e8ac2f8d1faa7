/*
 * Describes a component that only holds two text fields.
 */
#include "lobby/quests/events/EventMark.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"

DESCRIBE_COMPONENT(UI2::Lobby::Quests::EventMark, (), (TitleField, SubTitleField), ())
