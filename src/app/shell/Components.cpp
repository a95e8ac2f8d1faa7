#include "app/shell/GameManager.h"
#include "app/shell/dev/ActorRotator.h"
#include "app/shell/dev/CubeOpenTest.h"
#include "app/shell/dev/ExpeditionTest.h"
#include "app/shell/dev/GuideChangeEmotion.h"
#include "app/shell/dev/LobbyHandlerDummy.h"
#include "app/shell/dev/ReplayManager.h"
#include "app/shell/dev/SmallTests.h"
#include "app/shell/dev/UIToolManager.h"
#include "app/shell/idle/PauseWhenNoInput.h"
#include "app/shell/idle/UIFrameNotification.h"
#include "app/shell/title/Backdrop.h"
#include "app/shell/title/BundleUpdate.h"
#include "app/shell/title/BundleUpdateController.h"
#include "app/shell/title/ContentUpdater.h"
#include "app/shell/title/IntroTipSlider.h"
#include "app/shell/title/PrepareManager.h"
#include "app/shell/title/StartSceneController.h"
#include "app/shell/title/StartUpComponents.h"
#include "app/shell/title/TitleSceneController.h"
#include "engine/assets/ComponentClasses.h"

COMPONENTS_OF_ROOM(app_shell) {
    Add<App::GameManager>();
    Add<App::PauseWhenNoInput>();
    Add<App::UIFrameNotification>();

    Add<App::StartSceneController>();
    Add<App::TitleSceneController>();
    Add<App::PrepareManager>();
    Add<App::ContentUpdater>();
    Add<App::BundleUpdateController>();
    Add<App::BundleUpdate>();
    Add<App::IntroTipSlider>();
    Add<App::IntroTipSliderElement>();
    Add<App::AppStartSoundPlayer>();
    Add<App::PCResolutionSetter>();
    Add<App::GameConsoleChecker>();
    Add<App::Sky>();
    Add<App::SunRays>();
    Add<App::Hills>();

    Add<Dev::ActorRotator>();
    Add<Dev::CubeOpenTest>();
    Add<Dev::ExpeditionTest>();
    Add<Dev::GuideChangeEmotion>();
    Add<Dev::LobbyHandlerDummy>();
    Add<Dev::ReplayManager>();
    Add<Dev::UIToolManager>();
    Add<Dev::TestIntroController>();
    Add<Dev::TestLoadingController>();
    Add<Dev::TestModule>();
    Add<Dev::TestOtherScene>();
    Add<Dev::TestSmartFont>();
    Add<Dev::ToolTipTest>();
}
