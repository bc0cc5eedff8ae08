namespace LiveOps.Data;

/// <summary>What a purchase is for, by the numbers under which saves know it.</summary>
public enum IapGrantKind { ShopItem = 0, SpecialOffer = 1, BattlePass = 2, EndlessSale = 3, WeekendOffer = 4 }
