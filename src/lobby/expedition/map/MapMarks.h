#pragma once

#include "engine/scene/SceneObject.h"
#include "foundation/shared/Types.h"

namespace Engine {
class Button;
class Picture;
struct Sprite;
class Text;
}

namespace UI2 {
class IndexedComponent;
}

// What the map shows beside its points.
namespace UI2::Lobby::Expedition {

// Covers what opens at a tier.
class ExpeditionTierLockView final : public Engine::Component {
public:
    struct Data {
        int UnlockTier = 0;
        int CurrentTier = 0;
    };
    void SetData(const Data& data);

private:
    DESCRIBED_FIELDS(ExpeditionTierLockView)

    Engine::Ref<Engine::Text> _tierText;
};

// One is shown for each expedition that is under way.
class ExpeditionRunningSlotView final : public Engine::Component {};

// The button with the monster that is chosen for a grade.
class ExpeditionMonsterSlotView final : public Engine::Component {
public:
    struct Data {
        std::shared_ptr<const Engine::Sprite> MonsterIcon; // none for any
        ::Common::Types::MonsterGrade MonsterGrade{};
    };
    void SetData(const Data& data);

    Engine::Ref<Engine::Button> Button() const { return _button; }

private:
    DESCRIBED_FIELDS(ExpeditionMonsterSlotView)

    Engine::Ref<Engine::Button> _button;
    Engine::Ref<Engine::Picture> _monsterIcon;
    Engine::Ref<Engine::SceneObject> _randomIconObj;
    std::vector<Engine::Ref<IndexedComponent>> _monsterGrades;
};

}
