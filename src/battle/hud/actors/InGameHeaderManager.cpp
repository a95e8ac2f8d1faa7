/*
 * Creates the display objects of monsters, summoners and minions as they enter the battle, and
 * passes later events on to them by serial. The init handlers fill the lists and the map of marks;
 * HeaderOf, NumbersOf and MarksOf search them, and the other handlers act on what these find.
 * Marks are kept twice, as icons in a MarkingSkillList and as records in _markIconDatas, from
 * which a new turn shows hidden icons again. The two have to change together. Remove undoes the
 * setup for one serial.
 */
#include "battle/hud/actors/InGameHeaderManager.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorBaseInfo.h"
#include "battle/core/actors/Minion.h"
#include "battle/core/world/Tables.h"
#include "battle/hud/actors/DamageFont.h"
#include "battle/hud/actors/MonsterHeader.h"
#include "battle/hud/screen/Viewer.h"
#include "battle/hud/screen/Widgets.h"
#include "collection/tooltips/MonsterTooltip.h"
#include "engine/reflect/Describe.h"
#include "foundation/events/battle/AimEvents.h"
#include "foundation/events/battle/MatchEvents.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "foundation/events/battle/SkillEvents.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "foundation/events/battle/TurnEvents.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/DirectingInfo.h"
#include "ui/CreateFromAsset.h"

#include <algorithm>

DESCRIBE_COMPONENT(Hud::InGameHeaderManager, (), (), ())

namespace Hud {

using namespace Engine;
using namespace Events;
using namespace Common::Types;
using Battle::Tables;
using UI2::CreateFromAsset;

namespace {

using MarkKind = MarkingSkillList::SkillType;

// Tougher monsters have longer bars, whatever their level is.
float HeaderWidthOf(const Battle::ActorBaseInfo& monster) {
    // Looks up the record at the monster's highest level, so two of the same kind get the same
    // width at levels 1 and 30. Without a record, the width is that for 0 hit points.
    const auto best = Tables().ActorTable().TryGet({monster.Id, Tables().LevelUpInfoGetMaxLevel(monster.Id)});
    return Tables().DirectingInfo()->UI().GetHpGaugeSize(best ? best->Hp : 0);
}

}

const EventHandlers& InGameHeaderManager::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&InGameHeaderManager::OnInitActor>(EventAttributeType::OnInitActor),
        Handler<&InGameHeaderManager::OnInitMinion>(EventAttributeType::OnInitMinion),
        Handler<&InGameHeaderManager::OnMonsterRemoved>(EventAttributeType::OnMonsterRemoved),
        Handler<&InGameHeaderManager::OnMinionRemoved>(EventAttributeType::OnMinionRemoved),
        Handler<&InGameHeaderManager::OnEnableMonsterPickShotTurn>(
            EventAttributeType::OnEnableMonsterPickShotTurn),
        Handler<&InGameHeaderManager::OnEnableDamageFont>(EventAttributeType::OnEnableDamageFont),
        Handler<&InGameHeaderManager::OnSetShotable>(EventAttributeType::OnSetShotable),
        Handler<&InGameHeaderManager::OnChangeActorHp>(EventAttributeType::OnChangeActorHp),
        Handler<&InGameHeaderManager::OnChangeSummonerHp>(EventAttributeType::OnChangeSummonerHp),
        Handler<&InGameHeaderManager::OnChangeEnemySummonerHp>(EventAttributeType::OnChangeEnemySummonerHp),
        Handler<&InGameHeaderManager::OnDead>(EventAttributeType::OnDead),
        Handler<&InGameHeaderManager::OnRevive>(EventAttributeType::OnRevive),
        Handler<&InGameHeaderManager::OnSetVisibleHp>(EventAttributeType::OnSetVisibleHp),
        Handler<&InGameHeaderManager::OnChangeTurn>(EventAttributeType::OnChangeTurn),
        Handler<&InGameHeaderManager::OnShowSkillMarking>(EventAttributeType::OnShowSkillMarking),
        Handler<&InGameHeaderManager::OnSkillAttack>(EventAttributeType::OnSkillAttack),
        Handler<&InGameHeaderManager::OnFailPickMonster>(EventAttributeType::OnFailPickMonster),
        Handler<&InGameHeaderManager::SetFailPickMonsterMessage>(
            EventAttributeType::SetFailPickMonsterMessage),
        Handler<&InGameHeaderManager::OnMonsterAcceleration>(EventAttributeType::OnMonsterAcceleration),
        Handler<&InGameHeaderManager::OnGainMp>(EventAttributeType::OnGainMp),
        Handler<&InGameHeaderManager::OnMonsterLongPressed>(EventAttributeType::OnMonsterLongPressed),
        Handler<&InGameHeaderManager::OnSetBoss>(EventAttributeType::OnSetBoss),
    };
    return handlers;
}

