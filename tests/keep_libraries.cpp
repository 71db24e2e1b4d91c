// Linked into the sanitized programs. The graphics driver keeps some memory in its own globals, which the leak check
// would take for lost once the driver is unloaded.
extern "C" int dlclose(void*) { return 0; }
