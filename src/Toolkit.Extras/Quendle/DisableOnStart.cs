namespace Quendle._Game;

/// <summary>Deactivates its object before that object's first frame.</summary>
public sealed class DisableOnStart : Component
{
    protected override void OnStart() => Owner.SetActive(false);
}
