#include "features/binreceipt/DocketForm.h"

#include "core/async/Async.h"
#include "core/Constants.h"
#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "core/records/IsoDate.h"
#include "locations/BOMasterdataLocation.h"
#include "masterdata/BOMasterdataBinReceipts.h"
#include "masterdata/BOMasterdataMaterialGroup.h"
#include "pallets/header/FirstWith.h"
#include "pallets/ScannedCode.h"
#include "settings/Settings.h"

#include <QLocale>
#include <QScopedValueRollback>

namespace
{
constexpr char UsualStoreMethod[] = "CN";

template <class Row>
std::optional<Row> defaultAmong(const ObservableList<Row> &rows, QString Row::*field, const QString &code)
{
    return code.isEmpty() ? firstOf(rows) : firstWith(rows, field, code);
}

template <class Row> bool lacks(const Optional<Row> &choice, QString Row::*code)
{
    return !choice || ((*choice).*code).trimmed().isEmpty();
}

template <class Row> void offer(ObservableList<Row> &rows, const Optional<Row> &choice)
{
    if (choice && !rows.contains(*choice))
        rows.append(*choice);
}

void refuseIf(bool isWrong, const QString &message, const QString &title = ValidationError)
{
    if (isWrong)
        throw CustomException(message, title);
}

std::optional<double> temperatureIn(const QString &text)
{
    bool isNumber = false;
    const double degrees = QLocale().toDouble(text.trimmed(), &isNumber);
    return isNumber && std::isfinite(degrees) && degrees <= DocketForm::MaxTemp ? std::optional(degrees) : std::nullopt;
}

/// The day of the digits yyyyMMdd; none for a number of another length.
std::optional<QDate> dayOnCard(int digits)
{
    if (QString::number(digits).size() != 8)
        return std::nullopt;
    const QDate day(digits / 10'000, digits / 100 % 100, digits % 100);
    if (digits < 0 || !day.isValid())
        throw Exception(QString("%1 is no date").arg(digits));
    return day;
}

DateTime atPresentTime(QDate day)
{
    const QTime now = QTime::currentTime();
    return DateTime(day, QTime(now.hour(), now.minute(), now.second()));
}

/// Who chooses today means the day on which each docket comes.
std::optional<DateTime> unlessToday(const DateTime &date)
{
    return date.date() == DateTime::today() ? std::nullopt : std::optional(date);
}

/// What a QR code's text chooses, in letters of either size. An empty list leaves the choice as it is.
template <class Row>
std::optional<Row> namedOnCard(
    const ObservableList<Row> &rows, QString Row::*field, const QString &code, const std::optional<Row> &before)
{
    if (rows.isEmpty())
        return before;
    if (code.isNull())
        throw Exception("The QR code lacks one of its codes");
    const auto isNamed = [&](const Row &row) { return (row.*field).compare(code, Qt::CaseInsensitive) == 0; };
    const auto named = std::ranges::find_if(rows, isNamed);
    return named == rows.end() ? std::nullopt : std::optional(*named);
}
}

DocketForm::DocketForm(const BinReceiptRules &rules, Scope &docket, Scope &card)
    : m_docket(docket)
    , m_card(card)
    , m_rules(rules)
{
    connect(this, &DocketForm::changedSelectedProduce, this, &DocketForm::followProduce);
    connect(this, &DocketForm::changedSelectedRoom, this, &DocketForm::offerRows);
    for (const auto chosen :
        {&DocketForm::changedSelectedSite, &DocketForm::changedSelectedTruckCo, &DocketForm::changedSelectedPickingGang,
            &DocketForm::changedSelectedBinType, &DocketForm::changedSelectedRoom})
        connect(this, chosen, this, &DocketForm::offerChoices);
    docket.add([this](bool, Scope::Changes &changes) {
        if (const Choices own = std::exchange(m_own, {}); own.produce)
            changes << [this, own] { giveBack(own); };
    });
}

QCoro::Task<> DocketForm::load(bool offersExternalSites)
{
    using Lookups = BOMasterdataBinReceipts;
    m_lists = co_await BinReceiptLists::read();
    m_MaterialGroupCollection.replaceRange(co_await BOMasterdataMaterialGroup::GetMaterialGroupAsync());
    setSelectedMaterialGroup(defaultAmong(
        m_MaterialGroupCollection, &MasterdataMaterialGroup::MaterialGroupCode, Settings::DefaultMaterialGroupCode()));
    m_ProduceCollection.replaceRange(co_await BOMasterdataMaterialGroup::GetProduceAsync());
    setSelectedProduce(
        defaultAmong(m_ProduceCollection, &MasterdataProduce::ProduceCode, Settings::DefaultProduceCode()));
    if (offersExternalSites)
        m_Sites.replaceRange(m_lists.facilities);
    else
        m_Sites.replaceRange(co_await Lookups::GetProductionFacilitiesInternalAsync());
    m_TruckCos.replaceRange(co_await Lookups::GetTruckingCompaniesByRoleIDAsync(Constants::TruckingCompanyRole::Bins));
    m_Rooms.replaceRange(co_await BOMasterdataLocation::GetLocationRoomsForBinReceiptLocationAsync());
    m_StoreMethods.replaceRange(co_await Lookups::GetStorageMothodsAsync());
    chooseStoreMethod(UsualStoreMethod);
}

std::optional<MasterdataPickingGang> DocketForm::gangOf(const QString &lookup) const
{
    return m_SelectedProduce ? m_lists.GetPickGangForCodeAndProduceId(lookup, m_SelectedProduce->ProduceID)
                             : std::nullopt;
}

QCoro::Task<> DocketForm::renewLists()
{
    const BinReceiptLists before = m_lists;
    m_lists = co_await BinReceiptLists::read();
    for (const MasterdataTruckCompanies &company : m_lists.truckingCompanies)
        if (company.TruckingCompanyRoleID == Constants::TruckingCompanyRole::Bins
            && !before.GetTruckCoForCode(company.Code))
            m_TruckCos.append(company);
    if (m_SelectedProduce)
        m_PickGangs.replaceRange(BOMasterdataBinReceipts::GetPickingGangForProduceId(m_SelectedProduce->ProduceID));
    offerChoices();
}

DocketForm::Choices DocketForm::choices() const
{
    return {m_SelectedProduce, m_SelectedPickingGang, m_SelectedBinType, m_SelectedStoreMethod, m_SelectedSite,
        m_SelectedTruckCo};
}

void DocketForm::giveBack(const Choices &own)
{
    const bool isOtherProduce = setSelectedProduce(own.produce);
    if (isOtherProduce || m_SelectedPickingGang == m_brought.gang)
        setSelectedPickingGang(own.gang);
    if (isOtherProduce || m_SelectedBinType == m_brought.binType)
        setSelectedBinType(own.binType);
    if (m_SelectedStoreMethod == m_brought.storeMethod)
        setSelectedStoreMethod(own.storeMethod);
    // Corrected on a docket of the same, they were wrong for the next one, too.
    if (own.site && own.site != m_brought.site)
        setSelectedSite(own.site);
    if (own.truckCo && own.truckCo != m_brought.truckCo)
        setSelectedTruckCo(own.truckCo);
}

void DocketForm::followProduce()
{
    if (!m_SelectedProduce)
        return;
    m_own = {};
    const int produceId = m_SelectedProduce->ProduceID;
    if (m_SelectedPickingGang && m_SelectedPickingGang->ProduceID != produceId)
        setSelectedPickingGang(std::nullopt);
    if (m_SelectedBinType && m_SelectedBinType->ProduceID != produceId)
        setSelectedBinType(std::nullopt);
    m_PickGangs.replaceRange(BOMasterdataBinReceipts::GetPickingGangForProduceId(produceId));
    m_BinTypes.replaceRange(allWith(m_lists.binTypes, &MasterdataBinType::ProduceID, produceId));
}

void DocketForm::offerRows()
{
    if (m_SelectedRoom)
        m_LocRows.replaceRange(allWith(m_lists.rows, &MasterdataLocationRow::RoomID, m_SelectedRoom->RoomID));
    else
        m_LocRows.clear();
    setSelectedRow(m_rules.bins.needsRow && m_LocRows.size() == 1 ? firstOf(m_LocRows) : std::nullopt);
}

void DocketForm::chooseRoom(const std::optional<MasterdataLocationRoom> &room)
{
    if (!setSelectedRoom(room))
        offerRows();
}

void DocketForm::choosePlace(const QString &room, const QString &row)
{
    chooseRoom(firstWith(m_lists.rooms, &MasterdataLocationRoom::RoomCode, room));
    if (!row.trimmed().isEmpty())
        setSelectedRow(firstWith(m_LocRows, &MasterdataLocationRow::RowCode, row));
}

void DocketForm::chooseStoreMethod(const QString &code)
{
    setSelectedStoreMethod(firstWith(m_StoreMethods, &MasterdataStorageMethod::Code, code));
}

void DocketForm::chooseBinType(const QString &name)
{
    const auto byCode = firstWith(m_BinTypes, &MasterdataBinType::PalletTypeCode, name);
    setSelectedBinType(byCode ? byCode : firstWith(m_BinTypes, &MasterdataBinType::PalletTypeDescription, name));
}

void DocketForm::offerChoices()
{
    offer(m_Sites, m_SelectedSite);
    offer(m_TruckCos, m_SelectedTruckCo);
    offer(m_PickGangs, m_SelectedPickingGang);
    offer(m_BinTypes, m_SelectedBinType);
    offer(m_Rooms, m_SelectedRoom);
}

DateTime DocketForm::firstReceivedDate() const
{
    return m_onCard->received.value_or(m_chosen.received.value_or(DateTime::now()));
}

DateTime DocketForm::firstPickDate() const
{
    return m_onCard->picked.value_or(m_chosen.picked.value_or(DateTime::today()));
}

void DocketForm::renewDates()
{
    const BinCardQRCode card = m_onCard->code;
    const auto isOfCard
        = [](const QString &text, const QString &code) { return text.compare(code, Qt::CaseInsensitive) == 0; };
    if (!card.trucking_docket.isEmpty() && !isOfCard(m_DocketNumber.trimmed(), card.trucking_docket.trimmed())) {
        if (m_ExpectedQty == card.bin_count) // else it was typed by now
            setExpectedQty(0);
        if (m_SelectedRoom && isOfCard(m_SelectedRoom->RoomCode, card.store_location_room))
            chooseRoom(std::nullopt);
        m_card.end();
    }
    setReceivedDate(firstReceivedDate());
    setPickDate(firstPickDate());
}

void DocketForm::keepPickDate()
{
    const QString number = m_DocketNumber.trimmed();
    if (number.isEmpty())
        return;
    m_onCard->picked = m_PickDate;
    if (m_onCard->code.trucking_docket.isEmpty())
        m_onCard->code.trucking_docket = number;
}

void DocketForm::chooseReceivedDate(const DateTime &date)
{
    m_chosen.received = unlessToday(date);
    m_onCard->received.reset();
    setReceivedDate(date);
}

void DocketForm::choosePickDate(const DateTime &date)
{
    if (!m_chosenBefore->contains(m_PickDate.toQDate()))
        m_chosenBefore->insert(m_PickDate.toQDate(), m_chosen.picked);
    m_chosen.picked = unlessToday(date);
    m_onCard->picked.reset();
    setPickDate(date);
}

void DocketForm::choosePickDateForNext(const DateTime &before)
{
    m_chosen.picked = m_chosenBefore->value(before.toQDate(), m_chosen.picked);
}

void DocketForm::choosePickingGang(const std::optional<MasterdataPickingGang> &gang)
{
    m_brought.gang.reset(); // the docket may have had the same
    setSelectedPickingGang(gang);
}

void DocketForm::keepChoices()
{
    m_brought = {};
    keepSite();
}

void DocketForm::keepSite()
{
    m_own.site.reset();
    m_own.truckCo.reset();
}

void DocketForm::clearChoices()
{
    setSelectedTruckCo(std::nullopt);
    setSelectedSite(std::nullopt);
    setSelectedPickingGang(std::nullopt);
    setSelectedBinType(std::nullopt);
}

void DocketForm::show(const WholeDocket &whole)
{
    showHeader(whole.docket);
    const BinReceipt_Docket &docket = whole.docket;
    if (!whole.bins.isEmpty()) {
        const BinReceipt_Bin &last = whole.bins.last();
        takeChoicesOf(last);
        if (std::ranges::all_of(whole.bins, &BinReceipt_Bin::ToBeProcessed))
            choosePlace(last.Room, last.Row);
        else // they are ticked off in any order
            choosePlace(docket.Room, docket.Row);
    } else if (docket.PickDate.isDefault()) { // an earlier version has saved it
        setPickDate(docket.ReceivedDate.date());
    } else {
        if (!docket.BinLot.isEmpty())
            takeChoicesOf(copyRecord<BinReceipt_Bin>(docket));
        setPickDate(docket.PickDate);
        chooseStoreMethod(docket.StorageMethod);
        choosePlace(docket.Room, docket.Row);
    }
}

void DocketForm::showHeader(const BinReceipt_Docket &docket)
{
    const Choices own = choices();
    if (const auto produce = firstWith(m_ProduceCollection, &MasterdataProduce::ProduceCode, docket.ProduceCode))
        setSelectedProduce(produce);
    m_own = own;
    m_brought = {};
    setDocketNumber(docket.DocketNumber);
    setSelectedSite(m_lists.GetProductionFacilityForCode(docket.ReceivingSite));
    const auto offered = firstWith(m_TruckCos, &MasterdataTruckCompanies::Code, docket.TruckingCompany);
    setSelectedTruckCo(offered ? offered : m_lists.GetTruckCoForCode(docket.TruckingCompany));
    m_brought.site = m_SelectedSite;
    m_brought.truckCo = m_SelectedTruckCo;
    setReceivedDate(docket.ReceivedDate);
    setExpectedQty(docket.ExpectedQty);
    setTemperatureMin(docket.TempMin);
    setTemperatureAvg(docket.TempAvg);
    setTemperatureMax(docket.TempMax);
    setIsNeedsFixing(docket.ProblemLoad);
    setDocketNotes(docket.ProblemLoad ? docket.ProblemLoadNote : docket.Comments);
}

QString DocketForm::takeChoicesOf(const BinReceipt_Bin &bin)
{
    const QScopedValueRollback taking(m_isTakingChoices, true);
    if (m_SelectedProduce)
        setSelectedPickingGang(gangOf(bin.PickGang));
    const auto offered = firstWith(m_BinTypes, &MasterdataBinType::PalletTypeCode, bin.BinType);
    setSelectedBinType(offered ? offered : m_lists.GetBinTypeForCode(bin.BinType));
    setPickDate(bin.PickDate);
    chooseStoreMethod(bin.StorageMethod);
    m_brought = choices();

    if (!m_SelectedPickingGang)
        return "Picking Gang";
    if (!m_SelectedBinType)
        return "Bin Type";
    return m_SelectedStoreMethod ? QString() : "Storage Method";
}

void DocketForm::apply(const BinCardQRCode &code)
{
    setDocketNumber(code.trucking_docket);
    m_onCard->code = code;
    setSelectedPickingGang(
        namedOnCard(m_PickGangs, &MasterdataPickingGang::Lookup, code.harvest_team, m_SelectedPickingGang));
    if (const auto day = dayOnCard(code.harvest_date)) {
        m_onCard->picked = DateTime(*day);
        setPickDate(DateTime(*day));
    }
    if (const auto day = dayOnCard(code.receipt_date)) {
        m_onCard->received = DateTime(*day);
        setReceivedDate(DateTime(*day));
    }
    setSelectedTruckCo(
        namedOnCard(m_TruckCos, &MasterdataTruckCompanies::Code, code.trucking_company, m_SelectedTruckCo));
    setSelectedStoreMethod(
        namedOnCard(m_StoreMethods, &MasterdataStorageMethod::Code, code.store_method, m_SelectedStoreMethod));
    chooseRoom(namedOnCard(m_Rooms, &MasterdataLocationRoom::RoomCode, code.store_location_room, m_SelectedRoom));
    if (!code.store_location_row.isEmpty()) // else the room's only one stays chosen
        setSelectedRow(namedOnCard(m_LocRows, &MasterdataLocationRow::RowCode, code.store_location_row, m_SelectedRow));
    setSelectedBinType(namedOnCard(m_BinTypes, &MasterdataBinType::PalletTypeCode, code.bin_type, m_SelectedBinType));
    setSelectedSite(namedOnCard(m_Sites, &MasterdataProductionFacility::Code, code.site, m_SelectedSite));
    setExpectedQty(code.bin_count);
}

void DocketForm::ValidateHeader()
{
    const BinReceiptRules::Header &says = m_rules.header;
    setDocketNumber(m_DocketNumber.trimmed());
    refuseIf(m_DocketNumber.isEmpty(), says.noNumber, says.title);
    refuseIf(m_DocketNumber.size() > ScannedCode::LongestDocket, says.longNumber, says.title);
    refuseIf(lacks(m_SelectedSite, &MasterdataProductionFacility::Code), says.noSite, says.title);
    refuseIf(lacks(m_SelectedTruckCo, &MasterdataTruckCompanies::Code), says.noTruckingCompany, says.title);
    ValidateLoad(m_ReceivedDate, m_ExpectedQty);
}

void DocketForm::ValidateLoad(const DateTime &receivedDate, int expectedQty) const
{
    const BinReceiptRules::Header &says = m_rules.header;
    refuseIf(receivedDate < DateTime::today().addDays(-MaxBinAgeInDays), says.earlyDate, says.title);
    refuseIf(receivedDate > DateTime::today().addDays(MaxBinAgeInDays), says.lateDate, says.title);
    refuseIf(expectedQty <= 0, says.noQuantity, says.title);
    ValidateTemperature();
}

void DocketForm::ValidateTemperature() const
{
    const auto least = temperatureIn(m_TemperatureMin);
    const auto average = temperatureIn(m_TemperatureAvg);
    const auto most = temperatureIn(m_TemperatureMax);
    refuseIf(!least, "Invalid format Min. temperature!");
    refuseIf(!average, "Invalid format Average temperature!");
    refuseIf(!most, "Invalid format Max. temperature!");
    refuseIf(average < least, "Average cannot be less than the minimum");
    refuseIf(average > most, "Max temp must be greater than Avg temp");
}

bool DocketForm::IsValidEachTemperature(const QString &text) const
{
    if (temperatureIn(text))
        return true;
    launch(nullptr, [] { return Dialogs::instance().showError("Invalid temperature!", ValidationError, "Ok"); });
    return false;
}

void DocketForm::ValidatePickDate() const
{
    refuseIf(m_PickDate > m_ReceivedDate, "Invalid Pick date.\nThe pick date cannot be later than received date");
}

void DocketForm::VerifyBinData() const
{
    refuseIf(!m_SelectedProduce, NoProduceSelected);
    refuseIf(lacks(m_SelectedPickingGang, &MasterdataPickingGang::Code), "Invalid Picking Gang.");
    refuseIf(lacks(m_SelectedBinType, &MasterdataBinType::PalletTypeCode), "Invalid Bin Type.");
    if (m_SelectedProduce->ProduceCode.toLower() == "kiwi")
        verifyKiwiPickDate();
    refuseIf(lacks(m_SelectedStoreMethod, &MasterdataStorageMethod::Code), "Invalid Store Method.");
    requireRow();
}

void DocketForm::requireRow() const
{
    refuseIf(m_rules.bins.needsRow && m_SelectedRoom && !m_SelectedRow,
        "Invalid Location.\nRow is required when Room is selected.");
}

void DocketForm::verifyKiwiPickDate() const
{
    const qint64 age = m_PickDate.toQDate().daysTo(m_ReceivedDate.toQDate());
    refuseIf(age < 0, m_rules.bins.pickedAfterReceipt, m_rules.bins.pickDateTitle);
    refuseIf(age > MaxBinAgeInDays,
        "Invalid Pick date.\nMaximum allowable days between Pick Date and Receipt Date is 4 days. "
        "Pick date cannot be earlier than that.",
        m_rules.bins.pickDateTitle);
}

BinReceipt_Docket DocketForm::written(BinReceipt_Docket docket) const
{
    docket.DocketNumber = m_DocketNumber;
    if (m_SelectedProduce)
        docket.ProduceCode = m_SelectedProduce->ProduceCode;
    const QDate received = m_ReceivedDate.toQDate();
    if (received == QDate::currentDate() || received != docket.ReceivedDate.toQDate())
        docket.ReceivedDate = atPresentTime(received);
    if (m_SelectedSite)
        docket.ReceivingSite = m_SelectedSite->Code;
    if (m_SelectedTruckCo)
        docket.TruckingCompany = m_SelectedTruckCo->Code;
    docket.ExpectedQty = m_ExpectedQty;
    docket.TempMin = m_TemperatureMin;
    docket.TempAvg = m_TemperatureAvg;
    docket.TempMax = m_TemperatureMax;
    docket.LastLoad = false;
    docket.ProblemLoad = m_IsNeedsFixing;
    docket.ProblemLoadNote = m_IsNeedsFixing ? m_DocketNotes : "";
    docket.Comments = m_IsNeedsFixing ? "" : m_DocketNotes;
    return docket;
}

BinReceipt_Docket DocketForm::withFirstBin(BinReceipt_Docket docket) const
{
    docket.PickDate = m_PickDate;
    docket.Room = m_SelectedRoom ? m_SelectedRoom->RoomCode : "";
    docket.Row = m_SelectedRow ? m_SelectedRow->RowCode : "";
    docket.StorageMethod = m_SelectedStoreMethod ? m_SelectedStoreMethod->Code : "";
    if (!docket.BinLot.isEmpty()) { // else the page begins with those of the truck before
        docket.BinType = m_SelectedBinType ? m_SelectedBinType->PalletTypeCode : "";
        docket.PickGang = m_SelectedPickingGang ? m_SelectedPickingGang->Lookup : "";
    }
    return docket;
}

BinReceipt_Bin DocketForm::inChosenRow(BinReceipt_Bin bin) const
{
    if (m_SelectedRoom && (m_SelectedRow || !m_rules.bins.needsRow)) {
        bin.Room = m_SelectedRoom->RoomCode;
        bin.Row = m_SelectedRow ? m_SelectedRow->RowCode : "";
    }
    return bin;
}

BinReceipt_Bin DocketForm::InitializeBin(const QString &number, const QString &lot) const
{
    return {.BinLot = lot,
        .BinNumber = number,
        .PickDate = m_PickDate,
        .Room = m_SelectedRoom ? m_SelectedRoom->RoomCode : "",
        .Row = m_SelectedRow ? m_SelectedRow->RowCode : "",
        .BinType = m_SelectedBinType->PalletTypeCode,
        .PickGang = m_SelectedPickingGang->Lookup,
        .StorageMethod = m_SelectedStoreMethod->Code,
        .ToBeProcessed = true};
}

void DocketForm::DisplayAutogeneratedDocketNumber()
{
    if (!Settings::AutoCreateDocketNumber())
        return;
    Settings::setAutoCreateDocketNumberCurrentNumber(Settings::AutoCreateDocketNumberCurrentNumber() + 1);
    setDocketNumber(QString::number(Settings::AutoCreateDocketNumberCurrentNumber()));
}

QStringList DocketForm::weekAndDayOf(const DateTime &date) const
{
    return {Utils::DateToISO(date, "ww"), Utils::DateToISO(date, "d")};
}
