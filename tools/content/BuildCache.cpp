#include "tools/content/BuildCache.h"

#include "engine/data/Encoding.h"
#include "engine/data/Files.h"

namespace Content {

std::string BuildCache::Get(const std::string& source, const std::function<std::string()>& make) const {
    const auto file = _folder / Engine::ToHex(Engine::Md5(source));
    if (auto kept = Engine::Files::Read(file)) return std::move(*kept);
    std::string made = make();
    // Two equal sources may be made at the same time.
    std::lock_guard lock(_writing);
    Engine::Files::Write(file, made);
    return made;
}

}  // namespace Content
