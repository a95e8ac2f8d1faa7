/*
 * Gathers timings as text in one buffer, from the start of a run to its end. A scope notes the
 * time when it is made and puts its entry when it is destroyed, so nested scopes report the inner
 * one first.
 */
#include "foundation/spare/Profiler.h"

#include "engine/base/Clock.h"

#include <fmt/format.h>

#include <utility>

namespace Common::Simulation {
namespace {

class ProfileScope : public IProfileScope {
public:
    ProfileScope(Profiler& profiler, std::string name) : _profiler(profiler), _name(std::move(name)) {}
    // A scope still open at OnEndSimulation misses that report and lands in the next one.
    ~ProfileScope() override {
        const int64_t elapsed = Engine::Clock::SteadyMilliseconds() - _start;
        _profiler.Put(fmt::format("[{}] elapsed : {}ms", _name, elapsed));
    }

private:
    Profiler& _profiler;
    std::string _name;
    int64_t _start = Engine::Clock::SteadyMilliseconds();
};

}

void Profiler::OnStartSimulation() {
    _start = Engine::Clock::SteadyMilliseconds();
}

void Profiler::Put(std::string_view str) {
    _sb.append(str).append(" | ");
}

std::string Profiler::OnEndSimulation() {
    Put(fmt::format("Simulation elapsed : {}ms", Engine::Clock::SteadyMilliseconds() - _start));
    // The exchange empties the buffer while handing it out, so the next run starts afresh; the id
    // stays.
    return _id + std::exchange(_sb, {});
}

std::unique_ptr<IProfileScope> Profiler::CreateScope(std::string name, bool notNull) {
    // The caller gets an object either way and need not test for null.
    if (!notNull)
        return std::make_unique<NullProfileScope>();
    return std::make_unique<ProfileScope>(*this, std::move(name));
}

}
