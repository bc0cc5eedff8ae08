namespace Engine;

public static class ComponentDestruction
{
    /// <summary>Ends one component, leaving its object alive.</summary>
    public static void Destroy(this Component component) => Graveyard.Bury(component);
    public static void DestroyNow(this Component component) => Graveyard.End(component);
}
