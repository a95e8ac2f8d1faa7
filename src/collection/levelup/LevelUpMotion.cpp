/*
 * Plays the level-up as steps that each start the next from their end. OnShowBasicInfoMotion
 * drains the bar and the count, StepUp shows the new level and slides the head, and PlayNextLine
 * runs the lines until it shows the button. _currentElementIndex tells FrameStep what a touch
 * skips: -1 means the head, other values the line being played.
 */
#include "collection/levelup/LevelUpMotion.h"

#include "collection/levelup/LevelUpStateElement.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Input.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "staticdata/records/SoundInfo.h"
#include "ui/Widgets.h"

#include <algorithm>
#include <cmath>

DESCRIBE_RECORD(UI2::BasicInfo, (), (Parent, PrograssBar, CountField, LevelField, Effect, MaxIcon))
DESCRIBE_COMPONENT(UI2::LevelUpMotion, (), (_basicInfo, _button), ())

namespace UI2 {

using namespace Engine;
using Common::StaticData::SoundInfo;
using Foundation::FormatText;

void LevelUpMotion::OnShowBasicInfoMotion(int level, int count, int need, int nextNeed,
                                          std::vector<Ref<LevelUpStateElement>> lines) {
    _elements = std::move(lines);
    _sound.Play(&SoundInfo::UpgradeUseCardSfxPath);
    _shownCount = float(count);
    ShowCount(count, need);
    // A need of 0 leaves no share to work out, so the bar stays full throughout the motion.
    _basicInfo.PrograssBar->SetFillAmount(need == 0 ? 1 : ShareOf(count, need));

    const int left = count - need;
    // True for a need below 21. The step is taken once per update, so the count needs 24 or 42
    // updates, which fits 0.4 s or 0.7 s at 60 updates a second. With a count of 12 and a need of
    // 10, each update takes off about 0.42 until 2 is left.
    const bool isSmall = float(need) / 42 < 0.5f;
    const float step = float(need) / (isSmall ? 24.f : 42.f);
    _headMotion =
        Tween::Fill(_basicInfo.PrograssBar, need == 0 ? 1 : ShareOf(left, need), isSmall ? 0.4f : 0.7f)
            .SetEase(Ease::Linear)
            .OnUpdate({this,
                       [=, this] {
                           _shownCount = std::max(_shownCount - step, float(left));
                           ShowCount(int(std::ceil(_shownCount)), need);
                       }})
            .OnEnd({this, [=, this] { StepUp(level + 1, left, nextNeed); }});
}

void LevelUpMotion::ShowCount(int count, int need) {
    SetLabel(_basicInfo.CountField, CountText(count, need));
}

std::string LevelUpMotion::CountText(int count, int need) const {
    return FormatText("{0}/{1}", count, need);
}

void LevelUpMotion::StepUp(int newLevel, int left, int nextNeed) {
    // At the top level there is no next need, so the count gives way to the icon and the bar is
    // not refilled.
    if (nextNeed != 0) {
        _basicInfo.PrograssBar->SetFillAmount(ShareOf(left, nextNeed));
        ShowCount(left, nextNeed);
    }
    Show(_basicInfo.CountField, nextNeed != 0);
    Show(_basicInfo.MaxIcon, nextNeed == 0);
    Show(_basicInfo.Effect, true);
    SetLabel(_basicInfo.LevelField, FormatText("LV.{0}", newLevel));
    _sound.Stop();
    // Takes the place of the bar's tween, so the next touch finishes the slide.
    _headMotion = Tween::LocalY(_basicInfo.Parent, _basicInfo.Parent->Transform.LocalPosition().y + 400, 0.5f)
                      .SetDelay(0.3f)
                      .SetEase(Ease::OutQuint)
                      .OnEnd({this, &LevelUpMotion::PlayNextLine});
}

void LevelUpMotion::PlayNextLine() {
    // The index starts at -1, so three lines run as 0, 1 and 2, and the fourth call shows the
    // button.
    if (++_currentElementIndex >= std::ssize(_elements))
        return Show(_button, true);
    _sound.Play(&SoundInfo::UpgradeShowStatsSfxPath);
    // Subscribed before the line starts, so that an end raised at once is still heard.
    _elements[_currentElementIndex]->OnCompletMotion.Add({this, &LevelUpMotion::LineEnded});
    _elements[_currentElementIndex]->OnPlayMotion();
}

void LevelUpMotion::LineEnded() {
    _sound.Stop();
    PlaySound(&SoundInfo::UpgradeShowStatsEndSfxPath);
    PlayNextLine();
}

void LevelUpMotion::FrameStep() {
    if (!Input::PointerWentDown())
        return;
    if (_currentElementIndex < 0)
        Tween(_headMotion).Finish(); // a copy, as its end puts the next one there
    else if (_currentElementIndex < std::ssize(_elements))
        _elements[_currentElementIndex]->OnSkipMotion();
}

}
