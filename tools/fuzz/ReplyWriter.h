#pragma once

#include <string>

class FuzzedDataProvider;

namespace Engine {
struct TypeDescription;
}

// Turns a fuzzer's bytes into JSON in the shape of a model, so that most replies get past the reader and
// reach their handler: with parts left out, odd numbers and dates, and now and then broken outright.
class ReplyWriter {
public:
    explicit ReplyWriter(FuzzedDataProvider& bytes) : _bytes(bytes) {}

    std::string Reply(const Engine::TypeDescription& model);

private:
    bool OneIn(int chances);
    std::string Value(const Engine::TypeDescription& type);
    std::string Record(const Engine::TypeDescription& type);
    std::string Items(const Engine::TypeDescription& type);
    std::string Number();

    FuzzedDataProvider& _bytes;
};
