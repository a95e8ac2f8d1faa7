/*
 * Moves the panels of both sides and the skip button into view, once per panel. The match result
 * decides whether the versus display is skipped, and summoner entries mark which panels may come.
 * The end of the countdown then starts the slides, with delays to suit. A later request brings in
 * a panel whose summoner was missing at that time.
 */
#include "battle/hud/panels/InGameInfoShowMotion.h"

#include "battle/core/actors/ActorBaseInfo.h"
#include "battle/hud/screen/Viewer.h"
#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "foundation/events/battle/MatchEvents.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/mission/MissionInfo.h"

DESCRIBE_COMPONENT(Hud::InGameInfoShowMotion, (), (_enemyInfo, _myInfo, _skipButton), ())

namespace Hud {

using namespace Engine;
using namespace Events;
using namespace Common::Types;

namespace {

void Slide(Ref<SceneObject> panel, float y, float delay) {
    Tween::AnchoredY(panel, y, 0.3f).SetEase(Ease::OutCubic).SetDelay(delay);
}

}

const EventHandlers& InGameInfoShowMotion::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&InGameInfoShowMotion::OnArenaMatchResult>(EventAttributeType::OnArenaMatchResult),
        Handler<&InGameInfoShowMotion::OnInitActor>(EventAttributeType::OnInitActor),
        Handler<&InGameInfoShowMotion::OnSetCountdownFinish>(EventAttributeType::OnSetCountdownFinish),
        Handler<&InGameInfoShowMotion::OnInGameInfoShowMotion>(EventAttributeType::OnInGameInfoShowMotion),
    };
    return handlers;
}

void InGameInfoShowMotion::OnArenaMatchResult(const OnArenaMatchResultParam& match) {
    // A training is told to start only when its versus display is over.
    _vsSkip = match.Skip || Viewer::MatchType() == ArenaMatchType::Mission;
    if (const auto stage = Viewer::SelectedMission()) {
        _showSkipButton = stage->SkipType != ArenaMissionSkipType::None;
        // Story and mission stages skip the versus wait too, whatever the match result says.
        _vsSkip |=
            stage->MissionType == ArenaMissionType::Story || stage->MissionType == ArenaMissionType::Mission;
    }
}

void InGameInfoShowMotion::OnInitActor(const OnInitActorParam& actor) {
    // Picks the flag by side and sets it; other actors change nothing.
    if (actor.Info->ActorInfo->Type == ActorType::Summoner)
        (actor.Info->Team == Viewer::MyTeam() ? _showBottom : _showTop) = true;
}

void InGameInfoShowMotion::OnSetCountdownFinish() {
    constexpr float versusSeconds = 5.5f;
    const float delay = _vsSkip ? 0.2f : versusSeconds;
    // With the versus display both panels wait 5.5 seconds. Without it the bottom one starts at
    // once and the top one after 0.2.
    BringInPanels(delay, _vsSkip ? 0 : versusSeconds);
    if (_showSkipButton && _skipButton)
        Slide(_skipButton, 0, delay);
}

// For a stage whose summoners have come after its start.
void InGameInfoShowMotion::OnInGameInfoShowMotion() {
    BringInPanels(0, 0);
}

void InGameInfoShowMotion::BringInPanels(float topDelay, float bottomDelay) {
    constexpr float bottomRise = 220;
    // The order of the tests matters: the panel is marked as in only if its summoner is there, so
    // a call that comes too early does not use up the slide.
    if (_showTop && !std::exchange(_isTopIn, true))
        Slide(_enemyInfo, 0, topDelay);
    // The target is relative to the present place, from -200 to 20 for example. A second run would
    // lift the panel another 220, which _isBottomIn prevents.
    if (_showBottom && !std::exchange(_isBottomIn, true))
        Slide(_myInfo, _myInfo->Transform.AnchoredPosition().y + bottomRise, bottomDelay);
}

}
