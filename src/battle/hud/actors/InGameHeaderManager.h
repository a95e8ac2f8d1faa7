/*
 * Declares the link between battle events, which name actors by serial, and the display objects
 * that belong to them. Other components use the public lookups, as ComboBanners does to find a
 * header, and SetMarks adds a list made elsewhere. The handlers are private and reached through
 * GetEventHandlers. The references here don't keep an object alive, so a lookup can return null
 * even for a serial that was known before.
 */
#pragma once

#include "battle/hud/actors/MarkingSkillList.h"
#include "foundation/events/EventComponent.h"
#include "foundation/shared/Types.h"

#include <map>
#include <string>
#include <vector>

namespace Battle {
struct ActorBaseInfo;
}

namespace Events {
struct OnChangeActorHpParam;
struct OnChangeSummonerHpParam;
struct OnDeadParam;
struct OnEnableDamageFontParam;
struct OnEnableMonsterPickShotTurnParam;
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
struct SetFailPickMonsterMessageParam;
}

namespace Hud {

class DamageFont;
class MonsterHeader;

// Gives each actor its header, its damage numbers and its marks, and hands the battle's events to the right
// one. An event for an actor that has no such thing changes nothing.
class InGameHeaderManager final : public Events::EventComponent {
public:
    // By an actor's serial. None for one that has no such thing.
    Engine::Ref<MonsterHeader> HeaderOf(int serial) const;
    // Finds monsters and summoners, but not minions. The result may be null, so test it before
    // use.
    Engine::Ref<DamageFont> NumbersOf(int serial) const;
    // A summoner's are made later than it, beside its bubbles.
    void SetMarks(int serial, Engine::Ref<MarkingSkillList> marks);

    const Events::EventHandlers& GetEventHandlers() const override;

private:
    void OnInitActor(const Events::OnInitActorParam& actor);
    // The only handler here that takes a pointer; it accepts null.
    void OnInitMinion(const Events::OnInitMinionParam* born);
    void OnMonsterRemoved(const Events::OnMonsterRemovedParam& monster);
    void OnMinionRemoved(const Events::OnMinionRemovedParam& minion);
    void OnEnableMonsterPickShotTurn(const Events::OnEnableMonsterPickShotTurnParam& display);
    void OnEnableDamageFont(const Events::OnEnableDamageFontParam& display);
    void OnSetShotable(const Events::OnSetShotableParam& shotable);
    void OnChangeActorHp(const Events::OnChangeActorHpParam& hp);
    void OnChangeSummonerHp(const Events::OnChangeSummonerHpParam& hp);
    void OnChangeEnemySummonerHp(const Events::OnChangeSummonerHpParam& hp);
    void OnDead(const Events::OnDeadParam& dead);
    void OnRevive(const Events::OnReviveParam& revived);
    void OnSetVisibleHp(const Events::OnSetVisibleHpParam& monster);
    void OnChangeTurn();
    void OnShowSkillMarking(const Events::OnShowSkillMarkingParam& marking);
    void OnSkillAttack(const Events::OnSkillAttackParam& attack);
    void OnFailPickMonster(const Events::OnFailPickMonsterParam& pick);
    void SetFailPickMonsterMessage(const Events::SetFailPickMonsterMessageParam& stage);
    void OnMonsterAcceleration(const Events::OnMonsterAccelerationParam& monster);
    void OnGainMp(const Events::OnGainMpParam& gain);
    void OnMonsterLongPressed(const Events::OnMonsterLongPressedParam& pressed);
    void OnSetBoss(const Events::OnSetBossParam& boss);

    void AddMonsterHeader(const Battle::ActorBaseInfo& monster);
    void AddSummonerHeader(const Battle::ActorBaseInfo& summoner);
    // Destroys the marks and the header, then drops all that is stored under the serial.
    void Remove(int serial);
    Engine::Ref<MarkingSkillList> MarksOf(int serial) const;
    // A positive change is a heal, a negative one damage, and 0 shows nothing. The seconds limit
    // how long damage stays; 0 sets no limit.
    void ShowNumber(int serial, int change, float seconds);
    // Changes only whether icons are visible; the records stay.
    void ShowBuffMarks(int serial, bool shown);

    // In order of creation, which gives OnSetBoss its count.
    std::vector<Engine::Ref<MonsterHeader>> _monsterHeaders;
    // Monsters' and summoners' numbers together, told apart by IsSummoner.
    std::vector<Engine::Ref<DamageFont>> _damageFonts;
    std::map<int, Engine::Ref<MarkingSkillList>> _markingSkillLists; // by the actor's serial, as the next
    // What each actor is marked with, including marks hidden for the moment.
    std::map<int, std::vector<MarkingSkillList::MarkIconData>> _markIconDatas;
    std::string _failPickMonsterMessage; // a stage's own
};

}
