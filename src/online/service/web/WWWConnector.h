#pragma once

#include "engine/routine/Routine.h"
#include "foundation/util/ServerAddress.h"
#include "online/service/web/MessageData.h"

#include <optional>

namespace Lobby {

struct SessionKey;
struct WWWEntity;

using OnResponse = std::function<void(const std::string& text, const WWWEntity& request)>;
using OnError = std::function<void(const std::string& error, const WWWEntity& request)>;

// One prepared request; it can be sent again as it is.
struct WWWEntity {
    std::string Url;
    std::string RestfulApi; // the path with its places unfilled
    Foundation::PathVariables PathVariables;
    MessageData Fields;                     // of the body, as the caller has given them
    std::optional<std::string> RequestBody; // none makes it a GET
    Lobby::OnResponse OnResponse;
    Lobby::OnError OnError; // without one, the log alone hears of a failure
    int TryCount = 0;
    bool HasTimedOut = false;  // the last try
    bool IsHttpError = false;  // its answer: the line is well
    int Status = 0;            // of that answer
    bool IsAnswerLost = false; // of any try: the service may have carried it out
    // Those that have left and brought nothing. One that has taken all its time weighs as much as three.
    int TriesInVain = 0;
    bool IsGivenUp = false; // its handler knows; each later try is the only one
    bool IsInVain() const { return TriesInVain >= 6 || IsGivenUp; }

    // To the lobby service.
    int Number = 0; // the same over all tries
    int Visit = 0;  // to the lobby, from which it was sent
    int ChangesBefore = 0;
    double SentAt = 0; // the last try, by the steady clock
};

// Sends requests to one host. Its routines need the connector no longer, and end with whoever runs them:
//
//     const HostResolver address(url);
//     StartRoutine(WWWConnector(address.Host).Request(address.Uri, std::nullopt, onAnswer, onError));
class WWWConnector {
public:
    static constexpr float TimeOut = 10; // seconds
    // For those whom nobody tells of a failure: no answer to the first try comes after that. All but what
    // runs in the background is sent again a second later.
    static constexpr float LongestAnswer = TimeOut + 1;

    // The scheme of the address decides whether the connection is secure.
    explicit WWWConnector(std::string hostUrl) : _hostUrl(std::move(hostUrl)) {}

    // A POST of the body with the fields that every request carries, or a GET without one. What a callback
    // throws is logged.
    Engine::Routine Request(std::string restfulApi, std::optional<MessageData> body, OnResponse onResponse,
                            OnError onError = nullptr, Foundation::PathVariables pathVariables = {}) const;
    // The same in two steps.
    WWWEntity Prepare(std::string restfulApi, std::optional<MessageData> body,
                      Foundation::PathVariables pathVariables) const;
    Engine::Routine RequestByEntity(WWWEntity request) const;

    // Requests that run in the background, whose failure is not worth a line, a second try or a box.
    static bool IgnoreError(const std::string& restfulApi);
    // Those that come so often that they would fill the log.
    static bool IgnoreLog(const std::string& restfulApi);
    static void LogError(const std::string& error, const WWWEntity& request);

    void SetSessionKey(std::shared_ptr<const SessionKey> key) { _sessionKey = std::move(key); }
    // A request is about to leave with a session that has run out.
    std::function<void()> OnSessionExpire;

private:
    static Engine::Routine Transfer(WWWConnector connector, WWWEntity request);
    bool IsSessionOver() const;
    std::string MakeRequestBody(const std::string& restfulApi, MessageData body) const;

    std::string _hostUrl;
    std::shared_ptr<const SessionKey> _sessionKey;
};

}
