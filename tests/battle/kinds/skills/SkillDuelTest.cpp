/*
 * Sets up the duel on the server's board, opens the client's arena and steps both from turn to
 * turn. UseSkill either casts at once or raises a flag that the next PlayOneTurn turns into a shot
 * with the skill; either way the serial of the use is kept, by which Use finds it again. After
 * each turn the units are put back before the next one starts.
 */
#include "tests/battle/kinds/skills/SkillDuelTest.h"

#include "battle/core/world/Tables.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "tests/battle/support/PlayingEffect.h"

using namespace Engine;

namespace {

constexpr int Level = 10;
constexpr int Harmless = 933; // rebounds, and is robbed of the actions that it sets off by itself
constexpr int Archer = 908;   // its combo can lock on
constexpr int Adviser = 913;  // its combo neither hurts nor heals

}

void SkillDuelTest::OpenWith(int skillId, TeamType side) {
    const auto& cards = Battle::Tables().ActorInfos();
    const auto harmless = cards[Harmless];
    harmless->SlingActionInfoId = harmless->AutoActionInfoId = 0;
    harmless->ComboActionInfoId = cards[Adviser]->ComboActionInfoId;
    const TeamType other = Server::Other(side);
    // The sign turns the whole formation round for White: its hero stands at (0, 8) and the foe at
    // (0, -4), instead of (0, -8) and (0, 4).
    const float ahead = side == Black ? 1 : -1;
    Hero = &Board.Add(side, Harmless, Level, {0, -8 * ahead});
    Mate = &Board.Add(side, Archer, Level, {-9 * ahead, -11 * ahead});
    Foe = &Board.Add(other, Harmless, Level, {0, 4 * ahead});
    FoesMate = &Board.Add(other, Harmless, Level, {8 * ahead, 7 * ahead});
    for (Server::Unit& unit : Board.Units) {
        // Takes a fifth away, 100 becoming 80, so that a heal has room to show. The copy is made
        // after the cut, so PutAllBack restores the hurt state and not full health.
        unit.Hp -= unit.Hp / 5;
        _atFirst[unit.Serial] = unit;
    }
    Board.SideOf(Black).SummonerStrikes = Board.SideOf(White).SummonerStrikes = false;
    Board.AddSkill(side, _skillId = skillId, 1);
    Open();
    do
        NextTurn();
    while (Board.Turn != side);
}

void SkillDuelTest::UseSkill(Pick pick) {
    Server::Side& side = Board.SideOf(Hero->Team);
    side.Mana = 10;
    side.FindSkill(_skillId)->CoolTime = 0;
    _isChosen = pick == Pick::WithShot;
    if (_isChosen)
        return;
    Board.Shooter = Hero->Serial;
    // The order must follow that of Pick, whose value is the index. The empty first place belongs
    // to WithShot, which has returned above.
    const Server::Unit* picked[] = {nullptr, Hero, Mate, Board.Summoner(Hero->Team), Foe};
    auto cast = Server::CastOn(Board, _skillId, *picked[static_cast<int>(pick)]);
    ASSERT_EQ(cast.skill_id(), _skillId) << "The server refuses the skill";
    _useSerial = cast.skill_serial();
    if (OnScript)
        OnScript(*cast.mutable_results());
    Arena().ActiveSkill(cast);
    Wait(1); // the player aims
}

void SkillDuelTest::PlayOneTurn() {
    const bool isHeros = Board.Turn == Hero->Team;
    const Server::Unit& shooter = isHeros ? *Hero : *Foe;
    const Server::Unit& aim = isHeros ? *Foe : *Hero;
    ShotResult shot =
        Server::Fling(Board, shooter, aim.Position - shooter.Position,
                      std::exchange(_isChosen, false) ? std::vector{_skillId} : std::vector<int>{});
    for (const auto& used : shot.active_skill_infos())
        _useSerial = used.serial();
    for (auto& [serial, list] : *shot.mutable_skill_results())
        if (OnScript)
            OnScript(*list.mutable_skill_result_infos());
    if (OnShot)
        OnShot(shot);
    if (MustAgree)
        PlayTurn(shot);
    else
        PlayTurnUnchecked(shot);
    PutAllBack();
    NextTurn();
}

void SkillDuelTest::PutAllBack() {
    for (Server::Unit& unit : Board.Units) {
        const Server::Unit& first = _atFirst.at(unit.Serial);
        unit.Position = first.Position;
        unit.Hp = first.Hp;
        Battle::Actor& actor = Client(&unit);
        actor.Sync({unit.Position.X, 0, unit.Position.Y}, actor.TowardDir(), unit.Hp, unit.Shield);
    }
}

bool SkillDuelTest::Shows(const std::string& effect, const Server::Unit* unit) const {
    return static_cast<bool>(ParentOfEffect(effect, unit));
}

Ref<SceneObject> SkillDuelTest::ParentOfEffect(const std::string& effect, const Server::Unit* unit) const {
    return ParentOfPlaying(effect, unit != nullptr ? &Client(unit).Owner() : nullptr);
}
