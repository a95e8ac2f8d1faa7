#include "app/dev/SmallTests.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Text.h"
#include "ui/loading/LoadingWnd.h"

DESCRIBE_COMPONENT(Dev::TestLoadingController, (), (FillRate), ())
DESCRIBE_COMPONENT(Dev::TestOtherScene, (), (test2), ())
DESCRIBE_COMPONENT(Dev::TestSmartFont, (), (_searchObj, _linkedTextObj), ())
DESCRIBE_COMPONENT(Dev::TestModule, (), (TestSkillId), ())
DESCRIBE_COMPONENT(Dev::TestIntroController, (), (), ())
DESCRIBE_COMPONENT(Dev::ToolTipTest, (), (), ())

namespace Dev {

void TestLoadingController::FrameStep() {
    if (std::exchange(_prevFillRate, FillRate) != FillRate)
        UI2::LoadingWnd::Instance()->SetProgress(FillRate);
}

void TestOtherScene::Started() {
    Debug::LogWarning("다른씬에서 출력 " + test2->GetText());
}

void TestSmartFont::Started() {
    const auto found = _searchObj->GetFromChildren<Engine::Text>();
    Debug::LogWarning(_linkedTextObj->GetText());
    Debug::LogWarning(found->GetText());
}

}
