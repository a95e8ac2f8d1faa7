/*
 * Registers the three widget fields; the component has no behaviour of its own.
 */
#include "collection/rewards/ResultRewardElement.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "ui/tips/InfoMessage.h"

DESCRIBE_COMPONENT(UI2::ResultRewardElement, (), (Limit, TextField, Icon), ())
