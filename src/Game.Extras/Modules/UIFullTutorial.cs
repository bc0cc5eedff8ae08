namespace Orlexia.Shared;

/// <summary>Marks an object that belongs to a full-screen tutorial.</summary>
public sealed class UIFullTutorial : Component;
