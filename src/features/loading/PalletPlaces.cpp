#include "features/loading/PalletLoadPreLoadViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/dialogs/TellOperator.h"
#include "database/Rows.h"
#include "features/loading/parts/BegunPreload.h"

static QString inWords(const LocationTransaction &move)
{
    QStringList place{move.Room, move.Row, move.Height, move.Column > 0 ? QString::number(move.Column) : ""};
    place.removeAll("");
    return place.join('/');
}

static Rows<BegunPreload> begunPreloadOf(const QString &pallet)
{
    return Rows<BegunPreload>().where(&BegunPreload::Pallet, pallet);
}

QCoro::Task<> PalletLoadPreLoadViewModel::takeLocation(QString scan)
{
    co_await m_location.ProcessLocation_OnScan(scan);
    if (!arePalletsInSight())
        Dialogs::instance().showToast("Location: " + m_location.inWords());
}

QString PalletLoadPreLoadViewModel::doubtAboutPlace(const QString &pallet) const
{
    const QString question = "\n\nDo you want to preload pallet " + pallet;
    const std::optional<ItemPlace> place = m_location.place();
    if (m_location.isInDoubt())
        return "The last location was not taken." + question
            + (place ? " at the location before it?" : " without a location?");
    const QString before = m_location.envelope();
    if (!place || before.isEmpty() || before == m_Envelope.EnvelopeNumber)
        return {};
    return "The pallets of envelope " + before + " are at " + inWords(LocationMoves::of(pallet, *place)) + '.'
        + question + " there, too?";
}

/// Pallets that were scanned behind a location label may have been meant for its place, and each envelope mostly has a
/// lane of its own.
QCoro::Task<bool> PalletLoadPreLoadViewModel::confirmEnvelopeAndPlace(QString number)
{
    const QString place = m_location.place() ? " at " + m_location.inWords() : "";
    if (!co_await AskToStayWith("envelope " + m_Envelope.EnvelopeNumber + place))
        co_return false;
    const QString doubt = doubtAboutPlace(number);
    if (!doubt.isEmpty() && !co_await Dialogs::instance().confirm(doubt, "Pallet " + number))
        co_return false;
    m_location.accept(m_Envelope.EnvelopeNumber);
    co_return true;
}

/// Remembers the place in force, or none.
QCoro::Task<> PalletLoadPreLoadViewModel::beginPlacing(QString pallet)
{
    const std::optional<ItemPlace> place = m_location.place();
    if (!place) {
        co_await endPlacing(pallet);
        co_return;
    }
    BegunPreload begun;
    begun.Pallet = pallet;
    begun.Envelope = m_Envelope.EnvelopeNumber;
    begun.Move = QString::fromUtf8(writeJson(LocationMoves::of(pallet, *place, m_header.groupId())));
    co_await DatabaseAsync::InsertOrReplaceIndividual(begun);
}

QCoro::Task<> PalletLoadPreLoadViewModel::endPlacing(QString pallet)
{
    co_await begunPreloadOf(pallet).removeAsync();
}

QCoro::Task<> PalletLoadPreLoadViewModel::SavePalletLocation(QString pallet, std::optional<DateTime> seen)
{
    const std::optional<BegunPreload> begun = co_await begunPreloadOf(pallet).firstAsync();
    if (!begun)
        co_return;
    auto move = readJson<LocationTransaction>(begun->Move.toUtf8());
    move.LocationDateTime = seen.value_or(move.LocationDateTime);
    if (const Thrown error = co_await errorOf(LocationMoves::save(move))) {
        co_await tellOperator(error, "The location of pallet " + pallet + " was not saved");
        co_return;
    }
    co_await endPlacing(pallet);
    Dialogs::instance().showToast("Location transaction successfully saved: " + inWords(move));
}

/// The next pallet waits until the envelope has told what was booked. One that can't be read isn't open any more.
QCoro::Task<> PalletLoadPreLoadViewModel::settleUnanswered(QString pallet)
{
    const QString envelope = m_Envelope.EnvelopeNumber;
    co_await RefreshEnvelope(envelope, {});
    if (!isEnvelopeOpen())
        co_return;
    const bool isOn = isListed(pallet);
    co_await (isOn ? SavePalletLocation(pallet) : endPlacing(pallet));
    Dialogs::instance().showToast("Pallet " + pallet + (isOn ? " is on envelope " : " is not on envelope ") + envelope);
}

/// Of pallets that went onto this envelope while the client ended or the server was out of reach. They may have been
/// moved since.
QCoro::Task<> PalletLoadPreLoadViewModel::askForMissingPlaces()
{
    const QString envelope = m_Envelope.EnvelopeNumber;
    for (const BegunPreload &begun :
        co_await Rows<BegunPreload>().where(&BegunPreload::Envelope, envelope).listAsync()) {
        const auto move = readJson<LocationTransaction>(begun.Move.toUtf8());
        std::optional<bool> stands = false;
        if (isListed(begun.Pallet))
            stands = co_await Dialogs::instance().choose("Pallet " + begun.Pallet + " went onto envelope " + envelope
                    + ", but its location was not saved.\n\nDoes it stand at " + inWords(move) + '?',
                "Location");
        if (stands)
            co_await (*stands ? SavePalletLocation(begun.Pallet, DateTime::now()) : endPlacing(begun.Pallet));
    }
}
