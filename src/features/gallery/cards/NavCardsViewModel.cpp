/*
 * Fills a page with tiles of many kinds, from single names to a favourite and long titles. The
 * constructor sets their order, and add makes each one.
 */
#include "features/gallery/cards/NavCardsViewModel.h"

#include "design/pages/WorkPage.h"

static const PageEntry navCards = workPage<NavCardsViewModel>("NavCardsPage");

NavCardsViewModel::NavCardsViewModel()
{
    setTitle("Navigation Cards");
    add("Anna", "apple_colour.png");
    for (const char *name : {"Ben", "Carl", "Dora", "Emil", "Frida", "Gustav", "Hana", "Ivan"})
        add(name);
    // Makes fifteen tiles; the five of one name differ only in their id.
    for (const char *name : {"Jade", "Kiri", "Leo"})
        for (int twin = 0; twin < 5; ++twin)
            add(name);
    add("Mere");
    add("Nils");
    add("Sprayer", "Spray.png").setIsFavourite(true);
    add("Great tile with a calendar. You can click this to see my birthday.", "calendar_grey.png");
    add("A tile with a calendar. Ysdafafasfs  asff sa afsfsasaf fs sa saf fsaa sf sf asffsasaffasas ff sa asf fsa sfa "
        "fsa saf a asff as sfafas  asf asffs a fsaaf ssfa asf sfa asfsa f fsa",
        "calendar_grey.png");
}

NavCardModel &NavCardsViewModel::add(const QString &title, const QString &picture)
{
    const auto card = std::make_shared<NavCardModel>();
    // Counts from 1 and stays unique as long as tiles are only appended.
    card->setCardId(m_NavCards.size() + 1);
    card->setTitle(title);
    card->setImageSourcePath(picture);
    card->setIsEnabled(true);
    m_NavCards.append(card);
    // The list holds a shared pointer to the card, so the reference outlives the local one.
    return *card;
}
