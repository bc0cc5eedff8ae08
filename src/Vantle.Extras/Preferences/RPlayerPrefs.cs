namespace Vantle;

/// <summary>A stored date and time, without its zone. It is written at every save.</summary>
public sealed class RPlayerPrefDateTime(string pKey, DateTime pDefault)
    : RPlayerPrefValue<DateTime>(pKey, key => DateTime.TryParse(Preferences.GetText(key), out var stored) ? stored : pDefault)
{
    public override void SaveChange() => Write();
    protected override void Write() => Preferences.Set(key, ToString());
}

/// <summary>A stored fractional number.</summary>
public sealed class RPlayerPrefFloat(string pKey, float pDefault = 0)
    : RPlayerPrefValue<float>(pKey, key => Preferences.GetFloat(key, pDefault))
{
    protected override void Write() => Preferences.Set(key, Value);
}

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

/// <summary>A stored object with its fields and properties, but for those that hold null or their type's default.</summary>
public sealed class RPlayerPrefObject<T>(string pKey, bool pEncrypted, T pDefault)
    : RPlayerPrefJson<T>(pKey, pEncrypted, pDefault, json => GeneralJson.Read<T>(json))
{
    protected override string ToJson() => JsonHelper.ToMinimalJson(value);
}

/// <summary>A stored object with all its public fields.</summary>
public sealed class RPlayerPrefSerializableObject<T>(string pKey, bool pEncrypted, T pDefault)
    : RPlayerPrefJson<T>(pKey, pEncrypted, pDefault, FieldJson.Read<T>) where T : new()
{
    protected override string ToJson() => FieldJson.Write(value!);
}

/// <summary>A stored text.</summary>
public sealed class RPlayerPrefString(string pKey, string pDefault = "")
    : RPlayerPrefValue<string>(pKey, key => Preferences.GetText(key, pDefault))
{
    protected override void Write() => Preferences.Set(key, Value);
}
