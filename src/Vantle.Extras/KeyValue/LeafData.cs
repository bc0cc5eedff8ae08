namespace Vantle.Data.KeyValue;

/// <summary>A node that keeps its state as one text.</summary>
public abstract class LeafData(int pId) : FunData(pId)
{
    protected bool m_changed;

    public override void Load(string pBaseKey, string pSaverIdString)
    {
        base.Load(pBaseKey, pSaverIdString);
        Reload();
    }

    public override void Reload()
    {
        base.Reload();
        m_changed = false;
        Read();
    }

    public override bool Stage()
    {
        if (!m_changed) return false;
        SetStringValue(Write());
        m_changed = false;
        return true;
    }

    public override bool Cleanable() => false;
    protected abstract void Read();
    protected abstract string Write();
}
