/*
 * Fills several groups of buttons and a set of icons that answer a tap with a snackbar. The
 * constructor makes the buttons through a local helper that gives them the same command, while the
 * icons share IconTapped, which names the icon.
 */
#include "features/gallery/buttons/ButtonsViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "design/pages/WorkPage.h"

static const PageEntry indexButtons = workPage<ButtonsViewModel>("IndexButtons");

// There is nothing to wait for; the co_return is what makes this a coroutine that yields a Task.
static QCoro::Task<> IconTapped(IconButtonModel *icon, QObject *)
{
    Dialogs::instance().showSnackbar("Icon tapped: " + icon->getIconSource());
    co_return;
}

ButtonsViewModel::ButtonsViewModel()
{
    using enum ControlType::JexButtonType;
    const auto button = [](const char *label, demo::ButtonType type) {
        return demo::button(label, type, [] { Dialogs::instance().showSnackbar("Button tapped"); });
    };
    setTitle("Buttons");
    for (const char *label : {"Print Pallet Card", "Print Pack Card", "Print Bin Card"}) {
        // Both lists get items of their own, so changing a button in one leaves the other alone.
        m_StackedButtons.append(button(label, Tertiary));
        m_DynamicStackedButtons.append(button(label, Tertiary));
    }
    m_LeftAlignedHorizontalButtons.addRange({button("Fill Bin", Primary), button("Empty Bin", Tertiary)});
    m_CenterAlignedHorizontalButtons.addRange({button("Delete", Delete), button("Close", Secondary)});
    m_RightAlignedHorizontalButtons.addRange({button("Save", Primary), button("Close", Secondary)});
    m_FooterButtons.addRange({button("Save", Primary), button("Cancel", Secondary)});

    m_icons.setIconSize(30);
    // The number of icons so far serves as the number of the next, counting from 0.
    for (const char *icon : {"icon_palletadd_colour", "icon_palletremove_colour", "icon_palletisation_colour"})
        m_icons.AddIconButton(m_icons.getIcons().size(), icon, IconTapped);
}
