/*
 * Runs the WebClient against a practice HTTP server and checks what it sends, in which order, and
 * who hears of the outcome. A request leaves through Ask or Request, the server answers by the
 * route set for its path, and the result reaches a probe's handler, a callback given to Init, or
 * DefaultError. The tests then compare the server's list of requests, the probe's Replies, the
 * notes in heard and the log. Routes must be set before the request that they answer, and each
 * call of Enter begins a new visit with the same client.
 */
#include "engine/base/Clock.h"
#include "engine/device/WebRequest.h"
#include "online/service/models/PlayerModels.h"
#include "online/service/web/RestfulAPI.h"
#include "practice/http/HttpServer.h"
#include "tests/online/service/ReplyProbe.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/ClientTest.h"
#include "tests/support/StepUntil.h"
#include "ui/loading/Cover.h"

#include <gmock/gmock.h>

using namespace Lobby;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::UnorderedElementsAre;

namespace {

class WebClientTest : public ClientTest {
protected:
    // The members are built before this body runs, so the server has its address and the probe
    // exists when Enter uses them.
    WebClientTest() { Enter(); }

    // Begins a visit, with each callback leaving a word in heard. It also sets DefaultError to one
    // that only notes the failure, so a test that has put its own there must do so again after
    // each call.
    void Enter() {
        client->Init(
            server.Address(), [this] { heard.push_back("expired"); }, [this] { heard.push_back("closed"); },
            [this] { heard.push_back("lost"); });
        client->DefaultError = [this](const std::string&, const WWWEntity& request) {
            heard.push_back("failed " + request.RestfulApi);
        };
        client->RegisterHandler(probe);
    }
    void AskAndWait(MessageData body = {}) {
        // Caught before the request leaves, so that the outcome of an earlier one cannot end the
        // wait.
        const CaughtLog outcome;
        ReplyProbe::Ask(std::move(body));
        StepUntil([&] { return outcome.Has("] Response") || outcome.Has("] Error occur"); });
    }

    Practice::HttpServer server;
    Engine::Ref<WebClient> client = WebClient::Instance();
    ReplyProbe probe;
    std::vector<std::string> heard;
    CaughtLog log;
};

TEST_F(WebClientTest, ABodyCarriesTheCommonFieldsAndTheSessionUntilTheNextEntry) {
    server.Route(ReplyProbe::AskedPath, {.Body = "{}"});
    client->SetSessionKey(std::make_shared<SessionKey>("secret", Engine::DateTime::Maximum));
    // 1 << 60 is 1152921504606846976, which has to appear digit by digit, and the quotes in the
    // nick have to be escaped.
    AskAndWait(MessageData::Data("id", int64_t{1} << 60, "nick", "\"a\"", "on", true));
    // Entering again drops the session key, so the second body holds the common fields alone.
    Enter();
    AskAndWait();

    const auto requests = server.Requests();
    ASSERT_EQ(requests.size(), 2u);
    EXPECT_EQ(requests[0].Method, "POST");
    EXPECT_EQ(requests[0].Headers.at("Content-Type"), "application/json");
    // The closing brace is left out because the first body goes on after these fields. Keys are
    // sorted with capitals before small letters, which puts the common ones in front here.
    const std::string common =
        R"({"DeviceName":"Practice phone","Did":"00000000000000000000000000000000","Version":"2.51.4")";
    EXPECT_EQ(requests[0].Body,
              common + R"(,"id":1152921504606846976,"nick":"\"a\"","on":true,"sessionKey":"secret"})");
    EXPECT_EQ(requests[1].Body, common + "}");
}

TEST_F(WebClientTest, EachReplyGoesWhereItsCodeSendsIt) {
    // Codes 0 and 2 reach the probe, while 15 and 20 go to a callback instead. A body that is no
    // JSON object reaches the probe as InternalError, but status 500 goes to DefaultError although
    // its body is readable.
    const struct {
        Practice::HttpReply Reply;
        std::vector<LobbyErrors> Handled;
        std::vector<std::string> Heard;
    } cases[] = {
        {{.Body = R"({"errorcode":0})"}, {LobbyErrors::Success}, {}},
        {{.Body = R"({"ErrorCode":2})"}, {LobbyErrors::NotEnoughGold}, {}},
        {{.Body = R"({"ErrorCode":15})"}, {}, {"expired"}},
        {{.Body = R"({"ErrorCode":20})"}, {}, {"closed"}},
        {{.Body = "<html>"}, {LobbyErrors::InternalError}, {}},
        {{.Body = ""}, {LobbyErrors::InternalError}, {}},
        {{.Body = "null"}, {LobbyErrors::InternalError}, {}},
        {{.Body = "{}", .Status = 500}, {}, {"failed /player/{0}/probe"}},
    };
    for (const auto& [reply, handled, expected] : cases) {
        SCOPED_TRACE(reply.Body);
        server.Route(ReplyProbe::AskedPath, reply);
        AskAndWait();
        // The exchange empties both lists while they are compared, so no case sees what the one
        // before it left.
        EXPECT_EQ(std::exchange(probe.Replies, {}), handled);
        EXPECT_EQ(std::exchange(heard, {}), expected);
    }
}

