#pragma once

#include "engine/scene/Component.h"
#include "foundation/shared/Types.h"

namespace Engine {
class Picture;
}

namespace UI2 {

// The small picture of a monster or a skill, framed in the colour of its grade.
class MonsterSlot final : public Engine::Component {
public:
    void OnSetData(int id);

    int Id() const { return _id; }
    Common::Types::MonsterGrade MonsterGrade() const { return _monsterGrade; }

private:
    DESCRIBED_FIELDS(MonsterSlot)

    Engine::Ref<Engine::Picture> _icon;
    Engine::Ref<Engine::Picture> _grade;

    int _id = 0;
    Common::Types::MonsterGrade _monsterGrade{};
};

}
