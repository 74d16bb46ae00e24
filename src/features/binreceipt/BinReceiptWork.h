#pragma once

#include "core/async/AboutScan.h"
#include "core/pages/BaseViewModel.h"
#include "features/binreceipt/DocketBins.h"
#include "features/binreceipt/DocketForm.h"
#include "features/binreceipt/DocketSender.h"
#include "server/records/BinReceiptRecords.h"

struct Asking;

/// A finished docket as its card shows it.
struct BOBinReceiptDocket {
    RECORD(BOBinReceiptDocket)
    FIELD(int, ReceiptId)
    FIELD(QString, DocketNumber)
    FIELD(DateTime, ReceivedDate)
    FIELD(int, ExpectedQty)
    FIELD(QString, TempMin)
    FIELD(QString, TempMax)
    FIELD(QString, TempAvg)
    FIELD(QString, ProblemLoadNote)
    FIELD(QString, AllNotes)
    OPTIONAL_FIELD(MasterdataProductionFacility, MReceivingSite)
    OPTIONAL_FIELD(MasterdataTruckCompanies, MTruckingCompany)
    FIELD(QString, System)
};

/// Receiving the field bins of a truck, as far as the handheld's page and the tablet's do it alike. At the gate a
/// docket is entered and its bins are scanned onto it; a central one is downloaded and its bins are ticked off.
/// Whatever changes a docket runs in turn, so no scan is lost or lands on another docket.
class BinReceiptWork : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(DocketForm *Form READ form CONSTANT)
    Q_PROPERTY(DocketBins *Scanned READ scanned CONSTANT)
    Q_PROPERTY(DocketSender *Sender READ docketSender CONSTANT)
    Q_PROPERTY(bool IsOnSite MEMBER m_isOnSite CONSTANT)
    /// The international system has no central dockets.
    Q_PROPERTY(bool HasCentral MEMBER m_hasCentral CONSTANT)

protected:
    /// The QR code that has filled the docket's header, and what it demands.
    Scope m_card{m_work};

    PROPERTY(bool, IsCentral, Scope::Page, false)
    /// As it is stored; its ReceiptId is 0 until then.
    PROPERTY(BinReceipt_Docket, CurrentDocket, m_work)
    /// The bin that is typed; on a handheld the last one stays until the next.
    PROPERTY(QString, ItemNumber, m_work, "")
    /// The lot that a QR code demands of every bin, without its leading zeros; empty without one.
    PROPERTY(QString, ValidBinLot, m_card, "")
    /// Of the expected bins, in percent.
    PROPERTY(int, ProgressValue, Scope::Page, 0)
    /// Those that are finished and wait to be sent.
    LIST(BOBinReceiptDocket, Dockets, Scope::Page)
    /// Rows of Dockets.
    PROPERTY(QVariantList, SelectedDockets, Scope::Page)

public:
    DocketForm *form() { return &m_form; }
    DocketBins *scanned() { return &m_bins; }
    DocketSender *docketSender() { return &m_sender; }

    QString unsavedWork() const override;
    void beginDay() override;

    /// Gives it an automatic number. The docket on screen keeps its own if bins were scanned onto it.
    Q_INVOKABLE void NumberNextDocket();
    Q_INVOKABLE void OnBinDeleteCommand(const BinReceipt_Bin &bin);
    Q_INVOKABLE void OnBinLotSmy_ValueChanged(const BinReceipt_BinLotSmy &lot);

