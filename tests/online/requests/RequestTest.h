#pragma once

#include "engine/Frame.h"
#include "engine/device/SettingsStore.h"
#include "foundation/events/lobby/CubeEvents.h"
#include "foundation/shared/JsonText.h"
#include "online/requests/Belongings.h"
#include "online/requests/Openers.h"
#include "tests/online/support/OnlineTest.h"
#include "tests/support/HeardEvents.h"

#include <gmock/gmock.h>

using Event = Events::EventAttributeType;
using Engine::TimeSpan;
using Lobby::LobbyErrors;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
namespace Path = RestfulAPI::Lobby;

class RequestTest : public OnlineTest {
protected:
    // The next request for the path gets this answer.
    void Answer(const char* path, std::string body) { Service().Fail(path, {.Body = std::move(body)}); }
    void Refuse(const char* path, LobbyErrors code = LobbyErrors::DbError) {
        Service().Fail(path, {.Code = code});
    }
    // For minutes: a frame a second.
    static void PassSeconds(int seconds) {
        for (int second = 0; second < seconds; ++second) {
            Later(TimeSpan::FromSeconds(1));
            Engine::Step(1);
            AwaitAnswers();
        }
    }
    size_t CountOf(const char* path) {
        AwaitAnswers();
        return RequestsTo(path).size();
    }
};

using HeardCubes = HeardRecords<Event::OnOpenCube, Events::OnOpenCubeParam>;
