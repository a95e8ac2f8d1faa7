/*
 * Clones one template into a row of tip pages and runs through them as an endless ring. FrameStep
 * counts the time down and then starts the move to _nextIndex; OnMoving restarts the countdown for
 * swipes and automatic moves alike. OnSelect chooses the page after the one selected and, on a
 * spare page, jumps to its twin.
 */
#include "app/title/IntroTipSlider.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/scene/Time.h"
#include "engine/ui/RawPicture.h"
#include "engine/ui/Text.h"
#include "services/LoadAllSprite.h"
#include "staticdata/locale/LocaleType.h"
#include "ui/widgets/ScrollSnapRect.h"

#include <fmt/format.h>

DESCRIBE_COMPONENT(App::IntroTipSliderElement, (), (Box1Monster, TitleName, Text), ())
DESCRIBE_COMPONENT(App::IntroTipSlider, (),
                   (_introTipSliderElement, _animation, _scrollSnapRect, _contentParent, _sliderTime), ())

namespace App {

using namespace Engine;

namespace {

// Their texts are numbered from 1, in this order.
constexpr int monsterIds[] = {916, 914, 910, 931, 920, 933, 926, 909, 923, 908, 913, 932, 921, 927, 919, 917};
constexpr int tipCount = std::size(monsterIds);
// The first tips come once more at the end. Near either end, the slider jumps to the page that looks the
// same.
constexpr int spareAtEachEnd = 2;
// 16 tips and 2 spares at each end make 20 pages, 0 to 19. Pages 0, 1, 18 and 19 are left at once
// for 16, 17, 2 and 3.
constexpr int pageCount = tipCount + 2 * spareAtEachEnd;

}

void IntroTipSlider::Started() {
    RegenChilds();
    // The template is no page itself, and is hidden only after RegenChilds has cloned it.
    _introTipSliderElement->Owner().SetShown(false);
    _scrollSnapRect->Init();
    _scrollSnapRect->SetPage(spareAtEachEnd);
    _nextIndex = spareAtEachEnd + 1;
    _animation->SetShown(true);
    // The handlers are connected after the slider has been placed, so that the set-up does not run
    // through them.
    _scrollSnapRect->OnSelect.Add({this, &IntroTipSlider::OnSelect});
    _scrollSnapRect->OnDrageStart.Add({this, &IntroTipSlider::OnMoving});
    _scrollSnapRect->OnChangingPage.Add({this, &IntroTipSlider::OnMoving});
    _time = _sliderTime;
}

void IntroTipSlider::RegenChilds() {
    for (int index = 0; index < pageCount; ++index) {
        // Pages 16 to 19 repeat tips 0 to 3. The text keys count from 1, so page 17 shows tip 1
        // with "UI.Intro.Title.Monster2".
        const int tip = index % tipCount;
        const auto page =
            Clone(&_introTipSliderElement->Owner(), _contentParent)->Get<IntroTipSliderElement>();
        page->Box1Monster->SetTexture(
            LoadAllSprite::Instance().GetMonsterTexture(fmt::format("Monster_{}", monsterIds[tip])));
        page->TitleName->SetText(
            Common::LocaleType(fmt::format("UI.Intro.Title.Monster{0}", tip + 1)).GetValue());
        page->Text->SetText(Common::LocaleType(fmt::format("UI.Intro.Desc.Monster{0}", tip + 1)).GetValue());
    }
}

void IntroTipSlider::FrameStep() {
    if (!_isShow)
        return;
    _time -= Time::FrameSeconds();
    // Asked again in each frame until OnMoving sets _time back.
    if (_time < 0)
        _scrollSnapRect->LerpToPage(_nextIndex);
}

void IntroTipSlider::OnMoving() {
    _animation->SetShown(false);
    _time = _sliderTime;
}

void IntroTipSlider::OnSelect(int index, Ref<SceneObject>) {
    _animation->SetShown(true);
    _nextIndex = index + 1;
    // Page 18 shows the same tip as page 2: the slider jumps there, and the next page becomes 19 -
    // 16 = 3.
    if (index >= pageCount - spareAtEachEnd) {
        _scrollSnapRect->SetPage(index - tipCount);
        _nextIndex -= tipCount;
    } else if (index < spareAtEachEnd) {
        // Page 1 jumps to 17, and 17 is also made the next page, so the first countdown there ends
        // on the same page.
        _scrollSnapRect->SetPage(index + tipCount);
        _nextIndex = index + tipCount; // whoever has paged back gets a round more to read
    }
}

}
