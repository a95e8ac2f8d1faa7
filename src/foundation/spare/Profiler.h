#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

// Tells in one line where a run of the simulation spent its time.
namespace Common::Simulation {

// The measured work ends when the scope does.
class IProfileScope {
public:
    virtual ~IProfileScope() = default;
};

class IProfiler {
public:
    virtual ~IProfiler() = default;
    virtual void OnStartSimulation() = 0;
    virtual void Put(std::string_view str) = 0;
    // Everything that was put since the last time.
    virtual std::string OnEndSimulation() = 0;
    // One that reports nothing when `notNull` is false.
    virtual std::unique_ptr<IProfileScope> CreateScope(std::string name, bool notNull) = 0;
};

class Profiler : public IProfiler {
public:
    explicit Profiler(std::string id) : _id(std::move(id)) {}

    void OnStartSimulation() override;
    void Put(std::string_view str) override;
    std::string OnEndSimulation() override;
    // The profiler outlives its scopes.
    std::unique_ptr<IProfileScope> CreateScope(std::string name, bool notNull) override;

private:
    std::string _id;
    std::string _sb;
    int64_t _start = 0;
};

class NullProfileScope : public IProfileScope {};

class NullProfiler : public IProfiler {
public:
    void OnStartSimulation() override {}
    void Put(std::string_view) override {}
    std::string OnEndSimulation() override { return {}; }
    std::unique_ptr<IProfileScope> CreateScope(std::string, bool) override {
        return std::make_unique<NullProfileScope>();
    }
};

}
