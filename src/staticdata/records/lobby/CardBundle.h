/*
 * Pairs a card's id with a number of copies.
 */
#pragma once

namespace Common::StaticData {

struct CardBundle {
    int Id = 0;
    int Count = 0;
};

}
