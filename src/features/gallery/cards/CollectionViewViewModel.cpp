/*
 * Fills four groups that hold the same ten sample rows.
 */
#include "features/gallery/cards/CollectionViewViewModel.h"

#include "design/pages/WorkPage.h"

static const PageEntry collectionView = workPage<CollectionViewViewModel>("CollectionViewPage");

CollectionViewViewModel::CollectionViewViewModel()
{
    QList<DetailModel> details;
    // 5 comes six times, so each group has rows that are equal in every field.
    for (const int number : {1, 2, 3, 4, 5, 5, 5, 5, 5, 5})
        details << DetailModel{QString("Name%1").arg(number), "Location1", "ImageUrl1", 1};
    for (int group = 1; group <= 4; ++group)
        m_FindingsCollection.append({QString("Group%1").arg(group), details});
}
