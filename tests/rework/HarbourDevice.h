#pragma once

#include "masterdata/Masterdata.h"
#include "support/PracticeDevice.h"

/// Anna at the harbour, with what the packhouse lists for rework.
struct HarbourDevice : PracticeDevice {
    HarbourDevice()
    {
        signIn("anna");
        finished(Masterdata::GetMaterialGroupMasterDataNoUI());
        finished(Masterdata::GetReworkMasterData());
        Settings::setStickyInternalSite("HARB");
    }
};
