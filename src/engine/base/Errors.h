#pragma once

#include <cerrno>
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
// Reading or writing a file failed; the cause is the system's error number, where there is one.
class FileError : public Error {
public:
    explicit FileError(const std::string& message, int cause = 0) : Error(message), _cause(cause) {}
    int Cause() const { return _cause; }
    // The player can do something about this one.
    bool IsDiskFull() const { return _cause == ENOSPC || _cause == EDQUOT; }

private:
    int _cause;
};
class FileNotFoundError : public FileError {
public:
    using FileError::FileError;
};

// A Ref was followed whose target has been destroyed, or that never had one.
class MissingObject : public NullReferenceError {
public:
    using NullReferenceError::NullReferenceError;
};

}
