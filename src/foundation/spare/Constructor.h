#pragma once

#include "engine/base/Errors.h"
#include "engine/base/TypeName.h"

#include <any>
#include <functional>
#include <memory>
#include <span>

namespace Common::Utility {

// Makers for classes that are chosen while the program runs: a table from a name to one of these is a factory
// of everything that derives from T.
template <class T>
class Constructor {
public:
    using Delegate = std::function<std::unique_ptr<T>(std::span<const std::any>)>;

    // Calls the constructor with these parameters. An argument of another type is an InvalidCastError, too
    // few are an IndexError, and further ones are ignored.
    template <std::derived_from<T> Class, class First, class... Others>
        requires std::constructible_from<Class, First, Others...>
    static Delegate Compile() {
        return [](std::span<const std::any> arguments) {
            return Make<Class, First, Others...>(arguments, std::index_sequence_for<First, Others...>());
        };
    }

    // Takes no arguments at all.
    template <std::derived_from<T> Class>
        requires std::default_initializable<Class>
    static Delegate CompileDefaultConstructor() {
        return [](std::span<const std::any> arguments) -> std::unique_ptr<T> {
            if (!arguments.empty())
                throw Engine::ArgumentError(Engine::TypeName<Class>() + " is made without arguments");
            return std::make_unique<Class>();
        };
    }

private:
    template <class Class, class... Parameters, size_t... I>
    static std::unique_ptr<T> Make(std::span<const std::any> arguments, std::index_sequence<I...>) {
        if (arguments.size() < sizeof...(Parameters))
            throw Engine::IndexError("Too few arguments to make a " + Engine::TypeName<Class>());
        return std::make_unique<Class>(Argument<Class, Parameters>(arguments[I])...);
    }
    template <class Class, class Parameter>
    static const Parameter& Argument(const std::any& argument) {
        if (const auto* value = std::any_cast<Parameter>(&argument))
            return *value;
        throw Engine::InvalidCastError(Engine::TypeName<Class>() + " is not made from such an argument");
    }
};

}
