/*
 * Multiplies the radii of a monster's records by the product of its active procedures, and keeps
 * the collider at the radius of the current mode.
 */
#include "battle/core/controllers/MonsterSizeController.h"

#include "battle/core/actors/Actor.h"
#include "engine/physics/Collider.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/MoveInfo.h"

namespace Battle {

float MonsterSizeController::AttackSize() const {
    const auto& move = _owner->Info()->MoveInfo;
    return move != nullptr ? move->AttackSize * Multiplier() : 0;
}

float MonsterSizeController::DefenseSize() const {
    return _owner->ActorInfo().DefenseSize * Multiplier();
}

float MonsterSizeController::ComboSize() const {
    return _owner->ActorInfo().ComboSize * Multiplier();
}

void MonsterSizeController::SetMode(MonsterMode mode) {
    _mode = mode;
    _collider->SetRadius(mode == MonsterMode::Combo ? ComboSize() : DefenseSize());
}

// Serials start at 1 and are not reused, even after ClearProcedures, so a stale one cannot remove
// a newer procedure.
int MonsterSizeController::AddProcedure(float multiplier) {
    _procedures[++_procedureSerial] = multiplier;
    Invalidate();
    return _procedureSerial;
}

void MonsterSizeController::RemoveProcedure(int serial) {
    _procedures.erase(serial);
    Invalidate();
}

void MonsterSizeController::ClearProcedures() {
    _procedures.clear();
    Invalidate();
}

// The product is rebuilt from 1, so removal needs no division: 1.5 and 2 give 3, and without the 2
// it is 1.5 again. SetMode comes last because it reads the new product.
void MonsterSizeController::Invalidate() {
    _cachedMultiplier = 1;
    for (const auto& [serial, multiplier] : _procedures)
        _cachedMultiplier *= multiplier;
    SetMode(_mode);
}

}
