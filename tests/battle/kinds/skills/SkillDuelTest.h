#pragma once

#include "battle/core/skills/SkillHelper.h"
#include "battle/core/skills/SkillImpl.h"
#include "tests/battle/kinds/support/ServedArenaTest.h"

// Two monsters that are flung at each other turn after turn, each with a team-mate out of the way. All are
// hurt and outlive the test, and every turn starts from the same places.
//
//     OpenWith(90003);
//     UseSkill(Pick::Hero);
//     PlayOneTurn();
class SkillDuelTest : public ServedArenaTest {
protected:
    using Key = Common::Types::SkillResultParameterType;
    using Steps = google::protobuf::RepeatedPtrField<Common::Protocol::Battle::SkillResultInfo>;

public:
    enum class Pick { WithShot, Hero, Mate, Summoner, Foe };

protected:
    // The hero's side holds the skill, and is on turn.
    void OpenWith(int skillId, TeamType side = Black);
    // Casts it at once, or chooses it for the next shot; whatever mana and cool time say.
    void UseSkill(Pick pick);
    // The hero's or the foe's, and the start of the next.
    void PlayOneTurn();
    // Of the last use, while that lasts.
    Engine::Ref<Skill::SkillImpl> Use() const { return Skills().GetActiveSkill(_useSerial); }

    // To be changed before the skill's first use.
    template <class Kind>
    static Kind& RecordOf(int id) {
        return dynamic_cast<Kind&>(*Skill::Helper::FindRecord(id));
    }

    Battle::Actor& Client(const Server::Unit* unit) const { return ActorOf(unit->Serial); }
    // Whether that effect template plays on the unit or, without one, anywhere.
    bool Shows(const std::string& effect, const Server::Unit* unit = nullptr) const;
    // What the oldest such effect hangs on; none while none plays.
    Engine::Ref<Engine::SceneObject> ParentOfEffect(const std::string& effect,
                                                    const Server::Unit* unit = nullptr) const;

    Server::Unit* Hero = nullptr;
    Server::Unit* Mate = nullptr;
    Server::Unit* Foe = nullptr;
    Server::Unit* FoesMate = nullptr;
    // Sees every list of results on its way to the client, and may change it.
    std::function<void(Steps&)> OnScript;
    std::function<void(ShotResult&)> OnShot; // the same for the whole shot
    bool MustAgree = true;                   // with the server, before each sync

private:
    void PutAllBack();

    int _skillId = 0;
    int _useSerial = 0;
    bool _isChosen = false;
    std::map<int, Server::Unit> _atFirst;
};
