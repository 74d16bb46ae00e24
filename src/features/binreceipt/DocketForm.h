#pragma once

#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"
#include "features/binreceipt/BinCardQRCode.h"
#include "features/binreceipt/BinReceiptLists.h"
#include "features/binreceipt/BinReceiptRules.h"
#include "features/binreceipt/BOBinReceipt.h"
#include "masterdata/tables/MasterdataMaterialGroup.h"
#include "masterdata/tables/MasterdataProduce.h"
#include "masterdata/tables/MasterdataStorageMethod.h"

/// What the operator enters about a truck's load, and what each bin that is scanned next takes. The checks throw a
/// CustomException with the first thing that is wrong.
class DocketForm : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

    Scope &m_docket;
    Scope &m_card;
    struct Dates {
        std::optional<DateTime> received, picked;
    };
    /// The operator's, for as many dockets as they like.
    Dates m_chosen;
    /// By the pick date that another one has replaced on this docket: what was chosen until then.
    Scoped<QHash<QDate, std::optional<DateTime>>> m_chosenBefore{m_docket};
    struct Card : Dates {
        BinCardQRCode code;
    };
    /// The docket's bin card, also one that was refused.
    Scoped<Card> m_onCard{m_card};
    struct Choices {
        Optional<MasterdataProduce> produce;
        Optional<MasterdataPickingGang> gang;
        Optional<MasterdataBinType> binType;
        Optional<MasterdataStorageMethod> storeMethod;
        Optional<MasterdataProductionFacility> site;
        Optional<MasterdataTruckCompanies> truckCo;
    };
    /// The operator's own, while a docket is on screen that has brought others, and what it has brought.
    Choices m_own, m_brought;
    bool m_isTakingChoices = false;

    LIST(MasterdataMaterialGroup, MaterialGroupCollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataMaterialGroup, SelectedMaterialGroup, Scope::Page)
    LIST(MasterdataProduce, ProduceCollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataProduce, SelectedProduce, Scope::Page)
    PROPERTY(QString, DocketNumber, m_docket, "")
    LIST(MasterdataProductionFacility, Sites, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataProductionFacility, SelectedSite, Scope::Page)
    LIST(MasterdataTruckCompanies, TruckCos, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataTruckCompanies, SelectedTruckCo, Scope::Page)
    PROPERTY(DateTime, ReceivedDate, m_card, [this] { return firstReceivedDate(); })
    PROPERTY(int, ExpectedQty, m_docket, 0)
    PROPERTY(QString, TemperatureMin, m_docket, "0")
    PROPERTY(QString, TemperatureAvg, m_docket, "0")
    PROPERTY(QString, TemperatureMax, m_docket, "0")
    PROPERTY(bool, IsNeedsFixing, m_docket, false)
    PROPERTY(QString, DocketNotes, m_docket, "")

    /// Those of the chosen produce, as are the bin types.
    LIST(MasterdataPickingGang, PickGangs, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataPickingGang, SelectedPickingGang, Scope::Page)
    LIST(MasterdataBinType, BinTypes, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataBinType, SelectedBinType, Scope::Page)
    PROPERTY(DateTime, PickDate, m_card, [this] { return firstPickDate(); })
    LIST(MasterdataLocationRoom, Rooms, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataLocationRoom, SelectedRoom, m_docket)
    LIST(MasterdataLocationRow, LocRows, m_docket)
    OPTIONAL_PROPERTY(MasterdataLocationRow, SelectedRow, m_docket)
    LIST(MasterdataStorageMethod, StoreMethods, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataStorageMethod, SelectedStoreMethod, Scope::Page)

