#pragma once

#include "engine/assets/Mistakes.h"

#include <string>
#include <vector>

// From the folder assets/ to what is shipped. Assets::Start must have run.
namespace Engine::BundleBuilder {

// The names of the bundles below a source folder, in order, "packaged" among them.
std::vector<std::string> FindBundles(const std::string& sourceFolder);

// Reads every asset and builds every template and scene once, without running a step of them.
std::vector<Mistake> Check(const std::string& sourceFolder);

struct Order {
    std::string SourceFolder;
    // Gets one file a bundle, under the bundle's name, and the index. Bundles of earlier builds that no
    // longer exist are removed.
    std::string BundlesFolder;
    // Gets what ships with the app, see Packaged.h.
    std::string PackagedFolder;
    std::string IndexName = "android";
};

struct Result {
    std::vector<Mistake> Mistakes;    // with any, nothing is written
    std::vector<std::string> Bundles; // the files below BundlesFolder, in order; the index is the last
};

// The same sources give the same bytes. FileError when something cannot be written.
Result Build(const Order& order);

}
