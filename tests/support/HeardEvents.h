#pragma once

#include "foundation/events/EventAttributeType.h"
#include "foundation/events/EventSystem.h"

// Notes which of some events are sent while it lives, in order.
//
//     HeardEvents<EventAttributeType::OnDead> heard;
template <Events::EventAttributeType... Types>
class HeardEvents : public Engine::Object, public Events::IEventReceiver {
public:
    HeardEvents() { Events::EventSystem::Instance()->Register(this); }
    ~HeardEvents() override { Events::UnregisterFromEvents(this); }

    // Those since the last call.
    std::vector<Events::EventAttributeType> Take() { return std::exchange(_heard, {}); }
    // Sees each one's record, which may be none.
    std::function<void(Events::EventParamType*)> Look;

    const Events::EventHandlers& GetEventHandlers() const override {
        static const Events::EventHandlers handlers = {Events::Handler<&HeardEvents::Hear<Types>>(Types)...};
        return handlers;
    }

private:
    template <Events::EventAttributeType Type>
    void Hear(Events::EventParamType* record) {
        _heard.push_back(Type);
        if (Look)
            Look(record);
    }

    std::vector<Events::EventAttributeType> _heard;
};

// Keeps a copy of each record of one event.
//
//     HeardRecords<EventAttributeType::OnMoveMenu, OnMoveMenuParam> moves;
//     ...
//     EXPECT_EQ(moves.Last().SubPageIndex, 3);
template <Events::EventAttributeType Type, class Record>
struct HeardRecords : HeardEvents<Type> {
    HeardRecords() {
        this->Look = [this](Events::EventParamType* record) {
            if (record != nullptr)
                All.push_back(dynamic_cast<Record&>(*record));
        };
    }
    const Record& Last() const { return All.at(All.size() - 1); }

    std::vector<Record> All;
};
