namespace Runtime.Gameplay;

/// <summary>Foil that hides which item it wraps until that comes to the front.</summary>
public sealed class FoilOnDirari : Component
{
    public void Setup() => Owner.SetActive(true);
    public void Deactivate(bool withAnim) => Owner.SetActive(false);
}
