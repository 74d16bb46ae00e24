#include "design/icons/IconResourceDictionary.h"

#include <QFile>
#include <QHash>
#include <QPainter>
#include <QQmlEngine>
#include <QRegularExpression>
#include <QSvgRenderer>

namespace
{

/// In the order of the design gallery.
constexpr auto iconKeys = R"(
    icon_activity_48px_colour icon_add_48px_colour icon_alerts_48px_colour icon_all_48px_colour icon_apple_48px_colour
    icon_area_group_48px_colour icon_arrow_bottom_48px_colour icon_arrow_down_16px_grey icon_arrow_right_16px_grey
    icon_arrow_top_48px_colour icon_assignpallet_colour icon_attachments_48px_colour icon_avocado_48px_colour
    icon_back_dark_gray icon_back_gray icon_back_white icon_binaudit_colour icon_bincardprinting_colour
    icon_binenquiry_colour icon_binfill_colour icon_bins_48px_colour icon_bintip_colour icon_bintransfer_colour
    icon_bintransfer_colour1a icon_bin_sleeve_colour icon_bin_tip_48px_colour icon_block_48px_colour icon_blueberry
    icon_blueprint_colored icon_bottom_48px_colour icon_bucket_48px_colour icon_bucket_48px_colour_1
    icon_bug_48px_colour icon_calendar_48px_colour icon_camera_48px_colour icon_card_meatball icon_card_sync
    icon_card_trash icon_change_pack_type_colour icon_checklist_48px_colour icon_check_box_checked
    icon_check_box_unchecked icon_check_circle icon_chemical_l_48px_colour icon_cherry_48px_colour
    icon_circle_in_colored icon_circle_out_colored_48_1 icon_cloud_storage_48px_colour icon_colour icon_coloured
    icon_cool_48px_colour icon_countdown_2_colored_48_1 icon_createpalletbase_colour icon_credentials_48px_colour
    icon_crm_48px_colour icon_crops_48px_colour icon_cross_24px_dark_grey icon_cross_24px_grey icon_cross_24px_white
    icon_curved_arrow_down_colored_48_1 icon_delete_16px_grey icon_devices_48px_colour icon_distance_colored_48_1
    icon_document_48px_colour icon_download_48px_colour icon_down_48px_colour icon_equipment_48px_colour
    icon_error_16px_red icon_error_48px_colour icon_export_48px_colour icon_fence_colour icon_fence_wooden
    icon_file_new_colored icon_findings_48px_colour icon_folder_48px_colour icon_forklift icon_globe_48px_colour
    icon_goldkiwi_48px_colour icon_graph_48px_colour icon_group_48px_colour icon_grow_48px_colour
    icon_harvest_48px_colour icon_hitag_colour icon_hourly_rate_48px_colour icon_houselocation_colour
    icon_image_48px_colour icon_image_48px_colour_1 icon_image_48px_colour_2 icon_import_48px_colour
    icon_input_48px_colour icon_juice_48px_colour icon_kiwi_48px_colour icon_language_48px_colour
    icon_leafbranch_colour icon_lemon_48px_colour icon_liquid_soap_container_colored_48_1 icon_list_48px_colour
    icon_locate_48px_colour icon_locationpallet_colour icon_location_48px_colour icon_machinery_48px_colour
    icon_magnifying_glass_basic_coloured icon_menu_16px_dark_grey icon_microscope_48px_colour
    icon_molecule_48px_colour icon_money_48px_colour icon_more_info icon_movement_48px_colour
    icon_navigationdevice_colour icon_observation_48px_colour icon_onion_48px_colour icon_operations_48px_colour
    icon_orange_48px_colour icon_orchard_48px_colour icon_orchard_48px_colour_1 icon_orchard_group_48px_colour
    icon_orders icon_organisation_48px_colour icon_organisation_48px_colour_1 icon_output_48px_colour
    icon_outstanding_events_48px_colour icon_pack_48px_colour icon_palletadd_colour icon_palletchangepack_colour
    icon_palletdecube_colour icon_pallethicube_colour icon_palletisation_colour icon_palletremove_colour
    icon_pallettransferin_colourbox icon_pallettransferin_colourtruck icon_pallettransferout_colourbox
    icon_pallettransferout_colourtruck icon_pallet_colour icon_pallet_reuse_colour icon_pallet_validation_colour
    icon_passwords_48px_colour icon_pay_profile_48px_colour icon_person_48px_colour icon_pin_48px_colour
    icon_pivot_48px_colour icon_planting_48px_colour icon_plug_48px_colour icon_plus_16px_white
    icon_potato_48px_colour icon_preload_colour icon_pressure_48px_colour icon_printonline_colour
    icon_print_48px_colour icon_product_name_48px_colour icon_prune_48px_colour icon_qr_code_48px_colour
    icon_question_48px_colour icon_radio_checked icon_radio_unchecked icon_rates_48px_colour icon_receipt_48px_colour
    icon_reload_16px_grey icon_row_48px_colour icon_row_item_48px_colour icon_salad_48px_colour icon_sales_48px_colour
    icon_sampling_48px_colour icon_scale_48px_colour icon_scale_48px_colour_1 icon_scan_48px_colour
    icon_scan_in_colour icon_scan_out_colour icon_search_16px_grey icon_search_48px_colour
    icon_sending_data_48px_colour icon_settings_48px_colour icon_ship_48px_colour icon_sprayer_colour
    icon_spray_48px_colour icon_staff_48px_colour icon_standard_48px_colour icon_store_48px_colour icon_strawberry
    icon_structure_48px_colour icon_sugar_48px_colour icon_suppliers_48px_colour icon_tag2_48px_colour
    icon_temperature_48px_colour icon_time_48px_colour icon_tomatoe_48px_colour icon_top_48px_colour
    icon_training_48px_colour icon_training_48px_colour_1 icon_transfer_48px_colour icon_trash_48px_colour
    icon_tree_48px_colour icon_truck_48px_colour icon_upload2_48px_colour icon_upload_48px_colour icon_up_48px_colour
    icon_users_48px_colour icon_user_group_48px_colour icon_view_online_colored_48_1 icon_water_source_48px_colour
    icon_weight_scale_colour icon_wifi_off_colored_48_1 icon_wifi_on_coloured icon_worker_48px_colour
    icon_arrow_up_16px_grey icon_check_16px_green icon_people_16px_grey icon_user_16px_grey
    icon_packaging_material_enquiry icon_packaging_scan_packaging_materials icon_packaging_supplier_receipts
)";

