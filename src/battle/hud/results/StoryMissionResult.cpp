/*
 * Shows how a story stage ended: the verdict, the ways on, the stars, the goals behind them and
 * the player's rate. OnSetData has to run first, since it decides which rows and stars are shown
 * and stores _isCleared and _topRate. InitAnim then makes goals, stars and rate invisible without
 * changing what is shown, and StartAnim reads that same state to build one tween sequence: goals
 * slide in, then stars and rate are stamped on. The base popup reveals reward and buttons by its
 * own routine, apart from this sequence.
 */
#include "battle/hud/results/StoryMissionResult.h"

#include "battle/hud/screen/Viewer.h"
#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/events/battle/MatchEvents.h"
#include "foundation/events/battle/StageEvents.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/records/mission/MissionInfo.h"

DESCRIBE_RECORD(Hud::StarConditionElement, (),
                (Row, StarImages, EmptyStarImages, Text, AnimStartPos, AnimEndPos))
DESCRIBE_COMPONENT(Hud::StoryMissionResult, (Hud::StageResultPopup),
                   (_retryButton, _backgrounds, _starObjs, _graded, _ungraded, _topRateText,
                    _starConditionElements, _enabledConditionTextColor, _disabledConditionTextColor, _content,
                    _contentUppedPos, _buttonDownedPos, conditionAnimInterval, conditionAnimDuration_1,
                    conditionAnimDuration_2, conditionAnimDuration_3, _starAnimStartInterval,
                    starAnimDuration_1, _topRateAnimDuration_1),
                   ())

