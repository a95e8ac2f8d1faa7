#pragma once

#include "engine/routine/Routine.h"
#include "engine/scene/Component.h"

namespace Engine {
class Text;
}

namespace Social {

class ClanWarBattleRankPopupElement;

// The clan's trophies. What its place and its stars have won flies from its row to the counter, which then
// takes it in.
class ClanWarSeasonEndResultClanTrophy final : public Engine::Component {
public:
    void OnSetData(int trophies, int trophiesBefore);
    void OnShowAni(Engine::Ref<ClanWarBattleRankPopupElement> ownRow);

private:
    DESCRIBED_FIELDS(ClanWarSeasonEndResultClanTrophy)

    Engine::Routine Animate(Engine::Ref<ClanWarBattleRankPopupElement> ownRow);
    Engine::Routine Fly(Engine::Ref<Engine::Text> gain, int sum);
    Engine::Routine SumUp();

    Engine::Ref<Engine::Text> _value;
    Engine::Ref<Engine::Text> _addValue; // its copies fly

    int _prevValue = 0;
    int _deltaValue = 0;
};

}
