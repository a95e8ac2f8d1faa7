/*
 * Formats messages and hands them to the engine's log. Plain calls pass the text through, while
 * the tag calls wrap it first and then go on through Log or LogWarning; exceptions are logged as
 * type and text. The only shared state is the time of the last LogTime call.
 */
#include "foundation/core/Debug.h"

#include "engine/base/Clock.h"
#include "engine/base/TypeName.h"

#include <atomic>

namespace {

constexpr std::string_view nickname = "[]";

std::atomic<float> previousTime = 0;

std::string Tagged(std::string_view tag, std::string_view message) {
    return fmt::format("# {} #{}{}", tag, nickname, message);
}

}

std::string Debug::Prefixed(std::string_view message) {
    return fmt::format("{}{}", nickname, message);
}

void Debug::Log(std::string_view message) {
    Engine::Log::Write(Engine::Log::Level::Info, message);
}
void Debug::LogWarning(std::string_view message) {
    Engine::Log::Write(Engine::Log::Level::Warning, message);
}
void Debug::LogError(std::string_view message) {
    Engine::Log::Write(Engine::Log::Level::Error, message);
}

void Debug::LogException(const std::exception& exception) {
    Engine::Log::Error("{}: {}", Engine::TypeNameOf(exception), exception.what());
}

void Debug::LogException(const std::exception_ptr& exception) {
    // The exception behind the pointer can only be examined by throwing it again; a null pointer
    // throws nothing and logs nothing.
    try {
        if (exception != nullptr)
            std::rethrow_exception(exception);
    } catch (const std::exception& error) {
        LogException(error);
    } catch (...) {
        LogError("An exception of unknown kind");
    }
}

void Debug::FilterLog(std::string_view tag, std::string_view message) {
    Log(Tagged(tag, message));
}
void Debug::FilterLogWarning(std::string_view tag, std::string_view message) {
    LogWarning(Tagged(tag, message));
}

void Debug::LogTime(std::string_view message) {
    const auto now = static_cast<float>(Engine::Clock::SteadySeconds());
    // One atomic step, so that two threads never measure from the same earlier call. The first
    // elapsed time equals the clock itself, as the stored value starts at 0.
    const float before = previousTime.exchange(now);
    Log(fmt::format("{}{}CurTime : {}ElapsedTime : {}", nickname, message, now, now - before));
}
