/*
 * Turns each message into a single line, prints it through spdlog and hands it to the registered
 * sinks. The formatting helpers, WarnOnce and CurrentException all end in Write. One mutex guards
 * the sinks and the texts already told, and it is not held while a sink runs.
 */
#include "engine/base/Log.h"

#include <spdlog/sinks/stdout_color_sinks.h>
#include <spdlog/spdlog.h>

#include <atomic>
#include <map>
#include <memory>
#include <mutex>
#include <set>

namespace Engine::Log {
namespace {

struct Sinks {
    std::mutex Lock;
    // Counts up only, so the id of a removed sink is not given out again.
    int NextId = 1;
    // Shared so that a sink removed while another thread is inside it stays whole.
    std::map<int, std::shared_ptr<Sink>> All;
    // Keeps a copy of each different text, so texts with changing numbers in them would pile up.
    std::set<std::string, std::less<>> Told; // by WarnOnce
};

Sinks& AllSinks() {
    static auto* sinks = new Sinks; // never destroyed: late destructors still log
    return *sinks;
}

spdlog::logger& Console() {
    static auto* console = [] {
        auto* made = new spdlog::logger("client", std::make_shared<spdlog::sinks::stderr_color_sink_mt>());
        made->set_pattern("%H:%M:%S.%e %^%L%$ %v");
        // Debug lines do not show until SetConsoleLevel lets them.
        made->set_level(spdlog::level::info);
        return made;
    }();
    return *console;
}

spdlog::level::level_enum ToConsole(Level level) {
    switch (level) {
    case Level::Debug:
        return spdlog::level::debug;
    case Level::Info:
        return spdlog::level::info;
    case Level::Warning:
        return spdlog::level::warn;
    case Level::Error:
        break;
    }
    return spdlog::level::err;
}

// Texts of strangers come in here too, and whoever could write control characters could write lines of their
// own, or command the console. Those above ASCII have two bytes.
std::string OnOneLine(std::string_view text) {
    std::string line;
    line.reserve(text.size());
    for (size_t at = 0; at < text.size(); ++at) {
        auto byte = uint8_t(text[at]);
        // U+0080 to U+009F are 0xc2 and then 0x80 to 0x9f: the bytes c2 9b come out as "\x9b".
        const bool isHigh = byte == 0xc2 && at + 1 < text.size() && (uint8_t(text[at + 1]) & 0xe0) == 0x80;
        if (isHigh)
            byte = uint8_t(text[++at]);
        if (byte == '\n')
            line += "\\n";
        else if (isHigh || (byte < ' ' && byte != '\t') || byte == 0x7f)
            line += fmt::format("\\x{:02x}", byte);
        else
            line += text[at];
    }
    return line;
}

}

void Write(Level level, std::string_view text) {
    const std::string line = OnOneLine(text);
    // Passed as an argument, since braces in the text would otherwise be read as a format.
    Console().log(ToConsole(level), "{}", line);

    // Sinks are called from this copy after the lock is released, so one may itself log or remove
    // itself without a deadlock.
    std::vector<std::shared_ptr<Sink>> sinks;
    {
        std::lock_guard guard(AllSinks().Lock);
        for (auto& [id, sink] : AllSinks().All)
            sinks.push_back(sink);
    }
    for (auto& sink : sinks)
        (*sink)(Line{level, line});
}

void WarnOnce(std::string_view text) {
    {
        // Ends before Write, which takes the same lock.
        std::lock_guard guard(AllSinks().Lock);
        if (!AllSinks().Told.emplace(text).second)
            return;
    }
    Write(Level::Warning, text);
}

void CurrentException(std::string_view where) {
    try {
        // Rethrows to learn the type; with no exception being handled this would end the program.
        throw;
    } catch (const std::exception& error) {
        Error("{}: {}", where, error.what());
    } catch (...) {
        Error("{}: an exception of unknown kind", where);
    }
}

int AddSink(Sink sink) {
    std::lock_guard guard(AllSinks().Lock);
    const int id = AllSinks().NextId++;
    AllSinks().All.emplace(id, std::make_shared<Sink>(std::move(sink)));
    return id;
}

void RemoveSink(int id) {
    std::lock_guard guard(AllSinks().Lock);
    AllSinks().All.erase(id);
}

void SetConsoleLevel(Level level) {
    Console().set_level(ToConsole(level));
}

}
