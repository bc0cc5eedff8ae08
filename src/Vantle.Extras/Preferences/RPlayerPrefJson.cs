namespace Vantle;

/// <summary>
/// An object stored as JSON at every save, its key and text scrambled on request. An unreadable text gives the default, and null deletes
/// the key.
/// </summary>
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
    protected abstract string ToJson();

    protected override void Write()
    {
        if (value is null) Delete();
        else Preferences.Set(key, m_encrypted ? Encryption.Singleton.Encrypt(ToJson()) : ToJson());
    }
}
