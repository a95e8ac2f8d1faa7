#pragma once

#include <cstdint>
#include <memory>
#include <string>

namespace Analytics {

class IAnalyticsService;

// The only way to the analytics service. Events before Init are dropped, and none ever fails its sender.
class AnalyticsMgr {
public:
    // The service of this run, named before Init; a practice one otherwise.
    static void UseService(std::shared_ptr<IAnalyticsService> service);
    // Later calls do nothing.
    static void Init();

    static void LogEvent(const std::string& name);
    static void LogEvent(const std::string& name, const std::string& parameter, const std::string& value);
    static void LogEvent(const std::string& name, const std::string& parameter, int value);
    // The start-up has come so far.
    static void LogCheckStep(const std::string& step);
    // Without the name of a parameter, the event goes alone.
    static void LogCheckError(const std::string& name, const std::string& parameter, int64_t code);
    static void LogCheckError(const std::string& name, const std::string& parameter,
                              const std::string& message);

    // The download of content; sizes are mebibytes.
    static void LogFirstAssetbundle();
    static void LogAssetbudle_Ask(int64_t size);
    static void LogAssetbudle_Start(int64_t size);
    static void LogAssetbudle_Done(int64_t size);

    // The search for an opponent; the error is 0 when one is found and -1 when the player gives up.
    static void LogEarth_Start();
    static void LogEarth_Done(int errorCode);

    // Battles and missions.
    static void LogMatch(const std::string& name, const std::string& parameter, int matchType);
    static void LogReconnect(const std::string& name, int step);
    static void LogTutorial(const std::string& name);
    static void LogCompleteMission(int id);
    // Running out of time has cost hit points. It counts only while a battle is being recovered.
    static void ChangeHP(int tier);
    static void SetOnRecovery(bool onRecovery);

    // The clan is 0 when the client knows of none.
    static void LogInviteClan(int64_t oidAccount, int oidClan);
};

}
