// Counts allocations, in every program that holds the whole client's fixture.
#pragma once

/// How often this thread has called operator new.
long allocationCount();
