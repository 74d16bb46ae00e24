#pragma once

#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"
#include "features/partner/PartnerRows.h"
#include "masterdata/tables/MasterdataBrenmoRoom.h"
#include "masterdata/tables/MasterdataBrenmoRow.h"

/// The room, row and position in the partner's store at which the operator stands. Each part is checked against the
/// masterdata as it comes, and empties those below it; one that is refused stays empty, and a CustomException says why.
class StorePlace : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(MasterdataBrenmoRoom, Rooms)
    OPTIONAL_PROPERTY(MasterdataBrenmoRoom, SelectedRoom)
    /// What stands in the entries, checked or not.
    PROPERTY(QString, Row, "")
    PROPERTY(QString, Position, "")

public:
    /// Row and position start afresh.
    void chooseRoom(const Optional<MasterdataBrenmoRoom> &room);
    Q_INVOKABLE void OnRoom_Selected(const QVariant &room) { chooseRoom(optionalIn<MasterdataBrenmoRoom>(room)); }

    void ValidateandSetRoom(const QString &code);
    void ValidateandSetRow(const QString &code);
    void ValidateandSetColumn(const QString &number);
    /// Checks what was typed without Return, so that what is booked is what the entries show.
    void checkWhatWasTyped();

    /// Where the store says that an item is, whether the masterdata knows that row or not.
    void show(const partner::EnquiryItem &item);
    /// Whether it is still the one that was shown.
    bool isAsShown() const { return parts() == m_shown; }
    /// The place was sent: only another one is news.
    void markSent() { m_known = parts(); }
    /// Whether another place was entered since it was shown or sent.
    bool hasChanged() const { return parts() != m_known; }

    /// -1 while no row was named, 0 for none after a scan.
    int rowId() const { return m_row ? m_row->Id : -1; }
    /// They name another room, where one was chosen.
    bool takesRoomLabels() const { return m_takesRoomLabels; }
    /// Needs a room.
    partner::ReceiptItem lineFor(const QString &item) const;

private:
    std::optional<MasterdataBrenmoRow> rowNamed(const QString &code) const;
    /// Without a position.
    void takeRow(const QString &code, const std::optional<MasterdataBrenmoRow> &row);
    void takePosition(const QString &text, int column);

    QStringList parts() const { return {m_SelectedRoom ? m_SelectedRoom->Code : "", m_Row, m_Position}; }

    std::optional<MasterdataBrenmoRow> m_row;
    int m_columnId = 0;
    bool m_takesRoomLabels = false;
    QString m_checkedRow, m_checkedPosition;
    QStringList m_shown, m_known;
};
