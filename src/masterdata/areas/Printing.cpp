/*
 * Downloads what printing needs: printer groups, the lists for customer labels, graders with their
 * drops, and the printers and stations of the grader line. Most data runs through an Area, whose
 * fillings turn an answer into table rows. Printer groups share tables between systems or sites,
 * so these parts replace their own rows and leave the rest. Groups of a single site bypass the
 * Area and are compared with the stored rows before anything is written.
 * refreshGraderLineMasterdata fetches graders and stations first and stores them afterwards.
 */
#include "core/dialogs/Dialogs.h"
#include "database/Rows.h"
#include "database/tables/Coolstore.h"
#include "database/tables/CustomerLabelStyle.h"
#include "database/tables/CustomerLabelType.h"
#include "database/tables/Importer.h"
#include "database/tables/Packhouse.h"
#include "database/tables/PrinterGroups.h"
#include "database/tables/ValidPackTypes.h"
#include "masterdata/areas/SharedRows.h"
#include "masterdata/GraderLineMasterdata.h"
#include "masterdata/Refresh.h"
#include "masterdata/tables/MasterdataGrader.h"
#include "masterdata/tables/MasterdataGraderDrop.h"
#include "masterdata/tables/MasterdataPalletisationPrinter.h"
#include "masterdata/tables/MasterdataPrinterGroup.h"
#include "masterdata/tables/MasterdataPrintingStation.h"
#include "masterdata/tables/MasterdataPrintingStationDrop.h"
#include "server/clients/MasterdataPrintingStationClient.h"
#include "server/clients/MasterdataPrintOnlineClient.h"
#include "server/clients/PalletisationClient.h"
#include "server/clients/PrintCustomerLabelsClient.h"

using PrintOnlineAnswer = wire::MasterdataPrintOnlineModel;
using PrinterGroupsAnswer = wire::PrinterGroupsModel;

