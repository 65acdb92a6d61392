#pragma once

#include <string>

namespace TestSupport {

// The bundles of level packs of two levels each, the first with levels 0 and 1. The second level of a pack
// has another scene and other settings for group B.
std::string ScenesOf(int pack);
std::string SettingsOf(int pack);

}  // namespace TestSupport
