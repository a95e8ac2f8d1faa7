/*
 * Turns the won stars into flying coins and cube pieces and lets the reward counts climb as they
 * land. OnSetData prepares the amounts; once the popup has opened, AnimateStars schedules CashIn
 * for each star, which throws the pieces, and each landing updates its label. Clan points come
 * last: the landing of the last star's cube piece reveals them, or AnimateStars does so directly
 * when no cube pieces will fly.
 */
#include "battle/hud/results/Result.h"

#include "battle/arena/ArenaEntity.h"
#include "battle/hud/entry/MatchTexts.h"
#include "battle/hud/screen/InGameController.h"
#include "battle/hud/screen/Widgets.h"
#include "collection/rewards/ResultRewardElement.h"
#include "engine/animation/Animator.h"
#include "engine/math/Random.h"
#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/events/battle/MatchEvents.h"
#include "staticdata/records/lobby/DeckLevelGapCareInfo.h"
#include "ui/CreateFromAsset.h"
#include "ui/tips/InfoMessage.h"

#include <cmath>

DESCRIBE_COMPONENT(Hud::Result, (Hud::MatchResultPopup),
                   (_clanDeckPoint, _clanDeckPointAnim, _deckLevelGapBgLightObj, _deckLevelGapTitle,
                    _deckLevelGapReward, _deckLevelGapRewardIconTr),
                   ())

