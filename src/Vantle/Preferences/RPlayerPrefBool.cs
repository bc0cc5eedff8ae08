namespace Vantle;

/// <summary>A stored switch.</summary>
public sealed class RPlayerPrefBool : RPlayerPref
{
    private bool m_value;

    public RPlayerPrefBool(string pKey, bool pDefault = false) : base(pKey) =>
        m_value = Engine.Preferences.GetInt(pKey, pDefault ? 1 : 0) == 1;

    public bool Value
    {
        get => m_value;
        set
        {
            changed |= m_value != value;
            m_value = value;
        }
    }

    protected override void Write() => Engine.Preferences.Set(key, m_value);
    public override string ToString() => m_value.ToString();
}
