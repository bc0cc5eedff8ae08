namespace Runtime.Gameplay;

/// <summary>Coals and embers under a grill.</summary>
public sealed class GrillFire : Component
{
    public void Burn() { }
    public void GoOut() { }
}
