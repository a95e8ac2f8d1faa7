/*
 * Shows a rating with its tier or league and animates a rise through the thresholds between the
 * old rating and the new one. Started covers a rating known beforehand, and OnChangeElo covers
 * later changes. Both go through ShowElo, which sets the still picture; a rise then starts from
 * the old rating and runs OnShowMotion over it. The gauge takes its range from StretchOf, which
 * joins tiers and leagues into one scale.
 */
#include "collection/levelup/MysticOrbInfoUpMotion.h"

#include "collection/cubes/CubeLooks.h"
#include "collection/marks/Marks.h"
#include "engine/math/Random.h"
#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/lobby/LeagueEvents.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/lobby/OrbInfo.h"
#include "staticdata/records/lobby/TierLeagueInfo.h"
#include "staticdata/records/lobby/TierTable.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/ShowSprite.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::MysticOrbInfoUpMotion, (),
                   (_tier, _tierParent, _elo, _progressBar, _tierMark, _LeaguMark), ())

namespace UI2 {

using namespace Engine;
using Common::StaticInfo::StaticInfoManager;

namespace {

// The ratings of one tier or league. The last has no end.
struct Stretch {
    int Start = 0;
    std::optional<int> End;

    // Without an end there is nothing to measure against, so the gauge stays empty.
    float ShareAt(int elo) const { return End ? ShareOf(elo - Start, *End - Start) : 0; }
};

// Finds the last start at or below the rating and the first one above it. This relies on both
// tables rising, with the leagues after the tiers. With starts at 0, 100 and 250, a rating of 130
// gives 100 to 250, so the gauge stands at 30 of 150.
Stretch StretchOf(int elo) {
    const auto& tables = StaticInfoManager::Instance();
    Stretch stretch;
    const auto pass = [&](int start) {
        if (start <= elo)
            stretch.Start = start;
        else if (!stretch.End)
            stretch.End = start;
    };
    for (const auto& tier : tables.EloInfos()->items)
        pass(tier.Elo);
    for (const auto& league : tables.GetTierLeagueInfo()->Grades)
        pass(league.Elo);
    return stretch;
}

}

const Events::EventHandlers& MysticOrbInfoUpMotion::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&MysticOrbInfoUpMotion::OnChangeElo>(Events::EventAttributeType::OnChangeElo),
    };
    return handlers;
}

// It may be made after the rating was told.
void MysticOrbInfoUpMotion::Started() {
    // A change that was already handled has set `_isSet`, and its motion must not be overwritten.
    // A negative rating is not shown.
    if (const int elo = ::Lobby::MyInfo::Instance()->Elo(); !_isSet && elo >= 0)
        ShowElo(elo);
}

void MysticOrbInfoUpMotion::OnChangeElo(const Events::OnChangeEloParam& change) {
    // A new change may arrive in the middle of a motion. The tweens are stopped along with the
    // routine, or a late pulse would put the former tier back.
    StopRoutines();
    _filling.Stop();
    _pulse.Stop();
    // A previous rating of -1 is no starting point for a motion. That case, a fall and an
    // unchanged rating go straight to the current value.
    const bool isRise = change.PrevElo != -1 && change.PrevElo < change.CurrentElo;
    ShowElo(isRise ? change.PrevElo : change.CurrentElo);
    if (isRise)
        StartRoutine(OnShowMotion(change.PrevElo, change.CurrentElo));
}

void MysticOrbInfoUpMotion::ShowElo(int elo) {
    _isSet = true;
    _progressBar->SetFillAmount(StretchOf(elo).ShareAt(elo));
    OnSetTierInfo(elo);
}

void MysticOrbInfoUpMotion::OnSetTierInfo(int elo) {
    const auto& tables = StaticInfoManager::Instance();
    const auto league = tables.GetTierLeagueGrade(elo);
    // Unknown means that the rating lies below the leagues, so the ordinary tier supplies mark and
    // name.
    const bool isInLeague = league != Common::Types::ConsumeGrade::Unknown;
    const Ref<Picture> mark = isInLeague ? _LeaguMark : _tierMark;
    Show(_tierMark, false);
    Show(_LeaguMark, false);
    ShowSprite(mark, Marks::Rating(elo));
    mark->SetNativeSize();
    SetLabel(_tier, isInLeague ? Marks::TierLeagueName(league) : CubeLooks::LevelText(tables.GetTier(elo)));
    SetLabel(_elo, elo);
}

Routine MysticOrbInfoUpMotion::OnShowMotion(int previous, int current) {
    constexpr float stepSeconds = 0.5f;
    co_yield Seconds{2};
    // One pass for each stretch. From 90 to 130 with starts at 100 and 250, the first pass fills
    // the gauge to the end and counts to 100; the second fills it to 30 of 150. An end is above
    // `previous`, so each pass moves on.
    while (previous < current) {
        const Stretch stretch = StretchOf(previous);
        // In the last stretch the target itself serves as the end. The gauge fills once and is
        // emptied again, which agrees with the empty gauge of ShareAt.
        const int end = stretch.End.value_or(current);
        const bool isOver = current >= end;
        const int reached = std::min(current, end);
        const auto count = [this, previous, reached](float part) {
            CountElo(previous + static_cast<int>(part * static_cast<float>(reached - previous)));
        };
        _filling = Tween::Sequence()
                       .Append(Tween::Fill(_progressBar, isOver ? 1 : stretch.ShareAt(current), stepSeconds))
                       .Join(Tween::Value(0, 1, stepSeconds, {this, count}).SetEase(Ease::Linear));
        co_yield _filling;
        if (isOver) {
            _progressBar->SetFillAmount(0);
            // The pulse takes the final rating, so a rise over several tiers shows the last one at
            // once.
            _pulse = Tween::Later(stepSeconds, {this, [this, current] { PulseTier(current); }});
        }
        previous = reached;
    }
}

void MysticOrbInfoUpMotion::CountElo(int elo) {
    SetLabel(_elo, elo);
    Tween::Sequence()
        .Append(Tween::Scale(_elo, Random::Float(1.2f, 1.8f), 0.1f))
        .Append(Tween::Scale(_elo, 1, 0.1f));
}

void MysticOrbInfoUpMotion::PulseTier(int elo) {
    OnSetTierInfo(elo);
    Tween::Sequence()
        .Append(Tween::Scale(_tierParent, 1.5f, 0.1f))
        .Wait(0.5f)
        .Append(Tween::Scale(_tierParent, 1, 0.1f));
}

}
