/*
 * Makes a uniquely named folder under the system's temporary one and deletes it with its contents
 * on destruction.
 */
#include "tests/support/TemporaryFolder.h"

#include <cstdlib>
#include <stdexcept>
#include <string>

namespace TestSupport {

TemporaryFolder::TemporaryFolder() {
    std::string name = (std::filesystem::temp_directory_path() / "brennvale-XXXXXX").string();
    // mkdtemp replaces the X's within `name` itself, which then holds the real path.
    if (!::mkdtemp(name.data())) throw std::runtime_error("cannot make a folder like " + name);
    _path = name;
}

TemporaryFolder::~TemporaryFolder() {
    // With an error code, a failed removal does not throw out of the destructor.
    std::error_code ignored;
    std::filesystem::remove_all(_path, ignored);
}

}  // namespace TestSupport
