#pragma once

#include <stdexcept>
#include <string>

namespace Engine {

// What went wrong, as a kind that callers may tell apart. The message names the thing it happened to.
class Error : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

class ArgumentError : public Error {
public:
    using Error::Error;
};
class DuplicateKeyError : public ArgumentError {
public:
    using ArgumentError::ArgumentError;
};
class KeyNotFoundError : public Error {
public:
    using Error::Error;
};
class IndexError : public Error {
public:
    using Error::Error;
};
class NullReferenceError : public Error {
public:
    using Error::Error;
};
class InvalidCastError : public Error {
public:
    using Error::Error;
};
class InvalidOperationError : public Error {
public:
    using Error::Error;
};
class FormatError : public Error {
public:
    using Error::Error;
};
class OverflowError : public Error {
public:
    using Error::Error;
};
class NotSupportedError : public Error {
public:
    using Error::Error;
};
class NotImplementedError : public Error {
public:
    using Error::Error;
};
class FileNotFoundError : public Error {
public:
    using Error::Error;
};

// A Ref was followed whose target has been destroyed, or that never had one.
class MissingObject : public NullReferenceError {
public:
    using NullReferenceError::NullReferenceError;
};

}
