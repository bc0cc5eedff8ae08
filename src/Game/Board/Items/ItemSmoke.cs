namespace Runtime.Gameplay;

/// <summary>Smoke that rises from an item on the fire.</summary>
public sealed class ItemSmoke : Component
{
    public void Rise() { }
}
