#pragma once

#include "practice/game/rules/Slide.h"

namespace Practice::Game {

struct Aiming {
    Vector2 Direction;
    float Power = 1;
    std::optional<Vector2> Landing; // of a lob
};

// A flung monster among bodies that stand still: it slides or is lobbed, hits enemies, sets off the combos of
// its team-mates and its own sling action. Actions that change the flight are played on the way; the others
// are noted for afterwards.
class Flight final : private Slide {
public:
    // Flings the shooter. Gives the contact for which its sling action is still to be played.
    static std::optional<Contact> Fling(Shot& shot, const Aiming& aim);
    // A team-mate that the shooter sends on, without a sling action.
    static void Hurl(Shot& shot, Unit& mate, int frame, Vector2 direction);

private:
    using Slide::Slide;

    float TopSpeed() const;
    void Lob(const Aiming& aim);
    Vector2 LandingOf(const Aiming& aim) const;
    void Land(Vector2 heading);

    Meeting MeetingWith(const Unit& body) const override;
    float Reach(const Unit& body) const override;
    void OnContact(Unit* body, Vector2 heading) override;

    void Hit(Contact contact, float rate);
    float DamageRate(const Contact& contact) const;
    void SlowDownAt(const Unit& enemy);
    void Touch(const Contact& contact);
    void SetOffCombo(const Contact& contact);
    // True when the action takes the flight's place.
    bool SetOffSling(const Contact& contact);

    int _hitCount = 0;
    int _rattleCount = 0; // hits in a row with next to no way between the contacts
    std::optional<Vector2> _lastContact;
    std::vector<int> _slingMet;
    std::optional<Contact> _lateSling;
};

}
