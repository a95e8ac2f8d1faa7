/*
 * Maps a grade to a fixed glow colour; Common and whatever else lies outside the three named cases
 * share the grey of the default.
 */
#include "collection/cards/GradeGlow.h"

namespace UI2 {

using Common::Types::MonsterGrade;
using Engine::Colour;

Colour GlowOf(MonsterGrade grade) {
    switch (grade) {
    case MonsterGrade::Rare:
        return Colour::FromBytes(59, 222, 255);
    case MonsterGrade::Epic:
        return Colour::FromBytes(177, 45, 255);
    case MonsterGrade::Legendary:
        return Colour::FromBytes(236, 233, 37);
    default:
        return Colour::FromBytes(174, 174, 174);
    }
}

}
