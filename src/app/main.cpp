#include "app/Application.h"

#include <iostream>

int main(int count, char** arguments) try {
    App::Application(App::Application::Options::Parse({arguments + 1, arguments + count})).Run();
    return 0;
} catch (const std::exception& error) {
    std::cerr << "The game cannot start. " << error.what() << '\n';
    return 1;
}
