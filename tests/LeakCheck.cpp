// Part of every test program that is built with checks: helps the leak checker to report only our own leaks.

extern "C" {

// Called by the checker.
const char* __lsan_default_suppressions();
const char* __lsan_default_suppressions() {
    // The desktop's message bus keeps some memory when there is no desktop.
    return "leak:libdbus\n";
}

// Libraries stay loaded to the end, and with them what points to their memory.
int dlclose(void*) noexcept;
int dlclose(void*) noexcept {
    return 0;
}
}