// Only the type Summoner takes the first way; an actor of any other type gets a monster's header.
void InGameHeaderManager::OnInitActor(const OnInitActorParam& actor) {
    if (actor.Info->ActorInfo->Type == ActorType::Summoner)
        AddSummonerHeader(*actor.Info);
    else
        AddMonsterHeader(*actor.Info);
}

void InGameHeaderManager::AddMonsterHeader(const Battle::ActorBaseInfo& monster) {
    const auto header = CreateFromAsset<MonsterHeader>("ui2/in_game:MonsterHeader");
    const auto marks = CreateFromAsset<MarkingSkillList>("ui2/in_game:MarkingSkillList");
    if (const float width = HeaderWidthOf(monster); width > 0) // else as the template has it
        header->Owner().Transform.SetWidth(width);
    header->OnSet({.Serial = monster.Serial,
                   .Hp = monster.Hp(),
                   .MaxHp = monster.MaxHp(),
                   .Level = monster.Level,
                   .IsMyTeam = monster.Team == Viewer::BottomTeam(),
                   .Id = monster.Id,
                   .Team = monster.Team});
    // The header is made without a parent and handed to the monster here, while the marks are
    // handed to the header.
    monster.Owner->SetHeader(&header->Owner());
    header->SetMarkingSkillList(marks);

    // The damage numbers are a part of the header's own template, so destroying the header ends
    // them too. That is why Remove never destroys them by themselves.
    const auto numbers = header->Owner().GetFromChildren<DamageFont>();
    numbers->OnSetInit(monster.Serial, monster.MaxHp(), monster.Team);
    _monsterHeaders.push_back(header);
    _damageFonts.push_back(numbers);
    _markingSkillLists[monster.Serial] = marks;
}

// A summoner gets damage numbers but no MonsterHeader, so HeaderOf finds nothing for it and
// handlers that need a header pass it by.
void InGameHeaderManager::AddSummonerHeader(const Battle::ActorBaseInfo& summoner) {
    const Ref<SceneObject> holder = CreateFromAsset("ui2/in_game:SummonerDamage");
    const auto numbers = holder->GetFromChildren<DamageFont>();
    summoner.Owner->SetSummonerDamageUI(holder);
    numbers->OnSetInit(summoner.Serial, summoner.MaxHp(), summoner.Team);
    // OnGainMp finds the summoner by this flag, since monsters of the same team have numbers in
    // the same list.
    numbers->IsSummoner = true;
    _damageFonts.push_back(numbers);
    // Drops records left under the same serial, which the next turn would otherwise try to show
    // again.
    _markIconDatas.erase(summoner.Serial);
}

// The event comes as a pointer and may be null. A minion gets a plain header and marks, but enters
// neither _monsterHeaders nor _damageFonts, so changes of hit points show nothing here for it.
void InGameHeaderManager::OnInitMinion(const OnInitMinionParam* born) {
    if (born == nullptr || !born->Minion)
        return;
    const Ref<SceneObject> header = CreateFromAsset("ui2/in_game:MinionHeader", &born->Minion->Owner());
    born->Minion->SetHeader(header);
    _markingSkillLists[born->Minion->Serial()] =
        CreateFromAsset<MarkingSkillList>("ui2/in_game:MarkingSkillList", header);
}

void InGameHeaderManager::OnMonsterRemoved(const OnMonsterRemovedParam& monster) {
    Remove(monster.Serial);
}

void InGameHeaderManager::OnMinionRemoved(const OnMinionRemovedParam& minion) {
    Remove(minion.Serial);
}

// Serves monsters and minions alike; for a minion, only the marks are found, as its header is not
// in the list.
void InGameHeaderManager::Remove(int serial) {
    if (const Ref<MarkingSkillList> marks = MarksOf(serial))
        SceneObject::Destroy(&marks->Owner());
    if (const Ref<MonsterHeader> header = HeaderOf(serial))
        SceneObject::Destroy(&header->Owner());
    // Erased only after MarksOf has used the entry to reach the object.
    _markingSkillLists.erase(serial);
    _markIconDatas.erase(serial);
    // References to destroyed objects compare equal to null, so this sweeps out the header just
    // destroyed and its numbers, along with others that ended elsewhere. The rest keep their
    // order, on which OnSetBoss relies.
    std::erase(_monsterHeaders, nullptr);
    std::erase(_damageFonts, nullptr);
}

