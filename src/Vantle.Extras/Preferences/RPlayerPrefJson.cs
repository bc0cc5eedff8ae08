namespace Vantle;

/// <summary>An object stored as JSON at every save, its key and text scrambled on request. An unreadable text gives the default.</summary>
public abstract class RPlayerPrefJson<T> : RPlayerPref
{
    public T value;
    private readonly bool m_encrypted;

    protected RPlayerPrefJson(string pKey, bool pEncrypted, T pDefault, Func<string, T?> read)
        : base(pEncrypted ? Encryption.Singleton.Encrypt(pKey) : pKey)
    {
        m_encrypted = pEncrypted;
        value = pDefault;
        if (!Preferences.Has(key)) return;
        var text = Preferences.GetText(key);
        try { value = read(m_encrypted ? Encryption.Singleton.Decrypt(text) : text) ?? pDefault; }
        catch (Exception error) when (error is FormatException or Newtonsoft.Json.JsonException) { value = pDefault; }
    }

    public override void SaveChange() => Write();
    protected override void Write() => Preferences.Set(key, m_encrypted ? Encryption.Singleton.Encrypt(ToJson()) : ToJson());
    protected abstract string ToJson();
}
