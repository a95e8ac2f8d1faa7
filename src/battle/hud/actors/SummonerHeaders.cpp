/*
 * Gives each summoner an anchor on the main canvas that carries its marks and bubbles, and a stun
 * sign near its damage numbers. OnInitActor starts the routine Add, which waits for the map to
 * load and then builds the displays; LateStep moves the anchors after their summoners every frame.
 * Events may come while Add still waits, so silence and stun are kept in fields, which Add reads
 * when it makes the bubble and the sign.
 */
#include "battle/hud/actors/SummonerHeaders.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorBaseInfo.h"
#include "battle/hud/actors/DamageFont.h"
#include "battle/hud/actors/EmotionBubble.h"
#include "battle/hud/actors/InGameHeaderManager.h"
#include "battle/hud/actors/SpeechBubble.h"
#include "battle/hud/actors/StunInfo.h"
#include "battle/hud/screen/Viewer.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/Scenes.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "ui/CreateFromAsset.h"

DESCRIBE_COMPONENT(Hud::SummonerHeaders, (), (), ())

namespace Hud {

using namespace Engine;
using namespace Events;
using namespace Common::Types;
using UI2::CreateFromAsset;

const EventHandlers& SummonerHeaders::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&SummonerHeaders::OnInitActor>(EventAttributeType::OnInitActor),
        Handler<&SummonerHeaders::OnMapLoadingFinish>(EventAttributeType::OnMapLoadingFinish),
        Handler<&SummonerHeaders::OnEnableSummonerSpeechBubble>(
            EventAttributeType::OnEnableSummonerSpeechBubble),
        Handler<&SummonerHeaders::OnSummonerFaintChanged>(EventAttributeType::OnSummonerFaintChanged),
    };
    return handlers;
}

void SummonerHeaders::LateStep() {
    for (const auto& [summoner, anchor] : _summonerAnchors)
        if (!summoner) // no event tells of it: a stage that is reset makes its summoners anew
            SceneObject::Destroy(anchor);
        else if (anchor)
            PlaceOver(*anchor, summoner->Transform.WorldPosition());
    // Entries go only after the loop, since erasing inside it would upset the iteration. This also
    // drops an anchor that was destroyed from elsewhere.
    std::erase_if(_summonerAnchors, [](const SummonerAnchor& each) { return !each.Anchor; });
}

void SummonerHeaders::OnInitActor(const OnInitActorParam& actor) {
    const Battle::ActorBaseInfo& summoner = *actor.Info;
    if (summoner.ActorInfo->Type != ActorType::Summoner)
        return;
    // A new summoner starts without its predecessor's stun. This must happen before Add starts, so
    // that a stun reported during the wait is kept.
    _stunInfos.erase(summoner.Team);
    _isStunned.erase(summoner.Team);
    // At frame speed: a recovery, which hurries all managed routines to their end, would wait for it in vain.
    StartRoutine(Add(&summoner.Owner->Owner(), summoner.Serial, summoner.Team));
}

Routine SummonerHeaders::Add(Ref<SceneObject> summoner, int serial, TeamType team) {
    // A summoner made after the map has loaded skips this loop and waits only the two seconds
    // below.
    while (!_mapLoadingFinish)
        co_yield NextFrame{};
    co_yield Seconds{2};
    const Ref<InGameHeaderManager> headers = Owner().Get<InGameHeaderManager>();
    const Ref<DamageFont> numbers = headers->NumbersOf(serial);
    const auto canvases = Scenes::FindByTag("InGame_MainCanvas");
    // Checked after the waits, because the summoner may have gone in the meantime; then nothing is
    // made for it.
    if (!summoner || !numbers || canvases.empty())
        co_return;

    const bool isBottom = team == Viewer::BottomTeam();
    const Ref<SceneObject> anchor = SceneObject::Create("SummonerAnchor", canvases.front());
    anchor->Transform.AddRectangle();
    anchor->MoveToBack();
    // Keep the steps from here to the speech bubble free of yields: OnEnableSummonerSpeechBubble
    // expects a bubble under each listed anchor.
    _summonerAnchors.push_back({summoner, anchor});

    headers->SetMarks(serial, CreateFromAsset("ui2/in_game:SummonerMarkingSkillList", anchor)
                                  ->Find("MarkingSkillList")
                                  ->Get<MarkingSkillList>());
    CreateFromAsset<EmotionBubble>("ui2/in_game:EmotionBubble", anchor)->Team = team;
    const auto speech = CreateFromAsset<SpeechBubble>("ui2/in_game:SpeechBubble", anchor);
    speech->IsMyTeam = isBottom;
    speech->IsSilenced = _isSpeechSilenced;

    // The sign hangs from the parent of the damage numbers and not from the anchor, so it has to
    // be tracked by team in _stunInfos.
    const auto stun = CreateFromAsset<StunInfo>("ui2/in_game:StunInfo", numbers->Owner().Parent());
    stun->OnSetColor(isBottom ? Colour::FromBytes(0, 97, 255) : Colour::FromBytes(201, 0, 0));
    stun->Owner().MoveToBack();
    // A team without a stun event so far gets a new entry here, which is false.
    Show(stun, _isStunned[team]);
    _stunInfos[team] = stun;
}

void SummonerHeaders::OnMapLoadingFinish() {
    _mapLoadingFinish = true;
}

void SummonerHeaders::OnEnableSummonerSpeechBubble(const OnEnableSummonerSpeechBubbleParam& display) {
    _isSpeechSilenced = !display.Enable;
    for (const auto& [summoner, anchor] : _summonerAnchors)
        if (anchor)
            anchor->GetFromChildren<SpeechBubble>()->IsSilenced = _isSpeechSilenced;
}

void SummonerHeaders::OnSummonerFaintChanged(const OnSummonerFaintChangedParam& faint) {
    // Recorded even if the sign is not made yet; Add then shows it from this value. Turn 2 means
    // stunned, 0 means recovered.
    _isStunned[faint.Team] = faint.Turn != 0;
    Show(_stunInfos[faint.Team], faint.Turn != 0);
}

}
