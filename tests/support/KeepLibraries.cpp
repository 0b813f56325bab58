/// Libraries stay loaded until the end, so that the search for leaks can name them.
extern "C" int dlclose(void*) {
    return 0;
}
