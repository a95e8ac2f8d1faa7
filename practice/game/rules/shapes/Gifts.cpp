/*
 * Gives things to a unit instead of hurting it: buffs, shields, speed, a flight, or minions at its
 * side. The first four ask Receive who gets the gift, which also writes the record when one is
 * needed, so it is to be called once per gift. Summon chooses its own places and writes one record
 * for each minion.
 */
#include "practice/game/rules/Flight.h"
#include "practice/game/rules/shapes/ActionShapes.h"

namespace Practice::Game::Shapes {
namespace {

// A combo's gift goes to its activator, and needs no record.
Unit& Receive(ActionPlay& play) {
    if (play.Family == ActionFamily::Combo)
        return *play.Activator;
    // Dated one frame before the action starts, and numbered by the volley. A target is required
    // on this path.
    play.Mark(play.Volley, play.Start - 1, play.Target);
    return *play.Target;
}

}

void GiveBuff(ActionPlay& play, const std::string& buffId) {
    play.State.AddBuff(Receive(play), buffId, play.Owner.Level);
}

void GiveShield(ActionPlay& play, int turns) {
    Unit& receiver = Receive(play);
    receiver.AddShield(static_cast<int>(play.Value(ActionTableType::Shield, receiver)), turns);
}

void Accelerate(ActionPlay& play, const Data::ComboAction::Acceleration& acceleration) {
    using enum Common::Types::SizeType;
    const Unit& mate = Receive(play);
    const auto& push = mate.SizeType() == Small    ? acceleration.SmallMoveInfo
                       : mate.SizeType() == Medium ? acceleration.MediumMoveInfo
                                                   : acceleration.LargeMoveInfo;
    // The bonus adds to what the board has already, and is given even if there is no speed for
    // this size.
    play.State.Boosted.DamageRate += play.Value(ActionTableType::NormalDamageRate, mate);
    if (push == nullptr)
        return;
    // The added speed replaces an earlier one, while the saved damping adds up.
    play.Change.AddedSpeed = push->AddSpeed;
    play.State.Boosted.HitDampingSaved += push->DecreaseHitDampingRate;
}

void Hurl(ActionPlay& play, const Data::SlingAction::ShotMonster& hurl) {
    GiveBuff(play, hurl.BuffId);
    // A unit that cannot be moved keeps the buff but does not fly.
    if (play.State.CanBeMoved(*play.Target))
        Flight::Hurl(play.Now, *play.Target, play.Start + 1, play.Heading);
}

void Summon(ActionPlay& play, const PartList<Parts::SummonMinionInfo>& minions, int turns,
            float throwSeconds) {
    const Unit& owner = play.Owner;
    // The minions this owner made earlier by the same family of action leave first. This must come
    // before the new ones are added, as they carry the same maker and family and would be
    // dismissed as well.
    for (Unit& unit : play.State.Units)
        if (unit.Maker == owner.Serial && unit.MadeBy == play.Family)
            unit.IsOut = unit.IsDismissed = true;
    const bool isThrown = play.Family == ActionFamily::Combo;
    if (isThrown)
        play.LockOn();
    for (int index = 0; const auto& entry : minions) {
        // Thrown minions land short of the target: with a target of size 1.5 the middle of the
        // group is 3.5 back along the aim. Others appear around their owner.
        const Vector2 around =
            isThrown ? play.Target->Position - play.Aim() * (play.Target->DefenseSize() + 2) : owner.Position;
        Unit& minion = play.State.AddMinion(owner.Team, entry->Id, owner.Level,
                                            around + OffsetOf(entry->Offset.get(), owner.Facing));
        minion.Maker = owner.Serial;
        minion.MadeBy = play.Family;
        minion.TurnsLeft = turns;
        minion.IsOut = true; // no record of this shot can name it as a target yet
        const int frame = play.Start + Frames(entry->StartTime + throwSeconds);
        play.Mark(index++, frame, nullptr, minion.Position);
        // The record carries the minion's hit points, under the serial it got from the board.
        play.AddAmount(frame, minion.Serial, play.Target, minion.Hp);
    }
    play.TurnsAtOnce = true;
    play.TurnTo(play.Target);
}

}