namespace Hud {

using namespace Engine;
using Common::StaticData::SoundInfo;

namespace {

// Marks a result without a rate. It is passed on unchanged and -1 is exact as a float, so
// comparing with != is sound.
constexpr float NoRate = -1;

}

void StoryMissionResult::OnSetData(const Events::OnArenaResultUIParam& result,
                                   const Events::OnSetStoryMissionResultParam& stars) {
    // Set before anything else, because the buttons, stars, title and goals below all depend on
    // it.
    _isCleared = result.IsWin;
    Init(result);
    _retryButton->Clicked.Add({this, &StoryMissionResult::OnRetryButtonClick});
    _clear->SetShown(_isCleared);
    _fail->SetShown(!_isCleared);
    // Entry 0 is for a clear and entry 1 for a failure; an entry beyond these stays hidden.
    for (size_t index = 0; index < _backgrounds.size(); ++index)
        _backgrounds[index]->SetShown(index == (_isCleared ? 0 : 1));
    // Has to precede StartMotion: it may queue the navigator, which belongs before the button row.
    SetButtons();
    StartMotion();

    const bool isGraded = stars.Count >= 0;
    for (const Ref<SceneObject>& part : _graded)
        part->SetShown(isGraded);
    for (const Ref<SceneObject>& part : _ungraded)
        part->SetShown(!isGraded);
    SetStar(stars.Count);
    SetTopRate(stars.TopRate);
    SetConditions(stars);
}

void StoryMissionResult::SetButtons() {
    using enum Common::Types::ArenaMissionProgressType;
    // With no selected stage only the lobby button is left.
    const auto stage = Viewer::SelectedMission();
    // A loss opens no further stage: it offers this one again.
    const auto progress = !stage ? Exit : _isCleared ? stage->ProgressType : ExitOrRetry;
    const bool leadsOn = progress == Next || progress == ExitOrNext;
    ShowButtons(progress != Next, leadsOn);
    Show(_retryButton, progress == ExitOrRetry);
    // The label is set only when the next button is shown; the rest is for stages that also show
    // the tutorial road.
    if (!leadsOn || !SetNextLabel())
        return;
    // Content moves up and buttons move down before AddNavigator, which measures its 80 units from
    // the row's new position.
    _content->Transform.SetAnchoredPosition(_contentUppedPos);
    _buttonParent->Transform.SetAnchoredPosition(_buttonDownedPos);
    AddNavigator(80);
}

void StoryMissionResult::OnRetryButtonClick() {
    LoadStage(Lobby::MyInfo::Instance()->SelectedMissionId());
}

// Stars fill from the front: a count of 2 shows indices 0 and 1. A failed stage or a negative
// count shows none.
void StoryMissionResult::SetStar(int count) {
    for (int index = 0; index < std::ssize(_starObjs); ++index)
        _starObjs[index]->SetShown(_isCleared && index < count);
}

void StoryMissionResult::SetTopRate(float topRate) {
    _topRate = topRate;
    // Stamp scales the text only when there is a rate, by the same test in StartAnim.
    Show(_topRateText, topRate != NoRate);
    SetLabel(_topRateText,
             Translate(_isCleared ? "UI.Stage.Result.Clear.Title" : "UI.Stage.Result.Fail.Title", topRate));
}

void StoryMissionResult::SetConditions(const Events::OnSetStoryMissionResultParam& stars) {
    // All rows start hidden, so those without a goal stay out of StartAnim as well.
    for (const StarConditionElement& row : _starConditionElements)
        row.Row->SetShown(false);
    if (stars.Count < 0 || _starConditionElements.empty())
        return;
    // Here a single goal stands for all stars, so the first row shows as many as it has pictures.
    // They are lit only if the mission ended as a clear, not by another ending such as a skip.
    if (stars.MissionConditionType == Events::MissionConditionType::StageClear) {
        const StarConditionElement& row = _starConditionElements.front();
        return SetCondition(row, Translate("UI.Stage.Result.ClearStageCondition.Title"),
                            row.StarImages.size(),
                            stars.EndMissionType == Common::Types::EndMissionType::Clear);
    }
    // The shorter list sets the limit: goals beyond the last row are not listed.
    for (size_t at = 0; at < std::min(_starConditionElements.size(), stars.StarConditionDatas.size()); ++at) {
        const Events::StarConditionData& goal = *stars.StarConditionDatas[at];
        SetCondition(_starConditionElements[at],
                     Translate("UI.Stage.Result.StepCondition.Title", goal.StepNumber, goal.TurnCount), 1,
                     goal.IsCleared);
    }
}

void StoryMissionResult::SetCondition(const StarConditionElement& row, std::string text, size_t starCount,
                                      bool isKept) const {
    // Shows the last `count` pictures. Of three with a count of 1, only index 2 passes, as 2 + 1
    // >= 3; a count of 0 shows none.
    const auto showLast = [](const std::vector<Ref<Picture>>& stars, size_t count) {
        for (size_t index = 0; index < stars.size(); ++index)
            Show(stars[index], index + count >= stars.size());
    };
    // In a failed stage no goal counts as kept, whatever its own flag says.
    isKept &= _isCleared;
    row.Row->SetShown(true);
    showLast(row.StarImages, isKept ? starCount : 0);
    // The sockets appear for a missed goal too, so the player sees what it would have paid.
    showLast(row.EmptyStarImages, starCount);
    row.Text->SetText(std::move(text));
    row.Text->SetColour(isKept ? _enabledConditionTextColor : _disabledConditionTextColor);
}

// Only alpha and scale are zeroed. The grey of the sockets is set here because SlideIn animates
// nothing but their alpha.
void StoryMissionResult::InitAnim() {
    constexpr float dim = 1.0f / 3;
    for (const StarConditionElement& row : _starConditionElements) {
        row.Text->SetAlpha(0);
        for (const Ref<Picture>& star : row.StarImages)
            star->SetColour({1, 1, 1, 0});
        for (const Ref<Picture>& socket : row.EmptyStarImages)
            socket->SetColour({dim, dim, dim, 0});
    }
    for (const Ref<SceneObject>& star : _starObjs)
        star->Transform.SetLocalScale(0);
    _topRateText->Owner().Transform.SetLocalScale(0);
}

// Steps run one after another in the order they are added, so the stars wait for the last goal and
// the rate for the last star.
void StoryMissionResult::StartAnim() {
    Tween sequence = Tween::Sequence();
    for (const StarConditionElement& row : _starConditionElements)
        if (row.Row->IsShown())
            SlideIn(sequence, row);
    sequence.Wait(_starAnimStartInterval);
    for (const Ref<SceneObject>& star : _starObjs) {
        // SetStar shows an unbroken run from the front, so the first hidden star ends it.
        if (!star->IsShown())
            break;
        sequence.Call({this, [] { PlaySound(&SoundInfo::MissionStarSfxPath); }});
        Stamp(sequence, star, starAnimDuration_1);
    }
    if (_topRate != NoRate)
        Stamp(sequence, &_topRateText->Owner(), _topRateAnimDuration_1);
}

void StoryMissionResult::SlideIn(Tween& sequence, const StarConditionElement& row) const {
    row.Row->Transform.SetAnchoredPosition(row.AnimStartPos);
    sequence.Wait(conditionAnimInterval)
        .Call({row.Row.Get(), [] { PlaySound(&SoundInfo::MissionConditionSlideSfxPath); }})
        .Append(
            Tween::AnchoredPosition(row.Row, row.AnimEndPos, conditionAnimDuration_1).SetEase(Ease::InExpo))
        .Join(Tween::Alpha(row.Text, 1, conditionAnimDuration_2).SetEase(Ease::InExpo));
    for (const auto* pictures : {&row.StarImages, &row.EmptyStarImages})
        for (const Ref<Picture>& picture : *pictures)
            sequence.Join(Tween::Alpha(picture, 1, conditionAnimDuration_3).SetEase(Ease::InExpo));
}

// Too large, too small in twice the time, and right.
void StoryMissionResult::Stamp(Tween& sequence, Ref<SceneObject> object, float growSeconds) const {
    // Four times growSeconds in all: 0.05 gives steps of 0.05, 0.1 and 0.05, together 0.2 seconds.
    sequence.Append(Tween::Scale(object, 2, growSeconds).SetEase(Ease::InExpo))
        .Append(Tween::Scale(object, 0.9f, 2 * growSeconds).SetEase(Ease::InExpo))
        .Append(Tween::Scale(object, 1, growSeconds).SetEase(Ease::InExpo));
}

}
