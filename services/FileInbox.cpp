#include "services/FileInbox.h"

#include "engine/data/Files.h"

namespace Services {

Engine::Routine WatchInbox(std::filesystem::path file, std::function<void(const std::string& text)> onText) {
    while (true) {
        co_await Engine::RealSeconds(1);
        const auto text = Engine::Files::Read(file);
        std::error_code error;
        // What cannot be taken away would come again and again.
        if (text && std::filesystem::remove(file, error)) onText(*text);
    }
}

}  // namespace Services
