#pragma once

#include "core/lists/ObservableList.h"
#include "core/pages/BaseViewModel.h"
#include "masterdata/tables/MasterdataLocationRoom.h"
#include "masterdata/tables/MasterdataLocationRow.h"
#include "server/records/BinAuditRecords.h"

/// Counts the field bins of a room or a row, lot by lot: the server's lines are corrected on the device and go back as
/// a whole. What isn't sent is lost with the page and with the next search, so the operator is asked first.
class BinAuditViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

    /// Of the audit, which is the piece of work.
    Scope m_line{m_work};

    LIST(MasterdataLocationRoom, RoomCollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataLocationRoom, SelectedRoom, Scope::Page)
    /// Begins with "NONE", which stands for the whole room.
    LIST(MasterdataLocationRow, RowCollection, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataLocationRow, SelectedRow, Scope::Page)

    LIST(wire::BinAuditSummaryData, AuditCollection, m_work)
    OPTIONAL_PROPERTY(wire::BinAuditSummaryData, SelectedBinAudit, m_work)
    PROPERTY(bool, IsEnabledEditDelete, m_work, false)

    // The form of one line. While it is open nothing can be added or sent.
    PROPERTY(bool, IsEnabledSecondPanel, m_line, false)
    /// The bin lot.
    PROPERTY(int, Yard, m_line, 0)
    PROPERTY(DateTime, PickDate, m_line, DateTime::today)
    PROPERTY(int, Tally, m_line, 0)
    PROPERTY(int, Actual, m_line, 0)
    PROPERTY(QString, Temp, m_line, "")

public:
    BinAuditViewModel();

    QCoro::Task<> Load() override;
    /// Told, as an entry of the form would take a label for a count.
    bool HandleScan(const QString &text) override;
    QString unsavedWork() const override;

    Q_INVOKABLE void OnBinAudit_Refreshed();
    Q_INVOKABLE void OnBinAudit_Send();

    Q_INVOKABLE void SelectLine(const QVariant &line);
    Q_INVOKABLE void OnBinAudit_Added();
    /// Opens the selected line. It stays in the list until its successor is saved.
    Q_INVOKABLE void OnBinAudit_Edited();
    Q_INVOKABLE void OnBinAudit_Deleted();
    Q_INVOKABLE void OnBinAudit_Saved();
    Q_INVOKABLE void OnBinAudit_Cancelled() { m_line.end(); }

private:
    using Line = wire::BinAuditSummaryData;

    void followRoom();
    void forgetLineThatIsGone();
    QString roomCode() const { return m_SelectedRoom ? m_SelectedRoom->RoomCode : ""; }
    /// As a line names it.
    QString chosenPlace() const;
    /// As a search names it.
    QString chosenRow() const;
    QCoro::Task<> refresh();
    QCoro::Task<> send();
    /// What others have counted meanwhile joins the lines. Throws where it is what was counted here, too.
    void join(QList<Line> now);
    void fillForm(const std::optional<Line> &edited);
    void saveForm();
    /// For a new line: an audit is of one room.
    void requireRoomOfAudit() const;
    bool areLinesChanged() const { return m_AuditCollection.rows() != *m_received; }
    /// What would be lost with the form.
    QString enteredLine() const;

    Scoped<QList<Line>> m_received{m_work};
    /// What was told since without an answer.
    Scoped<QList<Line>> m_unanswered{m_work};
    /// Whose lines these are, also when the operator has turned to the next room.
    Scoped<QString> m_auditedRoom{m_work};
    Scoped<QString> m_searchedRow{m_work};
    /// None while the form holds a new line.
    Scoped<std::optional<Line>> m_edited{m_line};
    /// What the form was filled with.
    Scoped<Line> m_lineBefore{m_line};
    /// An edited line moves only when the operator chooses another place after that.
    Scoped<QString> m_placeAtOpening{m_line};
};
