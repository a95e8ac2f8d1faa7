/*
 * Declares the block of a monster's first detail rows. It remembers the look-ahead choice but not
 * the monster, so the caller passes the card id again with each reset.
 */
#pragma once

#include "engine/scene/Component.h"

namespace UI2 {

class MonsterTooltipDetailParams;
class Tip;

// The first rows of a monster's details: size, turns, health and hit damage.
class MonsterTooltipDetailBasicInfo final : public Engine::Component {
public:
    void OnSetInfo(int cardId, int level, bool showsNextLevel);
    void OnResetInfo(int cardId, int level);

private:
    DESCRIBED_FIELDS(MonsterTooltipDetailBasicInfo)

    Engine::Ref<MonsterTooltipDetailParams> _size;
    Engine::Ref<MonsterTooltipDetailParams> _pickShotTurn;
    Engine::Ref<MonsterTooltipDetailParams> _reviveTurn;
    Engine::Ref<MonsterTooltipDetailParams> _hp;
    Engine::Ref<MonsterTooltipDetailParams> _monsterDamage;
    Engine::Ref<MonsterTooltipDetailParams> _summonerDamage;
    Engine::Ref<Tip> _sizeTip;
    Engine::Ref<Tip> _pickShotTurnTip;
    Engine::Ref<Tip> _reviveTurnTip;

    // Stored by OnSetInfo and read by OnResetInfo, so it holds until the next OnSetInfo.
    bool _isShowNextLevel = false;
};

}
