/*
 * Decides how loudly a failed request is reported. A request that the game needs gets a box that
 * quits the app, while lobby failures are counted in one Burst shared by all paths, and the
 * verdict goes to Settle. TellOfBadLine and CloseNewsOfBadLine work on the one box kept in that
 * same Burst.
 */
#include "online/service/web/MessageBoxExtension.h"

#include "engine/OfThisRun.h"
#include "engine/base/Clock.h"
#include "foundation/shared/Utf16.h"
#include "foundation/util/ApplicationUtility.h"
#include "online/service/web/RequestKind.h"
#include "online/service/web/WebClient.h"
#include "services/analytics/AnalyticsMgr.h"
#include "services/analytics/CheckNetworkAlarm.h"
#include "staticdata/locale/Localizing.h"
#include "ui/loading/Cover.h"
#include "ui/popups/MessageBox.h"

namespace UI2 {
namespace {

constexpr int silentRetries = 3;
constexpr double secondsBetweenBursts = 10;

// Of all requests together; a success does not end it.
struct Burst {
    int Errors = 0;
    Engine::DateTime LastError;
    Engine::Ref<MessageBox> Box; // while it is open
};

void Report(const std::string& restApi) {
    Analytics::CheckNetworkAlarm::OccurNetError();
    Analytics::AnalyticsMgr::LogEvent("NetError", "RestApi", restApi);
}

void Show(MessageBox& box, const std::string& restApi, const Engine::Action<>& answer) {
    const Common::Localizing& texts = Common::Localizing::Instance();
    std::string message = texts.GetValue("UI.RunErrors.NetworkError");
    if (!restApi.empty())
        message += fmt::format("\n ErrorCode : {}", MessageBoxExtension::ErrorCodeOf(restApi));
    box.AddButton(texts.MessageBox_OK.GetValue(), answer, UIButton::ColorType::Blue);
    box.OnCloseButtonClick.Add(answer);
    box.Open("", message);
    box.FloatOnTop();
}

}

void MessageBoxExtension::OpenNetworkError(Engine::Ref<MessageBox> box, const std::string& error,
                                           const std::string& restApi) {
    Report(restApi);
    Debug::LogError(
        fmt::format("Network Error {} api:{} ErrorCode : {}", error, restApi, ErrorCodeOf(restApi)));
    Show(*box, restApi, &Foundation::ApplicationUtility::Quit);
}

void MessageBoxExtension::OpenNetworkErrorRetry(const std::string& error, const ::Lobby::WWWEntity& request) {
    Burst& burst = Engine::OfThisRun<Burst>();
    const Engine::DateTime now = Engine::Clock::UtcNow();
    // The new time is stored for every failure, so the gap runs from the previous one, not from
    // the start of the burst. Four plain line failures at 0, 8, 16 and 24 seconds of a new burst
    // find Errors at 0, 1, 2 and 3, and the fourth is told.
    if ((now - std::exchange(burst.LastError, now)).TotalSeconds() > secondsBetweenBursts)
        burst.Errors = 0;
    Report(request.RestfulApi);

    const bool isLineWell = request.IsHttpError && !::Lobby::KindOf(request.RestfulApi).IsIndispensable;
    const bool isToldAtOnce = request.HasTimedOut && IsScreenCovered();
    // The order matters: an error under isLineWell leaves the count alone, while a timeout that is
    // told at once still raises it, as the increment comes first.
    const bool isSilent = isLineWell || (burst.Errors++ < silentRetries && !isToldAtOnce);
    Debug::FilterLog("ReNet",
                     fmt::format("{}{} {} api:{} ErrorCode : {}",
                                 isSilent ? "Sporadic NetError ( and Auto retry ) Cnt : "
                                          : "NetError ( and retry )  Cnt : ",
                                 burst.Errors, error, request.RestfulApi, ErrorCodeOf(request.RestfulApi)));
    ::Lobby::WebClient::Instance()->Settle(request, !isSilent);
}

Engine::Ref<MessageBox> MessageBoxExtension::TellOfBadLine(const std::string& restApi) {
    Engine::Ref<MessageBox>& box = Engine::OfThisRun<Burst>().Box;
    // Later failures get the box that is already open, so it keeps showing the code of the first
    // path.
    if (!box) {
        box = MessageBox::Instance();
        Show(*box, restApi, {});
    }
    return box;
}

void MessageBoxExtension::CloseNewsOfBadLine() {
    if (const auto box = std::exchange(Engine::OfThisRun<Burst>().Box, nullptr))
        box->Close();
}

int MessageBoxExtension::ErrorCodeOf(std::string_view restApi) {
    // Both halves wrap at 32 bits, and the final cast can make the code negative. For "/a" the
    // first becomes 5381 * 33 ^ 47 = 177546 and the second 5381 * 33 ^ 97 = 177604, as the
    // multiplication binds before the xor.
    uint32_t hashes[] = {5381, 5381}; // of the units at even and at odd places
    size_t place = 0;
    for (const char16_t unit : Common::Utility::ToUtf16(restApi)) {
        uint32_t& hash = hashes[place++ % 2];
        hash = hash * 33 ^ unit;
    }
    return static_cast<int32_t>(hashes[0] + hashes[1] * 1566083941u);
}

}
