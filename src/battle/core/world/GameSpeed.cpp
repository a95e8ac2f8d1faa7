/*
 * Keeps each party's part of the speed and, after every change, writes the product to the engine's
 * time scale.
 */
#include "battle/core/world/GameSpeed.h"

#include "engine/scene/Time.h"

namespace Battle {

void GameSpeed::Choose(float speed) {
    _chosen = speed;
    Apply();
}

void GameSpeed::SetSlowMotion(float scale) {
    _slowMotion = scale;
    Apply();
}

void GameSpeed::SetCatchUp(float factor) {
    _catchUp = factor;
    Apply();
}

void GameSpeed::Stop() {
    ++_stops;
    Apply();
}

void GameSpeed::GoOn() {
    --_stops;
    Apply();
}

void GameSpeed::Reset() {
    *this = {};
    Apply();
}

float GameSpeed::WithoutSlowMotion() const {
    // Chosen 2 and catch-up 10 give 20. A single open stop gives 0, so Stop and GoOn must come in
    // pairs.
    return _stops > 0 ? 0 : _chosen * _catchUp;
}

void GameSpeed::Apply() const {
    Engine::Time::SetScale(WithoutSlowMotion() * _slowMotion);
}

}
