/*
 * Runs the roulette that reveals a crafted cube's grade with six coloured pieces. OnShow gathers
 * the possible grades, draws a second grade as a feint and starts one Cycle for each piece. The
 * last Cycle to finish, or Skip, starts End, which shows the result and the feint one after the
 * other; Settle then brings all pieces to the result. Grades are handled as indices into the
 * candidates, and OnFinish is called once the result is shown.
 */
#include "lobby/battletab/craft/MakeCubeWhite.h"

#include "engine/math/Random.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "lobby/battletab/craft/ProbablityCubeList.h"
#include "staticdata/records/lobby/MakeCubeInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::Lobby::Battle::MakeCubeWhite, (), (_cubePieces, _cubeEffectBack, _probablityCubeList),
                   ())

namespace UI2::Lobby::Battle {

using Engine::Ease;
using Engine::Tween;

namespace {

// Pieces are numbered 0 to 5, and each needs its own place in the table of outer positions.
constexpr int pieces = 6, lastPiece = pieces - 1;
constexpr int fewestCandidates = 3;
constexpr glm::vec3 outPositions[pieces] = {{100, -45, 0}, {13, -38, 0}, {-98, -50, 0},
                                            {68, 48, 0},   {18, 122, 0}, {-77, 63, 0}};
// The seconds that a piece takes on its way out.
constexpr float fastest = 0.05f, slowestOfTheCycle = 0.1f, endSpeed = 0.12f, skipSpeed = 0.01f;

}

Engine::Colour MakeCubeWhite::ColourOf(ConsumeGrade grade) {
    using enum ConsumeGrade;
    constexpr auto rgb = [](int r, int g, int b) { return Engine::Colour::FromBytes(r, g, b); };
    constexpr std::pair<ConsumeGrade, Engine::Colour> colours[] = {
        {Bronze, rgb(199, 132, 88)},    {Silver, rgb(176, 179, 189)},    {Gold, rgb(245, 188, 64)},
        {Platinum, rgb(242, 239, 197)}, {White, rgb(225, 241, 255)},     {DeepBlue, rgb(0, 79, 255)},
        {DawnRed, rgb(255, 20, 5)},     {EpicPurple, rgb(101, 39, 101)}, {OnyxBlack, rgb(38, 38, 38)},
        {Diamond, rgb(255, 20, 5)},
    };
    for (const auto& [known, colour] : colours)
        if (known == grade)
            return colour;
    // For a grade that is not in the table.
    return rgb(255, 218, 66);
}

void MakeCubeWhite::OnInit(ConsumeGrade grade) {
    for (const auto& piece : _cubePieces)
        piece->SetColour(ColourOf(grade));
}

void MakeCubeWhite::OnShow(ConsumeGrade resultGrade) {
    // Keeps the table's order and takes each grade with a chance above zero once. The later code
    // treats the last candidate as the best.
    for (const auto& chance :
         Common::StaticInfo::StaticInfoManager::Instance().MakeCubeInfos()->CubeChangeInfos)
        if (chance.Probability > 0 && std::ranges::count(_candidates, chance.ChangeGrade) == 0)
            _candidates.push_back(chance.ChangeGrade);
    if (_probablityCubeList)
        _probablityCubeList->OnSetInfo(_candidates);

    // A result that is not among the candidates gives an index equal to their number, which the
    // next check catches.
    _resultGradeIndex = int(std::ranges::find(_candidates, resultGrade) - _candidates.begin());
    // Cycle uses the candidates 1 and 2 without asking, and a feint needs a grade besides the
    // result and the best. With fewer, the pieces just take the result's colour, and OnFinish is
    // called before OnShow returns.
    if (std::ssize(_candidates) < fewestCandidates || _resultGradeIndex == std::ssize(_candidates) ||
        _cubePieces.size() != pieces) {
        _onEndAnimation = true;
        OnInit(resultGrade);
        return OnFinish();
    }

    _lastChangeIndex = DrawFeint();
    // The lower of the two is shown first. With result 3 and feint 1 the pieces stop at 1 and rise
    // to 3; with result 1 and feint 3 they stop at 1, turn to 3 and come back.
    _firstIndex = std::min(_resultGradeIndex, _lastChangeIndex);
    // Must be noted before the first flick moves a piece, as these are the places that the flicks
    // return to.
    for (const auto& piece : _cubePieces)
        _orgPosition.push_back(piece->Owner().Transform.LocalPosition());
    for (int piece = 0; piece < pieces; ++piece)
        StartRoutine(Cycle(piece));
}

// Neither the result nor the best grade.
int MakeCubeWhite::DrawFeint() const {
    const int best = int(_candidates.size()) - 1;
    // Drawn from one number fewer, then moved past the result. With five candidates and result 1,
    // the draws 0, 1 and 2 become 0, 2 and 3, so neither 1 nor the best, 4, comes up. When the
    // result is the best, 0 to 3 are used as drawn.
    const int drawn = Engine::Random::Int(0, _resultGradeIndex == best ? best : best - 1);
    return drawn >= _resultGradeIndex ? drawn + 1 : drawn;
}

Engine::Routine MakeCubeWhite::Cycle(int piece) {
    co_yield Engine::Seconds{0.5f};
    Show(_cubeEffectBack, true);
    // The delay grows with the piece's number, from 0 to 0.25 seconds, so the pieces flick one
    // after another like a wave.
    co_yield Flick(piece, 1, fastest, fastest * float(piece));

    int candidate = 2;
    // Each pass is a fifth slower: 0.05, 0.06, 0.072, 0.0864. At the fourth the next would exceed
    // 0.1, so the piece stops if it is due to show the first grade; else it flicks once more and
    // stops at the fifth. The fast passes go round the candidates from 1 on and leave out 0.
    for (float speed = fastest;; speed += speed / 5) {
        const bool isSlow = speed + speed / 5 > slowestOfTheCycle;
        if (isSlow && candidate == _firstIndex)
            break;
        co_yield Flick(piece, candidate, speed, lastPiece * speed);
        candidate = isSlow ? _firstIndex : candidate + 1 < std::ssize(_candidates) ? candidate + 1 : 1;
    }
    // Counts the finished pieces, so that only the last of the six starts End.
    if (++_count == pieces)
        StartRoutine(End(endSpeed));
}

void MakeCubeWhite::Skip() {
    if (_onEndAnimation)
        return;
    // Without this the cycles would go on flicking beside End, and the last would start a second
    // End.
    StopRoutines();
    for (Tween& flick : _currentSequences)
        flick.Stop();
    StartRoutine(End(skipSpeed));
}

// All show the first grade; then five turn to the other, while the last hangs outside.
Engine::Routine MakeCubeWhite::End(float speed) {
    // From here on Skip does nothing, so a further tap cannot start the ending again.
    _onEndAnimation = true;
    Tween flick;
    for (int piece = 0; piece < pieces; ++piece)
        flick = Flick(piece, _firstIndex, speed, speed * float(piece));
    // The flick of the last piece has the longest delay, so waiting for it waits for all.
    co_yield flick;

    const int other = _resultGradeIndex == _firstIndex ? _lastChangeIndex : _resultGradeIndex;
    const float slower = speed + 0.1f;
    for (int piece = 0; piece < lastPiece; ++piece)
        flick = Flick(piece, other, slower, slower * float(piece) + 0.5f);
    // Ends 0.1 seconds before Settle moves it again. At speed 0.12 it sets out at 1.6 and arrives
    // at 2.52, while the wait below ends at 1.82 and the suspense of 0.8 at 2.62.
    Tween::LocalPosition(_cubePieces[lastPiece], outPositions[lastPiece], speed + 0.8f)
        .SetEase(Ease::OutCubic)
        .SetDelay(slower * lastPiece + 0.5f);
    co_yield flick;
    co_yield Settle();
    OnFinish();
}

// The last piece decides: it follows the others, or they come back to it.
Engine::Routine MakeCubeWhite::Settle() {
    constexpr float suspense = 0.8f;
    // True when the result was shown first: the last piece still has its colour and only moves
    // home, while pieces 4 to 0 turn back to it. Otherwise the last piece turns to the result, and
    // pieces 4 to 2 flick once more after it.
    const bool comeBack = _resultGradeIndex == _firstIndex;
    const int first = comeBack ? lastPiece - 1 : lastPiece, last = comeBack ? 0 : 2;
    std::vector<Tween> flicks;
    for (int piece = first; piece >= last; --piece)
        flicks.push_back(Flick(piece, _resultGradeIndex, fastest, suspense + fastest * float(first - piece)));
    if (comeBack)
        Tween::LocalPosition(_cubePieces[lastPiece], _orgPosition[lastPiece], fastest)
            .SetEase(Ease::OutCubic)
            .SetDelay(suspense);
    co_yield comeBack ? flicks.back() : flicks[1];
}

Tween MakeCubeWhite::Flick(int piece, int candidate, float speed, float delay) {
    const auto& picture = _cubePieces[piece];
    return _currentSequences.emplace_back(
        Tween::Sequence()
            .Wait(delay)
            .Append(Tween::Colour(picture, ColourOf(_candidates[candidate]), 0.02f).SetEase(Ease::Linear))
            .Join(Tween::LocalPosition(picture, outPositions[piece], speed).SetEase(Ease::Linear))
            .Append(Tween::LocalPosition(picture, _orgPosition[piece], speed).SetEase(Ease::Linear)));
}

}
