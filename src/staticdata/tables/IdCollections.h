#pragma once

#include "staticdata/tables/RecordPart.h"
#include "staticdata/tables/VAHeader.h"

#include <algorithm>
#include <vector>

// Effects that a record chooses by an id, such as one voice for each speaker. The first pair with the id
// counts; an id without a pair has no effect.
namespace Common::StaticData {

template <class T>
struct IdAudioPair {
    T Id{};
    std::string Audio;
};
template <class T>
struct IdVisualPair {
    T Id{};
    std::string Visual;
};
template <class T>
struct IdVAPair {
    T Id{};
    RecordPart<VAPathInfo> Info;
};

template <class Pair, class T>
const Pair* FindPair(const std::vector<RecordPart<Pair>>& pairs, const T& id) {
    const auto found = std::ranges::find_if(pairs, [&](const auto& pair) { return pair->Id == id; });
    return found == pairs.end() ? nullptr : found->get();
}

template <class T>
struct IdAudioCollection {
    std::vector<RecordPart<IdAudioPair<T>>> Pairs;

    std::string Get(const T& id) const {
        const auto* pair = FindPair(Pairs, id);
        return pair != nullptr ? pair->Audio : "";
    }
};
template <class T>
struct IdVisualCollection {
    std::vector<RecordPart<IdVisualPair<T>>> Pairs;

    std::string Get(const T& id) const {
        const auto* pair = FindPair(Pairs, id);
        return pair != nullptr ? pair->Visual : "";
    }
};
template <class T>
struct IdVACollection {
    std::vector<RecordPart<IdVAPair<T>>> Pairs;

    VAPathInfo Get(const T& id) const {
        const auto* pair = FindPair(Pairs, id);
        return pair != nullptr && pair->Info != nullptr ? *pair->Info : VAPathInfo();
    }
};

}