Ref<MonsterHeader> InGameHeaderManager::HeaderOf(int serial) const {
    // Entries can turn null between sweeps when their object is destroyed elsewhere, hence the
    // test before the serial is read.
    const auto found = std::ranges::find_if(
        _monsterHeaders, [&](const auto& header) { return header && header->Info().Serial == serial; });
    return found != _monsterHeaders.end() ? *found : nullptr;
}

Ref<DamageFont> InGameHeaderManager::NumbersOf(int serial) const {
    const auto found = std::ranges::find_if(
        _damageFonts, [&](const auto& numbers) { return numbers && numbers->Serial() == serial; });
    return found != _damageFonts.end() ? *found : nullptr;
}

void InGameHeaderManager::SetMarks(int serial, Ref<MarkingSkillList> marks) {
    _markingSkillLists[serial] = marks;
}

Ref<MarkingSkillList> InGameHeaderManager::MarksOf(int serial) const {
    // Uses find and not [], which would add an empty entry for each unknown serial and could not
    // be used in a const method.
    const auto found = _markingSkillLists.find(serial);
    return found != _markingSkillLists.end() ? found->second : nullptr;
}

void InGameHeaderManager::OnEnableMonsterPickShotTurn(const OnEnableMonsterPickShotTurnParam& display) {
    for (const Ref<MonsterHeader>& header : _monsterHeaders)
        if (header)
            header->SetEnablePickShotTurn(display.Enable);
}

void InGameHeaderManager::OnEnableDamageFont(const OnEnableDamageFontParam& display) {
    if (const Ref<DamageFont> numbers = NumbersOf(display.Serial))
        numbers->Enable(display.Enable);
}

void InGameHeaderManager::OnSetShotable(const OnSetShotableParam& shotable) {
    // Goes through both teams' maps by pointer, which avoids copying them. A serial without a
    // header is skipped, and a header that is in neither map keeps its last turn.
    for (const auto* turns : {&shotable.BlackTeamShotRemainTurns, &shotable.WhiteTeamShotRemainTurns})
        for (const auto& [serial, turn] : *turns)
            if (const Ref<MonsterHeader> header = HeaderOf(serial))
                header->OnSetTurn(turn);
}

void InGameHeaderManager::OnChangeActorHp(const OnChangeActorHpParam& hp) {
    if (const Ref<MonsterHeader> header = HeaderOf(hp.Serial)) {
        header->OnSetMax(hp.Max);
        header->OnSetHp(hp.Current);
        header->OnSetShield(hp.Shield);
    }
    // Hit points and shield count as one change: -30 and -20 show 50 as damage, while -20 and +20
    // cancel out and show nothing. A time of 0 leaves damage up until the turn changes.
    ShowNumber(hp.Serial, hp.DeltaHp + hp.DeltaShield, 0);
}

void InGameHeaderManager::OnChangeSummonerHp(const OnChangeSummonerHpParam& hp) {
    const float costSeconds = Tables().DirectingInfo()->UI().UsingHpRateSkillCostShowTime;
    // Hit points paid for a skill show only for the configured time; other losses stay until the
    // turn changes.
    ShowNumber(hp.Serial, hp.DeltaHp + hp.DeltaShield,
               hp.Reason == ChangeHpReason::SKillCost ? costSeconds : 0);
}

void InGameHeaderManager::OnChangeEnemySummonerHp(const OnChangeSummonerHpParam& hp) {
    ShowNumber(hp.Serial, hp.DeltaHp + hp.DeltaShield, 0);
}

void InGameHeaderManager::ShowNumber(int serial, int change, float seconds) {
    if (const Ref<DamageFont> numbers = NumbersOf(serial))
        numbers->OnSetValue(change, seconds);
}

// Header and numbers stay in their lists, so OnRevive can find the same header again; Remove is
// what takes them away.
void InGameHeaderManager::OnDead(const OnDeadParam& dead) {
    if (const Ref<MonsterHeader> header = HeaderOf(dead.Serial))
        header->OnDead();
    // Records go together with the icons; any that stayed would be used again at the next turn.
    _markIconDatas.erase(dead.Serial);
    if (const Ref<MarkingSkillList> marks = MarksOf(dead.Serial))
        marks->RemoveSkillAll();
}

void InGameHeaderManager::OnRevive(const OnReviveParam& revived) {
    if (const Ref<MonsterHeader> header = HeaderOf(revived.Serial))
        header->OnRevive();
}

void InGameHeaderManager::OnSetVisibleHp(const OnSetVisibleHpParam& monster) {
    if (const Ref<MonsterHeader> header = HeaderOf(monster.MonsterSerial))
        header->OnSetVisible(monster.IsVisible);
}

