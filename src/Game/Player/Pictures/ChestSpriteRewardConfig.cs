using LiveOps.UI;

namespace LiveOps.Config;

/// <summary>One kind of chest: lid, body, open lid, and the closed chest in one piece. All are drawn on the same field.</summary>
public sealed record ChestSpriteRewardConfig(ChestType type, Sprite top, Sprite bottom, Sprite openTop, Sprite closed);