TEST(MessageDataTest, TakesListsMapsAndRecordsAndRefusesAKeyTwice) {
    MessageData body = MessageData::Data("ids", std::vector{1, 2}, "none", std::vector<std::string>(),
                                         "slots", std::map<int, int>{{1, 4}}, "cubes",
                                         std::vector{CubeModel{.Level = 3}}, "code", LobbyErrors::DbError);
    // Add refuses a key that is present already, whereas Set replaces its value, so code goes out
    // as x.
    EXPECT_THROW(body.Add("ids", 3), Engine::DuplicateKeyError);
    body.Set("code", "x");
    EXPECT_EQ(
        body.ToJson(),
        R"({"code":"x","cubes":[{"FixedCubeId":0,"Grade":0,"Level":3}],"ids":[1,2],"none":[],"slots":{"1":4}})");
}

// Takes replies of several paths, and notes what they were asked for.
struct OrderProbe : Engine::Object, IHttpMessageReceiver {
    const HttpMessageHandlers& GetHttpMessageHandlers() const override {
        static const HttpMessageHandlers handlers = {
            HttpMessage<&OrderProbe::OnReply>(RestfulAPI::Lobby::MonsterLevelUp),
            HttpMessage<&OrderProbe::OnReply>(RestfulAPI::Lobby::OpenCube),
            HttpMessage<&OrderProbe::OnReply>(RestfulAPI::Lobby::ShopList),
            HttpMessage<&OrderProbe::OnReply>(RestfulAPI::Lobby::PlayerProfile),
        };
        return handlers;
    }
    void OnReply(const DefaultResponseModel& reply) {
        // Answered gives the request that the current reply belongs to, so it has to be read
        // inside the handler.
        const WWWEntity& asked = WebClient::Instance()->Answered();
        // "/player/7/" has 10 characters; what follows it is kept, for example monster/1/levelUp.
        Replies.push_back(asked.Url.substr(asked.Url.find("/player/7/") + 10));
    }
    static void Ask(const char* path, const char* id = nullptr) {
        WebClient::Instance()->Request(
            path, {}, id ? Foundation::PathVariables{"7", id} : Foundation::PathVariables{"7"});
    }

    std::vector<std::string> Replies;
};

class RequestOrderTest : public WebClientTest {
protected:
    // The base class has called Enter by now, so this comes after Init. Enter itself registers
    // only the base's probe.
    RequestOrderTest() { client->RegisterHandler(probe); }

    std::vector<std::string> Sent() const {
        std::vector<std::string> paths;
        for (const auto& request : server.Requests())
            paths.push_back(request.Path.substr(std::string("/player/7/").size()));
        return paths;
    }

    // Hides the base's ReplyProbe, which stays registered for its own path.
    OrderProbe probe;
};

TEST_F(RequestOrderTest, ChangesGoOneAtATimeAndWhatAsksAboutThemComesAfterTheLast) {
    server.Route("/*", {.Body = "{}"});
    // The first level-up is the slowest. If the second did not wait for it, monster/2/levelUp
    // would be noted before monster/1/levelUp.
    server.Route("/player/7/monster/1/levelUp", {.Body = "{}", .Delay = 0.3});
    server.Route("/player/7/shop/list", {.Body = "{}", .Delay = 0.1});
    using namespace RestfulAPI::Lobby;
    OrderProbe::Ask(ShopList); // leaves at once, and is overtaken
    OrderProbe::Ask(MonsterLevelUp, "1");
    OrderProbe::Ask(MonsterLevelUp, "2");
    OrderProbe::Ask(PlayerProfile, "9"); // has nothing to do with them
    // The shop list was on its way when the changes were pressed, so its first answer may show the
    // state before them. It is dropped and the list asked for again after the second level-up,
    // which makes five requests for four replies.
    StepUntil([&] { return probe.Replies.size() == 4; });
    EXPECT_THAT(probe.Replies,
                ElementsAre("profile/9", "monster/1/levelUp", "monster/2/levelUp", "shop/list"));
    // The order is left open because the first shop list, the profile and the first level-up are
    // under way together.
    EXPECT_THAT(Sent(), UnorderedElementsAre("shop/list", "profile/9", "monster/1/levelUp",
                                             "monster/2/levelUp", "shop/list"));
}

