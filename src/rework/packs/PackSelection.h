#pragma once

#include "core/async/Async.h"
#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"
#include "pallets/rows/Line.h"
#include "rework/models/PalletPacksModel.h"
#include "server/records/EnquiryRecords.h"

/// Where the packs are named that are to be restacked or consolidated. Unlike a PackEntry it keeps a list of all that
/// it has refused, and a deleted pack is brought back at its scan. PackSelectionSection and its popups show it.
///
///     m_selection.beginEntry();
///     const auto pack = co_await m_selection.find(text, m_source.packs, m_header.groupId(), m_source.number());
///     if (pack && co_await PackSelection::undelete(*pack, m_header.groupId()) && m_selection.showAsNew(*pack))
///         stage(*pack); // and calls showScanned
class PackSelection : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    /// Of the last pack.
    Scope m_entry;

    PROPERTY(QString, PackNo, m_entry, "")
    PROPERTY(QString, SeqNo, m_entry, "")
    PROPERTY(bool, ShowErrorIcon, m_entry, false)
    PROPERTY(bool, ShowDuplicatePackIcon, m_entry, false)

    /// Never emptied.
    LIST(QString, ErrorCollection, Scope::Page)
    PROPERTY(bool, CanShowErrorPopup, Scope::Page, false)

    LIST(wire::Pack, PackCollection, m_entry)
    OPTIONAL_PROPERTY(wire::Pack, SelectedPack, m_entry)
    PROPERTY(bool, CanShowPackSelectionPopup, m_entry, false)

    LIST(Line, PackScannedCollection, Scope::Page)
    PROPERTY(bool, CanShowScannedPackPopup, Scope::Page, false)

public:
    using EachPropertyNamesItsScope = void;

    /// Empties the entries, and forgets how the last pack fared and which ones were to choose from. The operator is
    /// told of a sequence that no pack was chosen for.
    void beginEntry();
    /// The pack that a number, a label or a sequence names. There is none where a sequence fits several: their choice
    /// is `entered` later. Nor for one that isn't among these: the error list then says where the server has it, and
    /// that it cannot be moved onto `palletNumber`.
    QCoro::Task<std::optional<PalletPacksModel>> find(
        QString text, QList<PalletPacksModel> packs, int groupId, QString palletNumber);
    /// Asks which of these is meant. The choice is `entered`.
    void offer(const QList<PalletPacksModel> &packs);
    /// Whether the pack is alive, as it is after the server has brought it back. If not, the operator knows why.
    static QCoro::Task<bool> undelete(PalletPacksModel pack, int groupId);
    /// Shows the pack in the entries. One that is in PackScannedCollection is marked as that, and the answer is false.
    bool showAsNew(const PalletPacksModel &pack);
    /// Lists the packs that wait to be saved in PackScannedCollection.
    void showScanned(const QList<PalletPacksModel> &packs);

    Q_INVOKABLE void PackNumber_CompletedCommand(const QString &text) { Q_EMIT entered(text); }
    Q_INVOKABLE void PackMove_ClearedCommand(const QString &packNumber) { Q_EMIT takeBackRequested(packNumber); }
    Q_INVOKABLE void PackSelection_CloseCommand();
    Q_INVOKABLE void ScannedPack_CloseCommand() { setCanShowScannedPackPopup(false); }
    Q_INVOKABLE void Error_CloseCommand() { setCanShowErrorPopup(false); }

Q_SIGNALS:
    /// The operator has typed this into one of the entries, or chosen it in the popup.
    void entered(const QString &text);
    /// The empty text stands for all packs.
    void takeBackRequested(const QString &packNumber);

private:
    QCoro::Task<> refuseStray(QString text, int groupId, QString palletNumber);
};
