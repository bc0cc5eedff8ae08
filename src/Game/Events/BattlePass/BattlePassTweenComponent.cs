namespace LiveOps.UI;

/// <summary>Flies the XP won since the last visit into the battle pass's button.</summary>
public sealed class BattlePassTweenComponent : TweenComponentBase
{
    protected override TweenItemEntity? CreateTweenEntity()
    {
        var pass = SaveDataCollection.Instance.battlePass;
        return pass.IsEventActivated ? PlayProgressTweenTemplate(pass.data.totalXP, valuePerUnit: 1) : null;
    }
}
