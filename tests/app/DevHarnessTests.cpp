#include "app/dev/LobbyHandlerDummy.h"
#include "app/dev/UIToolManager.h"
#include "app/dev/virtualspace/SpaceContext.h"
#include "app/dev/virtualspace/VirtualSpaceManager.h"
#include "battle/core/actors/ActorBaseInfo.h"
#include "engine/animation/Skeleton.h"
#include "engine/draw/Texture.h"
#include "engine/math/Random.h"
#include "engine/ui/Input.h"
#include "foundation/events/battle/SummonerEvents.h"
#include "tests/app/GameTest.h"
#include "tests/support/HeardEvents.h"
#include "ui/loading/LoadingWnd.h"

using Event = Events::EventAttributeType;
using Key = Engine::Platform::Key;
using testing::ElementsAre;

namespace {

class DevHarnessTest : public GameTest {
protected:
    ~DevHarnessTest() override { Engine::Random::SetSource({}); }

    static void PressSecondButton() {
        using Kind = Engine::Platform::InputEvent::Kind;
        for (const Kind kind : {Kind::PointerDown, Kind::PointerUp}) {
            Engine::Input::Post({.What = kind, .Button = 1});
            Step();
        }
    }
};

TEST_F(DevHarnessTest, TheToolSceneWakesItsGameManagerAndTheFirstRootStays) {
    LoadScene("dev:UITool");
    const auto first = Dev::UIToolManager::Instance();
    StepUntil([] { return Me().CurrentLobbyCheckStep == Lobby::LobbyCheckStep::Done; });
    EXPECT_EQ(TextOf("Row/Gold"), "20000");
    LoadScene("dev:UITool", Engine::SceneMode::Additive);
    EXPECT_TRUE(first && Dev::UIToolManager::Instance() == first);
}

TEST_F(DevHarnessTest, TheOfflineHandlerRunsOneQueuedActionAFrame) {
    CreateGameManager();
    int done = 0;
    for (int i = 0; i < 2; ++i)
        Lobby::AbstractLobbyHandler::Instance()->AddQueue([&] { ++done; });
    Step();
    EXPECT_EQ(done, 1);
    Step(2);
    EXPECT_EQ(done, 2);
}

TEST_F(DevHarnessTest, TheMadeUpBattleBeginsAndFollowsBothButtons) {
    HeardEvents<Event::OnArenaMatchResult, Event::OnInitRoom, Event::OnInitSkill, Event::OnInitActor,
                Event::OnDead, Event::OnChangeSummonerHp, Event::OnChangeEnemySummonerHp, Event::OnChangeTurn>
        heard;
    std::vector<int> hitPoints;
    heard.Look = [&](Events::EventParamType* record) {
        if (const auto* change = dynamic_cast<Events::OnChangeSummonerHpParam*>(record))
            hitPoints.push_back(change->Current);
    };
    LoadScene("dev:BattleEvents");
    Step();
    std::vector opening{Event::OnArenaMatchResult, Event::OnInitRoom};
    opening.insert(opening.end(), 5, Event::OnInitSkill);
    opening.insert(opening.end(), 8, Event::OnInitActor);
    opening.push_back(Event::OnDead);
    EXPECT_EQ(heard.Take(), opening);

    Engine::Random::SetSource([] { return 0.0; });
    PressAt({10, 10});
    PressSecondButton();
    Engine::Random::SetSource([] { return 1.0; });
    PressAt({10, 10});
    EXPECT_THAT(heard.Take(),
                ElementsAre(Event::OnChangeSummonerHp, Event::OnChangeTurn, Event::OnChangeEnemySummonerHp));
    EXPECT_THAT(hitPoints, ElementsAre(2000 - 20, 2000 - 20 - 99));
}

TEST_F(DevHarnessTest, AnActorTiltsByItsDepth) {
    LoadScene("dev:ActorTilt");
    Step(2);
    EXPECT_NEAR(Find("Model")->Transform.LocalEuler().x, 360 - 40,
                0.01); // three quarters of the way from -10 to -50
    SavePicture("Dev-ActorTilt");
}

TEST_F(DevHarnessTest, TheVirtualSpaceFilmsOneMonsterAtATime) {
    LoadScene("dev:VirtualSpace");
    Wait(1.2);
    const std::string first = Find("MonsterWalkContext/Model")->Child(0)->Name();
    SavePicture("Dev-VirtualSpace");
    Press("Next");
    ASSERT_EQ(Find("MonsterWalkContext/Model")->ChildCount(), 1);
    EXPECT_NE(Find("MonsterWalkContext/Model")->Child(0)->Name(), first);
}

TEST_F(DevHarnessTest, TheVirtualSpaceShowsOneOfItsStagesAtATime) {
    LoadScene("dev:VirtualSpace");
    Wait(1.2);
    const auto stage = VirtualSpace::VirtualSpaceManager::Instance()->ShowContext("SingleExploreContext");
    stage->SetReady(908);
    Step();
    EXPECT_EQ(stage->OutputTexture()->Width(), 256);
    EXPECT_EQ(Find("SingleExploreContext/Model")->ChildCount(), 1);
    EXPECT_FALSE(IsShown("MonsterWalkContext"));
}

TEST_F(DevHarnessTest, ACubeOpensWithTheAuthoredContents) {
    LoadScene("dev:CubeOpen");
    Step();
    Press("Open");
    Wait(0.5);
    for (int taps = 0; taps < 12 && IsShown("CubeOpenPopup"); ++taps) {
        PressAt({20, 20});
        Wait(0.5);
        if (taps == 2) {
            EXPECT_EQ(TextOf("Tiles/Monster/Count"), "x2");
            SavePicture("Dev-CubeOpen");
        }
    }
    EXPECT_FALSE(IsShown("CubeOpenPopup"));
}

TEST_F(DevHarnessTest, TheGuideCalmsDownAtTheEndOrHalfWay) {
    LoadScene("dev:GuideEmotion");
    Engine::Random::SetSource([] { return 1.0; });
    const auto guide = Get<Engine::Skeleton>("Guide");
    for (const auto& [key, seconds] :
         {std::pair(Key::Q, 2.0), std::pair(Key::W, 1.0), std::pair(Key::R, 2.0)}) {
        PressKey(key);
        Wait(seconds - 0.2);
        EXPECT_EQ(guide->SkinName(), "eyebrow_angry");
        SavePicture("Dev-GuideEmotion");
        Wait(0.3);
        EXPECT_EQ(guide->SkinName(), "eyebrow_nomal");
    }
}

TEST_F(DevHarnessTest, TheSmallScenesDoTheirOneThing) {
    LoadScene("dev:Texts");
    LoadScene("dev:LoadingBar", Engine::SceneMode::Additive);
    Step();
    EXPECT_TRUE(log.Has("[warning] 다른씬에서 출력 Linked"));
    EXPECT_TRUE(log.Has("[warning] Found"));
    EXPECT_EQ(UI2::LoadingWnd::Instance()->Progress(), 0.6f);
}

}
