namespace Runtime;

/// <summary>Marks a part of the interface that testers can hide, for pictures of the game alone.</summary>
public sealed class ToggleVisibility : Component;