/// Names, still with the endings that tell them apart, whose drawing is called otherwise.
constexpr auto otherNames = R"(
    arrowdown=arrow_down arrowup=arrow_up back_button=back backarrow=back battery_20percent=battery_20
    battery_40percent=battery_40 battery_60percent=battery_60 bin_tip=bintip bintransfer_colour1a=bintransfer
    bintransfer_colourt=bintransfer bintransfers=bintransfer bucket_48px_colour_1=bucket2 card_sync=sync
    card_trash=delete changepacktype=change_pack_type cleardata=clear close=cross colour=brand coloured=brand
    crops=apple decube=palletdecube dizide=pallethicube duplicatedoc=duplicate errored=error expand_less=arrow_up
    expand_more=arrow_down fq_sampeling=fruitsampling history_b=history image_48px_colour_1=image2
    image_48px_colour_2=image3 individual=person locatebin=preload magnifying_glass_basic=search
    missionrequests=missionrequest more_info=info nowifi=wifi_off orchard_48px_colour_1=orchard2
    organisation_48px_colour_1=organisation2 pallet_transfer_in=pallettransferin_truck
    pallet_transfer_out=pallettransferout_truck palletreuse=pallet_reuse pallettemperatures=pallettemperature
    pallettransferin=pallettransferin_truck pallettransferin_colourbox=pallettransferin_box
    pallettransferin_colourtruck=pallettransferin_truck pallettransferout=pallettransferout_truck
    pallettransferout_colourbox=pallettransferout_box pallettransferout_colourtruck=pallettransferout_truck
    palletvalidation=pallet_validation prev=back printer=print quorvel_logo=logo radidar_bin=radidar
    radidaricon_in=radidar_in radidaricon_out=radidar_out refresh=reload refreshw=reload report_big=report
    reports=report scale_48px_colour_1=scale2 scanin=scan_in scanout=scan_out search_colourold=search
    star_16_grey=star_outline star_16_solid_yellow=star star_96_solid_yellow=star structure=organisation
    text_check=check training_48px_colour_1=training2 user_group=team viewonline=view_online visibility=eye
    warning_info=warning weight_scale=scale
)";

