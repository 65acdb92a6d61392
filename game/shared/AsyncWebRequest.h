#pragma once

#include <string>

#include "engine/async/Promise.h"
#include "engine/async/RoutineRunner.h"
#include "engine/net/Http.h"

// Downloads of text files. Each answers the body, or rejects with one of the two reasons. With the owner the
// request ends, and its promise stays without an answer.
namespace Game::Systems::AsyncWebRequest {

// The server answered, but not with the file.
inline constexpr std::string_view notFound = "NotFoundException";
// No answer came.
inline constexpr std::string_view networkError = "NetworkErrorException";

// `timeoutSeconds`: 0 for none of its own.
Engine::Promise<std::string> Download(Engine::HttpClient& http, const std::string& address,
                                      const Engine::Lifetime::Token& owner, double timeoutSeconds = 0);

// Never gives up while no answer comes: asks again after each pause, in real time.
Engine::Promise<std::string> DownloadUntilSuccess(Engine::HttpClient& http, Engine::RoutineRunner& runner,
                                                  const std::string& address,
                                                  const Engine::Lifetime::Token& owner, double pauseSeconds);

}  // namespace Game::Systems::AsyncWebRequest
