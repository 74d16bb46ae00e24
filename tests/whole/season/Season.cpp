#include "Season.h"

#include "features/enquiry/BinEnquiryViewModel.h"
#include "features/enquiry/EnquiryViewModel.h"
#include "features/roommap/RoomMapDiaNewViewModel.h"
#include "masterdata/setup/BOResetApi.h"

void PrintTo(const Standing &standing, std::ostream *out)
{
    *out << QString("%1's; %2; at '%3'; condition '%4'; repack '%5'; envelope '%6'; loading '%7'")
                .arg(standing.owner, standing.lines.join(", "), standing.location, standing.condition, standing.repack,
                    standing.envelope, standing.loading)
                .toStdString();
}

SeasonFixture::SeasonFixture()
{
    shell.resize({1280, 800});
    // The device is set as the packhouse sets all its devices, and knows its printers.
    finished(BOResetApi::AssignApiSettingAsync());
    finished(BOResetApi::SavePrinterInfo());
}

void SeasonFixture::TearDown()
{
    if (!HasFailure())
        return;
    ADD_FAILURE() << "The season has ended on the page " << pageName().toStdString();
    takePicture("end");
}

void SeasonFixture::goTo(PermissionTypeEnum::Value tile)
{
    if (!isAtHome())
        back();
    if (!isAtHome())
        throw StepFailed("The back key doesn't lead home from " + pageName().toStdString());
    Dialogs::instance().dismissNotices(); // as they would by themselves, while Anna walks to her next job
    tapTile(tile);
}

void SeasonFixture::holdPlace(const QString &place)
{
    QQuickItem *map = item("frameDiagram");
    QPointF inMap;
    QMetaObject::invokeMethod(map, "pointOf", Q_RETURN_ARG(QPointF, inMap), Q_ARG(QString, place));
    const QPoint point = map->mapToScene(inMap).toPoint();
    QTest::mousePress(shell.window(), Qt::LeftButton, {}, point, Shell::tapPauseMs);
    waitUntil([this] { return viewModel<RoomMapDiaNewViewModel>().palletPopup()->getIsOpen(); }, "the place's pallets");
    QTest::mouseRelease(shell.window(), Qt::LeftButton, {}, point);
    settle();
}

void SeasonFixture::takePicture(const QString &name)
{
    picture(QString("season-%1-%2").arg(++m_pictures, 2, 10, QChar('0')).arg(name));
}

Standing SeasonFixture::enquire(const QString &pallet)
{
    goTo(PermissionTypeEnum::Enquiry);
    scan(pallet);
    const auto &enquiry = viewModel<EnquiryViewModel>();
    const PalletDetails &shown = enquiry.getPallet();
    EXPECT_EQ(item("lblPalletNumber")->property("text").toString(), pallet);
    EXPECT_TRUE(shown.Location.isEmpty() || shows(shown.Location));

    QStringList lines;
    for (const GrowerLineViewModel &line : enquiry.getLines())
        lines << QString("%1 packs of %2 from %3").arg(line.Packs).arg(line.Packrun, line.Grower);
    return {shown.IsPackhouse ? "packhouse" : "coolstore", lines, shown.Location, shown.ConditionCheckStatus,
        shown.RepackStatus, shown.EnvelopeNumber, shown.LoadedStatus};
}

QString SeasonFixture::enquireBin(const QString &bin)
{
    goTo(PermissionTypeEnum::BinEnquiry);
    scan(bin);
    const wire::BinResultModel shown = viewModel<BinEnquiryViewModel>().getBin().value_or(wire::BinResultModel());
    const QString place = shown.LastLocation.isEmpty() ? "in no room" : "at " + shown.LastLocation;
    return QString("docket %1, lot %2, %3").arg(shown.DocketNumber).arg(shown.BinLotCode).arg(place);
}
