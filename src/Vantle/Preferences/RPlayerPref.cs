namespace Vantle;

/// <summary>
/// A value that lives under one key of the preferences. It is read once, changed in memory, and written with all others at the next save.
/// </summary>
public abstract class RPlayerPref
{
    public readonly string key;
    protected bool changed;

    protected RPlayerPref(string pKey)
    {
        key = pKey;
        RPlayerPrefContainer.Register(this);
    }

    /// <summary>Deletes the key from the store. The value in memory stays, and a later save may write it again.</summary>
    public void Delete() => Engine.Preferences.Delete(key);

    public virtual void SaveChange()
    {
        if (!changed) return;
        Write();
        changed = false;
    }

    protected abstract void Write();
}

/// <summary>A stored value that is replaced as a whole.</summary>
public abstract class RPlayerPrefValue<T> : RPlayerPref
{
    /// <summary>Called after each change of the value.</summary>
    public Action? onUpdated;
    private T m_value;

    /// <param name="pKey">Its key.</param>
    /// <param name="read">Called when the key holds the newest value.</param>
    protected RPlayerPrefValue(string pKey, Func<string, T> read) : base(pKey) => m_value = read(pKey);

    public T Value
    {
        get => m_value;
        set
        {
            if (EqualityComparer<T>.Default.Equals(m_value, value)) return;
            m_value = value;
            changed = true;
            onUpdated?.Invoke();
        }
    }

    public override string ToString() => $"{m_value}";
}

/// <summary>A stored switch. Only a stored 1 is true.</summary>
public sealed class RPlayerPrefBool(string pKey, bool pDefault = false)
    : RPlayerPrefValue<bool>(pKey, key => Engine.Preferences.GetInt(key, pDefault ? 1 : 0) == 1)
{
    protected override void Write() => Engine.Preferences.Set(key, Value);
}

/// <summary>A stored whole number.</summary>
public sealed class RPlayerPrefInt(string pKey, int pDefault = 0)
    : RPlayerPrefValue<int>(pKey, key => Engine.Preferences.GetInt(key, pDefault))
{
    protected override void Write() => Engine.Preferences.Set(key, Value);
}
