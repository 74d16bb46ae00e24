#include "server/clients/AppSettingsClient.h"
#include "support/PracticeDevice.h"

TEST(AppSettings, EveryListArrivesBeforeAnyoneHasSignedIn)
{
    const PracticeDevice device;
    AppSettingsClient client;
    EXPECT_EQ(finished(client.GetAppSettingsAsync()).ApiVersion->MinMobileVersion, "1.0.0.0");
    EXPECT_EQ(finished(client.GetGeneralPrintersAsync())[3].UncPath, "\\\\HARB-PRINT\\Loadout2");
    EXPECT_FALSE(finished(client.GetBackendTypesAsync()).first().Sites.isEmpty());
    EXPECT_EQ(finished(client.GetPermissionListAsync())[1].PermissionValue, "Enquiry");

    using Backend = BackendTypeEnum;
    EXPECT_EQ(finished(client.GetBackendTypeEnumListAsync()),
        QList({Backend::Tarsel, Backend::Radidar, Backend::International, Backend::BrenmoLogistics}));
    EXPECT_EQ(finished(client.GetPermissionEnumListAsync()).last(), PermissionTypeEnum::MultiGrowerCustomEnvelope);
    EXPECT_EQ(
        finished(client.GetGlobalSettingsEnumListAsync()).last(), GlobalSettingsEnum::Loadout_PipsChecklistEnforcement);
}
