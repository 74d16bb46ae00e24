#pragma once

#include "server/HttpClient.h"

/// An answer that is a file: its headers have arrived, its content comes in while it is read. The connection is taken
/// until the last copy is gone.
class FileResponse
{
public:
    explicit FileResponse(HttpResponse response)
        : StatusCode(response.statusCode())
        , Headers(response.headers())
        , m_response(std::move(response))
    {
    }

    int StatusCode = 0;
    HttpHeaders Headers;
    bool IsPartial() const { return StatusCode == 206; }

    QIODevice &Stream() const { return m_response.stream(); }
    /// The whole content. Throws a NetworkException when it breaks off.
    QCoro::Task<QByteArray> ReadAllAsync() const { return m_response.readAll(); }

private:
    HttpResponse m_response;
};
