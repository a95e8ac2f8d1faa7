/*
 * Fills the entries of the card catalogue from the tables when they are made. Monsters and
 * summoners share the part that comes from an actor's row, while skills read their own row. Level
 * and count come from the caller, except for a summoner, who starts at level 1 with a count of 0.
 */
#include "online/player/ElementModel.h"

#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace UI2::Lobby::Deck {

using Common::StaticInfo::StaticInfoManager;

namespace {

// Leaves Level, Count and Type to the constructors. The name is read once, so it stays in the
// language of that moment until the catalogue is built again.
void TakeFromActor(ElementModel& card, const Common::StaticData::Actor::ActorInfo& actor) {
    card.Id = actor.Id;
    card.IsHide = actor.IsHide;
    card.IsUsable = actor.IsUsable;
    card.NameStr = actor.CharacterName.GetValue();
    card.MinimumArena = actor.MinimumArena;
    card.Grade = actor.MonsterGrade;
}

}

// Type keeps its default, which is Monster.
MonsterModel::MonsterModel(int id, int level, int count) {
    TakeFromActor(*this, *StaticInfoManager::Instance().ActorInfos()[id]);
    Level = level;
    Count = count;
}

SkillModel::SkillModel(int id, int level, int count, bool isUsable, bool isSummonerSkill)
    : IsSummonerSkill(isSummonerSkill) {
    const StaticInfoManager& tables = StaticInfoManager::Instance();
    const auto skill = tables.SkillInfos()[id];
    Id = id;
    Level = level;
    Count = count;
    // One skill of the table stands for an empty slot, and gets a type of its own so that it can
    // be told from real skills.
    Type = id == tables.GameLogicInfo()->Numerics->EmptySlotSkillId ? ElementType::Empty_Skill
                                                                    : ElementType::Skill;
    IsHide = skill->IsHide;
    IsUsable = isUsable;
    // A skill without a key gets an empty name and no lookup.
    NameStr = skill->Name.Key.empty() ? "" : skill->Name.GetValue();
    MinimumArena = skill->MinimumArena;
    Grade = skill->SkillGrade;
    UseingCost = skill->UsingCost;
    OwnerActorId = skill->OwnerActorId;
}

SummonerModel::SummonerModel(int id) {
    const auto actor = StaticInfoManager::Instance().ActorInfos()[id];
    TakeFromActor(*this, *actor);
    Level = 1;
    Type = ElementType::Summoner;
    SummonerSkillId = actor->SummonerSkillId;
}

}
