#include "engine/platform/Window.h"

#include "engine/base/Errors.h"

#include <gtest/gtest.h>

#include <cstdlib>

namespace Engine {
namespace {

TEST(WindowTest, FitsASmallDisplayInItsProportions) {
    EXPECT_EQ(Platform::Window::Fitted({576, 1024}, {1366, 704}), glm::ivec2(396, 704));
    EXPECT_EQ(Platform::Window::Fitted({576, 1024}, {2560, 1400}), glm::ivec2(576, 1024));
    EXPECT_EQ(Platform::Window::Fitted({576, 1024}, {0, -56}), glm::ivec2(576, 1024)) << "nothing is known";
}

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
