#include "engine/Frame.h"
#include "engine/assets/Assets.h"
#include "engine/assets/BundleBuilder.h"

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
    const BundleBuilder::Result result =
        folders.size() == 1
            ? BundleBuilder::Result{.Mistakes = BundleBuilder::Check(folders[0])}
            : BundleBuilder::Build(
                  {.SourceFolder = folders[0], .BundlesFolder = folders[1], .PackagedFolder = folders[2]});
    Quit();
    for (const Mistake& mistake : result.Mistakes)
        fmt::print(stderr, "{}\n", mistake.ToText());
    if (!result.Bundles.empty())
        fmt::print("{} bundles are in {}\n", result.Bundles.size(), folders[1]);
    return result.Mistakes.empty() ? 0 : 1;
}

}

int main(int count, char** arguments) {
    const std::vector<std::string> folders(arguments + 1, arguments + count);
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
