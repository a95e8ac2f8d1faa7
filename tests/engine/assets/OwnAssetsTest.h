#pragma once

#include "engine/assets/Assets.h"
#include "engine/assets/Packaged.h"
#include "engine/device/Files.h"
#include "tests/support/ClientTest.h"

#include <gmock/gmock.h>

#include <utility>

// With a source folder of its own in place of the game's, and with mistakes kept for the test to read.
class OwnAssetsTest : public ClientTest {
protected:
    OwnAssetsTest() { Open(Sources.Path()); }

    void TearDown() override {
        ClientTest::TearDown();
        EXPECT_EQ(TakeMistakes(), "");
    }

    void Write(const std::string& file, std::string_view text) {
        Engine::Files::Write(Sources / file, text);
        Open(Sources.Path());
    }
    void Open(const std::string& folder) {
        _bundles.emplace(folder);
        Engine::Assets::SetBundleSource(_bundles->Source());
        Engine::Packaged::SetFolder(folder);
    }

    // A line each: "Panel.xml:3: ...".
    std::string TakeMistakes() { return std::exchange(_mistakes, {}); }
    static std::string LineOf(Engine::Mistake mistake) {
        mistake.File.erase(0, mistake.File.rfind('/') + 1);
        return mistake.ToText() + "\n";
    }

    const TemporaryFolder Sources;

private:
    std::optional<Engine::BundleFolder> _bundles;
    std::string _mistakes;
    const Engine::MistakeCatcher _catcher{
        [this](const Engine::Mistake& mistake) { _mistakes += LineOf(mistake); }};
};
