// What the native layer says about this build and this device.
#pragma once

/// Takes over what is known from the start: the channel, the kind of build, and what the low
/// layer asks back.
void captureBuild();

/// 1 on Wi-Fi, 2 otherwise.
int get_net_status();

// Versions of the native layer; 0.a.b counts as a * 1000 + b, and 0 is unknown.
int getCppVersion();
int getWiVersion();
bool largeThenVersion_0_2_7();
bool largeThenVersion_0_2_8();
bool largeThenVersion_0_3_2();
