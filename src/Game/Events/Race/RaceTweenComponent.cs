namespace LiveOps.UI;

/// <summary>Flies the levels won in a running round into the race's button.</summary>
public sealed class RaceTweenComponent : TweenComponentBase
{
    protected override TweenItemEntity? CreateTweenEntity()
    {
        var round = DataManager.Instance.CompetitionData.race.round;
        return round.State == RaceRoundData.State_.Racing ? PlayProgressTweenTemplate(round.score, valuePerUnit: 1) : null;
    }
}
