/*
 * Carries the data of expedition events: a shared context when one starts or is refreshed, and a
 * response when its result is checked. The models are shared and not copied, so a receiver that
 * changes one changes it for whoever else holds it.
 */
#pragma once

#include "foundation/events/EventAttributeType.h"

#include <memory>
#include <utility>

namespace Lobby {
struct CheckExpeditionResultResponse;
struct ExpeditionContext;
}

// Expeditions: set out, checked, come home.
namespace Events {

struct OnRefreshExpeditionParam : EventParamType {
    OnRefreshExpeditionParam() = default;
    explicit OnRefreshExpeditionParam(std::shared_ptr<Lobby::ExpeditionContext> context)
        : Context(std::move(context)) {}
    std::shared_ptr<Lobby::ExpeditionContext> Context;
};

struct OnStartExpeditionParam : EventParamType {
    OnStartExpeditionParam() = default;
    explicit OnStartExpeditionParam(std::shared_ptr<Lobby::ExpeditionContext> context)
        : Context(std::move(context)) {}
    std::shared_ptr<Lobby::ExpeditionContext> Context;
};

struct OnCheckExpeditionResultParam : EventParamType {
    // Leaves Model null, so a receiver cannot rely on it unless the sender used the other
    // constructor.
    OnCheckExpeditionResultParam() = default;
    explicit OnCheckExpeditionResultParam(std::shared_ptr<Lobby::CheckExpeditionResultResponse> model)
        : Model(std::move(model)) {}
    std::shared_ptr<Lobby::CheckExpeditionResultResponse> Model;
};

}