namespace Hud {

using namespace Engine;
using namespace Events;
using namespace Common::Types;
using UI2::CreateFromAsset;

namespace {

constexpr float secondsBetweenStars = 0.3f;
constexpr int coinsInStar = 7;

Tween& ThenBump(Tween& sequence, Ref<Component> line) {
    return sequence.Append(Tween::Scale(line, 1.3f, 0.02f)).Append(Tween::Scale(line, 1, 0.02f));
}

}

void Result::OnSetData(const OnArenaResultUIParam& result, Ref<SceneObject> enemyGauge) {
    // The base call must come first, because it collects the stars that WonStars returns below.
    MatchResultPopup::OnSetData(result, enemyGauge);
    _cubePieceCount = result.CubePieceCount;
    if (!WonStars().empty()) // they count it up
        CountCubePieces(0);
    SetLabel(_clanDeckPoint->TextField, result.PublicCDP);
    Show(_clanDeckPoint, false);
    _doClanDeckPointAnim = result.PublicCDP > 0;
    _gapGold = result.DeckLevelGapRewardGold;
    ShowLevelGapBonus();
}

void Result::ShowLevelGapBonus() {
    const Ref<Battle::ArenaEntity> arena = InGameController::Instance()->Arena();
    const std::string title =
        arena && !WonStars().empty() ? DifficultyTitle(arena->GapInfo.DifficultType) : "";
    Show(_deckLevelGapReward, !title.empty());
    Show(_deckLevelGapTitle, !title.empty());
    // A title exists only when there is an arena, so the arena can be dereferenced below this
    // return.
    if (title.empty())
        return;
    SetLabel(_deckLevelGapTitle, title + "\n" + Translate("UI.InGame.DeckLevelGapCare.Bonus"));
    const std::string limit = LevelGapLimitNote(arena->IsLimitDeckLevelGapReward);
    _deckLevelGapReward->Limit->OnSetMessage(limit);
    Show(_deckLevelGapReward->Limit, !limit.empty());
    Show(_deckLevelGapBgLightObj, limit.empty());
    // With a limit in force each star is worth 0, which keeps CashIn from throwing coins.
    _goldForStar = limit.empty() ? arena->GapInfo.Gold : 0;
}

void Result::AnimateStars() {
    const int starCount = static_cast<int>(WonStars().size());
    // Starts are staggered, so three stars go at 0, 0.3 and 0.6 seconds.
    for (int star = 0; star < starCount; ++star)
        Tween::Later(static_cast<float>(star) * secondsBetweenStars, {this, [this, star] { CashIn(star); }});
    // No cube piece will land in these cases, so nothing else would reveal the clan points.
    if (_cubePieceCount <= 0 || starCount == 0)
        ShowClanPoints();
}

void Result::CashIn(int star) {
    if (_goldForStar <= 0 && _cubePieceCount <= 0)
        return;
    const Ref<SceneObject> lit = WonStars()[star].obj;
    const glm::vec3 from = PlaceIn(Owner(), *lit);
    lit->SetShown(false);
    if (_goldForStar > 0)
        for (int coin = 0; coin < coinsInStar; ++coin) {
            const bool isLast = coin + 1 == coinsInStar;
            // Running total within this star. For 100 gold the coins give 0, 14, 28, 42, 56, 70
            // and then 100, the last one taking in what the division leaves over.
            const int ofThisStar = isLast ? _goldForStar : coin * (_goldForStar / coinsInStar);
            ThrowCoin(from, coin, _goldForStar * star + ofThisStar);
        }
    if (_cubePieceCount > 0)
        ThrowCubePiece(from, star);
}

void Result::ThrowCoin(glm::vec3 from, int coin, int total) {
    const Ref<SceneObject> piece = CreateFromAsset("ui2/common:GoldAni", &Owner());
    piece->SetShown(false);
    piece->Transform.SetLocalPosition(from);
    piece->Transform.SetLocalEuler({0, 0, Random::Float(-100, 100)});
    const auto place = static_cast<float>(coin);
    // The angle is in radians: 20 per coin is about 66 degrees past three full turns, which
    // spreads the coins around the star.
    const glm::vec3 aside =
        static_cast<float>(Random::Int(30, 150)) * glm::vec3(std::cos(20 * place), std::sin(20 * place), 0);
    Tween::Sequence()
        .Wait(place * 0.03f)
        .Call({piece.Get(), [piece] { piece->SetShown(true); }})
        .Append(Tween::LocalPosition(piece, from + aside, 0.5f).SetEase(Ease::OutBack))
        .Join(Tween::Scale(piece, 1.2f, 0.5f / 3).SetEase(Ease::OutBack));

    // A second sequence, which starts 0.2 seconds after the coin appears, while the outward move
    // of 0.5 seconds is still running.
    Tween flight = Tween::Sequence()
                       .Wait(place * 0.03f + 0.2f)
                       .Append(Tween::LocalPosition(piece, PlaceIn(Owner(), *_deckLevelGapRewardIconTr), 0.4f)
                                   .SetEase(Ease::InCubic))
                       .Join(Tween::Scale(piece, 0.7f, 0.7f).SetEase(Ease::InOutBack));
    ThenBump(flight, _deckLevelGapReward).OnEnd({this, [this, piece, total] { LandCoin(piece, total); }});
}

void Result::LandCoin(Ref<SceneObject> piece, int total) {
    SceneObject::Destroy(piece);
    // The count is capped at the gold granted: with 100 a star and 250 granted, the third star
    // ends on 250.
    SetLabel(_deckLevelGapReward->TextField, std::min(total, _gapGold));
}

void Result::ThrowCubePiece(glm::vec3 from, int star) {
    const Ref<SceneObject> piece = CreateFromAsset("ui2/common:CubePieceResultAni", &Owner());
    piece->Transform.SetLocalPosition(from);
    piece->Transform.SetLocalScale({0.8f, 0.8f, 1});
    Tween flight =
        Tween::Sequence()
            .Wait(0.5f)
            .Append(Tween::LocalPosition(piece, PlaceIn(Owner(), CubePieceLine().Icon->Owner()), 0.4f)
                        .SetEase(Ease::InCubic))
            .Join(Tween::Scale(piece, 0.5f, 0.4f).SetEase(Ease::InOutBack));
    ThenBump(flight, &CubePieceLine()).OnEnd({this, [this, piece, star] { LandCubePiece(piece, star); }});
}

// The count ends on what was granted, which a full store makes less than the stars.
void Result::LandCubePiece(Ref<SceneObject> piece, int star) {
    SceneObject::Destroy(piece);
    const bool isLast = star + 1 == std::ssize(WonStars());
    // For three stars and two pieces the label reads 1, 2, 2; for five pieces it reads 1, 2, 5.
    CountCubePieces(isLast ? _cubePieceCount : std::min(star + 1, _cubePieceCount));
    if (isLast)
        ShowClanPoints();
}

void Result::ShowClanPoints() {
    if (!_doClanDeckPointAnim)
        return;
    Show(_clanDeckPoint, true);
    SceneObject& line = _clanDeckPoint->Owner();
    // The line has just become visible, so the layout is settled now; otherwise the position read
    // next might not be its final one.
    Layout::Now(&Owner());
    const glm::vec3 home = line.Transform.LocalPosition();
    line.Transform.SetLocalPosition(PlaceIn(*line.Parent(), CubePieceLine().Owner()));
    _clanDeckPointAnim->Play("ResultClanDeckPointEffect");
    Tween::LocalPosition(&line, home, 0.25f).SetEase(Ease::InQuart);
}

}
