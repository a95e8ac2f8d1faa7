/*
 * Decides what each skill does at each moment of a turn. A table ties the type of a skill's record
 * to up to four steps, and PlaySkills runs one of these moments for the uses on the board in their
 * order. A step marks a finished use with IsOver instead of removing it; DropEndedSkills later
 * erases such uses and works out their owners' sizes again.
 */
#include "practice/game/rules/shapes/SkillKinds.h"

#include "practice/game/rules/shapes/SkillShapes.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/MoveInfo.h"

#include <algorithm>

namespace Practice::Game {
namespace {

// The unnamed function pointer serves only to deduce Record from the step's second parameter. If a
// row pairs a record type with a step written for another, the cast throws std::bad_cast when the
// step runs.
template <class Record>
const Record& RecordFor(void (*)(SkillPlay&, const Record&), const SkillPlay& play) {
    return dynamic_cast<const Record&>(*play.Use.Info);
}

// Wraps a shape that wants its own record type in a function with the plain Step signature. Write
// is a template argument, so every shape gets its own function and the table can hold ordinary
// pointers.
template <auto Write>
void Do(SkillPlay& play) {
    Write(play, RecordFor(Write, play));
}

}

// The rows are built on the first call and live until the program ends, so spans and pointers into
// them stay valid. After the form come Cast, Land, BetweenTurns and AfterStrike, where {} or a
// missing column means no step. A record type needs a single row, since the search stops at the
// first match.
std::span<const SkillKind> SkillKinds() {
    using namespace Shapes;
    using enum Shape;
    // clang-format off
    static const SkillKind kinds[] = {
        {typeid(Skill::BoomShot),           Blast,   {}, Do<Boom>},
        {typeid(Skill::Tornado),            Blast,   {}, Do<Whirl>},
        {typeid(Skill::SealComboAction),    Blast,   {}, Do<Seal>},
        {typeid(Skill::SplashOnHitTarget),  Blast,   {}, Do<SplashOnVictims>},
        {typeid(Skill::CrossLaser),         Blast,   {}, Do<Cross>},
        {typeid(Skill::LockOnLaser),        Blast,   {}, Do<SummonerBeam>},
        {typeid(Skill::MultiLockOnLaser),   Blast,   {}, Do<SummonerBeams>},
        {typeid(Skill::ChainFireBall),      Blast,   {}, Do<FireBalls>},
        {typeid(Skill::ChainLightning),     Blast,   {}, Do<Lightning>},
        {typeid(Skill::LockOnMissile),      Blast,   {}, Do<SummonerMissiles>},
        {typeid(Skill::HomingMissile),      Blast,   {}, Do<SummonerSwarm>},
        {typeid(Skill::BulletRush),         Blast,   {}, Do<Bullet>},

        {typeid(Skill::StatusDelta),        Status,  Do<Embolden>},
        {typeid(Skill::LightningManSkill),  Status,  Do<Overcharge>},
        {typeid(Skill::Shield),             Status,  Do<Shapes::Shield>},
        {typeid(Skill::TrollPotion),        Status,  Do<Drink>},
        {typeid(Skill::PickMonsterHeal),    Status,  Do<HealPicked>},
        {typeid(Skill::MiracleVision),      Status,  Do<Sharpen>},
        {typeid(Skill::DelayedComboAction), Status,  Do<DelayCombo>},
        {typeid(Skill::ExposeWeakPoint),    Status,  Do<Expose>},
        {typeid(Skill::SkillInfo),          Status,  Do<ShootAgain>}, // NextTurnSkillId
        {typeid(Skill::ChangeSize),         Status,  Do<Grow>},
        {typeid(Skill::SwitchPosition),     Status,  Do<Switch>},
        {typeid(Skill::RestorePosition),    Status,  {}, Do<Restore>},
        {typeid(Skill::LockPosition),       Status,  Do<Pin>},
        {typeid(Skill::LockOnComboAction),  Status,  Do<DrawCombos>},

        {typeid(Skill::Betray),                      Lasting, Do<Turncoat>},
        {typeid(Skill::PoisonArea),                  Lasting, {},             Do<PourBog>,       Do<Poison>},
        {typeid(Skill::GravityArea),                 Lasting, Do<BendSpace>,  {},                Do<Crush>},
        {typeid(Skill::LockOnMissileWithDamageArea), Lasting, {},             Do<Scorch>,        Do<Burn>},
        {typeid(Skill::LightningRod),                Lasting, {},             Do<PlantRod>,      Do<StrikeRod>},
        {typeid(Skill::CountDownBomb),               Lasting, Do<LightFuse>,  {},                Do<Explode>},
        {typeid(Skill::PiratesSkill),                Lasting, {},             Do<MarkForAnchor>, Do<HurlAnchor>},
        {typeid(Skill::CounterAction),               Lasting, Do<TakeStance>, {},                Do<Counter>},
        {typeid(Skill::MonsterCounterAction),        Lasting, Do<Bristle>,    {},                Do<Prick>},
        {typeid(Skill::HpDrain),                     Lasting, {},             {},                Do<Drain>},
        {typeid(Skill::AlchemistSkill),              Lasting, Do<PourTonic>,  {},                {}, Do<PromiseTonic>},
        {typeid(Skill::KillStack),                   Lasting, Do<StartHunt>,  {},                {}, Do<CountKills>},
    };
    // clang-format on
    return kinds;
}

const SkillKind* FindSkillKind(const Data::Skill::SkillInfo& skill) {
    // The id is checked before the type, so skill 90099 finds the SkillInfo row with ShootAgain
    // whatever its record's class.
    const std::type_index type = skill.Id == NextTurnSkillId ? typeid(Data::Skill::SkillInfo) : typeid(skill);
    const auto kind = std::ranges::find(SkillKinds(), type, &SkillKind::RecordType);
    return kind != SkillKinds().end() ? &*kind : nullptr;
}

void PlaySkill(Shot& shot, SkillUse& use, SkillKind::Moment moment) {
    // The use's record must have a row in the table, because the kind is dereferenced without a
    // check. A null step is fine: nothing runs and no SkillPlay is made.
    if (const SkillKind::Step step = FindSkillKind(*use.Info)->*moment) {
        SkillPlay play(shot, use);
        step(play);
    }
}

void PlaySkills(Shot& shot, SkillKind::Moment moment) {
    for (SkillUse& use : shot.State.Uses)
        if (moment != &SkillKind::Land || !std::exchange(use.HasLanded, true))
            PlaySkill(shot, use, moment);
}

void DropEndedSkills(Board& board) {
    // Erasing comes first, so that the sizes below are multiplied from the uses that remain.
    std::erase_if(board.Uses, [](const SkillUse& use) { return use.IsOver; });
    for (Unit& unit : board.Units) {
        if (!unit.IsMonster() || unit.Scale == 1)
            continue;
        // The scale is rebuilt from 1 rather than divided by what ended, which avoids rounding
        // errors and keeps the comparison with 1 exact. With uses of 2 and 1.5 the unit stands at
        // 3; once the 1.5 ends, it is rebuilt as 2.
        unit.Scale = 1;
        for (const SkillUse& use : board.Uses)
            unit.Scale *= use.Owner == unit.Serial ? use.Scale : 1;
        // Only a unit back at its normal size gets the move from its own record again; one that is
        // still scaled keeps its present move.
        if (unit.Scale == 1)
            unit.Move = &*board.Rules.Tables().MoveInfos()[unit.Info->GetMoveInfoId()];
    }
}

}
