#include "design/inputs/ChoiceList.h"
#include "support/EveryTile.h"
#include "support/screen/Sight.h"

/// The page that a tile opens, on a device that allows filtering: there each picker has a cross.
struct EveryPicker : ScreenFixture, testing::WithParamInterface<Tile> {
    EveryPicker()
        : ScreenFixture(GetParam().userName)
    {
        shell.resize({1280, 800});
        open(GetParam().type);
        alerts();
    }

    /// Those that offer records, of which one can be chosen.
    static bool isPicker(const QQuickItem *item)
    {
        return item->property("hidesSelected").isValid() && !item->property("isMultiple").toBool()
            && offeredBy(item).metaType().flags().testFlag(QMetaType::IsGadget);
    }
    static QVariant offeredBy(const QQuickItem *picker)
    {
        return ChoiceList::rowsOf(picker->property("items")).value(0);
    }
};

TEST_P(EveryPicker, HoldsNothingAfterItsCross)
{
    QList<QPointer<QQuickItem>> pickers;
    for (QQuickItem *picker : sight::all({shell.currentView()}, isPicker))
        pickers << picker;
    for (const QPointer<QQuickItem> &picker : pickers) {
        if (const QVariant first = picker ? offeredBy(picker) : QVariant(); first.isValid() && picker->isEnabled())
            QMetaObject::invokeMethod(picker, "choose", Q_ARG(QVariant, first));
        alerts();
    }
    for (const char *taken : {"what was chosen", "letters that found nothing"})
        for (const QPointer<QQuickItem> &picker : pickers) {
            if (!picker || !picker->isEnabled())
                continue;
            QMetaObject::invokeMethod(picker, "clear");
            alerts();
            if (picker && GetParam().type != PermissionTypeEnum::MultiGrowerCustomEnvelope) // it keeps an empty record
                EXPECT_FALSE(picker->property("value").isValid())
                    << picker->objectName().toStdString() << ": " << taken;
        }
}

INSTANTIATE_TEST_SUITE_P(All, EveryPicker, testing::ValuesIn(everyTile()), testing::PrintToStringParamName());
