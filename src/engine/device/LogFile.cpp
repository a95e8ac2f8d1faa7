#include "engine/device/LogFile.h"

#include "engine/base/Log.h"

#include <spdlog/logger.h>
#include <spdlog/sinks/rotating_file_sink.h>

#include <atomic>

namespace Engine {
namespace {

// In the order of Log::Level.
constexpr spdlog::level::level_enum levels[] = {spdlog::level::debug, spdlog::level::info,
                                                spdlog::level::warn, spdlog::level::err};

}

struct LogFile::State {
    std::string Path;
    std::atomic<bool> Failed = false;
    std::unique_ptr<spdlog::logger> Writer;

    State(std::string path, size_t mostBytes) : Path(std::move(path)) {
        try {
            Writer = std::make_unique<spdlog::logger>(
                "file", std::make_shared<spdlog::sinks::rotating_file_sink_mt>(Path, mostBytes, 1));
            Writer->set_pattern("%Y-%m-%d %H:%M:%S.%e %L [%t] %v");
            Writer->set_level(spdlog::level::debug);
            Writer->flush_on(spdlog::level::debug); // what comes before a crash or a kill is wanted most
            Writer->set_error_handler([this](const std::string& reason) { Fail(reason); });
        } catch (const spdlog::spdlog_ex& error) {
            Fail(error.what());
        }
    }

    // A full disk must not stop the client, nor fill its console with the same complaint for every line.
    void Fail(const std::string& reason) {
        if (!Failed.exchange(true))
            Log::Error("The log is no longer kept in {}: {}", Path, reason);
    }
};

LogFile::LogFile(std::string path, size_t mostBytes)
    : _state(std::make_shared<State>(std::move(path), mostBytes)) {
    _sink = Log::AddSink([state = _state](const Log::Line& line) {
        if (!state->Failed)
            state->Writer->log(levels[int(line.Severity)], "{}", line.Text);
    });
}

LogFile::~LogFile() {
    Log::RemoveSink(_sink);
}

}
