/*
 * Shows a summoner's hit points as several layers over one value. OnSetProgressBar stores the
 * current and maximum points and moves the main bar at once, while a light flashes over the loss
 * and a delayed bar trails behind until a turn changes or the match ends. On the enemy's gauge the
 * same value then lights the stars. The previews move the main bar without touching the stored
 * points, which is how it can be put back. Stun, rage and the mark for a skill paid in hit points
 * hang on their own events.
 */
#include "battle/hud/panels/SummonerGauge.h"

#include "battle/core/actors/ActorBaseInfo.h"
#include "battle/core/skills/SkillHelper.h"
#include "battle/core/world/Tables.h"
#include "battle/hud/actors/StunInfo.h"
#include "battle/hud/panels/ConsumeHpMark.h"
#include "battle/hud/screen/Viewer.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/core/Debug.h"
#include "foundation/events/battle/AimEvents.h"
#include "foundation/events/battle/MatchEvents.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "foundation/events/battle/SkillEvents.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "foundation/events/battle/TurnEvents.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/records/lobby/MatchRewardFixedInfo.h"

DESCRIBE_COMPONENT(Hud::SummonerGauge, (Hud::SideComponent),
                   (_prograssBar, _progressBarDelta, _predictionBar, _lightEffect, _stunEffect, _deadHpEffect,
                    _stunTextField, _stun, _rangeMode, _valueText, stars, _consumeHpMark,
                    _deactivatedStarSprite, _starSprites, _delayTime),
                   ())

