using System.Security.Cryptography;

namespace DevServer;

/// <summary>The profiles of all players. Each belongs to one package and to the device that created it.</summary>
internal sealed class ProfileStore(Database database)
{
    private const int IdLength = 24, AliasLength = 8, LeaderboardLength = 1000;
    private const string AliasLetters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";

    public Profile? ById(string package, string id) => Select("package = ?1 AND id = ?2", package, id).SingleOrDefault();
    public Profile? ByAlias(string package, string alias) => Select("package = ?1 AND alias = ?2", package, alias).SingleOrDefault();

    /// <summary>The profile of the upload's device. Only a new profile takes the upload's content.</summary>
    public Profile FindOrCreate(string package, Upload upload, out bool created)
    {
        var id = RandomNumberGenerator.GetHexString(IdLength, lowercase: true);
        var alias = RandomNumberGenerator.GetString(AliasLetters, AliasLength);
        created = database.Execute("INSERT INTO profiles VALUES (?1, ?2, ?3, ?4, ?5, ?6, ?7, ?8) ON CONFLICT (package, device) DO NOTHING",
            id, package, upload.DeviceId, alias, upload.Level, upload.Country, upload.Card, upload.Record) > 0;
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

    private List<Profile> Select(string condition, params object[] values) => database.Query(
        "SELECT id, alias, level, card, record FROM profiles WHERE " + condition,
        static row => new Profile(row.GetString(0), row.GetString(1), row.GetInt32(2), row.GetString(3), row.GetString(4)),
        values);
}
