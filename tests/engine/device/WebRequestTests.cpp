#include "engine/base/Errors.h"
#include "engine/device/WebAddress.h"
#include "engine/device/WebRequest.h"
#include "practice/http/HttpServer.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/StepUntil.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Engine {
namespace {

using Practice::HttpReply;
using testing::HasSubstr;

class WebRequestTest : public testing::Test {
protected:
    void TearDown() override { Quit(); }
    static WebRequest Finished(WebRequest request) {
        StepUntil([&] { return request.IsDone(); });
        return request;
    }
    std::string To(const std::string& path) const { return _server.Address() + path; }

    Practice::HttpServer _server;
};

TEST_F(WebRequestTest, ACompressedReplyIsDecoded) {
    const std::string zipped(
        "\x1f\x8b\x08\x00\x00\x00\x00\x00\x02\x03\xab\xae\x05\x00\x43\xbf\xa6\xa3\x02\x00\x00\x00", 22);
    _server.Route("/zipped", {.Body = zipped, .Headers = {{"Content-Encoding", "gzip"}}});
    EXPECT_EQ(Finished(WebRequest::Get(To("/zipped"))).Text(), "{}");
}

TEST_F(WebRequestTest, GetsTextBytesHeadersAndStatus) {
    const std::string body("a\0b", 3);
    _server.Route(
        "/file with blank",
        {.Body = body, .Headers = {{"X-Kind", " bundle "}, {"Date", "Wed, 12 Jun 2030 12:00:07 GMT"}}});
    const WebRequest request =
        Finished(WebRequest::Get(To("/file with blank?key=1"), {.Headers = {{"Accept", "x/y"}}}));
    EXPECT_EQ(request.Error(), "");
    EXPECT_EQ(request.Status(), 200);
    EXPECT_EQ(request.Text(), body);
    EXPECT_EQ(request.Bytes().size(), 3u);
    EXPECT_EQ(request.Header("x-kind"), "bundle");
    EXPECT_EQ(request.Header("X-Other"), "");
    EXPECT_EQ(request.Date(), DateTime(2030, 6, 12, 12, 0, 7));
    const Practice::HttpRequest seen = _server.Requests().at(0);
    EXPECT_EQ(seen.Method, "GET");
    EXPECT_EQ(seen.Query, "key=1");
    EXPECT_EQ(seen.Headers.at("accept"), "x/y");
}

TEST_F(WebRequestTest, PostsBodiesOfAnySize) {
    _server.Route("/echo", [](const Practice::HttpRequest& request) {
        return HttpReply{.Body = request.Method + request.Headers.at("Content-Type") + request.Body};
    });
    for (const std::string& body :
         {std::string(), std::string("{\"a\":\0}", 7), std::string(3'000'000, 'x')}) {
        const WebRequest request = Finished(
            WebRequest::Post(To("/echo"), body, {.Headers = {{"Content-Type", "application/json"}}}));
        EXPECT_TRUE(request.Text() == "POSTapplication/json" + body) << body.size();
    }
}

TEST_F(WebRequestTest, WhateverIsNotAWholeGoodAnswerHasFailed) {
    const std::string body(100'000, 'x');
    _server.Route("/missing", {.Body = "no such player", .Status = 404});
    _server.Route("/closed", {.Status = 503});
    _server.Route("/cut", {.Body = body, .CutAfter = 50'000});
    _server.Route("/short", {.Body = body, .AnnouncedLength = 100'001});
    _server.Route("/hangs up", {.Status = 0});
    _server.Route("/circle", {.Status = 302, .Headers = {{"Location", "/circle"}}});
    _server.Route("/stolen", {.Status = 302, .Headers = {{"Location", "file:///etc/passwd"}}});
    const std::pair<const char*, const char*> cases[] = {
        {"/missing", "HTTP status 404"}, {"/closed", "HTTP status 503"}, {"/cut", "50000 bytes remaining"},
        {"/short", "1 bytes remaining"}, {"/hangs up", "Empty reply"},   {"/circle", "redirects"},
        {"/stolen", "not supported"},
    };
    for (const auto& [path, error] : cases) {
        const CaughtLog log;
        const WebRequest request = Finished(WebRequest::Get(To(path)));
        EXPECT_TRUE(log.Has("[warning] GET http://127.0.0.1") && log.Has(error)) << log.Text();
        EXPECT_TRUE(request.HasFailed()) << path;
        EXPECT_THAT(request.Error(), HasSubstr(error)) << path;
    }
    EXPECT_EQ(Finished(WebRequest::Get(To("/missing"))).Text(), "no such player");

    const std::string nobody = "http://127.0.0.1:" + std::to_string(Practice::HttpServer().Port());
    EXPECT_TRUE(Finished(WebRequest::Get(nobody)).HasFailed());
    for (const char* address : {"", "file:///etc/passwd", "ftp://127.0.0.1/", "127.0.0.1/a", "http://"})
        EXPECT_TRUE(WebRequest::Get(address).HasFailed()) << address;
    EXPECT_THROW(WebRequest::Get(To("/"), {.Headers = {{"E", "f"}, {"A", "b\r\nC: d"}}}), ArgumentError);
}

// Over a kept connection the library takes a missing answer for a connection that was closed meanwhile.
TEST_F(WebRequestTest, OverItsOwnConnectionARequestLeavesOnce) {
    for (const bool isOwn : {false, true}) {
        _server.Route("/buy", {.Body = "bought"});
        EXPECT_EQ(Finished(WebRequest::Post(To("/buy"), "1")).Text(), "bought");
        const size_t before = _server.Requests().size();
        _server.Route("/buy", {.Status = 0});
        const WebRequest unanswered = Finished(WebRequest::Post(To("/buy"), "2", {.OwnConnection = isOwn}));
        EXPECT_TRUE(unanswered.HasFailed());
        EXPECT_TRUE(unanswered.WasSent());
        EXPECT_EQ(_server.Requests().size() - before, isOwn ? 1u : 2u);
    }
}

TEST_F(WebRequestTest, TellsWhetherAnyByteHasLeft) {
    _server.Route("/late", {.Delay = 60});
    const WebRequest late = WebRequest::Post(To("/late"), "1");
    EXPECT_FALSE(late.WasSent());
    StepUntil([&] { return !_server.Requests().empty(); });
    EXPECT_TRUE(late.WasSent());

    const std::string nobody = "http://127.0.0.1:" + std::to_string(Practice::HttpServer().Port());
    const WebRequest refused = Finished(WebRequest::Post(nobody, "1"));
    EXPECT_TRUE(refused.HasFailed());
    EXPECT_FALSE(refused.WasSent());
}

TEST_F(WebRequestTest, RedirectsAreFollowed) {
    _server.Route("/old",
                  {.Body = "moved", .Status = 301, .Headers = {{"Location", "/new"}, {"X-Old", "1"}}});
    _server.Route("/new", {.Body = "here"});
    const WebRequest request = Finished(WebRequest::Get(To("/old")));
    EXPECT_EQ(request.Text(), "here");
    EXPECT_EQ(request.Header("X-Old"), "");
}

TEST_F(WebRequestTest, TellsItsProgress) {
    _server.Route("/bundle", {.Body = std::string(1'000'000, 'x'), .BytesPerSecond = 100'000});
    const WebRequest request = WebRequest::Get(To("/bundle"));
    EXPECT_EQ(request.TotalBytes(), 0);
    StepUntil([&] { return request.ReceivedBytes() > 0; });
    EXPECT_LT(request.ReceivedBytes(), 1'000'000);
    EXPECT_EQ(request.TotalBytes(), 1'000'000);
    EXPECT_FALSE(request.IsDone());
}

TEST_F(WebRequestTest, GivesUpInTimeAndOnDemand) {
    _server.Route("/late", {.Body = "late", .Delay = 30});
    _server.Route("/stalls", {.Body = "never", .BytesPerSecond = 0.01});
    EXPECT_THAT(Finished(WebRequest::Get(To("/late"), {.WholeSeconds = 0.1})).Error(),
                HasSubstr("timed out"));
    EXPECT_TRUE(Finished(WebRequest::Get(To("/stalls"), {.StallSeconds = 1})).HasFailed());

    WebRequest cancelled = WebRequest::Get(To("/late"));
    StepWebRequests();
    cancelled.Cancel();
    EXPECT_TRUE(cancelled.IsDone());
    EXPECT_EQ(cancelled.Error(), "Cancelled");
    {
        const WebRequest dropped = WebRequest::Get(To("/late"));
    }
    StepWebRequests();
}

TEST_F(WebRequestTest, ManyAtOnceDoNotWaitForOneAnother) {
    _server.Route("/late", {.Delay = 30});
    const WebRequest late = WebRequest::Get(To("/late"));
    std::vector<WebRequest> requests;
    for (int i = 0; i < 40; ++i) {
        const std::string path = "/" + std::to_string(i);
        _server.Route(path, {.Body = path});
        requests.push_back(WebRequest::Get(To(path)));
    }
    StepUntil([&] { return std::ranges::all_of(requests, &WebRequest::IsDone); });
    for (int i = 0; i < 40; ++i)
        EXPECT_EQ(requests[i].Text(), "/" + std::to_string(i));
    EXPECT_FALSE(late.IsDone());
}

TEST_F(WebRequestTest, TheLogShowsNoSecrets) {
    const CaughtLog log;
    Finished(WebRequest::Get("http://name:word@127.0.0.1:" + std::to_string(_server.Port()) +
                             "/a?session=secret"));
    EXPECT_TRUE(log.Has(To("/a?...")));
    for (const char* secret : {"secret", "word"})
        EXPECT_FALSE(log.Has(secret));
}

}
}
