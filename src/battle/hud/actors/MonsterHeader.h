#pragma once

#include "battle/core/actors/IActorHeader.h"
#include "foundation/shared/Types.h"

#include <vector>

namespace Engine {
class Picture;
class Text;
}

namespace UI2 {
class ProgressBar;
}

namespace Hud {

class MarkingSkillList;

struct MonsterHeaderInfo {
    int Serial = 0;
    int Hp = 0;
    int MaxHp = 0;
    int Level = 0;
    bool IsMyTeam = false;
    int Id = 0;
    Common::Types::TeamType Team{};
};

// Floats with a monster: its hit points, shield and level, and the turns until it may be flung again.
class MonsterHeader final : public Battle::IActorHeader {
public:
    const MonsterHeaderInfo& Info() const { return _info; }
    int CurrentTurn() const { return _currentTurn; }
    void SetEnablePickShotTurn(bool enable);

    void OnSet(const MonsterHeaderInfo& info);
    void OnSetHp(int value);
    void OnSetShield(int value);
    void OnSetMax(int value);
    void OnSetTurn(int turn);
    void OnDead();
    void OnRevive();
    void OnSetVisible(bool visible); // a skill takes the monster away, or brings it back

    void OnActivePreview(bool active) override;
    void OnSetPreviewHp(int delta) override;

    void SetMarkingSkillList(Engine::Ref<MarkingSkillList> list);
    void SetBoss();

protected:
    void Created() override;
    void LateStep() override;

private:
    DESCRIBED_FIELDS(MonsterHeader)

    void OnSetDamageText();
    void ShowWithMonster();

    Engine::Ref<UI2::ProgressBar> _hpGaugeRed;
    Engine::Ref<UI2::ProgressBar> _hpGaugeBlue;
    Engine::Ref<UI2::ProgressBar> _shieldGauge;
    Engine::Ref<Engine::Text> _levelText;
    Engine::Ref<Engine::SceneObject> _turnBase;
    Engine::Ref<Engine::Text> _turn;
    Engine::Ref<Engine::Picture> _turnIcon;
    Engine::Ref<Engine::Picture> _lightProgressBar; // flashes after a loss
    Engine::Ref<Engine::SceneObject> _deadIcon;
    Engine::Ref<Engine::SceneObject> _gauge; // holds the bars
    Engine::Ref<Engine::SceneObject> _highlightMotion;
    float _highlightMonsterHpBarRate = 0;  // from this share of its hit points down, the bar warns
    Engine::Ref<Engine::Text> _damageText; // the hit points
    Engine::Ref<Engine::SceneObject> _markingSkillListBase;
    Engine::Ref<Engine::SceneObject> _bossMark;
    std::vector<Engine::Ref<Engine::SceneObject>> _bossImages;
    std::vector<Engine::Ref<Engine::SceneObject>> _bossTexts;
    // Bars and marks stay within this distance up the arena from its middle: the opponent's panel lies
    // beyond.
    Engine::Ref<Engine::SceneObject> _status;
    float _statusCeiling = 0;

    Engine::Ref<UI2::ProgressBar> _hpGauge; // the red or the blue one
    MonsterHeaderInfo _info;
    int _currentTurn = 0;
    int _shieldValue = 0;
    bool _isBoss = false;
    bool _isDead = false;
    bool _isTakenAway = false;
};

}
