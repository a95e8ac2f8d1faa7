/*
 * Listens to the log while a watch lives and fails the running test on a line about missing data,
 * unless the line contains an expected part. The failure is not fatal, so the code that logged
 * goes on.
 */
#include "tests/support/MissingData.h"

#include "engine/base/Log.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {

bool TellsOfMissingData(std::string_view line) {
    return line.starts_with("cannot found locale on ") ||
           (line.starts_with("StaticInfo ") && line.contains(" not found. Name : "));
}

}

MissingDataWatch::MissingDataWatch() {
    _sink = Engine::Log::AddSink([this](const Engine::Log::Line& line) {
        const auto isNamed = [&](const std::string& part) { return line.Text.contains(part); };
        if (TellsOfMissingData(line.Text) && std::ranges::none_of(_expected, isNamed))
            ADD_FAILURE() << line.Text << "\nAdd it to the game data or, if it is meant, call ExpectMissing.";
    });
}

MissingDataWatch::~MissingDataWatch() {
    // The sink holds a pointer to this watch, so it must not outlive it.
    Engine::Log::RemoveSink(_sink);
}
