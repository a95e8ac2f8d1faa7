#pragma once

#include "engine/base/Ref.h"

#include <map>

namespace Engine {
class SphereCollider;
}

namespace Battle {

class Actor;

// The three radii of a monster, which skills can multiply, and which of them its collider has.
class MonsterSizeController final : public Engine::Object {
public:
    enum class MonsterMode { Combo, Defense }; // while its side shoots, and while it does not

    MonsterSizeController(Engine::Ref<Actor> owner, Engine::Ref<Engine::SphereCollider> collider)
        : _owner(owner), _collider(collider) {}

    float Multiplier() const { return _cachedMultiplier; }
    float AttackSize() const;
    float DefenseSize() const;
    float ComboSize() const;
    void SetMode(MonsterMode mode);

    int AddProcedure(float multiplier); // gives the serial to remove it by
    void RemoveProcedure(int serial);
    void ClearProcedures();
    int ProceduresCount() const { return static_cast<int>(_procedures.size()); }
    void Invalidate();

private:
    Engine::Ref<Actor> _owner;
    Engine::Ref<Engine::SphereCollider> _collider;
    int _procedureSerial = 0;
    std::map<int, float> _procedures;
    float _cachedMultiplier = 1;
    MonsterMode _mode = MonsterMode::Combo;
};

}
