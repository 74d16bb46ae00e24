#pragma once

#include <cstdlib>

#ifdef __GLIBC__
#include <malloc.h>
#include <sys/mman.h>
#endif

/// Loading layouts allocates much. By default the heap asks the system for more at every few objects, and again for
/// each 4 kB of it; here it grows by megabytes, and begins with large pages.
inline void growHeapInLargeSteps()
{
#ifdef __GLIBC__
    constexpr int step = 8 << 20;
    constexpr int largePage = 2 << 20;
    constexpr int largestInHeap = 128 << 10; // as it is by default
    mallopt(M_TOP_PAD, step);
    mallopt(M_MMAP_THRESHOLD, 2 * step);
    void *const beginning = std::aligned_alloc(largePage, step);
    madvise(beginning, step, MADV_HUGEPAGE);
    std::free(beginning);
    mallopt(M_MMAP_THRESHOLD, largestInHeap);
#endif
}
