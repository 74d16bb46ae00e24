/*
 * Sets up a page with four fixed filter entries and turns box selections into lists without
 * duplicates. Both selection handlers go through take, which refills the given list inside run and
 * passes on a failure title for that box. Choosing a material group or a coolstore writes it to
 * the settings, and clearing either leaves the stored value as it was.
 */
#include "features/roommap/older/RoomMapViewModelNew.h"

#include "core/errors/Exception.h"
#include "design/pages/WorkPage.h"
#include "settings/Settings.h"

static const PageEntry roomMapTrial = workPage<RoomMapViewModelNew>("RoomMapMainNew");

RoomMapViewModelNew::RoomMapViewModelNew()
{
    setTitle("Room Map");
    m_FruitSizesz.addRange({{"10", "PreAlocated to Order"}, {"12", "Allocated to Order"}, {"14", "Preloaded to Order"},
        {"58", "On Order"}});
    connect(this, &RoomMapViewModelNew::changedSelectedMaterialGroup, this, [this] {
        if (m_SelectedMaterialGroup)
            Settings::setStickyCoolstoreIntegrationId(m_SelectedMaterialGroup->CoolstoreIntegrationID);
    });
    connect(this, &RoomMapViewModelNew::changedSelectedCoolstore, this, [this] {
        if (m_SelectedCoolstore)
            Settings::setStickySite(m_SelectedCoolstore->Code);
    });
}

void RoomMapViewModelNew::OnSetSelectedPackStyles(const QVariantList &selection)
{
    take(selection, m_SelectedPackStyles, "Error selecting PackStyles");
}

void RoomMapViewModelNew::OnSetSelectedStackingConfiguration(const QVariantList &selection)
{
    take(selection, m_SelectedStackingConfigurations, "Error selecting StackingConfigurations");
}

void RoomMapViewModelNew::take(
    const QVariantList &selection, ObservableList<RoomMapFilterValue> &list, const QString &failureTitle)
{
    if (selection.isEmpty())
        return;
    // The selection is copied, since the caller's list may be gone while the task runs. The target
    // list is a member, so a reference will do.
    const auto refill = [selection, &list]() -> QCoro::Task<> {
        list.clear();
        for (const QVariant &item : selection) {
            const auto choice = optionalIn<RoomMapFilterValue>(item);
            if (!choice)
                throw Exception("What was selected is no entry of this list.");
            // Selecting A, B and A again gives A, B.
            if (!list.contains(*choice))
                list.append(*choice);
        }
        co_return;
    };
    run(refill, {.title = failureTitle});
}
