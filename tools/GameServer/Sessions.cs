using System.Security.Cryptography;
using System.Text;

namespace DevServer;

/// <summary>Issues, checks and rotates tokens. The database holds only their hashes.</summary>
internal sealed class Sessions(Database database, ServerOptions options)
{
    private const int TokenLength = 64;
    private const string Bearer = "Bearer ";

    private long Now => options.Clock.GetUtcNow().ToUnixTimeSeconds();

    public (string Access, string Refresh) Issue(string userId)
    {
        var access = RandomNumberGenerator.GetHexString(TokenLength);
        var refresh = RandomNumberGenerator.GetHexString(TokenLength);
        database.Execute("DELETE FROM sessions WHERE issued_at <= ?1", Now - options.RefreshLifetime.TotalSeconds);
        database.Execute("INSERT INTO sessions VALUES (?1, ?2, ?3, ?4)", Hash(access), Hash(refresh), userId, Now);
        return (access, refresh);
    }

    /// <summary>Gives the client new tokens in the headers of the answer.</summary>
    public void IssueInto(HttpResponse response, string userId)
    {
        var (access, refresh) = Issue(userId);
        response.Headers["X-New-Access-Token"] = access;
        response.Headers["X-New-Refresh-Token"] = refresh;
    }

    /// <summary>
    /// The id of the user who sent the request; null when its tokens are not good. An expired access token counts once more
    /// together with its refresh token, and the answer then carries a new pair.
    /// </summary>
    public string? Authenticate(HttpContext context)
    {
        var header = context.Request.Headers.Authorization.ToString();
        if (!header.StartsWith(Bearer)) return null;
        var accessHash = Hash(header[Bearer.Length..]);
        var found = database.Query("SELECT user, issued_at FROM sessions WHERE access_hash = ?1",
            static row => (User: row.GetString(0), IssuedAt: row.GetInt64(1)), accessHash);
        if (found is not [var session]) return null;

        var age = TimeSpan.FromSeconds(Now - session.IssuedAt);
        if (age < options.AccessLifetime) return session.User;
        if (age >= options.RefreshLifetime) return null;
        var refreshHash = Hash(context.Request.Headers["X-Refresh-Token"].ToString());
        if (database.Execute("DELETE FROM sessions WHERE access_hash = ?1 AND refresh_hash = ?2", accessHash, refreshHash) == 0)
            return null;
        IssueInto(context.Response, session.User);
        return session.User;
    }

    private static string Hash(string token) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(token)));
}
