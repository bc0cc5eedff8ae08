namespace LiveOps.UI;

/// <summary>A tab at the foot of the home screen, and its page; a tab without one only says that it comes later.</summary>
public sealed record TabContent(JustToggle toggle, SnapScrollPage? content);
