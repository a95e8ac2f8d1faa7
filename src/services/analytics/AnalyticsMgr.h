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
};

}
