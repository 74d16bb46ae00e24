/*
 * Builds JSON by joining finished pieces of text; no tree is kept, so whatever goes in through raw
 * has to be valid JSON already.
 */
#include "packhouse/Json.h"

namespace practice
{
Json::Json(const QString &text)
{
    if (text.isNull()) {
        m_text = "null";
        return;
    }
    m_text = "\"";
    for (const char letter : text.toUtf8()) {
        if (letter == '"' || letter == '\\')
            m_text += '\\';
        if (static_cast<unsigned char>(letter) < ' ')
            m_text += "\\u00" + QByteArray(1, letter).toHex();
        else
            m_text += letter;
    }
    m_text += '"';
}

Json Json::raw(QByteArray text)
{
    Json json;
    json.m_text = std::move(text);
    return json;
}

Json Json::operator+(const Json &more) const
{
    // Two characters are just the brackets. {"a":1} and {"b":2} give {"a":1,"b":2}, while {} adds
    // no comma.
    const bool areBothFilled = m_text.size() > 2 && more.m_text.size() > 2;
    return raw(m_text.chopped(1) + (areBothFilled ? "," : "") + more.m_text.mid(1));
}

Json Json::object(std::initializer_list<Member> members)
{
    QByteArrayList texts;
    for (const auto &[name, value] : members)
        texts << '"' + QByteArray(name) + "\":" + value.text();
    return raw('{' + texts.join(',') + '}');
}
}