namespace
{
/// Those of one system take the place of its own alone.
Filling<PrinterGroupsAnswer> intoPrinterGroups(
    OptionalList<wire::PrinterGroupModel> PrinterGroupsAnswer::*list, PrinterGroups::eSource source)
{
    // Names the list by the number of its source, since several sources fill the one table and its
    // name alone would not tell them apart.
    const QByteArray place = "PrinterGroups of " + QByteArray::number(source);
    // Everything is captured by value: the filling is kept in a static area long after this
    // function has returned.
    return [=](const PrinterGroupsAnswer &answer, TableReplacement &replacement) {
        QList<PrinterGroups> rows;
        for (const wire::PrinterGroupModel &group : present(answer, list, place)) {
            PrinterGroups &row = rows.emplaceBack();
            row.Id = group.PrinterGroupID;
            row.Description = group.PrinterGroupDescription;
            row.Source = source;
        }
        replacement.also([source, rows]() mutable {
            // The source limits the removal. Filling the Tarsel groups thus leaves the Virelo ones
            // alone, and the other way round. It must run before the insertion, or the new rows
            // would go with the old.
            Rows<PrinterGroups>().where(&PrinterGroups::Source, source).remove();
            Database::insertAll(rows);
        });
    };
}

// These two fillings serve several areas and must be defined above them, as objects in one source
// file are initialised in the order in which they stand.
const auto tarselPrinterGroups = intoPrinterGroups(&PrinterGroupsAnswer::TarselPrinterGroups, PrinterGroups::Tarsel);
const auto vireloPrinterGroups = intoPrinterGroups(&PrinterGroupsAnswer::VireloPrinterGroups, PrinterGroups::Virelo);

const Area<PrinterGroupsAnswer> packhousePrinters({.type = Masterdata::TarselPrinterGroups}, {tarselPrinterGroups});

const Area<PrinterGroupsAnswer> packMaintenance(
    {.type = Masterdata::PackMaintenance}, {tarselPrinterGroups, vireloPrinterGroups});

// Has the same type as customerLabels below, but fills other tables, or other sources within
// PrinterGroups. The requests for both leave the hash out, so neither tells the server what the
// other has stored.
const Area<PrinterGroupsAnswer> packLabels({.type = Masterdata::PrintCustomerLabel},
    {
        tarselPrinterGroups,
        vireloPrinterGroups,
        into<ValidPackTypes>(&PrinterGroupsAnswer::ValidPackTypes),
    });

// The label pages show a code wherever these lists have a description, but for the coolstores.
const Area<PrinterGroupsAnswer> customerLabels({.type = Masterdata::PrintCustomerLabel},
    {
        intoPrinterGroups(&PrinterGroupsAnswer::VireloPrinterGroups, PrinterGroups::VireloLabels),
        into<Importer>(&PrinterGroupsAnswer::Importers,
            [](auto &row, const auto &importer) {
                row.ImporterID = importer.Id;
                // The assignment runs from right to left, so both columns get the code.
                row.ImporterCode = row.ImporterDescription = importer.Code;
            }),
        into<Packhouse>(&PrinterGroupsAnswer::Packhouses,
            [](auto &row, const auto &packhouse) {
                row.PackhouseID = packhouse.Id;
                row.PackhouseCode = row.PackhouseDescription = packhouse.Code;
            }),
        into<CustomerLabelType>(&PrinterGroupsAnswer::CustomerLabelTypes,
            [](auto &row, const auto &type) {
                row.CustomerLabelTypeID = type.Id;
                row.CustomerLabelTypeCode = row.CustomerLabelTypeDescription = type.Code;
            }),
        into<CustomerLabelStyle>(&PrinterGroupsAnswer::CustomerLabelStyles,
            [](auto &row, const auto &style) {
                row.CustomerLabelStyleID = style.Id;
                row.CustomerLabelStyleCode = row.CustomerLabelStyleDescription = style.Code;
            }),
        into<Coolstore>(&PrinterGroupsAnswer::Coolstores,
            [](auto &row, const auto &coolstore) {
                row.CoolstoreID = coolstore.Id;
                row.CoolstoreCode = coolstore.Code;
                // Coolstores keep the description that the server sends, unlike the lists above.
                row.CoolstoreDescription = coolstore.Description;
            }),
    });

auto groupsOfSite(const QString &coolstoreCode)
{
    // Gives the query, not its rows, so that the same condition serves for listing and for
    // removing.
    return Rows<MasterdataPrinterGroup>().where(&MasterdataPrinterGroup::CoolstoreCode, coolstoreCode);
}

/// Those of other sites stay. They come without a hash: the rows themselves tell whether there is news.
QCoro::Task<> storeGroupsOfSite(QString coolstoreCode, PrinterGroupsAnswer answer)
{
    QList<MasterdataPrinterGroup> rows;
    for (const auto &group : present(answer, &PrinterGroupsAnswer::VireloPrinterGroups, "MasterdataPrinterGroup")) {
        MasterdataPrinterGroup &row = rows.emplaceBack();
        row.PrinterGroupId = group.PrinterGroupID;
        row.Description = group.PrinterGroupDescription;
        row.CoolstoreCode = coolstoreCode;
    }
    // The rows and the code are copied into the lambda, which works on them apart from this
    // coroutine.
    co_await DatabaseAsync::write([=]() mutable {
        const auto ofSite = groupsOfSite(coolstoreCode);
        // The coolstore code is left out of the comparison, because the query already fixes it for
        // the stored rows and the loop above sets it for the new ones.
        const auto sent = [](const auto &row) { return std::pair(row.PrinterGroupId, row.Description); };
        // Order counts as well as content: stored groups 1, 2 against sent groups 2, 1 are written
        // anew. Two empty lists are equal, and then nothing is written.
        if (std::ranges::equal(ofSite.list(), rows, {}, sent, sent))
            return;
        // Removal and insertion belong to one transaction, so that a failing insertion does not
        // leave the site without its groups.
        Transaction transaction;
        ofSite.remove();
        Database::insertAll(rows);
        transaction.commit();
    });
}

QCoro::Task<PrinterGroupsAnswer> askForEverySite(const QString &, std::stop_token limit)
{
    // The empty code asks for the groups of all sites. The hash is not sent along.
    return PrintCustomerLabelsClient(limit).GetPrinterGroupsAsync("");
}
}

