// Pictures of megabytes come with every window and go with every step across the map. Memory that is new to
// the process costs a page fault for each 4 KB, which can be more than painting it.
#pragma once

/// Has the heap grow in huge pages and keep what is freed, where the system allows it. Once, at the start.
void prepareHeap();
