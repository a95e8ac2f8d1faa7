/*
 * Checks the size a window gets on a given display, the error when no window can be opened, and
 * that swapping holds the program back until an earlier picture has been drawn.
 */
#include "engine/platform/Window.h"

#include "engine/base/Errors.h"
#include "tests/engine/draw/DrawingTest.h"

#include <GLES3/gl3.h>

#include <cstdlib>

namespace Engine {
namespace {

TEST(WindowTest, FitsASmallDisplayInItsProportions) {
    // The height decides: 704 / 1024 = 0.6875, and 576 * 0.6875 = 396. A larger display does not
    // enlarge the window.
    EXPECT_EQ(Platform::Window::Fitted({576, 1024}, {1366, 704}), glm::ivec2(396, 704));
    EXPECT_EQ(Platform::Window::Fitted({576, 1024}, {2560, 1400}), glm::ivec2(576, 1024));
    EXPECT_EQ(Platform::Window::Fitted({576, 1024}, {0, -56}), glm::ivec2(576, 1024)) << "nothing is known";
}

TEST(WindowTest, SaysWhyThereIsNone) {
    const char* driver = std::getenv("SDL_VIDEODRIVER");
    // Copied, because the setenv that follows may invalidate the pointer that getenv returned.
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

TEST_F(DrawingTest, WithoutADisplayPicturesDoNotPileUp) {
    constexpr int slowLayers = 60;
    for (int layer = 0; layer < slowLayers; ++layer)
        Box({0, 0, 720, 1280}, {1, 1, 1, 0.01f});
    const auto show = [&] {
        Brush.Begin(Colour::Black);
        Brush.SetView(View::Pixels(Screen.Size()));
        Brush.Draw(List);
        Brush.End();
        // The fence stands behind this picture's commands, so it signals once the GPU has finished
        // them.
        const GLsync drawn = glFenceSync(GL_SYNC_GPU_COMMANDS_COMPLETE, 0);
        Screen.Swap();
        return drawn;
    };
    const GLsync first = show();
    show();
    // With a timeout of zero this only asks. The first picture must be finished by the time the
    // second has been swapped.
    EXPECT_EQ(glClientWaitSync(first, 0, 0), GLenum(GL_ALREADY_SIGNALED));
}

}
}
