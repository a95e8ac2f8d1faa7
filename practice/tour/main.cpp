// tour PICTURES [options of the client]
//
// The client with nobody in front of it. Fails unless it gets from the title to the lobby; with
// --battle, through a whole battle.
#include "app/Application.h"
#include "engine/routine/Routines.h"
#include "practice/tour/Tour.h"

#include <iostream>

int main(int count, char** arguments) try {
    if (count < 2)
        throw std::invalid_argument("Usage: tour PICTURES [options of the client]");
    const auto options = App::Application::Options::Parse({arguments + 2, arguments + count});
    Practice::Tour tour(arguments[1], options.Battle);
    App::Application client(options);
    const Engine::RoutineHandle walk = Engine::Routines::Start(tour.Walk());
    client.Run([&] { return !walk->IsEnded(); });

    std::cout << (tour.HasArrived() ? "The lobby was reached." : "The lobby was NOT reached.")
              << " The pictures are in " << arguments[1] << '\n';
    return tour.HasArrived() ? 0 : 1;
} catch (const std::exception& error) {
    std::cerr << "The tour cannot start. " << error.what() << '\n';
    return 1;
}
