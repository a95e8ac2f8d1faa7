/*
 * Three independent chores at the start: a sound when the content update is done, a fixed window
 * size on desktops, and a console object that is hidden.
 */
#include "app/title/StartUpComponents.h"

#include "app/title/ContentUpdater.h"
#include "engine/device/Device.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Screen.h"
#include "foundation/core/Debug.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(App::AppStartSoundPlayer, (), (_soundPath), ())
DESCRIBE_COMPONENT(App::PCResolutionSetter, (), (), ())
DESCRIBE_COMPONENT(App::GameConsoleChecker, (), (), ())

namespace App {

using namespace Engine;

void AppStartSoundPlayer::Created() {
    // The updater has to exist already: this is not tried again, so without it no sound will
    // follow the update.
    if (const Ref<ContentUpdater> updater = ContentUpdater::Instance())
        updater->OnUpdateDone.Add({this, &AppStartSoundPlayer::OnUpdateDone});
    else
        Debug::LogError("BundleManager not found!");
}

void AppStartSoundPlayer::Destroyed() {
    // The updater outlives the scenes, so its signal must not keep a handler of a destroyed
    // component.
    if (const Ref<ContentUpdater> updater = ContentUpdater::Instance())
        updater->OnUpdateDone.Remove({this, &AppStartSoundPlayer::OnUpdateDone});
}

void AppStartSoundPlayer::OnUpdateDone() {
    UI2::PlaySound(_soundPath);
}

void PCResolutionSetter::Created() {
    const PlatformKind platform = Device().Facts().Platform;
    if (platform != PlatformKind::Windows && platform != PlatformKind::Mac)
        return;
    // Full screen is left before the size is set. Without a window object only the size is set;
    // 576 by 1024 is 9:16.
    if (Platform::Window* window = Screen::GetWindow())
        window->SetFullScreen(false);
    Screen::SetSize({Width, Height});
}

void GameConsoleChecker::Started() {
    Owner().SetShown(false);
}

}
