#pragma once

#include "engine/base/Errors.h"
#include "engine/base/TypeName.h"

#include <cmath>
#include <limits>
#include <type_traits>
#include <utility>

namespace Common::Generic {

// A conversion between numbers and enumerations that throws OverflowError where the value does not fit.
template <class TTo>
class ValueCastTo {
public:
    template <class TFrom>
    static constexpr TTo From(const TFrom& from) {
        if constexpr (std::is_enum_v<TFrom>)
            return From(std::to_underlying(from));
        else if constexpr (std::is_enum_v<TTo>)
            return TTo(ValueCastTo<std::underlying_type_t<TTo>>::From(from));
        else if (Fits(from))
            return static_cast<TTo>(from);
        throw Engine::OverflowError("The value does not fit into " + Engine::TypeName<TTo>());
    }

private:
    template <class TFrom>
    static constexpr bool Fits(const TFrom& from) {
        if constexpr (std::is_integral_v<TTo> && std::is_integral_v<TFrom>) {
            return std::in_range<TTo>(from);
        } else if constexpr (std::is_integral_v<TTo> && std::is_floating_point_v<TFrom>) {
            // The fraction is cut off first. Both bounds are powers of two or zero, so they are exact.
            const auto whole = std::trunc(static_cast<double>(from));
            const double beyond = std::ldexp(1.0, std::numeric_limits<TTo>::digits);
            return whole >= static_cast<double>(std::numeric_limits<TTo>::min()) && whole < beyond;
        } else {
            return true;
        }
    }
};

}
