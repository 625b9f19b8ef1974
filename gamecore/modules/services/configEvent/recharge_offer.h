// Where a link to "the recharge offer" leads.
#pragma once

/// Opens the offer that the main screen shows; when it shows none, the daily recharge.
void openCurrentRechargeOffer();
/// As tables name it: 1 the first recharge is on offer, 2 the second, 3 anything later.
int currentRechargeStage();
