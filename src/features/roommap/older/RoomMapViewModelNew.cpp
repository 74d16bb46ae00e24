#include "features/roommap/older/RoomMapViewModelNew.h"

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
