#pragma once

#include <stdexcept>
#include <string>

namespace Engine {

/// Everything that this system throws on purpose.
class Error : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

class ArgumentError : public Error {
public:
    using Error::Error;
};

class ArgumentNullError : public ArgumentError {
public:
    explicit ArgumentNullError(const std::string& parameter)
        : ArgumentError("Value cannot be null. Parameter name: " + parameter) {}
};

class InvalidCastError : public Error {
public:
    using Error::Error;
};

class KeyNotFoundError : public Error {
public:
    using Error::Error;
};

class FormatError : public Error {
public:
    using Error::Error;
};

/// A promise inside the program was broken, for example an operation at the wrong time.
class InvalidOperationError : public Error {
public:
    using Error::Error;
};

class ObjectDestroyedError : public InvalidOperationError {
public:
    using InvalidOperationError::InvalidOperationError;
};

class IoError : public Error {
public:
    using Error::Error;
};

class FileNotFoundError : public IoError {
public:
    using IoError::IoError;
};

}  // namespace Engine
