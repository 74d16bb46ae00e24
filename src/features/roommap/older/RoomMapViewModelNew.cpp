#include "features/roommap/older/RoomMapViewModelNew.h"

#include "design/pages/WorkPage.h"

static const PageEntry roomMapTrial = workPage<RoomMapViewModelNew>("RoomMapMainNew");

RoomMapViewModelNew::RoomMapViewModelNew()
{
    setTitle("Room Map");
    m_FruitSizesz.addRange({{"10", "PreAlocated to Order"}, {"12", "Allocated to Order"}, {"14", "Preloaded to Order"},
        {"58", "On Order"}});
}
