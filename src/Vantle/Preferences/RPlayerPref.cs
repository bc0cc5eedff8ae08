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
