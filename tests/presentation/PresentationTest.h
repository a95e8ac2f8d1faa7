#pragma once

#include "engine/assets/Template.h"
#include "engine/scene/Time.h"
#include "foundation/core/CoroutineManager.h"
#include "online/player/MyInfo.h"
#include "tests/support/ClientTest.h"
#include "tests/support/GameData.h"
#include "tests/support/IsAt.h"

// The game's data and a routine scheduler, as everything has that is shown in a battle.
class PresentationTest : public ClientTest {
protected:
    using TeamType = Common::Types::TeamType;

    PresentationTest() {
        LoadGameData();
        Foundation::CoroutineManager::Init();
    }

    static void LookAs(TeamType team) { Lobby::MyInfo::Instance()->SetTeam(team); }
};
