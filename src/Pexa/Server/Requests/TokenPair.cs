namespace Pexa.GameServer;

/// <summary>The access and refresh token of this launch.</summary>
internal sealed class TokenPair
{
    /// <summary>Anything shorter is no secret, and masking it would garble ordinary words.</summary>
    private const int ShortestSecret = 8;

    public string Access { get; private set; } = "";
    public string Refresh { get; private set; } = "";

    public void Load()
    {
        Access = Usable(SecurePrefs.GetString(GameClientApi.PREFS_ACCESS_TOKEN));
        Refresh = Usable(SecurePrefs.GetString(GameClientApi.PREFS_REFRESH_TOKEN));
    }

    public void Save()
    {
        SecurePrefs.SetString(GameClientApi.PREFS_ACCESS_TOKEN, Access);
        SecurePrefs.SetString(GameClientApi.PREFS_REFRESH_TOKEN, Refresh);
        SecurePrefs.Save();
    }

    /// <summary>Takes over and saves new tokens. Null keeps the old one.</summary>
    public void Replace(string? access, string? refresh)
    {
        Access = Usable(access ?? Access);
        Refresh = Usable(refresh ?? Refresh);
        Log.Info("[API] Updated tokens successfully!");
        Save();
    }

    /// <summary>Empty for a token that cannot stand in a header. The server then asks for a new login.</summary>
    private static string Usable(string token) => token.All(static letter => letter is > ' ' and <= '~') ? token : "";

    /// <summary>The text without the tokens: a server may quote them in an error, and errors are logged.</summary>
    public string Mask(string text) => Mask(Mask(text, Access), Refresh);

    private static string Mask(string text, string token) => token.Length < ShortestSecret ? text : text.Replace(token, "***");
}
