#pragma once

#include "engine/base/DateTime.h"

// Weeks begin on Sunday, and the one that holds the first day is week 1.
namespace UI2::Lobby::Shop::DateTimeExtensions {

inline int GetWeekOfYear(Engine::DateTime time) {
    return time.WeekOfYear();
}

inline int GetWeekOfMonth(Engine::DateTime time) {
    return GetWeekOfYear(time) - GetWeekOfYear({time.Year(), time.Month(), 1}) + 1;
}

}
