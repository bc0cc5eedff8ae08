namespace Vantle;

/// <summary>A stored whole number.</summary>
public sealed class RPlayerPrefInt : RPlayerPref
{
    private int m_value;

    public RPlayerPrefInt(string pKey, int pDefault = 0) : base(pKey) =>
        m_value = Engine.Preferences.GetInt(pKey, pDefault);

    public int Value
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
