// tour PICTURES BATTLE_SPEED [--forgive=TEXT...] [options of the client]
//
// The client with nobody in front of it. Fails, and says what it waited for, unless it gets from the title
// through a battle back to the lobby without an error in the log. Errors with one of the texts to forgive are
// none of the client's: the services fail on purpose. A newcomer's tour ends without warning when the first
// cube opens, with the code 75: start it again.
#include "app/Application.h"
#include "engine/base/Log.h"
#include "engine/routine/Routines.h"
#include "practice/tour/Tour.h"

#include <fmt/format.h>

#include <algorithm>
#include <atomic>
#include <csignal>
#include <cstdlib>
#include <iostream>
#include <vector>

#include <unistd.h>

namespace {

constexpr unsigned longestFrameSeconds = 120;
constexpr int brokenOff = 75;
std::string ifItHangs;

// Nothing else can tell when the client stands still: the tour is part of its frames.
void EndOfPatience(int) {
    [[maybe_unused]] const auto written = ::write(STDERR_FILENO, ifItHangs.data(), ifItHangs.size());
    std::_Exit(1);
}

// Whether it went well.
bool Run(Practice::Tour::Options options, const App::Application::Options& clientOptions,
         const std::vector<std::string_view>& forgiven) {
    std::atomic<int> errors = 0;
    const int sink = Engine::Log::AddSink([&](const Engine::Log::Line& line) {
        const bool isOnPurpose =
            std::ranges::any_of(forgiven, [&](std::string_view text) { return line.Text.contains(text); });
        errors += line.Severity == Engine::Log::Level::Error && !isOnPurpose;
    });
    options.BreakOff = [&] { std::_Exit(errors == 0 ? brokenOff : 1); };
    Practice::Tour tour(std::move(options));
    {
        App::Application client(clientOptions);
        const Engine::RoutineHandle walk = Engine::Routines::Start(tour.Walk());
        std::signal(SIGALRM, EndOfPatience);
        client.Run([&] {
            ifItHangs = fmt::format("The client stands still. The tour waited for {}.\n", tour.Awaited());
            ::alarm(longestFrameSeconds);
            return !walk->IsEnded();
        });
        if (!walk->IsEnded())
            std::cerr << "The client ended by itself. The tour waited for " << tour.Awaited() << ".\n";
    }
    Engine::Log::RemoveSink(sink);
    if (!tour.Trouble().empty())
        std::cerr << tour.Trouble() << '\n';
    if (errors > 0)
        std::cerr << "The client logged errors: " << errors << ".\n";
    return tour.HasArrived() && errors == 0;
}

}

int main(int count, char** arguments) try {
    if (count < 3)
        throw std::invalid_argument(
            "Usage: tour PICTURES BATTLE_SPEED [--forgive=TEXT...] [options of the client]");
    constexpr std::string_view forgive = "--forgive=";
    std::vector<std::string_view> forgiven;
    char** rest = arguments + 3;
    for (; rest != arguments + count && std::string_view(*rest).starts_with(forgive); ++rest)
        forgiven.push_back(std::string_view(*rest).substr(forgive.size()));
    const auto client = App::Application::Options::Parse({rest, arguments + count});
    const bool isWell = Run({arguments[1], std::stoi(arguments[2]), client.Battle}, client, forgiven);
    std::cout << (isWell ? "The tour is over" : "The tour FAILED") << "; its pictures are in " << arguments[1]
              << ".\n";
    return isWell ? 0 : 1;
} catch (const std::exception& error) {
    std::cerr << "The tour cannot start. " << error.what() << '\n';
    return 1;
}