QCoro::Task<> Masterdata::GetTarselPrinterGroups()
{
    return packhousePrinters.download(
        [](const QString &, auto limit) { return PrintCustomerLabelsClient(limit).GetTarselPrinterGroupsAsync(); });
}

QCoro::Task<> Masterdata::GetPackMaintenanceMasterdata()
{
    return packMaintenance.download(&askForEverySite);
}

QCoro::Task<> Masterdata::GetPrintCustomerLabelsMasterdata()
{
    return packLabels.download(&askForEverySite);
}

QCoro::Task<> Masterdata::GetPrintCustomerLabelsMasterdataNew(int coolstoreIntegration, QString coolstoreCode)
{
    // The code is captured by value because this method returns while the download may still be
    // running.
    return customerLabels.download([=](const QString &, auto limit) {
        return PrintCustomerLabelsClient(limit).GetPrintCustomerLabelMasterdataAsync(
            coolstoreIntegration, coolstoreCode);
    });
}

QCoro::Task<> Masterdata::GetPrinterGroupsByCoolstoreCode(QString coolstoreCode)
{
    const BusyMessage busy("Getting Printer Group Masterdata, please wait...");
    // Tells the refresh whether the site already has groups to work with, in case the server
    // brings nothing new.
    const Refresh refresh(!groupsOfSite(coolstoreCode).list().isEmpty());
    try {
        const auto answer
            = co_await refresh.news(PrintCustomerLabelsClient(refresh.limit()).GetPrinterGroupsAsync(coolstoreCode));
        // Without news the stored groups stay as they are, and the caller sees an ordinary end.
        if (!answer)
            co_return;
        // A refusal must be noticed before storing, or the site's groups could be replaced by the
        // lists of a failed answer.
        if (!answer->ErrorMessage.isEmpty())
            throw Exception(answer->ErrorMessage);
        co_await storeGroupsOfSite(coolstoreCode, *answer);
    } catch (...) {
        Crashes::TrackError(std::current_exception());
        // Rethrows the same exception after it was recorded, so the caller still learns of the
        // failure.
        throw;
    }
}

static const Area<PrintOnlineAnswer> printOnline({.type = Masterdata::PrintOnline, .refusals = AreaBase::Ignored},
    {
        intoProductionFacilities(&PrintOnlineAnswer::ProductionFacilities),
        into<MasterdataGrader>(&PrintOnlineAnswer::Graders,
            [](auto &row, const auto &grader) {
                // The answer puts the name of the record before its fields, the table does not;
                // the drops below are carried over likewise.
                row.Code = grader.GraderCode;
                row.Description = grader.GraderDescription;
            }),
        into<MasterdataGraderDrop>(&PrintOnlineAnswer::GraderDrops,
            [](auto &row, const auto &drop) {
                row.Code = drop.GraderDropCode;
                row.Description = drop.GraderDropDescription;
            }),
    });

QCoro::Task<> Masterdata::GetPrintOnlineMasterdata()
{
    return printOnline.download(&MasterdataPrintOnlineClient::MasterdataPrintOnlineAsync);
}

