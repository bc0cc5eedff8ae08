namespace LiveOps.UI;

/// <summary>One track's half of a rung: the reward or a chest on a card, its claim button, and the mark that it was claimed.</summary>
public sealed class BattlePassCell : Component, INeedsRect
{
    private const float Width = 360, Height = 204, ClaimLift = 22, FaintGlow = .45f;

    private readonly Image m_glow = Theme.Glow(34);
    private readonly CanvasGroup m_claimedMask = new();
    private SceneObject m_card = null!;
    private Image m_chest = null!;
    private bool m_isPremium;

    public RewardIcon Reward { get; } = RewardIcon.Build(128);
    public SimpleTextButton ClaimButton { get; } = Theme.Button("", ButtonColor.Green, 220, 80).Named("Claim");
    /// <summary>The whole card.</summary>
    public JustButton PreviewButton { get; } = new() { greyscaleEffect = false };
    /// <summary>Holds what the card shows.</summary>
    public SceneObject Goods { get; } = Ui.Box("Goods", Width, 150);

    public static BattlePassCell Build(bool premium)
    {
        var cell = new BattlePassCell { m_isPremium = premium };
        cell.m_chest = Ui.Picture(premium ? "coffer-royal" : "coffer-wood", 176);
        cell.Reward.Size(Width, 150).ImgIcon.At(-76, 0);
        cell.Reward.TxtValue.Size(140, 76).At(66, -6).FontSize = 56;
        cell.m_card = premium ? Theme.Card(CardColor.Violet, Width, Height, new(-60, 6)) : Theme.Card(CardColor.Paper, Width, Height);
        cell.m_card.Get<Image>()!.CatchesPointer = true;
        Ui.Box(premium ? "Premium" : "Free", Width, Height).With([
            cell,
            Ui.Picture("well-done", Width - 4, Height - 12).Named("Claimed").Owner
                .With([cell.m_claimedMask, Ui.Picture("tick-round", 112)]),
            cell.m_glow,
            cell.m_card.With([cell.PreviewButton, cell.Goods.With([cell.Reward, cell.m_chest])]),
            cell.ClaimButton.Bottom(-16).Follows(0).Localize(LocalizationCommon.Claim),
        ]);
        return cell;
    }

    /// <summary>One reward is shown as it is; several lie in a chest, which a tap looks into. A card may also be empty.</summary>
    public void Init(RewardConfig[] rewards)
    {
        var isSingle = rewards.Length == 1;
        Reward.SetActive(isSingle);
        m_chest.SetActive(rewards.Length > 1);
        PreviewButton.Enabled = rewards.Length > 1;
        if (isSingle) Reward.Init(rewards[0]);
    }

    /// <summary>Shows this in place of the reward.</summary>
    public void ShowInstead(SceneObject special)
    {
        Reward.SetActive(false);
        m_chest.SetActive(false);
        PreviewButton.Enabled = true;
        special.SetActive(true);
    }

    /// <summary>What the pass pays glows until it is claimed, and brightest when it can be.</summary>
    public void Show(bool claimed, bool canClaim)
    {
        m_card.SetActive(!claimed);
        m_claimedMask.SetActive(claimed);
        m_glow.SetActive(m_isPremium ? !claimed : canClaim);
        m_glow.SetAlpha(canClaim ? 1 : FaintGlow);
        ClaimButton.SetActive(canClaim);
        Goods.At(0, canClaim ? ClaimLift : 6);
    }

    public void PlayClaimed()
    {
        Show(claimed: true, canClaim: false);
        m_claimedMask.Alpha = 0;
        m_claimedMask.TweenAlpha(1, .5f);
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_hf_collect);
    }
}
