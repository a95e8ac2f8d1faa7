#pragma once

#include "engine/base/Action.h"
#include "engine/scene/SceneObject.h"
#include "foundation/shared/Types.h"

namespace Engine {
class Button;
class Picture;
struct Sprite;
class Text;
}

namespace UI2 {
class ElementGauge;
class IndexedComponent;
}

// The parts of the popup in which the player chooses what expeditions look for.
namespace UI2::Lobby::Expedition {

// A monster that can be chosen, or "any".
class ExpeditionMonsterElement final : public Engine::Component {
public:
    struct Data {
        int MonsterId = 0;
        int MonsterCount = 0;
        int MonsterLevel = 0;
        bool IsRandom = false;
        std::shared_ptr<const Engine::Sprite> Icon;
        ::Common::Types::MonsterGrade Grade{};
    };

    int Index = 0;
    Engine::Action<> OnClick;

    void SetData(const Data& data);

private:
    DESCRIBED_FIELDS(ExpeditionMonsterElement)

    void Click() { OnClick(); }

    Engine::Ref<Engine::Picture> _monsterIcon;
    Engine::Ref<Engine::Picture> _randomIcon;
    std::vector<Engine::Ref<IndexedComponent>> _grades;
    Engine::Ref<ElementGauge> _elementGauge;
};

// What is chosen for a grade.
class CurrentSlotsView final : public Engine::Component {
public:
    struct Data {
        std::string Title;
        ::Common::Types::MonsterGrade Grade{};
        ExpeditionMonsterElement::Data ElementData;
    };
    void SetData(const Data& data);

private:
    DESCRIBED_FIELDS(CurrentSlotsView)

    Engine::Ref<Engine::Text> _title;
    Engine::Ref<ExpeditionMonsterElement> _element;
    std::vector<Engine::Ref<IndexedComponent>> _grades;
};

// The bar above the monsters of a grade.
class GradeTitleView final : public Engine::Component {
public:
    struct Data {
        ::Common::Types::MonsterGrade Grade{};
        std::string Title;
    };
    void SetData(const Data& data);

private:
    DESCRIBED_FIELDS(GradeTitleView)

    std::vector<Engine::Ref<IndexedComponent>> _grades;
    Engine::Ref<Engine::Text> _title;
};

}
