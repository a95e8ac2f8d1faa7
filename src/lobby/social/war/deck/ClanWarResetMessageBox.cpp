/*
 * Shows one of two faces: a countdown while the reset must wait, or the objects for confirming it.
 * OnShow picks the face, and the countdown's end switches from the first to the second while the
 * box is open.
 */
#include "lobby/social/war/deck/ClanWarResetMessageBox.h"

#include "engine/base/Clock.h"
#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "staticdata/records/SoundInfo.h"
#include "ui/widgets/Countdown.h"

DESCRIBE_COMPONENT(Social::ClanWarResetMessageBox, (UI2::ClosablePopup),
                   (_timerText, _timerObjects, _resetObjects), (Confirm))

namespace Social {

using namespace Engine;

Ref<ClanWarResetMessageBox> ClanWarResetMessageBox::OnShow(DateTime endAtCoolTime) {
    const auto box = Instance();
    box->OnInit(endAtCoolTime);
    return box;
}

ClanWarResetMessageBox::Manners ClanWarResetMessageBox::GetManners() const {
    return {.HideSound = &SoundInfo::CommonPopupHideSfxPath};
}

// The exact end of the wait already counts as ready, and then no countdown starts.
void ClanWarResetMessageBox::OnInit(DateTime endAtCoolTime) {
    FloatOnTop();
    const bool isReady = Clock::UtcNow() >= endAtCoolTime;
    ShowState(isReady);
    if (isReady)
        return;
    // Added before Start, so that an end reached at once is not missed.
    _timerText->Ended.Add({this, [this] { ShowState(true); }});
    _timerText->Start(endAtCoolTime);
}

void ClanWarResetMessageBox::ShowState(bool isReady) {
    for (const auto& object : _timerObjects)
        object->SetShown(!isReady);
    for (const auto& object : _resetObjects)
        object->SetShown(isReady);
}

void ClanWarResetMessageBox::Confirm() {
    // Copied out first, because closing may destroy the box and its OnClickOk with it.
    const Action<> confirmed = OnClickOk;
    Close();
    confirmed();
}

}
