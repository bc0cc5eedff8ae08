/*
 * Answers the game's HTTP requests and keeps the player profiles in SQLite. MapTo binds the routes
 * to handlers, which check the token where one is needed, look up the profile, read the body and
 * reply with JSON or with a refusal. Sessions issues and recognises the tokens, while ProfileStore
 * holds the SQL for profiles and turns rows into Profile objects. The store's Update and Delete go
 * by id alone, so a handler must have checked owner and package before it calls them.
 */
using System.Security.Cryptography;
using Microsoft.AspNetCore.Routing;
using static Microsoft.AspNetCore.Http.StatusCodes;

namespace DevServer;

/// <summary>The eight requests that the game makes.</summary>
internal sealed class Endpoints(ProfileStore profiles, Sessions sessions, TimeProvider clock)
{
    private static IResult NoProfile => Refusal(Status404NotFound, "No such profile");
    private static IResult NoToken => Refusal(Status401Unauthorized, "Log in first");
    private static IResult NoRecord => Refusal(Status400BadRequest, "The body is no profile record");

    /// <summary>
    /// The round-trip format of a UTC time ends in Z, so the reader need not guess the zone.
    /// </summary>
    private string Now => clock.GetUtcNow().UtcDateTime.ToString("O");

    public void MapTo(IEndpointRouteBuilder routes)
    {
        routes.MapGet("/time", () => Now);
        routes.MapPost("/auth/{package}/login", LogIn);
        routes.MapPost("/data/{package}/get-profile", FindOrCreate);
        routes.MapPost("/data/{package}/update/{userId}", Update);
        routes.MapGet("/data/{package}/user-profile/{userId}", ReadById);
        routes.MapGet("/data/{package}/user-profile/alias/{alias}", ReadByAlias);
        routes.MapDelete("/data/{package}/user-profile/by-user-id/{userId}", Delete);
        routes.MapGet("/leaderboard/{package}/global-leaderboards", Leaderboards);
    }

    private async Task<IResult> LogIn(string package, HttpRequest request)
    {
        var body = await Upload.ReadObjectAsync(request);
        // The lookup includes the package, so an id from another package is answered with 404.
        if (profiles.ById(package, Upload.TextOf(body?["userId"])) is not { } profile) return NoProfile;
        var (accessToken, refreshToken) = sessions.Issue(profile.Id);
        return Results.Json(new { accessToken, refreshToken });
    }

    private async Task<IResult> FindOrCreate(string package, HttpContext context)
    {
        if (await Upload.ReadAsync(context.Request) is not { } upload) return NoRecord;
        var profile = profiles.FindOrCreate(package, upload, out var created);
        // Must come before the result is returned, since the response can take no more headers
        // once its body is being written.
        sessions.IssueInto(context.Response, profile.Id);
        // A new profile holds what the game has just sent, so its identity is enough. A known
        // device gets everything back, because its upload was not stored.
        return created ? Results.Json(profile.Identity(), statusCode: Status201Created) : Results.Json(profile.Whole());
    }

    private async Task<IResult> Update(string package, string userId, HttpContext context)
    {
        // The owner is checked before the profile and the body, so a stranger gets 401 or 403
        // without the upload being read and without learning whether the id exists.
        if (RefuseAllButOwner(context, userId) is { } refusal) return refusal;
        if (profiles.ById(package, userId) is not { } profile) return NoProfile;
        if (await Upload.ReadAsync(context.Request) is not { } upload) return NoRecord;
        // The new record replaces the old one except for an empty AdjustId. There nullif turns the
        // empty text into NULL and coalesce falls back on the stored id: "" over "a1" keeps "a1",
        // "b2" over "a1" gives "b2", and with neither the field becomes empty.
        profiles.Update(userId, upload);
        // This profile was read before the update, so only what an update leaves alone, such as id
        // and alias, is sure to be current in it.
        return Results.Json(profile.Identity());
    }

    private IResult ReadById(string package, string userId, HttpContext context)
    {
        if (sessions.Authenticate(context) is not { } reader) return NoToken;
        if (profiles.ById(package, userId) is not { } profile) return NoProfile;
        // Any valid token may read a profile, but only its owner gets more than the public part.
        return Results.Json(reader == userId ? profile.Whole() : profile.Public());
    }

    private IResult ReadByAlias(string package, string alias) =>
        profiles.ByAlias(package, alias) is { } profile ? Results.Json(profile.Public()) : NoProfile;

    private IResult Delete(string package, string userId, HttpContext context)
    {
        if (RefuseAllButOwner(context, userId) is { } refusal) return refusal;
        if (profiles.ById(package, userId) == null) return NoProfile;
        // The tokens vanish through the ON DELETE CASCADE of the sessions table.
        profiles.Delete(userId);
        return Results.Json(new { message = "Deleted" });
    }

