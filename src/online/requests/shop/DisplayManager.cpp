/*
 * Keeps one start time for each product id in a map that is read from the settings once and
 * written back whole by Set. IsDisplay gets the last start through Get, measures the window and
 * the reset time from it, and stores a new start when an offer opens or opens again. The window's
 * end goes into the caller's item.
 */
#include "online/requests/shop/DisplayManager.h"

#include "foundation/util/StoredJson.h"
#include "online/service/models/ShopModels.h"

namespace AchieveShop {

using Engine::DateTime;
using Engine::TimeSpan;
namespace StoredJson = Foundation::StoredJson;

namespace {

constexpr const char* settingsKey = "ShopManager";

}

DisplayManager::DisplayManager()
    : _starts(StoredJson::Get<decltype(_starts)>(settingsKey).value_or(decltype(_starts)())) {}

DateTime DisplayManager::Get(int productId, DateTime now) const {
    const auto start = _starts.find(productId);
    // With a stored start of 12:00 and a clock at 11:00 the answer is the minimum, so IsDisplay
    // opens a new window and overwrites that start.
    return start != _starts.end() && start->second <= now ? start->second : DateTime::Minimum;
}

void DisplayManager::Set(int productId, DateTime time) {
    _starts[productId] = time;
    Debug::LogFormat("{} SET: {}", productId, time.ToIsoText());
    StoredJson::Set(settingsKey, _starts);
}

bool DisplayManager::IsDisplay(Lobby::ShopListItem& item, DateTime now) {
    const TimeSpan window = TimeSpan::FromMinutes(item.DisplayTime);
    const DateTime last = Get(item.ProductId, now);
    item.IsRenew = false;
    if (last != DateTime::Minimum) {
        // Both spans count from the start. With DisplayTime 60, ResetTime 1440 and a start at
        // 10:00, the offer shows until 11:00, stays hidden up to and including 10:00 the next day,
        // and then opens anew.
        const DateTime reset = last + TimeSpan::FromMinutes(item.ResetTime);
        item.EndTime = last + window;
        Debug::LogFormat("{}: lastDisplay : {}", item.ProductId, last.ToIsoText());
        Debug::LogFormat("{}: endTime : {}", item.ProductId, item.EndTime.ToIsoText());
        Debug::LogFormat("{}: resetTime : {}", item.ProductId, reset.ToIsoText());
        if (now < item.EndTime)
            return true;
        // A ResetTime of 0 means one window only: once it has closed, the offer does not come
        // back.
        if (item.ResetTime == 0 || now <= reset)
            return false;
        item.IsRenew = true;
        item.StartTime = now;
    }
    Set(item.ProductId, now);
    item.EndTime = now + window;
    return true;
}

}
