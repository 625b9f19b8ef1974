// The pages of the gallery that show the shared game widgets.
#pragma once

/// Adds them to the window, once.
void addCommonGallery();
