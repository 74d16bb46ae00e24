#pragma once

#include <cstdlib>

#ifdef __GLIBC__
#include <malloc.h>
#endif

/// Loading layouts allocates much, and by default the heap asks the system for more at every few objects.
inline void growHeapInLargeSteps()
{
#ifdef __GLIBC__
    mallopt(M_TOP_PAD, 8 << 20);
#endif
}
