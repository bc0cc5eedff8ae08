using System.Net;

namespace Pexa.GameServer;

/// <summary>Hears of a failed request. The status is 0 when no answer arrived.</summary>
public delegate void ErrorCallback(HttpStatusCode status, string message);

/// <summary>Hears the status and body of a request, whether it failed or not.</summary>
public delegate void ResultCallback(HttpStatusCode status, string body);
