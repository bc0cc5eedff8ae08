namespace Orlexia.Shared;

/// <summary>The names under which modules report their events.</summary>
public enum Placement
{
    end_game, jungle_adventure, king_cup, basketball_league, battle_pass, pacific_adventure, duck_race, hidden_temple,
    key_collection, magic_cauldron, pinata_party, win_streak, daily_challenge, lava_quest, kart_race,
}
