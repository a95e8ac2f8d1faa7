// tour PICTURES [options of the client]
//
// The client with nobody in front of it. Fails unless it gets from the title to the lobby.
#include "app/Application.h"
#include "engine/routine/Routines.h"
#include "practice/tour/Tour.h"

#include <iostream>

int main(int count, char** arguments) try {
    if (count < 2)
        throw std::invalid_argument("Usage: tour PICTURES [options of the client]");
    Practice::Tour tour(arguments[1]);
    App::Application client(App::Application::Options::Parse({arguments + 2, arguments + count}));
    const Engine::RoutineHandle walk = Engine::Routines::Start(tour.Walk());
    client.Run([&] { return !walk->IsEnded(); });

    std::cout << (tour.HasArrived() ? "The lobby was reached." : "The lobby was NOT reached.")
              << " The pictures are in " << arguments[1] << '\n';
    return tour.HasArrived() ? 0 : 1;
} catch (const std::exception& error) {
    std::cerr << "The tour cannot start. " << error.what() << '\n';
    return 1;
}
