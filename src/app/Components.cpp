#include "app/GameManager.h"
#include "app/dev/ActorRotator.h"
#include "app/dev/CubeOpenTest.h"
#include "app/dev/ExpeditionTest.h"
#include "app/dev/GuideChangeEmotion.h"
#include "app/dev/LobbyHandlerDummy.h"
#include "app/dev/ReplayManager.h"
#include "app/dev/SmallTests.h"
#include "app/dev/UIToolManager.h"
#include "app/dev/virtualspace/SpaceContext.h"
#include "app/dev/virtualspace/Test.h"
#include "app/idle/PauseWhenNoInput.h"
#include "app/idle/UIFrameNotification.h"
#include "app/title/BundleUpdate.h"
#include "app/title/BundleUpdateController.h"
#include "app/title/ContentUpdater.h"
#include "app/title/IntroTipSlider.h"
#include "app/title/PrepareManager.h"
#include "app/title/StartSceneController.h"
#include "app/title/StartUpComponents.h"
#include "app/title/TitleSceneController.h"
#include "engine/assets/ComponentClasses.h"

COMPONENTS_OF_ROOM(app) {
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
    Add<VirtualSpace::SpaceContext>();
    Add<VirtualSpace::Test>();
}
