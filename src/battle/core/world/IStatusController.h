#pragma once

#include "engine/base/Ref.h"

namespace Skill {
class SkillImpl;
}

namespace Battle {

class Actor;
class Minion;
struct SkillLevelInfo;

// The numbers that a battle's rules may change, as they hold now.
class IStatusController : public Engine::Object {
public:
    virtual float GetMaxHp(const Actor& actor) const = 0;
    virtual float GetMaxHp(const Minion& minion) const = 0;
    virtual int GetReviveTurn(const Actor& actor) const = 0;
    virtual int GetCoolTime(const ::Skill::SkillImpl& skill) const = 0;
    virtual int GetCoolTime(const SkillLevelInfo& skill) const = 0;
    // What the monster's death costs its summoner.
    virtual int GetReduceSummonerHpWhenDead(const Actor& actor, int elo) const = 0;
};

}
