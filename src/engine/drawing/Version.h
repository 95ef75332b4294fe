#pragma once

#include <atomic>
#include <cstdint>

namespace Engine {

/// Tells whether something still is as it was: no two states of any two things have the same number.
class Version {
public:
    Version() { Change(); }
    Version(const Version&) : Version() {}
    Version& operator=(const Version&) {
        Change();
        return *this;
    }

    void Change() { _number = ++_last; }
    std::uint64_t GetNumber() const { return _number; }
    /// One number for a list of things, taken in one by one.
    static std::uint64_t Join(std::uint64_t all, std::uint64_t next) {
        all = (all ^ next) * 0x9E3779B97F4A7C15u;
        return all ^ (all >> 32);
    }

private:
    /// Pictures are also made beside the main thread.
    inline static std::atomic<std::uint64_t> _last = 0;
    std::uint64_t _number;
};

}  // namespace Engine
