#pragma once

// The orders in which cards can be listed. The settings store holds these numbers.
namespace UI2::SortType {

enum class Type { Arena, Grade, Level, Mana };

}
