namespace LiveOps.Data;

/// <summary>What a purchase is for.</summary>
public enum IapGrantKind { ShopItem, SpecialOffer, BattlePass, EndlessSale, WeekendOffer }
