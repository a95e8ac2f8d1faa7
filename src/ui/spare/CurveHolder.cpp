/*
 * Registers the component with its one described field, the curve.
 */
#include "ui/spare/CurveHolder.h"

#include "engine/reflect/Describe.h"

DESCRIBE_COMPONENT(UI2::CurveHolder, (), (Curve), ())