QHash<QString, QString> readOtherNames()
{
    QHash<QString, QString> names;
    for (const QString &pair : QString::fromLatin1(otherNames).simplified().split(' '))
        names[pair.section('=', 0, 0)] = pair.section('=', 1);
    return names;
}

QString file(const QString &drawing)
{
    return QString(":/qt/qml/Quorvel/Design/icons/%1.svg").arg(drawing);
}

/// "Assets/icon_search_16px_grey.png" → "icon_search_16px_grey"
QString plainName(const QString &name)
{
    static const QRegularExpression folder("^.*/");
    // The logos of the customers' editions are drawn alike.
    static const QRegularExpression ending("(multi|vavi)?\\.(png|svg|jpg|gif)$|$");
    return QString(name).remove(folder).toLower().remove(ending);
}

QString searchDrawing(const QString &name)
{
    static const QHash<QString, QString> renamed = readOtherNames();
    static const QRegularExpression prefix("^(icon|platform|card_popup)_");
    static const QRegularExpression manner(
        "(_(\\d+px|colou?r(ed)?|white|gr[ae]y|dark|green|red|active|inactive|selected|fixed_size)|_?\\d+)$");
    QString subject = plainName(name).remove(prefix);
    while (!subject.isEmpty()) {
        if (renamed.contains(subject))
            return renamed[subject];
        if (QFile::exists(file(subject)))
            return subject;
        const QString longer = subject;
        if (subject.remove(manner) == longer)
            break;
    }
    return {};
}

/// Light lines need dark grounds between them. White strokes are the signs on coloured badges, and stay.
QByteArray withLightLines(QByteArray drawing, const QColor &ink)
{
    constexpr QColor dark(0x34, 0x34, 0x34);
    constexpr qsizetype length = 7;
    for (qsizetype at = drawing.indexOf("\"#"); at >= 0; at = drawing.indexOf("\"#", at + length)) {
        QColor colour(drawing.mid(at + 1, length).constData());
        const bool isFill = drawing.first(at).endsWith("fill=");
        if (colour == dark)
            colour = ink;
        else if (isFill && colour == Qt::white)
            colour = dark;
        else if (isFill && colour.lightnessF() > 0.7f)
            colour.setHslF(colour.hslHueF(), colour.hslSaturationF() * 0.7f, 0.33f);
        drawing.replace(at + 1, length, colour.name().toLatin1());
    }
    return drawing;
}

} // namespace

IconResourceDictionary *IconResourceDictionary::create(QQmlEngine *engine, QJSEngine *)
{
    engine->addImageProvider("icons", new IconPainter);
    return new IconResourceDictionary(engine);
}

JexIconSource IconResourceDictionary::GetIconSource(const QString &key)
{
    if (!GetAllIconKeys().contains(key))
        return {};
    JexIconSource source;
    source.SvgSource = key;
    source.PngSource = key + ".png";
    return source;
}

QString IconResourceDictionary::GetIconSourceAsString(const QString &key)
{
    return GetIconSource(key).GetSource();
}

QStringList IconResourceDictionary::GetAllIconKeys()
{
    static const QStringList keys = QString::fromLatin1(iconKeys).simplified().split(' ');
    return keys;
}

