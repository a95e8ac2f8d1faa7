/*
 * Carries the data of events about a player's cards and deck. Each struct holds a model, a list of
 * models or a flag. The constructors that take a result do so by value and move it into place, so
 * a caller who moves its own pointer or list in hands it over without a copy.
 */
#pragma once

#include "foundation/events/EventAttributeType.h"

#include <memory>
#include <utility>
#include <vector>

namespace Lobby {
struct DeckInfo;
struct DeckInfoListModel;
struct MonsterLevelUpResponse;
struct MonsterPellixModel;
}

// The cards that a player owns, and the deck of them.
namespace Events {

struct OnRefreshDeckViewParam : EventParamType {
    OnRefreshDeckViewParam() = default;
    // Explicit, so that a bare list of cards does not turn into event data by itself.
    explicit OnRefreshDeckViewParam(std::vector<std::shared_ptr<Lobby::MonsterPellixModel>> pellixes)
        : Pellixes(std::move(pellixes)) {}
    std::vector<std::shared_ptr<Lobby::MonsterPellixModel>> Pellixes;
};

struct OnChangeDeckOkParam : EventParamType {
    OnChangeDeckOkParam() = default;
    explicit OnChangeDeckOkParam(std::shared_ptr<Lobby::DeckInfo> result) : Result(std::move(result)) {}
    std::shared_ptr<Lobby::DeckInfo> Result;
};

struct OnMonsterLevelUpParam : EventParamType {
    OnMonsterLevelUpParam() = default;
    explicit OnMonsterLevelUpParam(std::shared_ptr<Lobby::MonsterLevelUpResponse> response)
        : Response(std::move(response)) {}
    std::shared_ptr<Lobby::MonsterLevelUpResponse> Response;
};

// Belong to events that nothing sends today.

struct OnChangeDeckListParam : EventParamType {
    std::shared_ptr<Lobby::DeckInfoListModel> DeckInfoListModel;
};

struct OnChangeMonsterPellixInfoParam : EventParamType {
    std::vector<std::shared_ptr<Lobby::MonsterPellixModel>> MonsterList;
};

struct OnUsableCraftParam : EventParamType {
    bool IsUsable = false;
};

}