TEST_F(RequestOrderTest, HoweverAChangeEndsTheNextOneLeaves) {
    // The fixture's DefaultError only notes a failure. Here it is settled at once, and whatever
    // becomes of the first level-up, the second must still leave.
    client->DefaultError = [&](const std::string&, const WWWEntity& request) {
        client->Settle(request, false);
    };
    server.Route("/*", {.Body = "{}"});
    for (const Practice::HttpReply& reply : {Practice::HttpReply{.Body = R"({"ErrorCode":2})"},
                                             {.Body = R"({"ErrorCode":15})"},
                                             {.Body = R"({"ErrorCode":20})"},
                                             {.Body = "<html>"},
                                             {.Status = 500},
                                             {.Status = 0}}) {
        SCOPED_TRACE(reply.Body);
        server.Route("/player/7/monster/1/levelUp", reply);
        OrderProbe::Ask(RestfulAPI::Lobby::MonsterLevelUp, "1");
        OrderProbe::Ask(RestfulAPI::Lobby::MonsterLevelUp, "2");
        // The wait looks for the second level-up because the first does not reach the probe each
        // time: code 2 does, but 15 and 20 go to callbacks.
        StepUntil([&] { return !probe.Replies.empty() && probe.Replies.back() == "monster/2/levelUp"; });
        probe.Replies.clear();
    }
}

TEST_F(RequestOrderTest, WhatWasPressedGoesOutAfterTheLobbyIsLeftButNotWhatTheNextEntryDoes) {
    server.Route("/*", {.Body = "{}", .Delay = 0.2});
    using namespace RestfulAPI::Lobby;
    OrderProbe::Ask(MonsterLevelUp, "1");
    OrderProbe::Ask(OpenCube);
    OrderProbe::Ask(MonsterLevelUp, "2");
    // The first level-up is under way, with the cube and the second level-up queued behind it. The
    // level-up still goes out, whereas the cube is dropped, which leaves three requests with the
    // login.
    client->EndVisit();
    Enter(); // its login waits for them
    client->Request(Login, {});
    StepUntil([&] { return server.Requests().size() == 3; });
    // The answers to the level-ups belong to the visit that has ended, so the probe hears nothing
    // of them.
    EXPECT_THAT(probe.Replies, testing::IsEmpty());
    EXPECT_EQ(server.Requests().at(1).Path, "/player/7/monster/2/levelUp");
    EXPECT_EQ(server.Requests().at(2).Path, "/login");
}

TEST_F(RequestOrderTest, WhoWaitsForTheServicePressesNothingElse) {
    // Longer than all the waits below together, so no answer can uncover the screen.
    server.Route("/*", {.Body = "{}", .Delay = 60});
    const auto isCoveredAfter = [](double seconds) {
        Wait(seconds);
        return UI2::IsScreenCovered();
    };
    OrderProbe::Ask(RestfulAPI::Lobby::ShopList);
    EXPECT_FALSE(isCoveredAfter(1));
    OrderProbe::Ask(RestfulAPI::Lobby::MonsterLevelUp, "1");
    // A level-up covers the screen at once, without the grace that the shop list gets. EndVisit
    // uncovers it although the server has not answered yet.
    EXPECT_TRUE(UI2::IsScreenCovered());
    client->EndVisit();
    EXPECT_FALSE(isCoveredAfter(0.1));

    OrderProbe::Ask(RestfulAPI::Lobby::UpdateDeck, "1"); // is done already as far as they can see
    // This is just short of the ten seconds after which a request gives up, so the change stays
    // uncovered for nearly as long as it can be open.
    EXPECT_FALSE(isCoveredAfter(9.9));
    client->Request(RestfulAPI::Lobby::MailList, {}, {"7"}); // but an empty mailbox tells them nothing
    EXPECT_TRUE(isCoveredAfter(0.2));
}

