/*
 * Takes the stored file from its user_version to dbVersion, one version at a time. Each step drops
 * the tables listed for it, or updates rows, and raises the number within the same transaction, so
 * the number never runs ahead of the work.
 */
#include "database/MigrateDb.h"

#include "database/Connection.h"
#include "database/Table.h"

namespace
{
// What the start-up still knows of these it creates again, empty.
const QList<QByteArrayList> droppedTables{
    {"MD_Facility", "MD_AssessmentTypeGroup", "MD_AssessmentType", "MD_AssessmentTypeToAttributeType",
        "MD_AttributeType", "MD_FindingType", "Assessment", "AssessmentAttribute", "FindingAttribute"},
    {"MD_AssessmentTypeToAttributeType"},
    {},
    {"MD_ResultSet", "MD_ResultSetItem"},
    {"AppUser", "Ruven_Lot", "TZM_Product", "TZM_CustomerProduct", "AppUserAppPermission"},
    {"GenericSprayProductDetail", "AppUser", "Ruven_Lot", "TZM_Product", "TZM_CustomerProduct"},
    {"AssessmentTestTypeInputGroup", "AssessmentTestTypeInput"},
    {"Ruven_PalletType"},
};

/// Areas used to empty what others had filled: graders' codes, say. No server sends again what hasn't changed.
void downloadSharedListsAgain()
{
    // A new file goes through all steps too, and may not have this table yet.
    if (connection().tableExists("MasterdataVersion"))
        connection().exec(
            "UPDATE MasterdataVersion SET Hash = '' WHERE Type IN ('Bin', 'PrintOnline', 'PackMaintenance',"
            " 'PrintCustomerLabel', 'Rework', 'ConditionChecking', 'International')");
}
}

void MigrateDb::UpdateSchema()
{
    // Read afresh on each pass: the number that the step wrote is what ends the loop.
    const auto storedVersion = [] { return connection().execAndGet("PRAGMA user_version").getInt(); };
    while (translated(storedVersion) < dbVersion) {
        Transaction step;
        const int version = translated(storedVersion) + 1;
        UpdateSchemaForVersion(version);
        translated([&] { connection().exec("PRAGMA user_version = " + std::to_string(version)); });
        step.commit();
    }
}

void MigrateDb::UpdateSchemaForVersion(int version)
{
    // Version 1 takes entry 0. Version 9 asks for index 8, past the eight entries, and value()
    // answers with an empty list. IF EXISTS matters even on a complete file: AppUser is dropped by
    // version 5 and again by version 6.
    for (const QByteArray &table : droppedTables.value(version - 1))
        translated([&] { connection().exec(("DROP TABLE IF EXISTS " + quoted(table)).toStdString()); });
    if (version == 9)
        translated(downloadSharedListsAgain);
}
