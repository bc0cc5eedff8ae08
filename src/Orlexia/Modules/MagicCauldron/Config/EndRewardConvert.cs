namespace Orlexia.MagicCauldron;

/// <summary>Every started block of so much leftover elixir pays the reward once.</summary>
public sealed class EndRewardConvert
{
    public int elixir;
    public GameRewardData rewardData = new();
}