// Notes the error codes of paths whose replies have different models. OnReply is a template so
// that each reply is read into its own type, which the test of damaged replies needs.
struct BackgroundProbe : Engine::Object, IHttpMessageReceiver {
    const HttpMessageHandlers& GetHttpMessageHandlers() const override {
        static const HttpMessageHandlers handlers = {
            HttpMessage<&BackgroundProbe::OnReply<DefaultResponseModel>>(RestfulAPI::Lobby::CheckNewMail),
            HttpMessage<&BackgroundProbe::OnReply<LoginInfoModel>>(RestfulAPI::Lobby::PlayerInfo),
            HttpMessage<&BackgroundProbe::OnReply<LoginResultModel>>(RestfulAPI::Lobby::Login),
            HttpMessage<&BackgroundProbe::OnReply<DefaultResponseModel>>(RestfulAPI::Lobby::CompleteMission),
        };
        return handlers;
    }
    template <class Model>
    void OnReply(const std::shared_ptr<Model>& reply) {
        Replies.push_back(reply->ErrorCode);
    }

    std::vector<LobbyErrors> Replies;
};

TEST_F(WebClientTest, AMutedRequestFailsInSilenceButItsHandlerHearsOfIt) {
    BackgroundProbe background;
    client->RegisterHandler(background);
    // The first fails by its status and the second by the time limit, as 60 seconds are more than
    // the ten a request gets. The handler is told InternalError for both.
    for (const Practice::HttpReply& reply :
         {Practice::HttpReply{.Status = 500}, {.Delay = 60}, {.Body = "{}"}}) {
        server.Route("/player/7/checkNewMail", reply);
        const size_t before = background.Replies.size();
        client->Request(RestfulAPI::Lobby::CheckNewMail, {}, {"7"});
        StepUntil([&] { return background.Replies.size() > before; });
    }
    EXPECT_THAT(background.Replies,
                ElementsAre(LobbyErrors::InternalError, LobbyErrors::InternalError, LobbyErrors::Success));
    EXPECT_TRUE(heard.empty());
    // The fixture's log has been open since before the first request, so this covers all three.
    EXPECT_FALSE(log.Has("[error]") || log.Has("[WWW]")) << log.Text();
}

