namespace Runtime.Gameplay;

/// <summary>Ice around an item: three closing boxes break it.</summary>
public sealed class IceOnDirari : Component
{
    public int IceHitRemaining { get; private set; }

    public void Setup()
    {
        IceHitRemaining = 3;
        Owner.SetActive(true);
    }

    /// <summary>One crack more; true when the ice broke.</summary>
    public bool OnHit()
    {
        if (IceHitRemaining == 0) return false;
        IceHitRemaining--;
        if (IceHitRemaining == 0) Deactivate();
        return IceHitRemaining == 0;
    }

    public void BreakIceImmediately() => Deactivate();

    public void Deactivate()
    {
        IceHitRemaining = 0;
        Owner.SetActive(false);
    }
}
