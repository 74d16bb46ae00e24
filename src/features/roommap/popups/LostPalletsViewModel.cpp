/*
 * Loads what the lost-pallet room holds, asks for the last moves of those pallets, and shows the
 * pallets with the trail of the chosen one. open makes two server calls in turn and fills the page
 * only when both have answered. Choosing a pallet filters the trail already in memory, then
 * fetches the pallet's details. The stop source m_load ties each such fetch to one selection, so
 * that a late answer can't replace the details of a newer one.
 */
#include "features/roommap/popups/LostPalletsViewModel.h"

#include "core/errors/CustomException.h"
#include "server/clients/RoomMapClient.h"

namespace
{
constexpr int placesOfALostPallet = 10;

QList<LostPallet> lostPalletsOf(const QList<wire::PalletLocationTransaction> &moves)
{
    QList<LostPallet> lines;
    for (const wire::PalletLocationTransaction &move : moves) {
        // The codes are joined with single spaces; an empty code still leaves its space.
        const QStringList material{move.BrandCode, move.VarietyCode, move.GrowingMethod, move.FruitClassCode,
            move.FruitSizeCode, move.PackTypeCode, move.LabeingIndicatorCode};
        lines << LostPallet{move.PalletNumber, material.join(' '), move.LocationRoomCode, move.LocationRowCode,
            move.LocationColumn, move.LocationHeight, move.LocationTime, move.Username};
    }
    return lines;
}
}

LostPalletsViewModel::LostPalletsViewModel()
{
    connect(this, &LostPalletsViewModel::changedSelectedLostPallet, this, &LostPalletsViewModel::showSelected);
}

QCoro::Task<> LostPalletsViewModel::open(RoomMapScope scope, QString lostPalletRoom, QString busyText)
{
    const auto room = co_await ask(RoomMapHelper::GetPalletsForRoomCodeAndRows(scope, lostPalletRoom),
        {.busy = busyText, .title = "Error get Lost pallets", .overtaken = scope.closed}, Judge::ByResult);
    if (!room)
        co_return;
    QStringList numbers;
    // The numbers gathered here are the key of the second request.
    for (const wire::RoomMapItem &item : room->Items)
        numbers << item.PalletNumber;
    const auto moves = co_await ask(RoomMapClient(scope.closed)
                                        .GetPalletsLastLocationTransactionsAsync({scope.coolstoreIntegrationId,
                                            scope.produceCode, numbers, placesOfALostPallet}),
        {.busy = busyText, .title = "Error getting Lost Pallets.", .overtaken = scope.closed},
        [](const auto &answer) { return Judge::refusedUnless(isBlankText(answer.ErrorMessage), answer); });
    if (!moves)
        co_return;

    // The title and the lists are tied to this scope, so it begins before they are filled.
    m_work.begin();
    m_LostPallets.replaceRange(lostPalletsOf(moves->Pallets));
    *LostPalletLocationHistory = lostPalletsOf(moves->PalletLocations);
    // Moves with the same time keep the order of the answer. showSelected only removes entries, so
    // its trail is newest first without another sort.
    std::ranges::stable_sort(*LostPalletLocationHistory, std::greater(), &LostPallet::LocationTime);
    setLostPalletsTitle("Lost Pallets, Room: " + lostPalletRoom);
    setIsOpen(true);
}

void LostPalletsViewModel::Leave()
{
    BaseViewModel::Leave();
    m_load.request_stop();
}

void LostPalletsViewModel::showSelected()
{
    // A fresh source takes the old one's place before the old one is stopped; the token passed on
    // below therefore belongs to the new selection. This also happens when the selection is
    // cleared.
    std::exchange(m_load, {}).request_stop();
    m_selected.end();
    if (!m_SelectedLostPallet)
        return;
    const QString number = m_SelectedLostPallet->PalletNumber;
    QList<LostPallet> history = *LostPalletLocationHistory;
    history.removeIf([&](const LostPallet &place) { return place.PalletNumber != number; });
    m_SelectedLostPalletLocationHistory.replaceRange(history);
    run([this, number, overtaken = m_load.get_token()] { return UpdateLostPalletExtraDataAsync(number, overtaken); },
        {.title = "Error Lost Pallet"});
}

QCoro::Task<> LostPalletsViewModel::UpdateLostPalletExtraDataAsync(QString number, std::stop_token overtaken)
{
    if (isBlankText(number))
        throw CustomException("Invalid selected Pallet " + number + ".", "Lost Pallet");
    // Details are kept by pallet number, so choosing the same pallet again needs no second
    // enquiry.
    if (!m_details->contains(number)) {
        const std::optional<CSItemEnq> enquiry = co_await RoomMapHelper::GetPalletEnqData(number, overtaken);
        if (!enquiry)
            co_return;
        m_details->insert(number, enquiry->PalletInfo);
    }
    // Details that arrive after another pallet was chosen stay in the cache but aren't shown.
    if (!overtaken.stop_requested())
        setSelectedDetails(m_details->value(number));
}
