#include "features/gallery/photos/DesignGalleryViewModel.h"

#include "core/pages/Navigator.h"
#include "design/pages/WorkPage.h"

namespace
{
using GalleryItems = ImageGalleryItemModel::Items;

template <bool IsGrouped> struct SampleGallery : DesignGalleryViewModel {
    SampleGallery()
        : DesignGalleryViewModel(IsGrouped)
    {
    }
};

const PageEntry flatGallery = workPage<SampleGallery<false>>("JexDesignGalleryPage");
const PageEntry groupedGallery = workPage<SampleGallery<true>>("JexDesignGalleryGroupedPage");
const PageEntry galleryEdit = workPage<DesignGalleryEditViewModel>("JexDesignGalleryEditPage");

/// An item for each of these sample photos, with file names that count up.
GalleryItems samplePhotos(const QList<int> &photos, int firstNumber)
{
    GalleryItems items;
    for (const int photo : photos) {
        items << std::make_shared<ImageGalleryItemModel>();
        items.last()->setImageUrl(QString("qrc:/qt/qml/Quorvel/Features/Gallery/photos/sample%1.jpg").arg(photo));
        items.last()->setFileName(QString("image_%1.jpg").arg(firstNumber++));
    }
    return items;
}

auto sampleGroup(const QString &title, const GalleryItems &items)
{
    const auto group = std::make_shared<ImageGalleryItemModelGroup>(title);
    group->getImages().addRange(items);
    return group;
}

int positionIn(const ObservableList<std::shared_ptr<ImageGalleryItemModel>> &items, const ImageGalleryItemModel *item)
{
    return items.indexIf([item](const auto &listed) { return listed.get() == item; });
}
}

DesignGalleryViewModel::DesignGalleryViewModel(bool isGrouped)
    : m_isGrouped(isGrouped)
{
    setTitle(isGrouped ? "Gallery Grouped" : "Gallery Ungrouped");
}

void DesignGalleryViewModel::ReloadData()
{
    const QList<int> sequence{1, 2, 3, 4, 5, 3, 4, 5, 6, 7};
    if (m_isGrouped)
        m_GroupItems.replaceRange({sampleGroup("Group 1", samplePhotos({1, 2, 3, 4, 3, 2}, 1)),
            sampleGroup("Group 2", samplePhotos({4, 7, 6, 7}, 7))});
    else
        m_Items.replaceRange(samplePhotos(sequence + sequence, 1));
}

void DesignGalleryViewModel::ItemTapped(ImageGalleryItemModel *item)
{
    const auto *among = &m_Items;
    for (const auto &group : m_GroupItems)
        if (positionIn(group->getImages(), item) >= 0)
            among = &group->getImages();
    const int position = positionIn(*among, item);
    if (position < 0)
        return;
    const QVariantMap arguments{{"items", QVariant::fromValue(among->rows())}, {"position", position}};
    runAlone(
        [arguments]() -> QCoro::Task<> { co_await Navigator::instance().open("JexDesignGalleryEditPage", arguments); });
}

DesignGalleryEditViewModel::DesignGalleryEditViewModel(const QVariantMap &arguments)
    : m_Position(arguments["position"].toInt())
{
    m_AllItems.addRange(arguments["items"].value<GalleryItems>());
}

void DesignGalleryEditViewModel::ItemTapped(ImageGalleryItemModel *item)
{
    if (const int position = positionIn(m_AllItems, item); position >= 0)
        setPosition(position);
}
