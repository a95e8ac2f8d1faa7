#include "engine/assets/BundleBuilder.h"
#include "tests/folders/Folders.h"
#include "tests/support/ClientTest.h"

namespace Engine {
namespace {

using AssetFolderTest = ClientTest;

TEST_F(AssetFolderTest, HoldsNoMistake) {
    for (const Mistake& mistake : BundleBuilder::Check(SourcePath("assets")))
        ADD_FAILURE_AT(mistake.File.c_str(), mistake.Line) << mistake.Text;
}

}
}
