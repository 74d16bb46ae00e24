#include "locations/RackingLabel.h"
#include "settings/Settings.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

TEST(RackingLabels, AreCutByTheirType)
{
    const std::pair<std::optional<RackingLabel>, const char *> cases[] = {
        {RackingLabel::cutFromEnd("B0512A"), "05/12/A"},
        {RackingLabel::cutFromEnd("R01022A"), "010/22/A"},
        {RackingLabel::cutFromEnd("BAB3"), "/AB/3"},
        {RackingLabel::cutFromEnd("BA3"), "none"},
        {RackingLabel::cutAtSpaces("K C1  AB 3 9"), "C1/AB/3"},
        {RackingLabel::cutAtSpaces("K C1 C1 AB 3"), "C1/AB/3"},
        {RackingLabel::cutAtSpaces("K 12 12 A"), "none"},
        {RackingLabel::cutAtSpaces("K C1 1 1 2"), "none"},
        {RackingLabel::cutAtSpaces("K 1 A 1 2"), "none"},
        {RackingLabel::cutPadded("K12_A__3"), "12/A/3"},
        {RackingLabel::cutPadded("K1_"), "1//"},
        {RackingLabel::cutWithoutLevel("IC1_ AB:"), "C1/AB/"},
    };
    for (const auto &[label, parts] : cases)
        EXPECT_EQ(label ? QStringList({label->room, label->row, label->level}).join(u'/') : "none", QString(parts));
}

TEST(RackingLabel, ItsTypeIsTheSitesPrefix)
{
    const struct {
        const char *prefix, *barcode, *places;
    } cases[]{{"K", "KC1 AB 3", "C1/AB/3"}, {"K", "KC1_AB_3", "C1/AB/3"}, {"K", "KC1AB3", "C1/AB/3"},
        {"B", "BC1AB3", "C1/AB/3"}, {"I", "IC1__AB", "C1/AB/"}, {"R", "RC1AB3", "C1/AB/3"},
        {"I", "BC1AB3", "C1/AB/3"}}; // a preload reads it at every site
    for (const auto &[prefix, barcode, places] : cases) {
        Settings::setLocationRackingPrefix(prefix);
        const RackingLabel label = RackingLabel::read(barcode).value_or(RackingLabel());
        EXPECT_EQ(QStringList({label.room, label.row, label.level}).join('/'), places) << barcode;
    }
    Settings::setLocationRackingPrefix("");
    EXPECT_FALSE(RackingLabel::isOne("KC1 AB 3"));
}
