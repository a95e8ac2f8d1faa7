#pragma once

#include "battle/hud/actors/MarkingSkillList.h"
#include "engine/routine/Routine.h"
#include "foundation/events/EventComponent.h"
#include "foundation/shared/Types.h"

#include <array>
#include <map>
#include <string>
#include <vector>

namespace Battle {
struct ActorBaseInfo;
}

namespace Events {
struct OnChangeActorHpParam;
struct OnChangeSummonerHpParam;
struct OnComboActionActivateParam;
struct OnDeadParam;
struct OnEnableDamageFontParam;
struct OnEnableMonsterPickShotTurnParam;
struct OnEnableSummonerSpeechBubbleParam;
struct OnFailPickMonsterParam;
struct OnGainMpParam;
struct OnInitActorParam;
struct OnInitMinionParam;
struct OnMinionRemovedParam;
struct OnMonsterAccelerationParam;
struct OnMonsterLongPressedParam;
struct OnMonsterRemovedParam;
struct OnReviveParam;
struct OnSetBossParam;
struct OnSetShotableParam;
struct OnSetVisibleHpParam;
struct OnShowSkillMarkingParam;
struct OnSkillAttackParam;
struct OnSummonerFaintChangedParam;
struct SetFailPickMonsterMessageParam;
}

namespace Hud {

class DamageFont;
class MonsterHeader;
class StunInfo;

// Gives each actor what floats with it (header, damage numbers, marks, bubbles), and hands the battle's
// events to the right one. An event for an actor that has no such thing changes nothing.
class InGameHeaderManager final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;
    void LateStep() override;

private:
    void OnInitActor(const Events::OnInitActorParam& actor);
    void OnInitMinion(const Events::OnInitMinionParam* born);
    void OnMapLoadingFinish();
    void OnMonsterRemoved(const Events::OnMonsterRemovedParam& monster);
    void OnMinionRemoved(const Events::OnMinionRemovedParam& minion);
    void OnEnableMonsterPickShotTurn(const Events::OnEnableMonsterPickShotTurnParam& display);
    void OnEnableDamageFont(const Events::OnEnableDamageFontParam& display);
    void OnEnableSummonerSpeechBubble(const Events::OnEnableSummonerSpeechBubbleParam& display);
    void OnSetShotable(const Events::OnSetShotableParam& shotable);
    void OnChangeActorHp(const Events::OnChangeActorHpParam& hp);
    void OnChangeSummonerHp(const Events::OnChangeSummonerHpParam& hp);
    void OnChangeEnemySummonerHp(const Events::OnChangeSummonerHpParam& hp);
    void OnDead(const Events::OnDeadParam& dead);
    void OnRevive(const Events::OnReviveParam& revived);
    void OnSetVisibleHp(const Events::OnSetVisibleHpParam& monster);
    void OnChangeTurn();
    void OnComboActionActivate(const Events::OnComboActionActivateParam& combo);
    void OnShowSkillMarking(const Events::OnShowSkillMarkingParam& marking);
    void OnSkillAttack(const Events::OnSkillAttackParam& attack);
    void OnFailPickMonster(const Events::OnFailPickMonsterParam& pick);
    void SetFailPickMonsterMessage(const Events::SetFailPickMonsterMessageParam& stage);
    void OnMonsterAcceleration(const Events::OnMonsterAccelerationParam& monster);
    void OnGainMp(const Events::OnGainMpParam& gain);
    void OnSummonerFaintChanged(const Events::OnSummonerFaintChangedParam& faint);
    void OnMonsterLongPressed(const Events::OnMonsterLongPressedParam& pressed);
    void OnSetBoss(const Events::OnSetBossParam& boss);

    void AddMonsterHeader(const Battle::ActorBaseInfo& monster);
    void AddSummonerHeader(const Battle::ActorBaseInfo& summoner);
    Engine::Routine AddSummonerBubbles(Engine::Ref<Engine::SceneObject> summoner,
                                       Engine::Ref<DamageFont> numbers);
    void Remove(int serial);
    Engine::Ref<MonsterHeader> HeaderOf(int serial) const;
    Engine::Ref<DamageFont> NumbersOf(int serial) const;
    Engine::Ref<MarkingSkillList> MarksOf(int serial) const;
    void ShowNumber(int serial, int change, float seconds);
    void ParkComboBanners();
    void ParkComboBanner(size_t index);
    void ShowBuffMarks(int serial, bool shown);

    // Holds a summoner's bubbles and marks on the main canvas, over its place in the arena.
    struct SummonerAnchor {
        Engine::Ref<Engine::SceneObject> Summoner;
        Engine::Ref<Engine::SceneObject> Anchor;
    };

    std::vector<Engine::Ref<MonsterHeader>> _monsterHeaders;
    std::vector<Engine::Ref<DamageFont>> _damageFonts;
    std::array<Engine::Ref<Engine::SceneObject>, 5> _combo;          // the banners
    std::map<int, Engine::Ref<MarkingSkillList>> _markingSkillLists; // by the actor's serial, as the next
    std::map<int, std::vector<MarkingSkillList::MarkIconData>> _markIconDatas;
    std::map<Common::Types::TeamType, Engine::Ref<StunInfo>> _stunInfos;
    std::map<Common::Types::TeamType, bool> _isStunned; // also while its mark is still to be made
    std::vector<SummonerAnchor> _summonerAnchors;
    size_t _comboCount = 0;
    bool _mapLoadingFinish = false;
    bool _isSpeechSilenced = false;      // a stage may say so before the bubbles are made
    std::string _failPickMonsterMessage; // a stage's own
};

}
