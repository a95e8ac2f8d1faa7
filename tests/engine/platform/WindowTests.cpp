#include "engine/platform/Window.h"

#include "engine/base/Errors.h"

#include <gtest/gtest.h>

#include <cstdlib>

namespace Engine {
namespace {

TEST(WindowTest, SaysWhyThereIsNone) {
    const char* driver = std::getenv("SDL_VIDEODRIVER");
    const std::string before = driver != nullptr ? driver : "";
    setenv("SDL_VIDEODRIVER", "no such driver", 1);
    try {
        Platform::Window window;
        ADD_FAILURE() << "opened a window";
    } catch (const Error& error) {
        EXPECT_NE(std::string(error.what()).find("No window can be opened"), std::string::npos);
        EXPECT_NE(std::string(error.what()).find("no such driver"), std::string::npos) << error.what();
    }
    setenv("SDL_VIDEODRIVER", before.c_str(), 1);
}

}
}
