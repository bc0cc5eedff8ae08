using LiveOps.UI;

namespace LiveOps.Config;

/// <summary>Lid and body of one kind of chest; both are drawn on the same field.</summary>
public sealed record ChestSpriteRewardConfig(ChestType type, Sprite top, Sprite bottom);
