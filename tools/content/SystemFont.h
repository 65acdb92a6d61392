#pragma once

#include <string>

#include "engine/fields/FieldVisitor.h"

namespace Content {

// A font that a Debian package installs; content only names it.
struct SystemFont {
    std::string family;
    std::string style;
    std::string package;
    void Fields(Engine::FieldVisitor& visit) { visit("family", family)("style", style)("package", package); }

    // Both throw ContentError that begins with `place` and says which package is missing.
    std::string Read(const std::string& place) const;
    std::string ReadLicence(const std::string& place) const;
};

}  // namespace Content