public:
    using EachPropertyNamesItsScope = void;

    static constexpr double MaxTemp = 99;
    static constexpr int MaxBinAgeInDays = 3;

    /// The docket's number, load and room end with it. Site, trucking company, chosen dates, gang, bin type and storage
    /// method stay for the next one. The card lies within the docket.
    DocketForm(const BinReceiptRules &rules, Scope &docket, Scope &card);

    /// Fills the lists from the stored masterdata, and chooses the material group, the produce and the storage method.
    QCoro::Task<> load(bool offersExternalSites);
    const BinReceiptLists &lists() const { return m_lists; }
    /// Of the chosen produce.
    std::optional<MasterdataPickingGang> gangOf(const QString &lookup) const;
    /// Offers the gangs and trucking companies that have come to the device since. All choices stay.
    QCoro::Task<> renewLists();

    /// Among those of the produce: by its code, else by its description, else none.
    void chooseBinType(const QString &name);

    /// Adds to each picker what is chosen but isn't in its list: nothing is stored that the operator can't see.
    void offerChoices();

    /// Of a docket that begins: today, or the other day that its card names, or that was chosen for it or for one
    /// before. The card of another number was refused, and ends with all that it says of its load.
    void renewDates();
    /// Of a docket that was begun before midnight, as though its card had named it. Another number's begins anew.
    void keepPickDate();
    Q_INVOKABLE void chooseReceivedDate(const DateTime &date);
    Q_INVOKABLE void choosePickDate(const DateTime &date);
    /// The one that was chosen last is this docket's alone, and took the place of this one: the next docket begins with
    /// what was chosen until then.
    void choosePickDateForNext(const DateTime &before);
    /// Of the label that the operator has scanned.
    void choosePickingGang(const std::optional<MasterdataPickingGang> &gang);
    /// Site, trucking company, gang and bin type.
    void clearChoices();
    /// With the choices of its last bin, or those that were made for its first. They end with it: the next docket
    /// begins with the operator's own, as they were before or have been chosen since.
    void show(const WholeDocket &whole);
    /// From now on those of the docket on screen count as the operator's own.
    void keepChoices();
    /// Only its site and trucking company do.
    void keepSite();
    void showHeader(const BinReceipt_Docket &docket);
    /// Answers the first of the bin's codes that the masterdata lacks, as the operator calls it.
    QString takeChoicesOf(const BinReceipt_Bin &bin);
    /// Meanwhile no change of the gang or bin type is the operator's, to be remembered.
    bool isTakingChoices() const { return m_isTakingChoices; }
    /// Throws at a date or a code that is missing or impossible; what came before it stays.
    void apply(const BinCardQRCode &code);

    /// Also trims the number.
    void ValidateHeader();
    /// The part of that which a docket must pass before it is taken from the central server.
    void ValidateLoad(const DateTime &receivedDate, int expectedQty) const;
    void ValidatePickDate() const;
    void VerifyBinData() const;
    /// Where a room needs one.
    void requireRow() const;
    /// The docket with this header. If it has come today, or has another date than before, that takes the present time.
    BinReceipt_Docket written(BinReceipt_Docket docket) const;
    /// The docket with what its first bin is to take, or the next that is ticked off, so that the page may be left
    /// before that is scanned.
    BinReceipt_Docket withFirstBin(BinReceipt_Docket docket) const;
    /// A downloaded bin in the room and row that are chosen. Where a room needs one, only if both are.
    BinReceipt_Bin inChosenRow(BinReceipt_Bin bin) const;
    /// A bin with the choices that VerifyBinData has passed.
    BinReceipt_Bin InitializeBin(const QString &number, const QString &lot) const;

    void DisplayAutogeneratedDocketNumber();
    /// Tells the operator when it isn't.
    Q_INVOKABLE bool IsValidEachTemperature(const QString &text) const;
    /// The week and the weekday as they stand beside a date.
    Q_INVOKABLE QStringList weekAndDayOf(const DateTime &date) const;

private:
    Choices choices() const;
    void giveBack(const Choices &own);
    void followProduce();
    void offerRows();
    void chooseRoom(const std::optional<MasterdataLocationRoom> &room);
    void choosePlace(const QString &room, const QString &row);
    void chooseStoreMethod(const QString &code);
    DateTime firstReceivedDate() const;
    DateTime firstPickDate() const;
    void ValidateTemperature() const;
    void verifyKiwiPickDate() const;

    const BinReceiptRules &m_rules;
    BinReceiptLists m_lists;
};
