#pragma once

#include "foundation/shared/Types.h"

#include <string>

// The entries of the card catalogue, see DeckModel.
namespace UI2::Lobby::Deck {

enum class ElementType { Monster, Skill, Empty_Skill, Summoner };

// A card, and what the player owns of it.
struct ElementModel {
    virtual ~ElementModel() = default;

    int Level = 0; // 0 when it is not owned; a summoner is 1 even then
    int Count = 0;
    int Id = 0;
    ElementType Type = ElementType::Monster;
    bool IsHide = false;
    bool IsUsable = false; // else it is coming soon
    std::string NameStr;
    int MinimumArena = 0; // the tier from which it is found
    Common::Types::MonsterGrade Grade = Common::Types::MonsterGrade::Common;
    int UseingCost = 0; // of a skill, in mana
};

struct MonsterModel : ElementModel {
    MonsterModel(int id, int level, int count);
};

struct SkillModel : ElementModel {
    SkillModel(int id, int level, int count, bool isUsable, bool isSummonerSkill);

    bool IsSummonerSkill = false;
    int OwnerActorId = 0; // 0 when any deck may take it
};

struct SummonerModel : ElementModel {
    explicit SummonerModel(int id);

    int SummonerSkillId = 0;
};

}
