#include <fmt/format.h>

#include <cstdio>
#include <exception>
#include <map>
#include <string>
#include <string_view>

#include "tools/content/ContentBuilder.h"

namespace {

constexpr std::string_view usage =
    R"(content build --content DIR --out DIR --cache DIR [--packs DIR]
    checks the content and turns it into bundles and, on demand, into the folder tree of a pack server
content check --content DIR --cache DIR
    says what is wrong, and writes nothing
)";

int Fail(std::string_view text) {
    fmt::print(stderr, "{}", text);
    return 2;
}

int Run(std::string_view command, std::map<std::string_view, std::string> options) {
    Content::BuildFolders folders{options["--content"], options["--cache"], options["--out"], {}};
    if (options.contains("--packs")) folders.packs = options["--packs"];
    const bool isBuild = command == "build";
    if (folders.content.empty() || folders.cache.empty() || (isBuild && folders.out.empty()))
        return Fail(usage);

    Content::ContentBuilder builder(folders, Engine::NamesInCode::All());
    const auto errors = isBuild ? builder.Build() : builder.Check();
    for (auto& error : errors) fmt::print(stderr, "{}\n", error);
    return errors.empty() ? 0 : 1;
}

}  // namespace

int main(int count, char** arguments) {
    const std::string_view command = count > 1 ? arguments[1] : "";
    if ((command != "build" && command != "check") || count % 2 != 0) return Fail(usage);
    std::map<std::string_view, std::string> options;
    for (int i = 2; i < count; i += 2) {
        const std::string_view name = arguments[i];
        if (name != "--content" && name != "--out" && name != "--cache" && name != "--packs")
            return Fail(usage);
        options[name] = arguments[i + 1];
    }
    try {
        return Run(command, std::move(options));
    } catch (const std::exception& error) {
        return Fail(fmt::format("{}\n", error.what()));
    }
}
