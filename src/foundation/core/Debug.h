#pragma once

#include "engine/base/Log.h"

#include <exception>
#include <string>
#include <string_view>

// How every room writes its log lines. A tag between "# " and " #" lets whoever reads the log pick out one
// area. May be called from any thread.
class Debug {
public:
    static void Log(std::string_view message);
    static void LogWarning(std::string_view message);
    static void LogError(std::string_view message);
    static void LogException(const std::exception& exception);
    static void LogException(const std::exception_ptr& exception);

    template <class... Args>
    static void LogFormat(fmt::format_string<Args...> format, Args&&... args) {
        Log(fmt::format(format, std::forward<Args>(args)...));
    }
    template <class... Args>
    static void LogErrorFormat(fmt::format_string<Args...> format, Args&&... args) {
        LogError(Prefixed(fmt::format(format, std::forward<Args>(args)...)));
    }
    template <class... Args>
    static void LogWarningFormat(fmt::format_string<Args...> format, Args&&... args) {
        LogWarning(Prefixed(fmt::format(format, std::forward<Args>(args)...)));
    }

    static void LogReConBox(std::string_view message) { FilterLog("ReConBox", message); }
    static void LogCheck(std::string_view message) { FilterLog("Check", message); }
    static void LogCheck2(std::string_view message) { FilterLog("Check2", message); }
    static void LogNet(std::string_view message) { FilterLog("Network", message); }
    static void LogLoading(std::string_view message) { FilterLog("Load", message); }
    static void LogGame(std::string_view message) { FilterLog("Game", message); }
    static void FilterLog(std::string_view tag, std::string_view message);
    static void FilterLogWarning(std::string_view tag, std::string_view message);
    // With the time since the start and since the last such line.
    static void LogTime(std::string_view message);

private:
    static std::string Prefixed(std::string_view message);
};
