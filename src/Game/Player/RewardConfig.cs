namespace LiveOps.Config;

/// <summary>One reward: the type says what id and value mean.</summary>
public class RewardConfig
{
    public IDs.RwType type;
    public int id;
    public float value;
}
