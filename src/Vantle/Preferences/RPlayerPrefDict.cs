namespace Vantle;

/// <summary>A stored table of values by key.</summary>
public sealed class RPlayerPrefDict<TKey, TVal> : RPlayerPref where TKey : notnull
{
    private readonly Dictionary<TKey, TVal> m_values = [];

    public RPlayerPrefDict(string pKey) : base(pKey)
    {
        if (GeneralJson.TryRead<Dictionary<TKey, TVal>>(Engine.Preferences.GetText(pKey), out var stored)) m_values = stored;
    }

    public TVal this[TKey pKey]
    {
        get => m_values[pKey];
        set => Add(pKey, value);
    }

    /// <summary>Sets the entry, whether it was there or not.</summary>
    public void Add(TKey pKey, TVal pVal)
    {
        m_values[pKey] = pVal;
        changed = true;
    }

    public bool Contain(TKey value) => m_values.ContainsKey(value);

    protected override void Write() => Engine.Preferences.Set(key, GeneralJson.Write(m_values));
}
