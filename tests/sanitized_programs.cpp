// Linked into the sanitized programs.

// The graphics driver keeps some memory in its own globals, which the leak check would take for lost once the driver is
// unloaded.
extern "C" int dlclose(void*) { return 0; }

// The leak check guesses where the thread-local variables of a library loaded later are. About once in 256 times it
// guesses wrong, reads there, and crashes.
extern "C" const char* __asan_default_options() { return "intercept_tls_get_addr=0"; }
