#include "ui/loading/LoadingWnd.h"

#include "engine/animation/Animator.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/FadeGroup.h"
#include "ui/loading/AnimatedProgressBar.h"
#include "ui/popups/OpenPopups.h"
#include "ui/tips/TipView.h"

DESCRIBE_COMPONENT(UI2::LoadingWnd, (), (_canvasGroup, _progressBar, _tipView, _animator), ())

namespace UI2 {

using namespace Engine;

void LoadingWnd::Do() {
    if (_progressBar)
        _progressBar->ForceSet(0);
    _progress = 0;
    if (_tipView)
        _tipView->RefreshTip();
}

void LoadingWnd::SetON() {
    StopFade(); // that of the last load would lift the curtain in the middle of this one
    if (!Owner().IsShown())
        OpenPopups::Add(&Owner());
    Owner().SetShown(true);
    _canvasGroup->SetAlpha(1);
}

void LoadingWnd::Off() {
    _canvasGroup->SetAlpha(0);
}

void LoadingWnd::SetProgress(float progress) {
    _progress = progress;
    if (_progressBar)
        _progressBar->Set(progress, {this, &LoadingWnd::ShowDone});
}

void LoadingWnd::ShowDone() {
    if (_animator && Owner().IsShown())
        _animator->Play("ani_done");
}

Routine LoadingWnd::Fade() {
    return FadeOut(this);
}

// Others run this routine, so it may outlive the window.
Routine LoadingWnd::FadeOut(Ref<LoadingWnd> window) {
    window->StopFade();
    const int serial = window->_fadeSerial;
    window->_alphaTweener = Tween::Alpha(window->_canvasGroup, 0, 0.75f).SetEase(Ease::InCubic);
    co_yield window->_alphaTweener;
    if (window && window->_fadeSerial == serial)
        window->Hide();
}

void LoadingWnd::Hide() {
    StopFade();
    Owner().SetShown(false);
    OpenPopups::Remove(&Owner());
}

bool LoadingWnd::IsSeen() const {
    return _canvasGroup && Owner().IsShown() && _canvasGroup->Alpha() > 0;
}

void LoadingWnd::StopFade() {
    ++_fadeSerial;
    _alphaTweener.Stop();
}

}
