/*
 * Switches all the listed effect objects together; Created hides them, so they stay off until
 * ShowEffect is called.
 */
#include "collection/cubes/CubeEffect.h"

#include "engine/reflect/Describe.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::CubeEffect, (), (_openEffects), ())

namespace UI2 {

void CubeEffect::ShowEffect() {
    for (const auto& effect : _openEffects)
        Show(effect, true);
}

void CubeEffect::HideEffect() {
    for (const auto& effect : _openEffects)
        Show(effect, false);
}

}
