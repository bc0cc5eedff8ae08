namespace Runtime.Gameplay;

/// <summary>A token of the running collection. It has no colour and flies to its counter instead of a box.</summary>
public sealed class GoldenItem : GoodsItem;
