/*
 * Describes the button's two references to the engine; it adds no behaviour.
 */
#include "lobby/battletab/elixir/ElixirStepButton.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::ElixirStepButton, (), (CostField, Select), ())
