/*
 * Command-line tool that checks game data and assets and, given output folders, packs the assets
 * into bundles. main checks the arguments and catches exceptions; Run collects the mistakes of
 * both checks, prints them to stderr and decides the result. The exit code is 0 without mistakes,
 * 1 for mistakes or an exception and 2 for wrong usage.
 */
#include "engine/Frame.h"
#include "engine/assets/Assets.h"
#include "engine/assets/BundleBuilder.h"
#include "staticdata/tables/GameDataCheck.h"

#include <fmt/core.h>

#include <string>
#include <vector>

namespace {

using namespace Engine;

constexpr const char* Usage = R"(Checks the assets and packs them.

    bundler SOURCES                     only checks
    bundler SOURCES BUNDLES PACKAGED    writes the bundles to download and those that ship with the app
)";

int Run(const std::vector<std::string>& folders) {
    Assets::Start();
    std::set<Mistake> mistakes = Common::StaticInfo::CheckGameData(folders[0]);
    // Mistakes in the game data prevent packing, but the assets are still checked, so one run
    // reports both kinds.
    const BundleBuilder::Result result =
        folders.size() == 1 || !mistakes.empty()
            ? BundleBuilder::Result{.Mistakes = BundleBuilder::Check(folders[0])}
            : BundleBuilder::Build(
                  {.SourceFolder = folders[0], .BundlesFolder = folders[1], .PackagedFolder = folders[2]});
    Quit();
    // The set drops duplicates, so a mistake found by both checks is printed once.
    mistakes.insert(result.Mistakes.begin(), result.Mistakes.end());
    for (const Mistake& mistake : mistakes)
        fmt::print(stderr, "{}\n", mistake.ToText());
    if (!result.Bundles.empty())
        fmt::print("{} bundles are in {}\n", result.Bundles.size(), folders[1]);
    return mistakes.empty() ? 0 : 1;
}

}

int main(int count, char** arguments) {
    const std::vector<std::string> folders(arguments + 1, arguments + count);
    // The count is tested first, so folders[0] exists when its first character is read.
    if ((folders.size() != 1 && folders.size() != 3) || folders[0].starts_with('-')) {
        fmt::print(stderr, "{}", Usage);
        return 2;
    }
    try {
        return Run(folders);
    } catch (const std::exception& error) {
        fmt::print(stderr, "{}\n", error.what());
        return 1;
    }
}