protected:
    explicit BinReceiptWork(BinReceiptRules rules);

    /// In turn. What goes wrong is told, but the next scan doesn't wait until the operator has read it.
    /// What comes after a docket that was refused may be meant for that one.
    void takeScan(Job job, const QString &docket = {});
    /// For a button: a second tap does nothing, and a refusal is an alert whatever the options say.
    void takeTap(Job job, JobOptions options = {.onFailure = JobOptions::ErrorPage});

    /// Downloads the masterdata if it can; a failure is told in this way.
    static QCoro::Task<> refreshMasterdata(Asking asking);
    QCoro::Task<> ReloadDockets();
    bool CheckIfDocketSaved() const { return m_CurrentDocket.ReceiptId > 0; }
    void show(const WholeDocket &whole);
    /// To the page: with the docket that was left there, as though it had never been away.
    QCoro::Task<> comeBack();
    /// A docket has been dealt with: an empty one comes on screen, or the one that waits.
    QCoro::Task<> GoOn();
    /// At the gate a docket that had to make room comes back with its bins, once there is room.
    QCoro::Task<> resumeDocket();
    /// Before another docket takes the place of the one on screen. False when the operator stays with that.
    QCoro::Task<bool> leaveDocket();
    /// Whether the docket on screen is stored, and this number is another's.
    bool isOtherThanSaved(const QString &docketNumber) const;
    /// Whether the docket on screen is stored and has bins, and this number is another's.
    bool hasBinsOfOtherThan(const QString &docketNumber) const;
    /// Whether the number begins a new docket, or is that of the one on screen.
    QCoro::Task<std::optional<bool>> askToLeaveDocket();
    /// A docket that isn't saved yet comes now.
    void ValidateHeader();
    /// Checks it first, and tells when that is done.
    QCoro::Task<> saveHeader();
    /// A docket that was finalized stays so. It leaves the screen, unless bins are missing or too many. False when the
    /// operator leaves the question that may come before that: then nothing is saved.
    QCoro::Task<bool> SaveDocketHeader(bool finalize);
    void requireAllBins() const;
    /// Asks when another pick date was chosen after the last bin: it may be meant for that. False when the operator
    /// doesn't say.
    QCoro::Task<bool> settlePickDate();
    /// Asks when bins of a central docket were never ticked off, in whatever way it has come back on screen.
    QCoro::Task<bool> ValidateBinScansCentralAsync();

    /// What names a docket is always taken, and a bin whose label was misread is scanned again.
    bool mayOpen(const QString &) const override { return false; }

    /// Whether the first character is this prefix, and not the whole text: an empty or a longer prefix marks nothing.
    static bool isMarked(const QString &text, const QString &prefix)
    {
        return text.left(1) == prefix && text.size() > 1;
    }
    /// What alerts about a label name it by: nobody reads a QR code.
    static AboutScan::Subject subjectOf(const QString &scan);
    /// Empty for a label that names none.
    static QString docketOn(const QString &label);
    static bool isQRCode(const QString &text) { return text.contains("yard_number", Qt::CaseInsensitive); }
    /// Of a bin, a docket, a gang, a trucking company or a whole load.
    static bool isLabel(const QString &text);
    enum NumberSource { Label, Typed };
    /// It is downloaded, found on the device, or that of the docket on screen or the next one.
    QCoro::Task<> takeDocketNumber(QString number, NumberSource source);
    /// A label, a card or a docket names these. What the lists lack is fetched: the page may have been open since
    /// before the packhouse had it.
    QCoro::Task<> learn(QString gang, QString truckCo);
    /// False when the produce has no such gang: then none is chosen.
    QCoro::Task<bool> choosePickGang(QString lookup);
    QCoro::Task<> chooseTruckCo(QString code);
    [[noreturn]] static void refuseUnknown(const QString &kind, const QString &code);
    /// Fills the form. What is no such code is refused in these words. False when the operator stays with the docket on
    /// screen.
    QCoro::Task<bool> applyQRCode(QString text, QString refusal);
    /// Before the first bin the QR code itself is in doubt, and the docket is given up.
    QCoro::Task<> refuseLot(QString message);
    QCoro::Task<> refuseScannedLot(QString lot);
    void requireLocation() const;
    /// False when the docket has no such bin.
    QCoro::Task<bool> tickOff(QString number);
    /// From 9000 up a bin's number doesn't name its lot, and the operator keys that in.
    static bool needsKeyedLot(const QString &number);
    /// Checks a bin and stores it.
    QCoro::Task<> receiveBin(QString number);

    QCoro::Task<> DownloadEnvelopeFromCentral(QString docketNumber);
    /// The key of another docket on the device that has this number, finished or not.
    QCoro::Task<std::optional<int>> findOther(QString docketNumber) const;
    static QCoro::Task<bool> askToEdit();
    /// Brings a docket of the device back on screen.
    virtual QCoro::Task<> edit(int receiptId) = 0;
    QList<int> selectedReceiptIds() const;
    /// Asks first.
    QCoro::Task<> deleteDockets(QList<int> receiptIds);
    void requireDocketsToSend() const;
    /// But those of another system or site, which wait for that. However it ends, the list is read again.
    QCoro::Task<> sendDockets();

    /// A handheld takes a docket that was finished off the list while it is corrected.
    Scoped<bool> m_isOpenAgain{m_work};
    const BinReceiptRules m_rules;
    const bool m_isOnSite;
    const bool m_hasCentral;
    DocketForm m_form{m_rules, m_work, m_card};
    DocketBins m_bins{m_rules, m_work};
    DocketSender m_sender{m_rules};

private:
    void showProgress();
    /// Asks when all bins have the same picking gang, or the same location or none, and another one was chosen behind
    /// the last of them: it may be theirs. False when the operator doesn't say.
    QCoro::Task<bool> settle(BinFields fields, QString title);
    bool hasOtherPickDate() const;
    bool hasOther(const BinFields &fields) const;
    /// The gang, room and row that the operator may mean for all bins.
    BinReceipt_Bin chosenForAll() const;
    QCoro::Task<> store(BinReceipt_Docket docket);
    /// Whether a number that the device doesn't know begins another docket, or corrects that of the one on screen.
    /// Nothing when that keeps its own.
    QCoro::Task<std::optional<bool>> beginsDocket(NumberSource source);
    QCoro::Task<bool> askToRename() const;
    QCoro::Task<> dropEmptyDocket();
    void offerToRemove(const BinReceipt_Bin &bin);
    QCoro::Task<std::optional<QString>> askForLot();
    QCoro::Task<std::optional<WholeDocket>> claimCentralDocket(QString docketNumber);
    QCoro::Task<std::optional<wire::BinReceipt>> claim(wire::BinReceipt details);
    Asking claiming() const;
    QCoro::Task<bool> askToDownload(wire::BinReceipt details);
    QCoro::Task<> storeCentralDocket(WholeDocket whole);
    QString mismatchOf(const QString &kind) const { return "Mismatch master data (" + kind + ")!"; }

    /// The dockets whose claim got no answer, as they were before that. The page may be left meanwhile.
    static inline QHash<QString, wire::BinReceipt> s_unansweredClaims;
    /// Scanned again it changes nothing: the operator may have gone on.
    Scoped<QString> m_qrCode{m_card};
    /// The operator isn't asked about these: they were chosen for the last bin, which may be removed by now, or are for
    /// the next truck.
    Scoped<BinReceipt_Bin> m_settled{m_work};
};
