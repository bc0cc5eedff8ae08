namespace Vantle;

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
