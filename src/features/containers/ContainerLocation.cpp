#include "features/containers/AssignPalletsToContainerViewModel.h"

#include "core/async/AboutScan.h"
#include "core/errors/CustomException.h"
#include "device/Notices.h"
#include "locations/PlaceLabel.h"
#include "locations/RackingLabel.h"
#include "settings/Settings.h"

void AssignPalletsToContainerViewModel::followLocationEntries()
{
    m_saveTimer.setSingleShot(true);
    m_saveTimer.setInterval(std::chrono::seconds(2));
    connect(&m_saveTimer, &QTimer::timeout, this, [this] {
        const auto saveUnlessOvertaken = [this]() -> QCoro::Task<> {
            if (*m_isSaveWaiting && !m_saveTimer.isActive()) // else a further entry came first
                co_await OnLocation_SaveClicked(false);
        };
        const AboutScan about({.time = m_placed});
        enqueue(saveUnlessOvertaken, {.title = ValidationFailed});
    });
    // Half of what is being typed is no place.
    for (const auto changed : {&Self::changedRoom, &Self::changedRow, &Self::changedPosition, &Self::changedHeight})
        connect(this, changed, this, [this] {
            if (*m_isSaveWaiting)
                m_saveTimer.start();
        });
}

bool AssignPalletsToContainerViewModel::routeLocationScan(const QString &scan)
{
    constexpr void (Self::*complete[])(const QString &){
        &Self::OnRoom_Completed, &Self::OnRow_Completed, &Self::OnPosition_Completed, &Self::OnHeight_Completed};
    const auto label = PlaceLabel::readPrefixed(scan);
    if (label)
        (this->*complete[label->part])(label->code);
    return label.has_value();
}

QCoro::Task<bool> AssignPalletsToContainerViewModel::takesPlace(QString scan)
{
    if (m_SelectedPallet)
        co_return co_await AskToStayWith("pallet " + m_SelectedPallet->PalletNumber);
    Utils::TellUnusedScan(scan);
    co_return false;
}

QCoro::Task<> AssignPalletsToContainerViewModel::takeRackingLabel(QString scan)
{
    if (!co_await takesPlace(scan))
        co_return;
    const RackingLabel label = RackingLabel::read(scan).value_or(RackingLabel{"", "", ""});
    *m_isRoomEnteredAlone = false;
    setRoom(*m_enteredRoom = label.room);
    setRow(label.row);
    setHeight(label.level);
    if (!Settings::BTypeRacking6CharactersColumnRequired())
        co_await OnLocation_SaveClicked(true);
}

void AssignPalletsToContainerViewModel::OnRoom_Completed(const QString &text)
{
    const auto takeRoom = [this, text]() -> QCoro::Task<> {
        if (!co_await takesPlace(text))
            co_return;
        const QString room = text.toUpper();
        if (!m_enteredRoom->isEmpty() && *m_enteredRoom != room)
            m_place.end(); // a row or a height of that room says nothing about this one
        setRoom(*m_enteredRoom = room);
        if (const QString objection = (co_await enteredPlace()).objectionToRoom(); !objection.isEmpty())
            throw CustomException(objection);
        *m_isRoomEnteredAlone = true;
        saveSoon();
    };
    enqueue(takeRoom, {.title = ValidationFailed});
}

void AssignPalletsToContainerViewModel::OnRow_Completed(const QString &text)
{
    takeEntry(&Self::setRow, text);
}

void AssignPalletsToContainerViewModel::OnPosition_Completed(const QString &text)
{
    takeEntry(&Self::setPosition, text);
}

void AssignPalletsToContainerViewModel::OnHeight_Completed(const QString &text)
{
    takeEntry(&Self::setHeight, text);
}

void AssignPalletsToContainerViewModel::takeEntry(bool (Self::*set)(const QString &), const QString &text)
{
    enqueue([=, this]() -> QCoro::Task<> {
        if (!co_await takesPlace(text))
            co_return;
        (this->*set)(text);
        saveSoon();
    });
}

void AssignPalletsToContainerViewModel::saveSoon()
{
    m_placed = AboutScan::timeOfStep();
    *m_isSaveWaiting = true;
    m_saveTimer.start();
}

void AssignPalletsToContainerViewModel::Location_SaveCommand()
{
    runAlone([this] { return OnLocation_SaveClicked(true); }, {.title = ValidationFailed});
}

QCoro::Task<ContainerPlace> AssignPalletsToContainerViewModel::enteredPlace() const
{
    return ContainerPlace::find({m_Room, m_Row, m_Position, m_Height});
}

QCoro::Task<> AssignPalletsToContainerViewModel::OnLocation_SaveClicked(bool showMessages)
{
    using Level = Constants::eSaveOnType;
    *m_isSaveWaiting = false;
    m_saveTimer.stop();
    if (!m_SelectedPallet) // its place has been saved, or none was scanned
        co_return;

    const ContainerPlace place = co_await enteredPlace();
    const Level::Value usual
        = Settings::BTypeRacking6CharactersColumnRequired() ? Level::RoomRowColumnHeight : Level::None;
    if (const QString words = place.objection(*m_isRoomEnteredAlone ? place.levelOfRoom() : usual); !words.isEmpty()) {
        if (showMessages)
            throw CustomException(words);
        co_return;
    }
    // The page clears as it does when all is done: not for a pallet that is in no container.
    if (!awaitsPlace())
        throw CustomException("Save pallet " + m_SelectedPallet->PalletNumber + " to a container before its location.");
    m_header.requireGroupAndSite();
    co_await LocationMoves::save(LocationMoves::of(
        m_SelectedPallet->PalletNumber, place.toItemPlace(), m_header.getSelectedMaterialGroup()->MaterialGroupID));
    m_work.end();
}
