#pragma once

#include "engine/base/Signal.h"
#include "foundation/shared/Types.h"
#include "ui/popups/SinglePopup.h"

namespace Lobby {
struct MonsterPellixModel;
}

namespace UI2 {
class MonsterSlot;
}

namespace UI2::Lobby::Expedition {

// The frame around the card that is picked. The back key takes it away.
class ExpeditionMonsterSelectCard final : public Engine::Component {
public:
    void OnShow();
    void Close();
};

// The player picks one of their own monsters for an expedition.
class ExpeditionCardSelectPopup final : public SinglePopup<ExpeditionCardSelectPopup> {
public:
    static constexpr auto AssetPath = "ui2/battle:ExpeditionCardSelectPopup";

    Engine::Signal<int, int> OnSelect; // the expedition's index and the monster; 0 when none was picked
    Engine::Signal<> OnClose;

    void OnShow(int expeditionIndex, const std::vector<::Common::Types::MonsterGrade>& availableGrades,
                const std::vector<int>& idsInUse);
    void OnSelectElement(Engine::Ref<MonsterSlot> card);
    void Close() override;

    const std::vector<Engine::Ref<Engine::SceneObject>>& MonsterElements() const { return _monsterElements; }

protected:
    Manners GetManners() const override;

private:
    DESCRIBED_FIELDS(ExpeditionCardSelectPopup)

    void AddCard(const ::Lobby::MonsterPellixModel& card, bool isInUse);
    void Select();

    Engine::Ref<Engine::SceneObject>
        _monsterElement; // a MonsterSlot with a button, a CardGauge and "Running"
    Engine::Ref<Engine::SceneObject> _grid;
    Engine::Ref<ExpeditionMonsterSelectCard> _selectCard;
    glm::vec2 _cellSize{150, 200};
    glm::vec2 _spacing{10, 10};
    int _constraintCount = 4; // in a row

    std::vector<Engine::Ref<Engine::SceneObject>> _monsterElements;
    int _selectId = 0;
    int _expeditionIndex = 0;
};

}
