/*
 * Checks how frames are written and read, byte by byte, including frames that arrive in parts.
 */
#include "protocol/frames/FrameReader.h"
#include "protocol/frames/MessageEncoder.h"
#include "protocol/frames/MessageId.h"
#include "tests/protocol/MakeFromText.h"

#include <gtest/gtest.h>

namespace Common::Protocol {
namespace {

// The leading 6 counts four id bytes, high byte first, plus two of body: 0x739ADB2D is 1939528493.
TEST(FrameTest, AFrameIsALengthTheHashOfTheNameAndTheBody) {
    EXPECT_EQ(MessageId("Ping"), 1939528493);
    EXPECT_EQ(MessageId("SessionClosed"), 1749668431);
    EXPECT_EQ(MessageId("WhoAmI"), -1011369350);
    EXPECT_EQ(MessageEncoder::Encode(MessageEncoder::MakePayload(*MakeFromText("Ping", "serial: 1"))),
              "\x06\x73\x9A\xDB\x2D\x08\x01");
}

// Too short a part must stay unread, or the bytes that follow couldn't complete it. With 204 bytes
// to count, the length itself takes two.
TEST(FrameTest, NothingIsTakenUntilAFrameIsWhole) {
    const std::string body(200, 'x');
    const std::string frame = MessageEncoder::Encode("\xC3\xB7\xB6\x7A" + body);
    for (size_t length = 0; length < frame.size(); ++length) {
        std::string_view part(frame.data(), length);
        EXPECT_FALSE(ReadFrame(part));
        EXPECT_EQ(part.size(), length);
    }

    const std::string more = frame + "\x05";
    std::string_view bytes = more;
    const Payload payload = ReadPayload(ReadFrame(bytes).value()).value();
    EXPECT_EQ(payload.Id, static_cast<int32_t>(0xC3B7B67A));
    EXPECT_EQ(payload.Body, body);
    EXPECT_EQ(bytes, "\x05");
    EXPECT_FALSE(ReadPayload("abc"));
}

// The bytes stand for -1, a length without an end, and 2^24 + 1. Besides throwing, each empties
// the view.
TEST(FrameTest, ALengthThatIsNegativeEndlessOrHugeIsRefused) {
    for (std::string_view bytes : {"\xFF\xFF\xFF\xFF\x0F", "\x80\x80\x80\x80\x80", "\x81\x80\x80\x08"}) {
        EXPECT_THROW(ReadFrame(bytes), CorruptedFrameException);
        EXPECT_EQ(bytes, "");
    }
}

}
}
