#include "benchmarks/support/InFixture.h"
#include "engine/ui/Button.h"
#include "online/requests/clan/MyClan.h"
#include "tests/lobby/chat/ChatTest.h"
#include "tools/fuzz/ReplyWriter.h"
#include "tools/fuzz/Unseen.h"
#include "ui/popups/ClosablePopup.h"

#include <fuzzer/FuzzedDataProvider.h>

#include <cstdlib>

// Whatever the other members of a clan may send, through the real reader into the open chat page. The player
// is the master, whom nobody can kick out. Nothing may crash, be logged as an error or end the membership.
namespace {

using namespace Social;

constexpr int mostMessages = 6;

// By type.
const std::array messageTypes{&Engine::Described<BaseMessage>::Type,
                              &Engine::Described<JoinMessage>::Type,
                              &Engine::Described<LeaveMessage>::Type,
                              &Engine::Described<KickMessage>::Type,
                              &Engine::Described<EmoticonMessage>::Type,
                              &Engine::Described<FriendlyBattleCreateMessage>::Type,
                              &Engine::Described<FriendlyBattleCancelMessage>::Type,
                              &Engine::Described<FriendlyBattleResultMessage>::Type,
                              &Engine::Described<UpdateMemberMessage>::Type,
                              &Engine::Described<BaseMessage>::Type,
                              &Engine::Described<ShareDeckMessage>::Type};

// Mostly of the right shape. Of two members of one name the later counts.
std::string TextOfAMessage(FuzzedDataProvider& bytes, int64_t player) {
    const size_t type = bytes.ConsumeIntegralInRange<size_t>(0, messageTypes.size());
    if (type == messageTypes.size())
        return bytes.ConsumeRandomLengthString();
    const std::string fields = ReplyWriter(bytes).Reply(messageTypes[type]());
    const std::string fresh =
        fmt::format(R"(,"SendAt":{},"OidAccount":{})", Engine::Clock::UtcNow().Ticks(), player);
    return fmt::format(R"({{"MessageType":{0},{1},"MessageType":{0}{2}}})", type,
                       fields.size() > 2 ? fields.substr(1, fields.size() - 2) : R"("":0)",
                       bytes.ConsumeBool() ? fresh : "");
}

struct FuzzedChat : InFixture<ChatTest> {
    FuzzedChat() { OpenChat(); }

    void Take(FuzzedDataProvider bytes) {
        page->OnLeaveClan();
        const CaughtLog lines;
        for (int message = 0; message < mostMessages && bytes.remaining_bytes() > 0; ++message) {
            const int64_t sender = Member(bytes.ConsumeIntegralInRange<size_t>(1, 3)).OidAccount;
            chat->Deliver({std::to_string(sender)}, {TextOfAMessage(bytes, Me().Pid)});
            Step();
        }
        if (IsShown("Details")) {
            Get<Engine::Button>("Details")->Click();
            Get<UI2::ClosablePopup>("FriendBattleResultBox")->Close();
        }
        if (MyClan::Id() == 0 || !ParleyChatManager::IsConnected() || lines.Has("[error]"))
            std::abort();
    }
};

}

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    static auto& chat = StartUnseen<FuzzedChat>();
    chat.Take({data, size});
    return 0;
}
