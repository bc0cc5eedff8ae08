namespace Vantle;

/// <summary>A scene that was loaded on demand, to be handed back for unloading.</summary>
public sealed record SceneInstance(string Name);
