/*
 * Builds the 48-byte query and reads the sending time out of an answer, as milliseconds that
 * ToInstant turns into a calendar time.
 */
#include "core/ntp/NtpDatagram.h"

#include <algorithm>

#include "engine/base/Errors.h"

namespace Vexly::Ntp {

namespace {

constexpr std::size_t TransmitTimestampOffset = 40;

}  // namespace

NtpDatagram::NtpDatagram(Engine::ByteView bytes) {
    if (bytes.size() != Size) throw Engine::ArgumentError("A time server's datagram has 48 bytes");
    std::ranges::copy(bytes, _bytes.begin());
}

NtpDatagram::NtpDatagram(NtpMode mode, NtpVersion version, LeapSecondIndicator leapIndicator) {
    // Client mode, version 4 and no warning give 0 << 6 | 4 << 3 | 3 = 35; the other 47 bytes stay
    // zero.
    _bytes[0] = static_cast<std::uint8_t>(static_cast<int>(leapIndicator) << 6 |
                                          static_cast<int>(version) << 3 | static_cast<int>(mode));
}

std::uint64_t NtpDatagram::GetTransmitTimestamp() const {
    auto read = [this](std::size_t offset) {
        std::uint64_t number = 0;
        for (std::size_t i = 0; i < 4; ++i) number = number << 8 | _bytes[offset + i];
        return number;
    };
    std::uint64_t fraction = read(TransmitTimestampOffset + 4);
    // The fraction counts parts of 2^32 to a second: 2^31 * 1000 >> 32 = 500 ms. It stays below
    // 2^32, so the product fits into 64 bits.
    return read(TransmitTimestampOffset) * 1000 + (fraction * 1000 >> 32);
}

Engine::Clock::Instant NtpDatagram::ToInstant(std::uint64_t timestamp) {
    constexpr std::uint64_t secondsInEra = 1ull << 32;
    // Seconds below 2^31 are taken as the next era: 100 becomes 2^32 + 100.
    if (timestamp / 1000 < secondsInEra / 2) timestamp += secondsInEra * 1000;
    constexpr std::chrono::sys_days epoch = std::chrono::year(1900) / 1 / 1;
    return epoch + std::chrono::milliseconds(timestamp);
}

}  // namespace Vexly::Ntp
