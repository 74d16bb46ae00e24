#include "features/enquiry/EnquiryViewModel.h"
#include "support/ScreenTest.h"

using GrowerLineDetails = ScreenTest<EnquiryViewModel>;

TEST_F(GrowerLineDetails, ShowsALineOfTheEnquiryOrNothingButItsHeading)
{
    open(PermissionTypeEnum::Enquiry);
    scan("10000001");
    open("GrowerLineDetails", {{"line", QVariant::fromValue(vm->getLines().first())}});
    const auto shown = [&](const QString &field) { return item("lbl" + field)->property("text").toString(); };
    EXPECT_EQ((QStringList{shown("Packrun"), shown("ConditionCheckStatus"), shown("InstoreFruit"), shown("Fruit")}),
        (QStringList{"10011", "P", "396", "0"}));
    EXPECT_EQ(shown("PackIso").size(), 7);
    picture("GrowerLineDetails");

    back();
    open("GrowerLineDetails");
    EXPECT_TRUE(shows("Grower Line Details"));
    EXPECT_FALSE(shows("MAT Area"));
}
