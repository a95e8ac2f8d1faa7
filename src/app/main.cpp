#include "app/Application.h"
#include "engine/platform/Window.h"

#include <iostream>

int main(int count, char** arguments) try {
    App::Application(App::Application::Options::Parse({arguments + 1, arguments + count})).Run();
    return 0;
} catch (const std::exception& error) {
    const std::string text = std::string("The game cannot start. ") + error.what();
    std::cerr << text << '\n';
    Engine::Platform::ShowWithoutTerminal(text);
    return 1;
}
