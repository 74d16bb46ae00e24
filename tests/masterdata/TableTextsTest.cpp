#include "masterdata/tables/MasterdataAdditionalTimesheetField.h"
#include "masterdata/tables/MasterdataPackStyle.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

TEST(MasterdataTables, ACodeStandsWithItsDescriptionUnlessThereIsNone)
{
    for (const auto &[code, description, text] : std::initializer_list<std::tuple<QString, QString, const char *>>{
             {"  K1 ", "Tray", "K1 / Tray"}, {"K1", "  ", "K1 / "}, {" ", "Tray", ""}, {{}, {}, ""}}) {
        MasterdataPackStyle style;
        style.Code = code;
        style.Description = description;
        EXPECT_EQ(style.getCodeDesc(), text);
    }
}

TEST(MasterdataTables, TeamTimesheetsAskForThePickOnlyWhenBinsAreAveraged)
{
    using Field = MasterdataAdditionalTimesheetField;
    Field field;
    field.ShowForTeamTimesheet = true;
    field.QuantitySource = Field::BinsApportioned;
    field.TeamReconciliationCalculationMethodId = Field::AverageByLocation;
    EXPECT_TRUE(Field::ShowPickForTeamTimesheet(field));
    EXPECT_FALSE(Field::ShowPickForTeamTimesheet({}));
    Field rows = field;
    rows.QuantitySource = Field::Rows;
    EXPECT_FALSE(Field::ShowPickForTeamTimesheet(rows));
    Field regular = field;
    regular.TeamReconciliationCalculationMethodId = Field::Regular;
    EXPECT_FALSE(Field::ShowPickForTeamTimesheet(regular));
}
