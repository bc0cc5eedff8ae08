namespace Vantle;

/// <summary>Whether a scene replaces the open ones or joins them.</summary>
public enum LoadSceneMode { Single, Additive }
