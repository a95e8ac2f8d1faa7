#include "engine/ui/Slider.h"
#include "lobby/shell/spare/SmallWidgets.h"
#include "tests/support/ClientTest.h"

#include <gmock/gmock.h>

using namespace UI2::Lobby;

namespace {

TEST_F(ClientTest, ABatteryLightShowsOneOfItsPictures) {
    const auto light = Build<BatteryLight>(R"(<Object><BatteryLight On="Lit" Off="Dark"/>
        <Object name="Lit"><Picture/></Object><Object name="Dark"><Picture/></Object></Object>)");
    light->SetOn();
    EXPECT_TRUE(IsShown("Lit") && !IsShown("Dark"));
    light->SetOff();
    EXPECT_TRUE(IsShown("Dark") && !IsShown("Lit"));
}

TEST_F(ClientTest, AnElixirSliderTellsOnlyWhereItWasLetGo) {
    const auto slider = Build<ElixirSlider>(R"(<Object name="Elixir" size="440 60"><Picture/>
        <ElixirSlider handle="Track/Handle"/>
        <Object name="Track" size="400 60"><Object name="Handle" size="40"><Picture/></Object></Object></Object>)");
    std::vector<float> told;
    slider->OnMouseUp.Add([&](float value) { told.push_back(value); });
    slider->SetValue(0.25f);
    Hold("Elixir");
    EXPECT_THAT(told, testing::IsEmpty());
    Release();
    EXPECT_THAT(told, testing::ElementsAre(testing::FloatNear(0.5f, 0.01f)));
}

}
