// The picture that announces a system at the moment its level or grade is reached, with a way to it.
#pragma once

struct SystemOpenGuideRow;

/// While one is shown, further ones are dropped.
void createOpenSystemPanel(const SystemOpenGuideRow& entry);
