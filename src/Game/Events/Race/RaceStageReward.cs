using LiveOps.UI;

namespace Runtime;

/// <summary>A round's chest. A tap shows the winner's rewards in a bubble for a moment.</summary>
public sealed class RaceStageReward : Component, INeedsRect
{
    private const float ScaleSeconds = .3f;
    private const float HoldSeconds = 1.5f;
    private const int MostRewards = 4;

    private UiRect rewardBubbleToggle = null!;
    private List<RewardViewWithFX> RewardViewWithFxes = [];
    private JustButton rewardBubbleBtn = null!;

    public int raceId { get; set; }
    public Image Chest { get; private set; } = null!;

    /// <param name="raceId">The round whose chest it shows at first.</param>
    /// <param name="size">The chest's width.</param>
    /// <param name="tipAt">Where the tip lies along the bubble's width, from 0 to 1; near 1 the bubble grows to the left.</param>
    public static RaceStageReward Build(int raceId, float size, float tipAt = .5f)
    {
        var reward = new RaceStageReward
        {
            Chest = Ui.Picture("coffer-gold", size),
            rewardBubbleBtn = new(),
            RewardViewWithFxes = [.. Enumerable.Range(0, MostRewards).Select(static _ => RewardViewWithFX.Build(88, effects: false))],
        };
        reward.ShowStage(raceId);
        var slip = Ui.Box("Slip", 1, 1).At(0, 26).Pivot(tipAt, 0).With([
            new Image("tip") { CatchesPointer = false },
            new RowLayout { Spacing = 30, Padding = new(40, 50, 40, 22) },
            new FitContent(),
            .. reward.RewardViewWithFxes.Select(static view => (UiPart)view),
        ]);
        reward.rewardBubbleToggle = Ui.Box("Bubble", 1, 1).Top(size * .1f).Off().With([slip, Ui.Picture("tip-arrow").At(0, 28)]).Rect;
        var button = Ui.Box("Chest").With([new Image { Visible = false }, reward.rewardBubbleBtn, reward.Chest]);
        Ui.Box("Prize", size, size).With([reward, button, reward.rewardBubbleToggle.Owner]);
        return reward;
    }

    public void ShowStage(int roundId)
    {
        raceId = roundId;
        Chest.Sprite = RaceParts.Stage(roundId).chestCloseSprites;
    }

    public void SetRewardData()
    {
        var rewards = PanelHome.CompetitionModel.GetRaceReward(raceId, rank: 1);
        foreach (var (index, view) in RewardViewWithFxes.Index())
        {
            view.SetActive(index < rewards.Length);
            if (index < rewards.Length) view.Init(rewards[index]);
        }
    }

    /// <summary>Does nothing while the bubble shows.</summary>
    public void ToggleReward()
    {
        var bubble = rewardBubbleToggle.Owner;
        if (bubble.ActiveSelf) return;
        SetRewardData();
        bubble.Scale(0).SetActive(true);
        Sequence.Create()
            .Append(rewardBubbleToggle.TweenScale(1, ScaleSeconds).SetEase(Ease.OutBack))
            .AppendInterval(HoldSeconds)
            .Append(rewardBubbleToggle.TweenScale(0, ScaleSeconds).SetEase(Ease.InBack))
            .SetTarget(bubble).OnComplete(() => bubble.SetActive(false));
    }

    protected override void OnCreated() => rewardBubbleBtn.Clicked += ToggleReward;
}