    private IResult Leaderboards(string package, string? country)
    {
        var world = Ranked(profiles.Best(package, country: null));
        // Best takes a null country for the whole world, so a missing one must not be passed on:
        // it would repeat the world list as the home list.
        var home = string.IsNullOrEmpty(country) ? [] : Ranked(profiles.Best(package, country));
        return Results.Json(new
        {
            globalLeaderboard = world,
            countryLeaderboard = home,
            globalCount = world.Length,
            countryCount = home.Length,
            country = country ?? "",
            retrievedAt = Now,
        });
    }

    /// <summary>Null when the request comes from this user.</summary>
    private IResult? RefuseAllButOwner(HttpContext context, string userId)
    {
        // Without a recognised token the answer is 401; with somebody else's it is 403.
        if (sessions.Authenticate(context) is not { } sender) return NoToken;
        return sender == userId ? null : Refusal(Status403Forbidden, "This profile belongs to somebody else");
    }

    /// <summary>
    /// The position in the list counts from 0 and places from 1. Players on the same level get
    /// different places, the older row first, as the query orders ties by rowid.
    /// </summary>
    private static JsonObject[] Ranked(List<Profile> best) =>
        [.. best.Select(static (profile, place) => profile.LeaderboardRow(place + 1))];

    private static IResult Refusal(int status, string message) => Results.Json(new { message }, statusCode: status);
}

/// <summary>The profiles of all players. Each belongs to one package and to the device that created it.</summary>
internal sealed class ProfileStore(Database database)
{
    private const int IdLength = 24, AliasLength = 8, LeaderboardLength = 1000;
    /// <summary>
    /// Leaves out I, O, 0 and 1, which are easily misread. The 32 characters in 8 positions give
    /// 2^40 aliases.
    /// </summary>
    private const string AliasLetters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";

    /// <summary>
    /// The id is the primary key and aliases are unique, so no more than one row can match and
    /// SingleOrDefault does not throw.
    /// </summary>
    public Profile? ById(string package, string id) => Select("package = ?1 AND id = ?2", package, id).SingleOrDefault();
    public Profile? ByAlias(string package, string alias) => Select("package = ?1 AND alias = ?2", package, alias).SingleOrDefault();

    /// <summary>The profile of the upload's device. Only a new profile takes the upload's content.</summary>
    public Profile FindOrCreate(string package, Upload upload, out bool created)
    {
        // Id and alias are drawn on each call and go unused when the device is already known.
        var id = RandomNumberGenerator.GetHexString(IdLength, lowercase: true);
        var alias = RandomNumberGenerator.GetString(AliasLetters, AliasLength);
        // Inserting first and letting the database decide keeps two simultaneous first requests
        // from making two profiles: the second changes no row, which leaves created false. The
        // values must follow the column order of the schema, as no columns are named.
        created = database.Execute("INSERT INTO profiles VALUES (?1, ?2, ?3, ?4, ?5, ?6, ?7, ?8) ON CONFLICT (package, device) DO NOTHING",
            id, package, upload.DeviceId, alias, upload.Level, upload.Country, upload.Card, upload.Record) > 0;
        // Reads the row back in both cases, so a known device gets its stored profile and not the
        // upload.
        return Select("package = ?1 AND device = ?2", package, upload.DeviceId).Single();
    }

    /// <summary>A game sends its attribution id only while the server lacks it, so an empty one keeps the stored one.</summary>
    public void Update(string id, Upload upload) => database.Execute(
        "UPDATE profiles SET level = ?2, country = ?3, card = ?4, "
        + "record = json_set(?5, '$.AdjustId', coalesce(nullif(?5 ->> 'AdjustId', ''), record ->> 'AdjustId', '')) WHERE id = ?1",
        id, upload.Level, upload.Country, upload.Card, upload.Record);

    /// <summary>The player's tokens go with the profile.</summary>
    public void Delete(string id) => database.Execute("DELETE FROM profiles WHERE id = ?1", id);

    /// <summary>The highest levels first, without their saved games. A null country stands for the whole world.</summary>
    public List<Profile> Best(string package, string? country) => database.Query(
        "SELECT id, alias, level, card FROM profiles WHERE package = ?1 AND (?2 IS NULL OR country = ?2) "
        + "ORDER BY level DESC, rowid LIMIT ?3",
        static row => new Profile(row.GetString(0), row.GetString(1), row.GetInt32(2), row.GetString(3), Record: "{}"),
        package, country ?? (object)DBNull.Value, LeaderboardLength);

    /// <summary>
    /// The condition becomes part of the SQL text, so callers pass fixed text and give values as
    /// parameters. The column order must match the numbers used by the row reader below.
    /// </summary>
    private List<Profile> Select(string condition, params object[] values) => database.Query(
        "SELECT id, alias, level, card, record FROM profiles WHERE " + condition,
        static row => new Profile(row.GetString(0), row.GetString(1), row.GetInt32(2), row.GetString(3), row.GetString(4)),
        values);
}