TEST_F(WebClientTest, ADamagedReplyIsAFailureAndQuotesNoKey) {
    BackgroundProbe background;
    // With a dispatcher of its own the test can read texts directly, without a server or a
    // request.
    HttpMessageDispatcher dispatcher;
    dispatcher.RegisterHandler(background, background.GetHttpMessageHandlers());
    // Each text is valid JSON with a value of the wrong kind, such as a 7 among the monsters or
    // 4294967296, which is one more than 32 bits can hold. Read must then return null and not a
    // model that is half filled.
    for (const char* reply : {R"({"MonsterList":[{"Id":1},7]})", R"({"Elo":"high"})", R"({"Elo":4294967296})",
                              R"({"DeckList":{}})", R"({"CompletedMissions":{"x":true}})",
                              R"({"TimeElixir":{"lastReceive":"soon"}})", "[]"}) {
        EXPECT_EQ(dispatcher.Read(RestfulAPI::Lobby::PlayerInfo, reply), nullptr) << reply;
    }
    // The text breaks off inside the key, so a message that quoted the damaged reply would put the
    // key in the log.
    EXPECT_EQ(dispatcher.Read(RestfulAPI::Lobby::Login, R"({"sessionKey":{"Key":"secret)"), nullptr);
    EXPECT_FALSE(log.Has("secret"));
}

TEST_F(WebClientTest, ARetryIsTheSameBytesASecondLater) {
    server.Route(ReplyProbe::AskedPath, {.Status = 503});
    std::optional<WWWEntity> failed;
    // Keeps a copy of the failed request without settling it, so that the test can change the
    // session and the route before the retry.
    client->DefaultError = [&](const std::string&, const WWWEntity& request) { failed = request; };
    client->SetSessionKey(std::make_shared<SessionKey>("old", Engine::DateTime::Maximum));
    AskAndWait();
    EXPECT_TRUE(probe.Replies.empty());

    server.Route(ReplyProbe::AskedPath, {.Body = "{}"});
    client->SetSessionKey(std::make_shared<SessionKey>("new", Engine::DateTime::Maximum));
    const CaughtLog retry;
    // Settle only plans the retry. After 0.9 seconds nothing may have left, and when it does leave
    // it carries the old session key, since the body is kept and not built anew.
    client->Settle(failed.value(), false);
    Wait(0.9);
    EXPECT_FALSE(retry.Has("Request/player"));
    StepUntil([&] { return !probe.Replies.empty(); });
    EXPECT_EQ(server.Requests().at(1).Body, server.Requests().at(0).Body);
}

// It would be paid twice.
TEST_F(WebClientTest, ALevelUpIsSentAgainOnlyIfNobodyCanHaveGotIt) {
    const std::string path = "/player/7/monster/908/levelUp";
    std::optional<WWWEntity> failed;
    client->DefaultError = [&](const std::string&, const WWWEntity& request) { failed = request; };
    // Lets one level-up fail with the given reply and tells whether settling it announces a retry.
    // The last failure is cleared first, or the wait would end with that one.
    const auto isSentAgainAfter = [&](const Practice::HttpReply& reply) {
        server.Route(path, reply);
        failed.reset();
        client->Request(RestfulAPI::Lobby::MonsterLevelUp, {}, {"7", "908"});
        StepUntil([&] { return failed.has_value(); });
        const CaughtLog retry;
        client->Settle(*failed, false);
        return retry.Has("Retry Request");
    };
    // After status 0 or 502 the service may have carried out the level-up, so it is not repeated
    // and the callback for lost answers is called. A 404 means that nothing took it on, so it can
    // go out again.
    EXPECT_FALSE(isSentAgainAfter({.Status = 0}));
    EXPECT_FALSE(isSentAgainAfter({.Status = 502}));
    EXPECT_THAT(heard, ElementsAre("lost", "lost"));
    EXPECT_TRUE(isSentAgainAfter({.Status = 404}));

    // The temporary server is gone at the end of this line, so nobody listens on its port. The
    // connection fails before anything can arrive, unlike with the status 0 above.
    const std::string nobody = "http://127.0.0.1:" + std::to_string(Practice::HttpServer().Port());
    client->Init(nobody, nullptr, nullptr);
    EXPECT_TRUE(isSentAgainAfter({.Status = 0}));
}

TEST_F(WebClientTest, NothingIsSentFromAnEarlierVisit) {
    server.Route(ReplyProbe::AskedPath, {.Status = 503});
    std::optional<WWWEntity> failed;
    client->DefaultError = [&](const std::string&, const WWWEntity& request) { failed = request; };
    AskAndWait();
    client->Settle(failed.value(), false); // waits for a second
    ReplyProbe::Ask();                     // fails after the next entry
    Enter();
    // The request comes from the visit before, so settling it now must not plan another try.
    client->Settle(*failed, false);
    Wait(1.5);
    StepUntil([&] { return !Engine::HasOpenWebRequests(); });
    // These are the first try and the second Ask. The retry planned before the entry and the one
    // settled after it would make four.
    EXPECT_EQ(server.Requests().size(), 2u);
    // Enter has put back the DefaultError that writes to heard, so an empty list shows that the
    // late 503 was dropped.
    EXPECT_TRUE(heard.empty());
}

// Or the old card would be back in the deck after the battle.
TEST_F(WebClientTest, AChangeThatGotLostArrivesAfterTheLobbyIsLeftButBeforeTheNextEntry) {
    const struct {
        std::string Path;
        bool IsSentAgain;
    } cases[] = {{RestfulAPI::Lobby::UpdateCurrentDeck, true},
                 {RestfulAPI::Lobby::MonsterLevelUp, false},
                 {RestfulAPI::Lobby::DequeuePlayer, false},
                 {RestfulAPI::Lobby::MakeMatchOrGet, false},
                 {RestfulAPI::Lobby::MakeMatchWithAI, false}};
    server.Route("/*", {.Status = 503, .Delay = 0.2});
    client->DefaultError = [&](const std::string&, const WWWEntity& request) {
        client->Settle(request, false);
    };
    for (const auto& [path, isSentAgain] : cases) {
        SCOPED_TRACE(path);
        // With false the lobby is left while the first try is still open, which the delay of 0.2
        // seconds allows. With true that try has failed already, and a retry may be waiting for
        // its second to pass.
        for (const bool isWaiting : {false, true}) { // for the next try when the lobby is left
            const size_t before = server.Requests().size();
            client->Request(path, {},
                            path.contains("{1}") ? Foundation::PathVariables{"7", "908"}
                                                 : Foundation::PathVariables{"7"});
            StepUntil([&] { return server.Requests().size() > before; });
            if (isWaiting)
                StepUntil([] { return !Engine::HasOpenWebRequests(); });
            client->EndVisit();
            StepUntil([] { return !Engine::HasOpenWebRequests(); });
            // Longer than the second that a retry waits, so one that is due has left by the end of
            // it.
            Wait(1.2);
            StepUntil([] { return !Engine::HasOpenWebRequests(); });
            // The deck comes to two requests, its first try and one more, though that fails as
            // well. The others stay at one, as they must not be repeated once the lobby is left.
            EXPECT_EQ(server.Requests().size() - before, isSentAgain ? 2 : 1);
            Enter();
            // Enter has replaced DefaultError with the one that only notes, so the next round
            // needs this one again.
            client->DefaultError = [&](const std::string&, const WWWEntity& request) {
                client->Settle(request, false);
            };
            Wait(1.2);
            EXPECT_EQ(server.Requests().size() - before, isSentAgain ? 2 : 1);
        }
    }
}

TEST_F(WebClientTest, NothingThatIsAnsweredLateReachesTheNextVisit) {
    for (const char* reply : {"{}", R"({"ErrorCode":15})", R"({"ErrorCode":20})"}) {
        server.Route(ReplyProbe::AskedPath, {.Body = reply, .Delay = 0.2});
        ReplyProbe::Ask();
        Step();
        client->EndVisit();
        ReplyProbe::Ask(); // in a battle, say
        StepUntil([] { return !Engine::HasOpenWebRequests(); });
        Step();
        // Of the two requests only the one sent after EndVisit may leave a trace: in Replies for
        // the plain answer, in heard for codes 15 and 20. A sum of 2 would mean that the earlier
        // one got through as well.
        EXPECT_EQ(std::exchange(probe.Replies, {}).size() + std::exchange(heard, {}).size(), 1u) << reply;
        Enter();
    }
}

TEST_F(WebClientTest, AReportThatEachEntrySendsLeadsToNoOther) {
    BackgroundProbe background;
    client->RegisterHandler(background);
    for (const char* reply : {"<html>", "{}"}) {
        server.Route("/player/7/mission/complete", {.Body = reply});
        client->Request(RestfulAPI::Lobby::CompleteMission, {}, {"7"});
        StepUntil([] { return !Engine::HasOpenWebRequests(); });
        // One more step lets the last answer be handed over after its request has closed.
        Step();
    }
    EXPECT_THAT(heard, testing::IsEmpty());
    // The unreadable answer reaches the handler as InternalError and ends there, with no callback
    // and no DefaultError.
    EXPECT_THAT(background.Replies, ElementsAre(LobbyErrors::InternalError, LobbyErrors::Success));
}

TEST_F(WebClientTest, APathHasOneHandlerOrNone) {
    ReplyProbe second;
    // Enter has bound this path to probe already, so a second receiver for it is refused.
    EXPECT_THROW(client->RegisterHandler(second), AlreadyHttpMessageBindingException);
    client->UnregisterHandler(probe);
    server.Route(ReplyProbe::AskedPath, {.Body = "{}"});
    // The request still leaves and is answered, but nobody takes the reply, and the log names the
    // path in the form with {0}.
    AskAndWait();
    EXPECT_THAT(log.Text(), HasSubstr("no bound api : /player/{0}/probe"));
    EXPECT_TRUE(probe.Replies.empty());
}

TEST_F(WebClientTest, GivesUpAfterTenSeconds) {
    server.Route(ReplyProbe::AskedPath, {.Body = "{}", .Delay = 60});
    ReplyProbe::Ask();
    // 9.9 seconds are just short of the limit and 0.2 more pass it, so the failure comes at about
    // ten seconds, long before the server would answer.
    Wait(9.9);
    EXPECT_TRUE(heard.empty());
    Wait(0.2);
    EXPECT_THAT(heard, ElementsAre("failed /player/{0}/probe"));
}

TEST_F(WebClientTest, AnExpiredSessionIsReportedButNotLoggedAndTheRequestStillLeaves) {
    server.Route(ReplyProbe::AskedPath, {.Body = "{}"});
    // The key has run out long ago. The callback for an expired session is called, yet the request
    // goes out all the same, so the probe gets its one reply too.
    client->SetSessionKey(std::make_shared<SessionKey>("secret", Engine::DateTime(2001, 1, 1)));
    AskAndWait();
    EXPECT_THAT(heard, ElementsAre("expired"));
    EXPECT_EQ(probe.Replies.size(), 1u);
    EXPECT_FALSE(log.Has("secret"));
}

}
