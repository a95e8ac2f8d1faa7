/*
 * Turns what happens in the game into named events and passes them all through Send, which drops
 * them until Init has found the service available. UseService names the service and closes that
 * gate, so Init has to follow it. Besides the service and the gate, the state kept here is what
 * spans two calls: when a download or a search began, whether a first download is under way, and
 * whether a battle is being recovered.
 */
#include "services/analytics/AnalyticsMgr.h"

#include "engine/Frame.h"
#include "engine/base/Clock.h"
#include "engine/device/Device.h"
#include "foundation/core/Debug.h"
#include "services/analytics/AnalyticsService.h"

#include <atomic>

namespace Analytics {
namespace {

constexpr const char* downloadTag = "AssetBundle";
constexpr int firstHighShaderLevel = 31;

std::shared_ptr<IAnalyticsService> service;
// True only after a service is set and has called itself available, so Send needs no null check of
// its own.
std::atomic<bool> isInit = false;
bool isFirstAssetbundle = false;
double assetbundleTime = 0;
bool isOnRecovery = false;
Engine::DateTime earthOpenedAt;

void Send(const AnalyticsEvent& event, std::string_view tag = "Analytics") {
    if (!isInit)
        return;
    // A standard exception from the service ends here as a log line, and the caller carries on.
    // The event is logged as sent only once the service has returned.
    try {
        service->Send(event);
        Debug::FilterLog(tag, event.Name);
    } catch (const std::exception& error) {
        Debug::LogError("Analytics event " + event.Name + " failed : " + error.what());
    }
}

void Forget() {
    isInit = false;
    isFirstAssetbundle = false;
    isOnRecovery = false;
    service = nullptr;
}

}

void AnalyticsMgr::UseService(std::shared_ptr<IAnalyticsService> newService) {
    // The gate closes before the service is exchanged, and the new one gets no events until Init
    // is called again.
    isInit = false;
    service = std::move(newService);
    Engine::AtEndOfRun(&Forget);
}

void AnalyticsMgr::Init() {
    if (isInit)
        return;
    if (service == nullptr)
        UseService(std::make_shared<PracticeAnalytics>());
    // An unavailable service leaves the gate closed, so a later Init asks it again.
    isInit = service->IsAvailable();
    if (!isInit)
        Debug::LogError("The analytics service is not available");
}

void AnalyticsMgr::LogEvent(const std::string& name) {
    Send({name});
}

void AnalyticsMgr::LogEvent(const std::string& name, const std::string& parameter, const std::string& value) {
    Send({name, {{parameter, value}}});
}

void AnalyticsMgr::LogEvent(const std::string& name, const std::string& parameter, int value) {
    Send({name, {{parameter, int64_t{value}}}});
}

void AnalyticsMgr::LogCheckStep(const std::string& step) {
    LogEvent(step);
}

void AnalyticsMgr::LogCheckError(const std::string& name, const std::string& parameter, int64_t code) {
    if (parameter.empty())
        LogEvent(name);
    else
        Send({name, {{parameter, code}}});
}

void AnalyticsMgr::LogCheckError(const std::string& name, const std::string& parameter,
                                 const std::string& message) {
    LogEvent(name, parameter, message);
}

void AnalyticsMgr::LogFirstAssetbundle() {
    isFirstAssetbundle = true;
    Send({"FirstAssetBundle_Ask"}, downloadTag);
    // Level 31 counts as high, level 30 does not.
    const bool high = Engine::Device().Facts().Graphics.ShaderLevel >= firstHighShaderLevel;
    Send({high ? "FirstCheck_OpenGLHigh" : "FirstCheck_OpenGL2"}, downloadTag);
}

void AnalyticsMgr::LogAssetbudle_Ask(int64_t size) {
    Send({"AssetBundle_Ask", {{"size", size}}}, downloadTag);
}

void AnalyticsMgr::LogAssetbudle_Start(int64_t size) {
    assetbundleTime = Engine::Clock::SteadySeconds();
    Send({"AssetBundle_Start", {{"size", size}}}, downloadTag);
}

void AnalyticsMgr::LogAssetbudle_Done(int64_t size) {
    // Counted from the latest LogAssetbudle_Start, which must therefore come first. The steady
    // clock keeps a change of the device's time out of the result.
    const double time = Engine::Clock::SteadySeconds() - assetbundleTime;
    Send({"AssetBundle_Done", {{"size", size}, {"time", time}}}, downloadTag);
    // Clears the mark as it reads it: only the first finished download after LogFirstAssetbundle
    // sends the extra event, with the same time.
    if (std::exchange(isFirstAssetbundle, false))
        Send({"FirstAssetBundle_Done", {{"time", time}}}, downloadTag);
}

void AnalyticsMgr::LogEarth_Start() {
    earthOpenedAt = Engine::Clock::UtcNow();
    LogEvent("MatchEarth");
}

void AnalyticsMgr::LogEarth_Done(int errorCode) {
    const double during = (Engine::Clock::UtcNow() - earthOpenedAt).TotalSeconds();
    Send({"MatchEarth_Done", {{"error", int64_t{errorCode}}, {"during", during}}});
}

void AnalyticsMgr::LogMatch(const std::string& name, const std::string& parameter, int matchType) {
    LogEvent(name, parameter, matchType);
}

void AnalyticsMgr::LogReconnect(const std::string& name, int step) {
    // The number goes under one fixed parameter. CheckNetworkAlarm passes 0 for a loss and a bound
    // in seconds for a return.
    LogEvent(name, "ReconnectTime", step);
}

void AnalyticsMgr::LogTutorial(const std::string& name) {
    LogEvent(name);
}

void AnalyticsMgr::LogCompleteMission(int id) {
    // The id is part of the name, so mission 12 is the event "CompleteMission12" and has no
    // parameters.
    LogEvent("CompleteMission" + std::to_string(id));
}

void AnalyticsMgr::ChangeHP(int tier) {
    if (isOnRecovery)
        LogEvent("TimeOverChangeHP", "Tier", tier);
}

void AnalyticsMgr::SetOnRecovery(bool onRecovery) {
    // Both are judged at the moment of the call: a recovery announced before Init stays unmarked,
    // even when Init follows.
    isOnRecovery = onRecovery && isInit;
}

void AnalyticsMgr::LogInviteClan(int64_t oidAccount, int oidClan) {
    if (oidClan != 0)
        Send({"InviteClan", {{"oidaccount", std::to_string(oidAccount)}, {"oidclan", int64_t{oidClan}}}});
    else if (isInit)
        Debug::LogError("ClanInfo null");
}

}
