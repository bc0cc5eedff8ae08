namespace Pexa;

/// <summary>Makes its object a root that outlives every scene.</summary>
public sealed class KeepAcrossScenes : Component
{
    protected override void OnCreated() => Owner.KeepAcrossScenes();
}