// Starts the damage sums afresh, then shows the marks that OnShowSkillMarking hid during the turn.
void InGameHeaderManager::OnChangeTurn() {
    for (const Ref<DamageFont>& numbers : _damageFonts)
        if (numbers)
            numbers->OnReset();
    // The serials come from the map itself, so the [] inside ShowBuffMarks finds its key and adds
    // nothing to the map during this loop.
    for (const auto& [serial, marks] : _markIconDatas)
        ShowBuffMarks(serial, true);
}

void InGameHeaderManager::OnShowSkillMarking(const OnShowSkillMarkingParam& marking) {
    // A Default mark hides the actor's marks of other kinds until the next turn. This runs before
    // the new mark is added.
    if (marking.Skill == MarkKind::Default)
        ShowBuffMarks(marking.Serial, false);
    // The record is made only if there is a list to show it, and that same record is what the list
    // receives.
    if (const Ref<MarkingSkillList> marks = MarksOf(marking.Serial))
        marks->AddSkill(
            _markIconDatas[marking.Serial].emplace_back(marking.SkillId, marking.StackCount, marking.Skill));
}

void InGameHeaderManager::OnSkillAttack(const OnSkillAttackParam& attack) {
    const Ref<MarkingSkillList> marks = MarksOf(attack.TargetSerial);
    if (!marks)
        return;
    marks->RemoveSkill(attack.SkillId);
    // All stacks have shared the one icon; a record that stayed would bring it back with the next turn.
    std::erase_if(_markIconDatas[attack.TargetSerial],
                  [&](const auto& mark) { return mark.Id == attack.SkillId; });
}

void InGameHeaderManager::ShowBuffMarks(int serial, bool shown) {
    const Ref<MarkingSkillList> marks = MarksOf(serial);
    if (!marks)
        return;
    // Default marks are left alone in both directions; they go when their skill strikes, in
    // OnSkillAttack, or with the actor's death or removal.
    for (const MarkingSkillList::MarkIconData& mark : _markIconDatas[serial])
        if (mark.Skill != MarkKind::Default)
            marks->SetActiveSkill(mark.Id, shown);
}

void InGameHeaderManager::OnFailPickMonster(const OnFailPickMonsterParam& pick) {
    // Other reasons give no message from here.
    if (pick.Reason != FailPickMonsterReason::AlreadyShoted)
        return;
    OnShowErrorMessageParam error;
    error.message = _failPickMonsterMessage;
    // A message set for the stage wins. Otherwise, the general text gets the monster's remaining
    // turns, or an empty string if its header is gone.
    if (error.message.empty()) {
        const Ref<MonsterHeader> header = HeaderOf(pick.MonsterSerial);
        error.message = Translate("UI.InGame.FailPickMonster.AleadyShot",
                                  header ? std::to_string(header->CurrentTurn()) : "");
    }
    // The parameter lives on this method's stack, so a receiver must copy what it wants to keep.
    Send(EventAttributeType::OnShowErrorMessage, &error);
}

void InGameHeaderManager::SetFailPickMonsterMessage(const SetFailPickMonsterMessageParam& stage) {
    // An empty message brings the general text back.
    _failPickMonsterMessage = stage.Message;
}

void InGameHeaderManager::OnMonsterAcceleration(const OnMonsterAccelerationParam& monster) {
    if (const Ref<DamageFont> numbers = NumbersOf(monster.Serial))
        numbers->OnShowSpeedUp();
}

void InGameHeaderManager::OnGainMp(const OnGainMpParam& gain) {
    // Stops at the first summoner of the team, so one gain is shown once.
    for (const Ref<DamageFont>& numbers : _damageFonts)
        if (numbers && numbers->IsSummoner && numbers->Team() == gain.Team)
            return numbers->OnAddMp(gain.MpAmount);
}

void InGameHeaderManager::OnMonsterLongPressed(const OnMonsterLongPressedParam& pressed) {
    // Id and level come from the header's stored info, so a press on something without a
    // MonsterHeader opens no tooltip.
    if (const Ref<MonsterHeader> header = HeaderOf(pressed.Serial))
        UI2::MonsterTooltip::Instance()->OnShowLevelInfo(header->Info().Id, header->Info().Level, true);
}

void InGameHeaderManager::OnSetBoss(const OnSetBossParam& boss) {
    int index = 0;
    // The index counts only headers of the same team and id, in order of creation, because index++
    // is reached only when both match. With ids 7, 9, 7, 7 in one team, id 7 and index 1 mark the
    // third header. Empty entries are not counted.
    for (const Ref<MonsterHeader>& header : _monsterHeaders)
        if (header && header->Info().Team == boss.Team && header->Info().Id == boss.Id &&
            index++ == boss.Index)
            header->SetBoss();
}

}
