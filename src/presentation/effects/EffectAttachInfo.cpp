/*
 * Describes the record's three fields, under the names by which scenes author them.
 */
#include "presentation/effects/EffectAttachInfo.h"

#include "engine/reflect/ValueForms.h"

DESCRIBE_RECORD(Presentation::EffectAttachInfo, (), (Parent, EffectPath, Offset))
