#include "core/lists/LookupModelCollection.h"
#include "core/records/Record.h"
#include "support/Messages.h"

#include <gtest/gtest.h>

#include <QSignalSpy>

struct LookupSite {
    RECORD(LookupSite)
    FIELD(int, SiteId)
    FIELD(QString, Name)

    struct Key {
        const char *name;
    };
    static constexpr Key tableKey{"SiteId"};
    QString AsReadableCaption() const { return Name; }
};

TEST(LookupModel, RowsOfATableBecomeItemsAndAreFoundByTheirKey)
{
    LookupModelCollection<LookupSite> sites({{7, "Te Puke"}, {9, "Katikati"}});
    const auto item = sites.GetItem(9);
    ASSERT_TRUE(item);
    EXPECT_EQ(item->getDescription(), "Katikati");
    EXPECT_EQ(sites.GetDataObject(7).Name, "Te Puke");
    EXPECT_FALSE(sites.GetItem(8));
    EXPECT_EQ(sites.GetDataObject(8).SiteId, 0);
    sites.ReplaceWith({{8, "Tauranga"}});
    EXPECT_EQ(sites.DataObjects(), QList<LookupSite>({{8, "Tauranga"}}));
    EXPECT_EQ(item->getDescription(), "Katikati") << "a chosen item outlives its list";
}

TEST(LookupModel, EveryMarkIsAnnounced)
{
    LookupModelBase item(1, "TP", "Te Puke");
    const QSignalSpy marked(&item, &LookupModelBase::changedIsSelected);
    item.setIsSelected(true);
    item.setIsSelected(true);
    EXPECT_EQ(marked.count(), 2);
    EXPECT_FALSE(item.getIsNotSelected());
}
#include "LookupModelTest.moc"
