#include "app/Application.h"
#include "engine/base/Errors.h"
#include "engine/device/Files.h"
#include "tests/support/TemporaryFolder.h"

#include <gmock/gmock.h>

#include <array>

TEST(Application, OptionsThatItCannotTakeAreNamed) {
    const std::array good{"--host=127.0.0.1:80", "--data=/tmp/a=b", "--ahead=-60", "--battle"};
    const auto options = App::Application::Options::Parse(good);
    EXPECT_EQ(options.ContentHost, "127.0.0.1:80");
    EXPECT_EQ(options.DataFolder, "/tmp/a=b");
    EXPECT_EQ(options.SecondsAhead, -60);
    EXPECT_TRUE(options.Battle);
    EXPECT_FALSE(options.Verbose);

    const std::pair<const char*, const char*> bad[] = {
        {"--fast", "--fast"}, {"--ahead=soon", "soon"}, {"--ahead=99999999999999", "99999999999999"}};
    for (const auto& [option, named] : bad)
        try {
            App::Application::Options::Parse({&option, 1});
            ADD_FAILURE() << option;
        } catch (const Engine::Error& error) {
            EXPECT_TRUE(std::string(error.what()).contains(named)) << error.what();
        }
}

TEST(Application, ItDoesNotStartWhereItWouldReplaceAnAccount) {
    const TemporaryFolder device;
    const auto whyNot = [&]() -> std::string {
        try {
            const App::Application client({.DataFolder = device.Path()});
            return "It starts";
        } catch (const Engine::Error& error) {
            return error.what();
        }
    };
    {
        const auto running = Engine::Files::Claim(device.Path());
        EXPECT_EQ(whyNot(), "It is running already, in another window");
    }
    constexpr const char* secret = "/proc/sys/vm/drop_caches"; // not even root may read it
    std::filesystem::create_symlink(secret, device / "settings.json");
    EXPECT_THAT(whyNot(),
                testing::HasSubstr("settings.json: Permission denied.\nYour account is in this file"));
}
