/*
 * Times the loading of both table sets by fresh managers against a bare parse of the same files. A
 * remembering bundle service stands between the managers and the files: the loading fills its
 * Texts, and ParseAll then walks that map, so both sides work on the same text.
 */
#include "benchmarks/support/CompareWithParsing.h"
#include "engine/base/Log.h"
#include "staticdata/tables/TableFile.h"
#include "tests/support/GameData.h"

#include <benchmark/benchmark.h>
#include <nlohmann/json.hpp>
#include <pugixml.hpp>

namespace Common::StaticInfo {
namespace {

// Remembers what is asked for, so that finding the files costs next to nothing the second time.
class RememberingBundles : public Utility::IBundleService {
public:
    RememberingBundles() { _bundles.Content = GameDataFiles(); }

    std::optional<std::string> LoadText(const std::string& path) override {
        // A file that is missing makes value() throw. The right side is evaluated first, so no
        // empty entry is left behind.
        if (!Texts.contains(path))
            Texts[path] = _bundles.LoadText(path).value();
        return Texts.at(path);
    }
    std::vector<std::string> GetAssetNames(const std::string& path) override {
        if (!_names.contains(path))
            _names[path] = _bundles.GetAssetNames(path);
        return _names.at(path);
    }

    std::unordered_map<std::string, std::string> Texts;

private:
    MemoryBundles _bundles;
    std::unordered_map<std::string, std::vector<std::string>> _names;
};

void LoadAll() {
    // Both managers go at the end of the call, so freeing them is part of the timed work.
    StaticInfoManager common;
    MonoStaticInfoManager mono;
    common.Init("static_data/common:", false, true, false);
    mono.Init("static_data/mono:", false, true, false);
}

void ParseAll(const std::unordered_map<std::string, std::string>& files) {
    for (const auto& [path, text] : files) {
        if (TableFile::IsJson(path)) {
            // The last two arguments let errors throw and let comments in the files pass.
            benchmark::DoNotOptimize(nlohmann::json::parse(text, nullptr, true, true));
        } else {
            pugi::xml_document document;
            benchmark::DoNotOptimize(document.load_buffer(text.data(), text.size()));
        }
    }
}

// Both data sets against the libraries' bare parsing of the same files; the ratio should stay below 2.
void LoadingAllTables(benchmark::State& state) {
    Engine::Log::SetConsoleLevel(Engine::Log::Level::Warning);
    LoadGameData(); // the orbs ask the shared registry for their cards
    const auto bundles = std::make_shared<RememberingBundles>();
    Utility::FileUtil::BundleService = bundles;
    // This load is not timed. It fills Texts, so that the timed ones do not pay for finding the
    // files.
    LoadAll();

    CompareWithParsing(state, LoadAll, [&] { ParseAll(bundles->Texts); });
    size_t bytes = 0;
    for (const auto& [path, text] : bundles->Texts)
        bytes += text.size();
    state.counters["files"] = static_cast<double>(bundles->Texts.size());
    state.counters["bytes"] = static_cast<double>(bytes);
}
BENCHMARK(LoadingAllTables)->UseManualTime()->Unit(benchmark::kMillisecond);

}
}
