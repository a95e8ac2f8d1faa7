/*
 * Runs the game data check and the bundle builder's check over the asset folder and reports each
 * mistake at its own file and line.
 */
#include "engine/assets/BundleBuilder.h"
#include "staticdata/tables/GameDataCheck.h"
#include "tests/folders/Folders.h"
#include "tests/support/ClientTest.h"

namespace Engine {
namespace {

using AssetFolderTest = ClientTest;

TEST_F(AssetFolderTest, HoldsNoMistake) {
    // The set merges mistakes that both checks find.
    std::set<Mistake> mistakes = Common::StaticInfo::CheckGameData(SourcePath("assets"));
    for (const Mistake& mistake : BundleBuilder::Check(SourcePath("assets")))
        mistakes.insert(mistake);
    for (const Mistake& mistake : mistakes)
        ADD_FAILURE_AT(mistake.File.c_str(), mistake.Line) << mistake.Text;
}

}
}
