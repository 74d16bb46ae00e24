#pragma once

#include "core/async/Async.h"
#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"
#include "rework/models/PalletPacksModel.h"
#include "rework/Refusal.h"

/// Where an operator enters packs, by number or by sequence: the two entries, how the last pack fared, the chooser for
/// a sequence that fits several packs, and the list of those that were entered. ScanPacksSection, PackTally and
/// PackPopups show it. What becomes of a pack is the screen's to say:
///
///     co_await m_packEntry.attempt([&]() -> QCoro::Task<> {
///         const PalletPacksModel pack = co_await m_packEntry.byNumber(number, packs, notOnPallet);
///         if (m_packEntry.showAsNew(pack, pack.IsScanned))
///             stage(pack); // may throw a CustomException
///     });
class PackEntry : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

public:
    enum Status { NoStatus, Refused, AlreadyScanned };
    Q_ENUM(Status)
    /// What the entries show after a refusal.
    enum OnRefusal { EmptyEntries, KeepEntries };
    /// What becomes of the status once the operator has read why a pack was refused.
    enum OnReading { ClearStatus, KeepStatus };

private:
    Scope m_entries;
    /// How the last pack fared.
    Scope m_status;

    PROPERTY(QString, PackNo, m_entries, "")
    PROPERTY(QString, Sequence, m_entries, "")
    PROPERTY(Status, LastPackStatus, m_status, NoStatus)
    PROPERTY(QString, LastPackErrorMessage, m_status, "")
    PROPERTY(QString, LastPackErrorTitle, m_status, "")

    LIST(PalletPacksModel, SequencePacks, Scope::Page)
    OPTIONAL_PROPERTY(PalletPacksModel, SelectedSequencePack, Scope::Page)
    PROPERTY(QString, SelectedPackNumber, Scope::Page)
    PROPERTY(QString, ShowSequencePacksPopupTitle, Scope::Page)
    PROPERTY(bool, IsPalletNumberHiden, Scope::Page, false)
    PROPERTY(bool, IsChooserOpen, Scope::Page, false)
    PROPERTY(bool, IsListOpen, Scope::Page, false)

public:
    using EachPropertyNamesItsScope = void;

    explicit PackEntry(OnRefusal onRefusal = EmptyEntries, OnReading onReading = ClearStatus);

    /// Runs one entry, after it has cleared the status of the last. What the job throws becomes the status, not an
    /// alert: the operator scans on. `errorTitle` is for errors that bring none.
    QCoro::Task<> attempt(Job job, QString errorTitle = "Error");

    /// The pack of this number. For one that isn't among these the server is asked where it is, and `stray` is thrown
    /// with that; it may name the {pack}.
    static QCoro::Task<PalletPacksModel> byNumber(QString number, QList<PalletPacksModel> packs, Refusal stray);
    /// The one pack of this sequence. With several there is no answer: the chooser opens, and its choice is `entered`.
    /// With none `unknown` is thrown; it may name the {sequence}.
    std::optional<PalletPacksModel> bySequence(int sequence, QList<PalletPacksModel> packs, const Refusal &unknown);
    /// Closes the chooser for the next entry. The operator is told of the sequence that no pack was chosen for.
    void dropChoice();
    /// Offers the chooser's first pack as chosen.
    void preselectFirst();

    /// Shows the pack in the entries. One that was entered before is marked as that, and the answer is false.
    bool showAsNew(const PalletPacksModel &pack, bool wasEntered);
    /// Opens the list with these packs, by pallet and sequence, unless there are none.
    void showList(const QString &title, QList<PalletPacksModel> packs);

    /// The operator hears it too.
    void refuse(const Refusal &words);
    void markAsScanned(const Refusal &words) { setStatus(AlreadyScanned, words); }
    void ClearPackError() { m_status.end(); }
    void clearEntries() { m_entries.end(); }

    /// Tells why the last pack was refused, if it was.
    Q_INVOKABLE void ShowPackErrorMessage();
    Q_INVOKABLE void ProcessSequencePacksPopupAcceptCommand();

Q_SIGNALS:
    /// The operator has typed this into one of the entries, or chosen it in the chooser.
    void entered(const QString &text);
    /// The operator wants the pack in PackNo off the list.
    void takeOffRequested();

private:
    void setStatus(Status status, const Refusal &words);

    const OnRefusal m_onRefusal;
    const OnReading m_onReading;
};
