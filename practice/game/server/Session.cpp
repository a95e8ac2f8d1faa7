/*
 * Plays the server's end of one client connection and works ordered faults into its traffic. Poll
 * takes the time, sends what is due, then cuts the received bytes into frames; Receive decodes
 * each and passes it to the handler, or does to it what the Faults object orders. Outgoing
 * messages go through Send into one queue, which Flush empties from the front as their times come.
 * Both directions share _now and _isSilent, so delayed traffic needs Poll to be called again and
 * again.
 */
#include "practice/game/server/Session.h"

#include "engine/base/Log.h"
#include "practice/game/match/Match.h"
#include "protocol/MessageCatalogue.h"
#include "protocol/frames/FrameReader.h"
#include "protocol/frames/MessageEncoder.h"
#include "protocol/frames/MessageId.h"

namespace Practice::Game {
namespace {

using namespace Common::Protocol;

constexpr double LongestSilence = 15; // between two pings, which come every three seconds

// Throws FormatError.
std::unique_ptr<Message> ReadRequest(std::string_view frame) {
    const std::optional<Payload> payload = ReadPayload(frame);
    for (const MessageInfo& kind : BattleMessages()) {
        // An absent payload matches nothing and ends in the throw below, as does the id of a
        // message that goes only to the client.
        if (payload && (kind.Way == Route::ToServer || kind.Way == Route::BothWays) &&
            MessageId(kind.Name) == payload->Id) {
            std::unique_ptr<Message> request = MakeMessage(kind.Name);
            Decode(*request, payload->Body);
            return request;
        }
    }
    throw Engine::FormatError(fmt::format("A frame of {} bytes is no request", frame.size()));
}

}

Session::Session(std::unique_ptr<Connection> connection, Faults& faults, double now)
    : _connection(std::move(connection)), _faults(faults), _now(now) {}

void Session::Poll(double now, const Handler& handle) {
    _now = now;
    Flush();
    _connection->Poll();
    if (_delayedRequest != nullptr && now >= _readsFrom)
        handle(*std::exchange(_delayedRequest, nullptr));

    const std::string received = std::exchange(_connection->Received, {});
    std::string_view unread = received;
    try {
        // A delayed request stops the reading, so that those behind it keep their order; their
        // bytes go back into Received. Once silent, the bytes are dropped instead.
        while (_delayedRequest == nullptr && !_isSilent) {
            const std::optional<std::string_view> frame = ReadFrame(unread);
            if (!frame)
                break;
            Receive(*frame, handle);
        }
        if (!_isSilent)
            _connection->Received = unread;
    } catch (const CorruptedFrameException& error) {
        Engine::Log::Warning("Game server: {}", error.what());
        Close();
    }
    // Counts only from the first ping on: with the last one at 100, it closes once now is past
    // 115. A silent session that has pinged reads no more of them and so ends here too.
    if (_lastPing && now - *_lastPing > LongestSilence)
        Close();
}

void Session::Receive(std::string_view frame, const Handler& handle) {
    std::unique_ptr<Message> request;
    try {
        request = ReadRequest(frame);
    } catch (const Engine::FormatError& error) {
        return Engine::Log::Warning("Game server: {}", error.what());
    }
    if (NameOf(*request) == "Ping")
        _lastPing = _now;
    const std::optional<Fault> fault = _faults.Meet(Pid, NameOf(*request), true);
    if (!fault)
        return handle(*request);

    switch (fault->What) {
    case Fault::CutAfter:
        // Closed before the handler runs, so that the request takes effect but Send finds no open
        // connection for the answer.
        Close();
        handle(*request);
        [[fallthrough]];
    case Fault::CutBefore:
    case Fault::CutInside:
        Close();
        [[fallthrough]];
    case Fault::Silence:
        _isSilent = true;
        break;
    case Fault::Delay:
        _delayedRequest = std::move(request);
        _readsFrom = _now + fault->Seconds;
        break;
    case Fault::Duplicate:
        handle(*request);
        handle(*request);
        break;
    case Fault::Loss:
    case Fault::Damage:
    case Fault::Trickle:
        break; // strike no request
    }
}

void Session::Send(const Message& message) {
    Send(NameOf(message), MessageEncoder::MakePayload(message));
}

void Session::SendLog() {
    if (Playing == nullptr)
        return;
    const std::vector<SentMessage>& log = Playing->SeatOf(Side).Log;
    // NextInLog moves on even when Send drops the message, so this loop does not offer a lost
    // entry again.
    for (; NextInLog < log.size(); ++NextInLog)
        Send(log[NextInLog].Name, log[NextInLog].Payload);
}

void Session::Send(std::string_view name, std::string_view payload) {
    if (_isSilent || !IsOpen())
        return;
    Outgoing frame{MessageEncoder::Encode(payload), _now + _faults.Lateness};
    if (const std::optional<Fault> fault = _faults.Meet(Pid, name, false)) {
        if (fault->What == Fault::Loss)
            return;
        if (fault->What == Fault::Trickle)
            return Trickle(frame, fault->Seconds);
        if (fault->What == Fault::Damage)
            frame.Bytes = MessageEncoder::Encode(payload.substr(0, payload.size() - 1));
        if (fault->What == Fault::CutInside)
            frame.Bytes.resize(frame.Bytes.size() / 2);
        else if (fault->What == Fault::CutBefore || fault->What == Fault::Silence)
            frame.Bytes.clear();
        else if (fault->What == Fault::Delay)
            frame.LeavesAt += fault->Seconds;
        // Relies on the order of Fault's values: whatever comes up to CutAfter ends the
        // connection. The frame is queued even when emptied, so that the close waits for those
        // ahead of it.
        frame.IsLast = fault->What <= Fault::CutAfter;
        _isSilent = frame.IsLast || fault->What == Fault::Silence;
    }
    _outgoing.push_back(std::move(frame));
    Flush();
}

void Session::Trickle(const Outgoing& frame, double seconds) {
    constexpr size_t Pieces = 50;
    // The added 1 keeps the step above zero, or the loop would never end: 120 bytes make 40 pieces
    // of 3, the last leaving after 117/120 of the time.
    const size_t size = frame.Bytes.size() / Pieces + 1;
    for (size_t at = 0; at < frame.Bytes.size(); at += size)
        _outgoing.push_back({frame.Bytes.substr(at, size),
                             frame.LeavesAt + seconds * double(at) / double(frame.Bytes.size())});
}

void Session::HangUp() {
    _isHangingUp = true;
    Flush();
}

void Session::Flush() {
    // Looks only at the front, so a delayed frame also holds back those queued after it and the
    // order stays.
    for (; !_outgoing.empty() && _now >= _outgoing.front().LeavesAt; _outgoing.pop_front()) {
        _connection->Send(_outgoing.front().Bytes);
        if (_outgoing.front().IsLast)
            Close();
    }
    if (_isHangingUp && _outgoing.empty())
        _connection->HangUp();
}

}
