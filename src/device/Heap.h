#pragma once

#include <cstdlib>
#include <memory>

#ifdef __GLIBC__
#include <malloc.h>
#include <sys/mman.h>
#endif

/// Loading layouts allocates much. By default the heap asks the system for more at every few objects, and again for
/// each 4 kB of it; here that of the calling thread grows by megabytes, and has large pages.
inline void growHeapInLargeSteps()
{
#if defined(__GLIBC__) && defined(NDEBUG) // a debug build has the heap of its sanitizers
    constexpr std::size_t step = 8 << 20;
    constexpr std::size_t largePage = 2 << 20;
    constexpr int largestInHeap = 128 << 10; // as it is by default
    mallopt(M_TOP_PAD, step);
    mallopt(M_MMAP_THRESHOLD, 2 * step);
    std::size_t space = largePage + step;
    void *const beginning = std::malloc(space);
    void *largePages = beginning;
    std::align(largePage, step, largePages, space);
    madvise(largePages, step, MADV_HUGEPAGE);
    // What lies before them has small pages for good. It stays taken, or it would be used first.
    [[maybe_unused]] void *const smallPages = std::realloc(beginning, largePage + step - space);
    mallopt(M_MMAP_THRESHOLD, largestInHeap);
#endif
}
