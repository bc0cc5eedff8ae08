namespace LiveOps.UI;

/// <summary>Flies the points won in a running round into the league's button, on whose object it lies.</summary>
public abstract class LeagueTweenComponent : TweenComponentBase
{
    protected override TweenItemEntity? CreateTweenEntity()
    {
        if (Get<LeagueButton>()?.Model is not { IsUnlocked: true, Round: { State: LeagueData.State_.Competing } round }) return null;
        round.preScore = round.score;
        return PlayProgressTweenTemplate(round.score, valuePerUnit: 100);
    }
}
