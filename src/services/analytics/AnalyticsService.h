#pragma once

#include <cstdint>
#include <memory>
#include <mutex>
#include <string>
#include <utility>
#include <variant>
#include <vector>

namespace Analytics {

struct AnalyticsEvent {
    using Value = std::variant<int64_t, double, std::string>;

    std::string Name;
    std::vector<std::pair<std::string, Value>> Parameters{};

    friend bool operator==(const AnalyticsEvent&, const AnalyticsEvent&) = default;
};

// The outside party that counts events and collects crash reports. Only AnalyticsMgr talks to it.
class IAnalyticsService {
public:
    virtual ~IAnalyticsService() = default;

    virtual bool IsAvailable() = 0;
    virtual void Send(const AnalyticsEvent& event) = 0; // from any thread
};

// Sends nothing off the device and keeps the latest events.
class PracticeAnalytics final : public IAnalyticsService {
public:
    bool IsAvailable() override { return true; }
    void Send(const AnalyticsEvent& event) override;

    std::vector<AnalyticsEvent> Events() const;
    std::vector<std::string> EventNames() const;

private:
    static constexpr size_t MostEvents = 1000;

    mutable std::mutex _lock;
    std::vector<AnalyticsEvent> _events;
};

}