namespace Hud {

using namespace Engine;
using namespace Events;
using namespace Common::Types;
using Battle::Tables;
using Skill::Helper::FindRecord;

const EventHandlers& SummonerGauge::GetEventHandlers() const {
    static const EventHandlers handlers = {
        Handler<&SummonerGauge::OnArenaMatchResult>(EventAttributeType::OnArenaMatchResult),
        Handler<&SummonerGauge::OnInitActor>(EventAttributeType::OnInitActor),
        Handler<&SummonerGauge::OnChangeSummonerHp>(EventAttributeType::OnChangeSummonerHp),
        Handler<&SummonerGauge::OnChangeEnemySummonerHp>(EventAttributeType::OnChangeEnemySummonerHp),
        Handler<&SummonerGauge::OnChangeTurn>(EventAttributeType::OnChangeTurn),
        Handler<&SummonerGauge::OnArenaResultUI>(EventAttributeType::OnArenaResultUI),
        Handler<&SummonerGauge::OnSummonerFaintChanged>(EventAttributeType::OnSummonerFaintChanged),
        Handler<&SummonerGauge::OnRageMode>(EventAttributeType::OnRageMode),
        Handler<&SummonerGauge::OnToggleSkillResult>(EventAttributeType::OnToggleSkillResult),
        Handler<&SummonerGauge::OnInstantSkillActive>(EventAttributeType::OnInstantSkillActive),
        Handler<&SummonerGauge::OnShowSummonerPreviewHp>(EventAttributeType::OnShowSummonerPreviewHp),
        Handler<&SummonerGauge::OnActiveSummonerPreviewHp>(EventAttributeType::OnActiveSummonerPreviewHp),
    };
    return handlers;
}

void SummonerGauge::Created() {
    SideComponent::Created();
    // Made once and left paused; OnSummonerFaintChanged starts and halts it along with the stun.
    _stunEffectMotion = Tween::Alpha(_stunEffect, 0, 0.4f).BackAndForth().Pause();
    Show(_stunEffect, false);
    SetUpStars();
}

void SummonerGauge::SetUpStars() {
    const bool isClanWar = Viewer::MatchType() == ArenaMatchType::ClanWarMatch;
    const auto pick = [&](const auto& sprites) {
        // The flag serves as the index: 0 for ordinary matches, 1 for a clan war. A list too short
        // for it gives null instead of reading past its end.
        return sprites.size() > isClanWar ? sprites[isClanWar] : nullptr;
    };
    const auto& percents = Tables().MatchRewardFixedInfo()->SummonerHit.RemainHpPercents;
    // Three stars and two percentages leave two stars; against the computer there are none.
    const size_t count = Viewer::IsAgainstComputer() ? 0 : std::min(stars.size(), percents.size());
    // The surplus is hidden through its holder and then dropped for good, so later loops meet only
    // stars with a ratio.
    for (; stars.size() > count; stars.pop_back())
        Show(stars.back().obj->Parent(), false);
    for (size_t index = 0; index < count; ++index) {
        Star& star = stars[index];
        star.OnSetData(ShareOf(static_cast<int>(percents[index]), 100));
        star.image->SetSprite(pick(_starSprites));
        if (star.deactivatedImage) {
            star.deactivatedImage->SetSprite(pick(_deactivatedStarSprite));
            // Without a sprite for this kind of match the picture is hidden rather than drawn
            // blank.
            Show(star.deactivatedImage, star.deactivatedImage->GetSprite() != nullptr);
        }
        Show(star.effectObj, isClanWar);
    }
}

void SummonerGauge::FrameStep() {
    if (!_isTrailing)
        return;
    constexpr float stepShare = 0.098f, unseen = 0.0005f;
    const float gap = _progressBarDelta->FillAmount() - _prograssBar->FillAmount();
    // Each step keeps 90.2 per cent of the gap, so 0.5 becomes 0.451. A gap of 0.0005 or less ends
    // the trail and snaps the bar into place; so does a negative one, after healing.
    _isTrailing = gap > unseen;
    _progressBarDelta->SetFillAmount(_prograssBar->FillAmount() + (_isTrailing ? gap * (1 - stepShare) : 0));
}

void SummonerGauge::OnArenaMatchResult(const OnArenaMatchResultParam& match) {
    if (IsBlue())
        return;
    // No enemy summoner yet: the gauge hides until OnInitActor brings one.
    if (match.EnemyUserInfo.SummonerId == 0)
        return Owner().SetShown(false);
    for (const Star& star : stars)
        Show(star.bonusGold, match.DeckLevelGapDifficultType != DifficultType::Normal);
}

void SummonerGauge::OnInitActor(const OnInitActorParam& actor) {
    if (actor.Info->ActorInfo->Type != ActorType::Summoner || actor.Info->Team != Team())
        return;
    Owner().SetShown(true); // a stage's summoner may come after its start
    OnSetProgressBar(actor.Info->Hp(), actor.Info->MaxHp());
    // Set directly, so that the first filling doesn't look like damage.
    _progressBarDelta->SetFillAmount(_prograssBar->FillAmount());
    SetLabel(_stunTextField, Translate("UI.InGame.SturnInfo", StunInfo::DamagePercent()));
}

void SummonerGauge::OnChangeSummonerHp(const OnChangeSummonerHpParam& hp) {
    // Each side has an event of its own, and the gauge ignores the one meant for the other.
    if (IsBlue())
        OnSetProgressBar(hp.Current, hp.Max);
}

void SummonerGauge::OnChangeEnemySummonerHp(const OnChangeSummonerHpParam& hp) {
    if (IsBlue())
        return;
    OnSetProgressBar(hp.Current, hp.Max);
    // After the new points are stored, since the stars are judged by them.
    LightStars();
}

void SummonerGauge::OnSetProgressBar(int current, int maximum) {
    _currentHp = current;
    _maxHp = maximum;
    const float share = ShareOf(current, maximum);
    _prograssBar->SetFillAmount(share);
    if (_predictionBar)
        _predictionBar->SetFillAmount(share);
    SetLabel(_valueText, current);

    // A second hit may come while the last flash still runs, and two motions must not drive the
    // same picture. The light keeps its old length at first, then shrinks to the new share as it
    // fades.
    _lightEffectMotion.Stop();
    _lightEffect->SetAlpha(1);
    _lightEffectMotion = Tween::Sequence()
                             .Wait(0.1f)
                             .Append(Tween::Fill(_lightEffect, share, 0.5f).SetEase(Ease::InExpo))
                             .Join(Tween::Alpha(_lightEffect, 0, 1))
                             .InRealTime(); // a lesson about damage stops the game
}

void SummonerGauge::LightStars() {
    if (!Viewer::IsPlayerMatch())
        return;
    for (const Star& star : stars) {
        // Reaching the mark is enough: for a star at 0.25, 200 points of 800 light it and 201 do
        // not.
        const bool isWon = ShareOf(_currentHp, _maxHp) <= star.Ratio;
        // Asked before the star is shown below, so the flash plays on the change and not with
        // every later hit. Healing above the mark puts the star out again.
        if (isWon && !star.IsLit())
            star.PlayBonusGoldActiveAnim();
        star.obj->SetShown(isWon);
    }
}

void SummonerGauge::OnChangeTurn(const OnChangeTurnParam& turn) {
    _isMyTurn = turn.Team == Team();
    // Closes the gap with a half-second motion; the routine started below takes care of what is
    // left after its delay.
    if (_progressBarDelta->FillAmount() != _prograssBar->FillAmount())
        Tween::Fill(_progressBarDelta, _prograssBar->FillAmount(), 0.5f).SetEase(Ease::InCubic);
    OnArenaResultUI();
}

void SummonerGauge::OnArenaResultUI() {
    // No routine is started on a gauge that is out of sight.
    if (Owner().IsShownInScene())
        StartRoutine(Trail());
}

Routine SummonerGauge::Trail() {
    // Until this wait is over, FrameStep leaves the delayed bar alone and the lost part stays
    // visible.
    co_yield Seconds{_delayTime};
    Show(_deadHpEffect, false);
    _isTrailing = true;
}

void SummonerGauge::OnSummonerFaintChanged(const OnSummonerFaintChangedParam& faint) {
    Debug::LogFormat("OnSummonerFaintChanged : {0} / myTeam : {1} / turn : {2}", Engine::EnumName(faint.Team),
                     Engine::EnumName(Team()), faint.Turn);
    if (faint.Team != Team())
        return;
    // Zero turns left means that the stun is over.
    const bool isStunned = faint.Turn != 0;
    Show(_stun, isStunned);
    Show(_stunEffect, isStunned);
    if (isStunned)
        _stunEffectMotion.Play();
    else
        _stunEffectMotion.Pause();
}

void SummonerGauge::OnRageMode(const OnRageModeParam& rage) {
    if (rage.Team == Team())
        Show(_rangeMode, rage.Active);
}

void SummonerGauge::OnToggleSkillResult(const OnToggleSkillResultParam& toggle) {
    const auto skill = FindRecord(toggle.SkillId);
    // Other skills cost no hit points to mark, and off its own turn the gauge ignores the choice.
    if (!_isMyTurn || !skill || skill->InstantSkillType() != InstantSkillType::MyTeam_Summoner)
        return;
    // A refusal for lack of mana matches neither case and leaves the mark as it was.
    if (toggle.Result == ToggleSkillResult::Select)
        _consumeHpMark->OnShowMark(_currentHp, _maxHp, toggle.ToggledSkillIds);
    else if (toggle.Result == ToggleSkillResult::Deselect)
        _consumeHpMark->OnHideMark();
}

void SummonerGauge::OnInstantSkillActive() {
    // Runs for whichever side cast, as the handler takes no parameters.
    _consumeHpMark->OnHideMark();
}

void SummonerGauge::OnShowSummonerPreviewHp(const OnShowSummonerPreviewHpParam& preview) {
    // The prediction bar stays at the true share while the main bar drops, so the difference shows
    // the expected loss. With 600 of 1000 points and a delta of 200, they stand at 0.6 and 0.4.
    if (preview.teamType == Team() && _predictionBar)
        _prograssBar->SetFillAmount(ShareOf(_currentHp, _maxHp) - ShareOf(preview.delta, _maxHp));
}

void SummonerGauge::OnActiveSummonerPreviewHp(const OnActiveSummonerPreviewHpParam& preview) {
    // The end of a preview restores the bar from the stored points; its start needs nothing here.
    if (preview.teamType == Team() && !preview.active)
        _prograssBar->SetFillAmount(ShareOf(_currentHp, _maxHp));
}

}