QString IconResourceDictionary::drawing(const QString &name)
{
    static QHash<QString, QString> found; // a page asks for hundreds, and most of them again and again
    auto known = found.constFind(name);
    if (known == found.cend())
        known = found.insert(name, searchDrawing(name));
    return *known;
}

QColor IconResourceDictionary::tone(const QString &name)
{
    static const QRegularExpression tones(
        "(?|_(dark_gr[ae]y|white|gr[ae]y|green|inactive|dark|active|selected)(_|$)|refresh(w)$)");
    static const QHash<QString, QColor> colours{
        {"dark_grey", 0x5a646c},
        {"dark_gray", 0x5a646c},
        {"white", Qt::white},
        {"grey", 0x818e97},
        {"gray", 0x818e97},
        {"green", 0x26a146},
        {"inactive", 0x818e97},
        {"dark", 0x343434},
        {"active", 0x26a146},
        {"selected", 0x26a146},
        {"w", Qt::white},
    };
    return colours.value(tones.match(plainName(name)).captured(1));
}

QUrl IconResourceDictionary::picture(const QVariant &source, const QVariant &tint, const QVariant &ink)
{
    const QString name
        = source.canConvert<JexIconSource>() ? source.value<JexIconSource>().GetSource() : source.toString();
    if (name.contains(":/") || name.startsWith("data:"))
        return QUrl(name);
    const QString found = drawing(name);
    if (found.isEmpty())
        return {};
    const QColor lines = ink.value<QColor>();
    QColor color = tint.value<QColor>();
    if (!color.isValid())
        color = tone(name);
    if (!tint.isValid() && color.isValid() && lines.isValid() && color.lightnessF() < 0.5)
        color = lines; // a dark tone was meant for a light ground
    const auto digits = [](const QColor &value) { return value.isValid() ? value.name().mid(1) : QString(); };
    return QString("image://icons/%1/%2/%3").arg(found, digits(color), digits(lines));
}

QImage IconPainter::requestImage(const QString &id, QSize *size, const QSize &requestedSize)
{
    const QStringList parts = id.split('/');
    const QString tint = parts.value(1);
    const QString ink = parts.value(2);
    QFile source(file(parts[0]));
    QByteArray lines = source.open(QFile::ReadOnly) ? source.readAll() : QByteArray();
    if (tint.isEmpty() && !ink.isEmpty())
        lines = withLightLines(lines, QColor('#' + ink));
    QSvgRenderer drawing(lines);
    const QSize natural = drawing.defaultSize();
    if (size)
        *size = natural;
    QSize wanted = natural;
    if (requestedSize.width() > 0 && requestedSize.height() > 0)
        wanted.scale(requestedSize, Qt::KeepAspectRatio);
    else if (requestedSize.width() > 0 || requestedSize.height() > 0)
        wanted.scale(requestedSize.expandedTo({1, 1}), Qt::KeepAspectRatioByExpanding);

    QImage picture(wanted, QImage::Format_ARGB32_Premultiplied); // the other formats are painted by slower code
    picture.fill(Qt::transparent);
    QPainter painter(&picture);
    drawing.render(&painter);
    painter.end();
    if (tint.isEmpty())
        return picture;

    // Dark lines take the full colour, light fills a trace of it, and white lets the ground show.
    picture.convertTo(QImage::Format_ARGB32);
    constexpr int lineGrey = 0x34;
    const QRgb colour = QColor('#' + tint).rgb() & RGB_MASK;
    for (int y = 0; y < picture.height(); ++y) {
        auto *line = reinterpret_cast<QRgb *>(picture.scanLine(y));
        for (int x = 0; x < picture.width(); ++x) {
            const int strength = qMin(255, qAlpha(line[x]) * (255 - qGray(line[x])) / (255 - lineGrey));
            line[x] = colour | QRgb(strength) << 24;
        }
    }
    return picture;
}
