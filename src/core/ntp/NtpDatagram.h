#pragma once

#include <array>
#include <cstdint>

#include "engine/base/Clock.h"
#include "engine/files/Bytes.h"

namespace Vexly::Ntp {

enum class NtpMode {
    Reserved = 0,
    SymmetricActive = 1,
    SymmetricPassive = 2,
    Client = 3,
    Server = 4,
    Broadcast = 5,
    NtpControlMessage = 6,
    ReservedForPrivateUse = 7,
};
enum class NtpVersion { Unspecified = 0, V1 = 1, V2 = 2, V3 = 3, V4 = 4 };
enum class LeapSecondIndicator { NoWarning = 0, PlusOneSecond = 1, MinusOneSecond = 2, Reserved = 3 };

/// What time servers and their clients send each other: 48 bytes, numbers with the highest byte first.
class NtpDatagram {
public:
    static constexpr std::size_t Size = 48;

    /// Another number of bytes is an ArgumentError.
    explicit NtpDatagram(Engine::ByteView bytes);
    NtpDatagram(NtpMode mode, NtpVersion version, LeapSecondIndicator leapIndicator);

    const std::array<std::uint8_t, Size>& GetBytes() const { return _bytes; }
    /// When the server sent it, in milliseconds since the protocol's year 1900; 0 when it doesn't say.
    std::uint64_t GetTransmitTimestamp() const;

    /// Small timestamps belong to the count that begins anew in 2036.
    static Engine::Clock::Instant ToInstant(std::uint64_t timestamp);

private:
    std::array<std::uint8_t, Size> _bytes{};
};

}  // namespace Vexly::Ntp
