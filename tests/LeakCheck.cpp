// Part of `drive` and of the test programs that are built with checks: has the leak checker report nothing but our own
// leaks.

extern "C" {

// Called by the checker.
const char* __lsan_default_suppressions();
const char* __lsan_default_suppressions() {
    // The desktop's message bus keeps some memory when there is no desktop.
    return "leak:libdbus\n";
}

// Where the C library puts the variables that a loaded library has per thread, the checker guesses from
// their address; one address in 256 makes it read memory that isn't there. It finds no more by guessing.
const char* __asan_default_options();
const char* __asan_default_options() {
    return "intercept_tls_get_addr=0";
}

// Libraries stay loaded to the end, and with them what points to their memory.
int dlclose(void*) noexcept;
int dlclose(void*) noexcept {
    return 0;
}
}
