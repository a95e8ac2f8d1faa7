/*
 * These tests ask the shared DataAssetSharer for animation curves that come from an XML asset in a
 * bundle held in memory. Each installs its bundles before the first request, since that request
 * needs the asset. A missing or damaged asset must give an empty set of curves and not an
 * exception.
 */
#include "staticdata/tables/AnimationCurves.h"
#include "staticdata/tables/DataAssetSharer.h"

#include "engine/Frame.h"
#include "tests/support/CaughtLog.h"
#include "tests/support/MemoryBundles.h"

#include <gtest/gtest.h>

namespace Pool {
namespace {

class DataAssetSharerTest : public testing::Test {
protected:
    // The sharer is one shared instance, so the engine is shut down before the next test installs
    // other bundles.
    void TearDown() override { Engine::Quit(); }
};

TEST_F(DataAssetSharerTest, SharesTheCurvesOfTheCommonBundle) {
    MemoryBundles::Install({{"static_data/common:AnimationCurves.xml",
                             R"(<AnimationCurves GameStartZoomInCurve="0 1, 1 3">
                                <CameraZoom Id="Near" Curve="0 5"/><CameraZoom Id="Far" Curve="0 9"/></AnimationCurves>)"}});
    const Info::AnimationCurves& curves = DataAssetSharer::Instance()->AnimationCurves();
    // A curve is a list of time and value pairs, so "0 1, 1 3" has the value 3 at time 1.
    EXPECT_EQ(curves.GameStartZoomInCurve(1), 3);
    // Find compares ids by exact case and returns null without a match, hence the check before the
    // curve is used.
    const Engine::Curve* zoom = Info::AnimationCurves::Find(curves.CameraZooms, "Far");
    ASSERT_NE(zoom, nullptr);
    EXPECT_EQ((*zoom)(0), 9);
    EXPECT_EQ(Info::AnimationCurves::Find(curves.CameraZooms, "far"), nullptr);
}

TEST_F(DataAssetSharerTest, AMissingAssetIsLogged) {
    MemoryBundles::Install();
    // The log must be caught before the request that reports the missing asset.
    const CaughtLog log;
    EXPECT_TRUE(DataAssetSharer::Instance()->AnimationCurves().CameraZooms.empty());
    EXPECT_TRUE(log.Has("AnimationCurves not found, path : static_data/common:AnimationCurves.xml"));
}

TEST_F(DataAssetSharerTest, ADamagedAssetLeavesTheGameWithoutCurves) {
    MemoryBundles::Install({{"static_data/common:AnimationCurves.xml", "<AnimationCurves"}});
    EXPECT_TRUE(DataAssetSharer::Instance()->AnimationCurves().CameraZooms.empty());
}

}
}
