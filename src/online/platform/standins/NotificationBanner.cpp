/*
 * Shows due reminders one at a time as a card within the game. Install puts a NotificationTray in
 * place of the device's notifications and starts one long routine on the banner. That routine
 * moves what is due from the tray into _waiting, shows the front entry for up to five seconds and
 * then drops it. Press hands the front entry back to the tray as the one the player opened.
 */
#include "online/platform/standins/NotificationBanner.h"

#include "engine/Frame.h"
#include "engine/assets/Packaged.h"
#include "engine/assets/Template.h"
#include "engine/reflect/Describe.h"
#include "engine/routine/Routine.h"
#include "engine/scene/Time.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Text.h"
#include "online/platform/standins/NotificationTray.h"

DESCRIBE_COMPONENT(::Notification::NotificationBanner, (), (_card, _text), (Press))

namespace Notification {
namespace {

constexpr double secondsShown = 5;

}

void NotificationBanner::Install() {
    Engine::ReplaceNotifications(std::make_unique<NotificationTray>());
    const auto root = Engine::Instantiate(Engine::Packaged::Load<Engine::Template>("NotificationBanner"));
    root->SurviveSceneLoads();
    const auto banner = root->Get<NotificationBanner>();
    banner->StartRoutine(banner->ShowInTurn());
}

NotificationTray* NotificationBanner::Tray() {
    return dynamic_cast<NotificationTray*>(&Engine::Notifications());
}

Engine::Routine NotificationBanner::ShowInTurn() {
    // Ends for good once something other than a NotificationTray is installed, as the cast in Tray
    // then gives null.
    while (Tray() != nullptr) {
        for (const auto& entry : Tray()->TakeDue())
            _waiting.push_back(entry.Content);
        if (!_waiting.empty()) {
            _text->SetText(_waiting.front().Text);
            _card->SetShown(true);
            _card->Transform.SetLocalScale(0.6f);
            Engine::Tween::Scale(_card, 1, 0.25f).SetEase(Engine::Ease::OutBack).InRealTime();
            const double end = Engine::Time::RealNow() + secondsShown;
            // Real time keeps this running while game time stands still. Press only hides the
            // card, which ends this wait; the front entry is removed here alone, so it is still
            // there for Press to read.
            while (_card->IsShown() && Engine::Time::RealNow() < end)
                co_yield Engine::NextFrame();
            _card->SetShown(false);
            _waiting.pop_front();
        }
        co_yield Engine::RealSeconds{0.5f};
    }
}

void NotificationBanner::Press() {
    _card->SetShown(false);
    if (_waiting.empty() || Tray() == nullptr)
        return;
    // Has to come before the pause and resume below, so that code which reacts to the resume
    // already finds the reminder's data through TakeOpening.
    Tray()->Open(_waiting.front());
    Engine::SetPaused(true);
    Engine::SetPaused(false);
}

}
