/*
 * Plays the won stars in a single tween sequence: they swell in turn, hold, shrink away in turn,
 * and then the replacement objects appear one by one. With two stars the swelling ends at 0.5
 * seconds, the shrinking runs from 2.0 to 2.5, and the replacements show at 2.75 and 3.0.
 */
#include "battle/hud/results/ClanWarResult.h"

#include "battle/hud/panels/Star.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Picture.h"

DESCRIBE_COMPONENT(Hud::ClanWarResult, (Hud::MatchResultPopup), (_activates), ())

namespace Hud {

using namespace Engine;

void ClanWarResult::AnimateStars() {
    constexpr float beat = 0.25f;
    Tween sequence = Tween::Sequence();
    for (const Star& star : WonStars())
        sequence.Append(Tween::Scale(star.image, 3, beat));
    sequence.Wait(1.5f);
    for (const Star& star : WonStars())
        sequence.Append(Tween::Scale(star.image, 0, beat));
    // The smaller size bounds the loop, so five stars with three objects show three.
    for (size_t index = 0; index < std::min(WonStars().size(), _activates.size()); ++index)
        sequence.Wait(beat).Call({this, [this, index] { Show(_activates[index], true); }});
}

}
