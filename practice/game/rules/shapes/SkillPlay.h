#pragma once

#include "practice/game/rules/shapes/Play.h"

namespace Practice::Game {

// One use of a skill at one moment of a turn. It writes the use's results.
class SkillPlay final : public Play {
public:
    using Key = Common::Types::SkillResultParameterType;
    // In place of a frame, for what is dealt between two turns.
    static constexpr int BetweenTurns = std::numeric_limits<int>::max();

    SkillPlay(Shot& shot, SkillUse& use);

    void Add(Key key, int frame, const Unit* target, std::optional<int> value = {}, Vector2 place = {});
    void Hurt(Unit& victim, int frame, ActionTableType row, int index = 0) override;
    void HurtBy(Unit& victim, int frame, float amount);
    void Heal(Unit& receiver, int frame, int amount);
    // The client learns of it by an entry; some kinds add their buff without one.
    void GiveBuff(Unit& receiver, const std::string& id, int stacks = 1);
    void GiveShield(Unit& receiver, int turns);
    // The clients are to run the use's action between the turns.
    void ActBetweenTurns();

    float Value(SkillParamType row, const Unit& receiver) const;
    // The summoner begins to cast, at the start. Gives the frame at which the skill takes effect.
    int Attack(const Unit* target);
    // The first enemy that the shot has hit, whose marking is a moment of the shot; else the owner.
    Unit& MarkFirstHit();
    // The one that was picked, else the first that was hit, else the nearest. It becomes the use's target.
    Unit* ChooseEnemy();
    bool IsOwnTurn() const { return State.Turn == Team; }

    SkillUse& Use;
    Unit& Summoner;
    int Start; // when all before it is calm
};

}
