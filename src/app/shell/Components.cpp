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
#include "engine/assets/ComponentClasses.h"

COMPONENTS_OF_ROOM(app_shell) {
    Add<App::PauseWhenNoInput>();
    Add<App::UIFrameNotification>();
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
