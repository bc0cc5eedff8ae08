namespace Vantle.UI;

/// <summary>The directions in which a <see cref="MirrorFlipImage"/> is completed: to the right, upward, or both.</summary>
public enum MirrorAxis { Horizontal, Vertical, Both }
