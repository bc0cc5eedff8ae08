using Vantle.UI;

namespace Runtime.Common.UI;

/// <summary>A <see cref="JustButton"/> that can be found by a type of its own.</summary>
public sealed class PerfectButton : JustButton;
