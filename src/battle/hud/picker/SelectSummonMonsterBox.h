#pragma once

#include "engine/scene/SceneObject.h"

#include <vector>

namespace Events {
struct OnStartSelectSummonMonsterParam;
}

namespace Hud {

class SelectSummonMonsterBoxElement;
class SelectSummonMonsterBoxPositionElement;

// Lets the player of a stage choose which of some monsters to summon, and where. With enough of them placed
// it sends OnEndSelectSummonMonster and goes. A lesson can place some beforehand, or lead the player by the
// hand.
class SelectSummonMonsterBox final : public Engine::Component {
public:
    void Init(const Events::OnStartSelectSummonMonsterParam& offer);
    void Release();

    void OnClickMonsterIcon(int card);
    void OnClickPositionIcon(int spot);
    void OnCancelPosition(int spot);

protected:
    void Destroyed() override;

private:
    DESCRIBED_FIELDS(SelectSummonMonsterBox)

    void AddCards(const Events::OnStartSelectSummonMonsterParam& offer);
    void AddSpots(const Events::OnStartSelectSummonMonsterParam& offer);
    void Choose(int card);
    void Place(int card, int spot);
    void Undo(int spot);
    void GuideToCard();
    void LockSpotsBut(int open);
    void PointAt(Engine::SceneObject& target);
    void FinishWhenFull();

    Engine::Ref<Engine::SceneObject> _monsterElementTemplate;
    Engine::Ref<Engine::SceneObject> _positionElementTemplate;
    Engine::Ref<Engine::SceneObject> _monsterElementsBase;
    Engine::Ref<Engine::SceneObject> _guide; // the pointing hand

    using Placement = std::pair<int, int>; // a card and a spot

    Engine::Ref<Engine::SceneObject> _positionElementsBase; // lies on the arena's floor
    std::vector<Engine::Ref<SelectSummonMonsterBoxElement>> _monsterElements;
    std::vector<Engine::Ref<SelectSummonMonsterBoxPositionElement>> _positionElements;
    int _summonCount = 0;
    int _selectedMonsterIndex = -1;       // -1 for none
    std::vector<Placement> _guideIndexes; // those that are still to be made
    bool _isGuided = false;
    std::vector<Placement> _result;
};

}