// Printers and stations of the grader line come without a hash.
namespace
{
// Gives a bare list the shape of the other answers, with an error message and a hash. The hash is
// never set, in keeping with hasHash = false on the area.
struct PrintersAnswer {
    OptionalList<wire::PalletisationPrinter> Printers;
    QString ErrorMessage;
    QString Hash = {};
};
// The defaults allow a StationsAnswer to be made from the list alone, as askForStations does; its
// error message then stays empty.
struct StationsAnswer {
    OptionalList<wire::MasterdataPrintingStationModel> Stations;
    QString ErrorMessage = {};
    QString Hash = {};
};

const Area<PrintersAnswer> palletisationPrinters({.type = Masterdata::PLCNode, .hasHash = false},
    {into<MasterdataPalletisationPrinter>(&PrintersAnswer::Printers, [](auto &row, const auto &printer) {
        row.PalletisationPrinterId = *printer.PrinterId;
        row.PalletisationPrinterCode = printer.PrinterCode;
    })});

void fillDrops(const StationsAnswer &answer, TableReplacement &replacement)
{
    // Clears the table even if no station has a drop, so that drops of the last download do not
    // linger.
    replacement.clear<MasterdataPrintingStationDrop>();
    for (const wire::MasterdataPrintingStationModel &station : answer.Stations)
        for (const auto &[id, code] : *station.DropInfo) {
            bool isNumber = false;
            MasterdataPrintingStationDrop drop;
            drop.PrintingStationId = station.PrintingStationId;
            drop.DropId = id.toInt(&isNumber);
            drop.DropCode = code;
            // Checked before the row is added, since toInt returns 0 for a text that is no number
            // and a drop 0 would be stored.
            if (!isNumber)
                throw Exception(QString("\"%1\" is no number of a drop.").arg(id));
            replacement.add(drop);
        }
}

const Area<StationsAnswer> printingStations({.type = Masterdata::PLCNode, .hasHash = false},
    {into<MasterdataPrintingStation>(&StationsAnswer::Stations), &fillDrops});

QCoro::Task<StationsAnswer> askForStations(QString, std::stop_token limit)
{
    co_return StationsAnswer{co_await MasterdataPrintingStationClient(limit).GetMasterdataPrintingStationsAsync()};
}

void showStations(const std::shared_ptr<BusyMessage> &progress)
{
    // Callers without a message of their own may pass null.
    if (progress)
        progress->setText("Getting Printing Station Masterdata,\r\nPlease wait...");
}
}

QCoro::Task<> Masterdata::GetPalletisationPrinterMasterdata(std::shared_ptr<BusyMessage> progress)
{
    // Not a coroutine: its own hold on progress ends when the task is returned, so the caller must
    // keep the message alive while awaiting.
    showStations(progress);
    return onlyDatabaseFailures(palletisationPrinters.download([](QString, auto limit) -> QCoro::Task<PrintersAnswer> {
        const wire::SharedPrinterResponse answer = co_await PalletisationClient(limit).GetSharedPrintersAsync();
        // Carries the server's error message along, so that the area can judge this answer like
        // any other.
        co_return PrintersAnswer{answer.Printers, answer.ErrorMessage};
    }));
}

QCoro::Task<> Masterdata::GetPrintingStationMasterdata(std::shared_ptr<BusyMessage> progress)
{
    showStations(progress);
    return onlyDatabaseFailures(printingStations.download(&askForStations));
}

QCoro::Task<> refreshGraderLineMasterdata()
{
    // Asked with an empty hash instead of the stored one, so that the answer does not depend on
    // what the device already has.
    const PrintOnlineAnswer graders = co_await MasterdataPrintOnlineClient().MasterdataPrintOnlineAsync("");
    if (!graders.ErrorMessage.isEmpty())
        throw Exception(graders.ErrorMessage);
    // Both answers are fetched before either is stored. If this request throws, the graders are
    // still untouched. The empty stop token never asks for a stop, so no time limit applies here.
    const StationsAnswer stations = co_await askForStations({}, {});
    // The area runs its usual storing, but its request merely hands out a copy of the answer
    // fetched above. Capturing by reference is possible because the exchange is awaited while
    // graders still exists.
    co_await printOnline.exchange(
        [&](QString, auto) -> QCoro::Task<PrintOnlineAnswer> { co_return PrintOnlineAnswer(graders); });
    // Stations follow in an exchange of their own, after the graders have been dealt with.
    co_await printingStations.exchange(
        [&](QString, auto) -> QCoro::Task<StationsAnswer> { co_return StationsAnswer(stations); });
}
