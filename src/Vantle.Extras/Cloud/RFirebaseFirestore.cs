/*
 * Answers document requests with tasks that are already completed, and defines the two document
 * types those requests deal in. Loads and the search yield null, uploads yield false, and no
 * argument is read. Nothing is thrown, so callers learn the outcome from the result alone.
 */
namespace Vantle.Service;

/// <summary>The cloud document store. No service stands behind it: loads find nothing and uploads report false.</summary>
public static class RFirebaseFirestore
{
    public static Task Init() => Task.CompletedTask;
    /// <summary>
    /// Callers must test the result for null before they read a property, as with the other loads.
    /// </summary>
    public static Task<PlayerIdentityDoc?> LoadPlayerIdentityByEmailAsync(string email) => Task.FromResult<PlayerIdentityDoc?>(null);
    public static Task<PlayerIdentityDoc?> LoadPlayerIdentityByFbIdAsync(string fbId) => Task.FromResult<PlayerIdentityDoc?>(null);
    public static Task<PlayerIdentityDoc?> LoadPlayerIdentityByGPGIdAsync(string GPGId) => Task.FromResult<PlayerIdentityDoc?>(null);
    public static Task<PlayerIdentityDoc?> LoadPlayerIdentityDoc(string? playerId = null) => Task.FromResult<PlayerIdentityDoc?>(null);
    public static Task<PlayerDataDoc?> LoadPlayerDataDoc(string? playerId = null) => Task.FromResult<PlayerDataDoc?>(null);
    /// <summary>
    /// The false result is the only sign that nothing was saved; awaiting the task raises no
    /// exception.
    /// </summary>
    public static Task<bool> UploadPlayerDataAsync(string pData) => Task.FromResult(false);
    public static Task<bool> UploadPlayerDataAsync(string playerId, string pData) => Task.FromResult(false);
    public static Task<bool> UploadPlayerIdentityAsync(string pEmail, string pFbId, string pGPGId, int pLevel,
        string pCountry, int pLastActive, string pIdentity) => Task.FromResult(false);
    public static Task<bool> UploadPlayerIdentityAsync(string playerId, string pEmail, string pFbId, string pGPGId, int pLevel,
        string pCountry, int pLastActive, string pIdentity) => Task.FromResult(false);
    /// <summary>
    /// Yields null and not an empty list, so a loop over the result needs a null check first.
    /// </summary>
    public static Task<List<PlayerIdentityDoc>?> FindPlayerIdentityDocs(string country, int timestampNowUtc, int version, int limit) =>
        Task.FromResult<List<PlayerIdentityDoc>?>(null);
}

/// <summary>A player's saved data, in the cloud document store.</summary>
public sealed class PlayerDataDoc
{
    public string? Data { get; set; }
}

/// <summary>Who a player is, in the cloud document store.</summary>
public sealed class PlayerIdentityDoc
{
    public string? Email { get; set; }
    public string? FbId { get; set; }
    public string? GPGId { get; set; }
    /// <summary>
    /// Stays 0 until set, so a missing level looks the same as level 0.
    /// </summary>
    public int Level { get; set; }
    public int Country { get; set; }
    public int LastActive { get; set; }
    public string? Identity { get; set; }
}
