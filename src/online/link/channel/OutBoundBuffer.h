#pragma once

#include <cstddef>
#include <span>
#include <string>
#include <string_view>

namespace Net {

// The frames that have not left yet, in their order. Only those that were flushed may leave.
class OutBoundBuffer {
public:
    void AddMessage(std::string_view frame) { _bytes.append(frame); }
    void AddFlush() { _flushed = _bytes.size(); }

    std::span<const std::byte> Flushed() const { return std::as_bytes(std::span(_bytes).first(_flushed)); }
    // So many of the flushed bytes have left.
    void Remove(size_t count) {
        _bytes.erase(0, count);
        _flushed -= count;
    }

private:
    std::string _bytes;
    size_t _flushed = 0;
};

}
