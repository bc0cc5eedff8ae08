namespace LiveOps.UI;

/// <summary>One participant of the race: a cart that drives to their score, and the winner's plate at the end.</summary>
public sealed partial class RaceLaneUI : Component, INeedsRect
{
    /// <summary>Seconds that a cart waits, so that the lane is in view when it sets off.</summary>
    private const float StartDelay = .45f;

    private int m_score;
    private int m_maxScore;
    private float m_fillAmount;
    private bool m_pendingRewardDrop;
    private Vector2? m_rewardRestPos;
    [NotCopied] private LeaderboardRecordData? m_record;

    /// <summary>How far past the goal a finishing cart drives, as a share of the lane.</summary>
    public float m_carOvershoot { get; set; } = .12f;
    /// <summary>Seconds for the whole lane, for every other drive.</summary>
    public float m_carMoveDurationScale { get; set; } = 1.5f;
    public float m_rewardDropHeight { get; set; } = 250;
    public float m_rewardDropDuration { get; set; } = .45f;

    /// <summary>The score at the cart's present place.</summary>
    public float FillingScore => m_fillAmount * m_maxScore;

    private static CompetitionModel Model => PanelHome.CompetitionModel;
    private static RaceRoundData Round => Model.data.race.round;

    /// <summary>Showing the player's lane of a round that was lost closes that round.</summary>
    public void Init(LeaderboardRecordData record, int maxScore)
    {
        m_record = record;
        m_txtPlayerName.Text = record.ShownName();
        m_imgName.Sprite = RaceParts.NamePlate(record.IsMyRecord);
        m_txtScore.Color = record.IsMyRecord ? s_ownScore : Color.White;
        m_avatar.Show(record);
        SetSkinCar(record.IsMyRecord);
        m_imgRank.Sprite = GetRankIcons(record.Rank).badge;
        var leads = m_imgRank.Sprite != null && record.Score > 0;
        m_imgRank.SetActive(leads);
        m_prize.SetActive(leads);
        if (leads) Owner.SetAsLastSibling(); // the prize's bubble reaches over another lane
        m_prize.ShowStage(Round.id);
        m_finishFx.SetActive(false);
        OfferRewardTooltip();
        PrepareRewardPlate(record);
        SetScore((int)MathF.Round(record.Score), maxScore);
    }

    public void SetScore(int score, int maxScore)
    {
        m_score = score;
        m_maxScore = maxScore;
        var fill = score / (float)Math.Max(maxScore, 1);
        var finishes = fill >= .999f;
        // A cart that was stopped past the goal has been celebrated. One just before it has not.
        var hasArrived = finishes ? m_fillAmount >= 1 : MathF.Abs(m_fillAmount - fill) <= .01f;
        if (score < maxScore) m_scoreBubble.SetActive(true);
        Tween.KillAll(InstanceId);
        if (score < 1 || hasArrived) Arrive(fill);
        else if (finishes) DriveThroughFinish(fill);
        else Drive(fill, m_carMoveDurationScale, Ease.OutSine).OnComplete(() => Arrive(fill));
    }

    /// <summary>Stops a cart where it is, because nobody sees it any more. The next score lets it drive on from there.</summary>
    public void Halt()
    {
        Tween.KillAll(InstanceId);
        StopCar();
    }

    public void ToggleReward() => m_prize.ToggleReward();

    public void SetSkinCar(bool isMyRecord)
    {
        var stage = RaceParts.Stage(Round.id);
        m_MainCar.SetSkin(isMyRecord ? stage.playerGrillSkin : stage.botGrillIco);
    }

    public void StartCar()
    {
        m_MainCar.Drive();
        if (m_record is { IsMyRecord: true }) AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_cart_enter);
    }

    public void StopCar() => m_MainCar.Stop();

    /// <summary>Shows the winner's plate, if it is waiting for the cart.</summary>
    public void RevealReward(bool drop)
    {
        if (!m_pendingRewardDrop) return;
        m_pendingRewardDrop = false;
        var rest = CaptureRewardRestPos();
        Tween.KillAll(m_reward.Owner);
        m_reward.SetActive(true);
        m_reward.Rect.AnchoredPosition = drop ? rest + new Vector2(0, m_rewardDropHeight) : rest;
        if (drop) m_reward.Rect.TweenAnchored(rest, m_rewardDropDuration).SetEase(Ease.OutBack);
    }

    /// <summary>The place that the layout gave the plate, read before its first drop.</summary>
    public Vector2 CaptureRewardRestPos() => m_rewardRestPos ??= m_reward.Rect.AnchoredPosition;

    /// <summary>The medal and the chest of a place; both are null for any but the first.</summary>
    public static (Sprite? badge, Sprite? chest) GetRankIcons(int rank) =>
        rank == 1 ? (Art.Get("medal-gold"), RaceParts.Stage(Round.id).chestMiniCloseSprite) : (null, null);

    public void PlayFinishFx()
    {
        m_finishFx.SetActive(true);
        AudioPlayer.Instance.PlaySFX(m_record is { IsMyRecord: true } ? SfxIDs.Sfx.sfx_hf_win : SfxIDs.Sfx.sfx_lose_game);
    }

    protected override void OnCreated() => m_reward.btnClaim.Clicked += () =>
    {
        if (m_record != null) m_panelRace.ClaimRewards(Round.id, m_record.Rank, m_record);
    };

    protected override void OnEnabled() => After(.5f, OfferRewardTooltip);

    private void OfferRewardTooltip()
    {
        if (m_imgRank.Owner.ActiveInHierarchy && Model.ConsumeRaceRewardTooltip()) ToggleReward();
    }

    private void PrepareRewardPlate(LeaderboardRecordData record)
    {
        var isOver = Round.State is RaceRoundData.State_.Finished or RaceRoundData.State_.Rewarded;
        m_reward.SetActive(false);
        m_pendingRewardDrop = false;
        if (isOver && GetRankIcons(record.Rank).chest is { } chest)
        {
            m_pendingRewardDrop = true;
            var claimable = record.IsMyRecord && Round.State == RaceRoundData.State_.Finished;
            m_reward.Show(record.ShownName(), record.IsMyRecord, chest, claimable);
        }
        else if (isOver && record.IsMyRecord)
        {
            Model.EndRound();
        }
    }

    private Tween Drive(float end, float secondsForWholeLane, Ease ease)
    {
        Place(m_fillAmount); // its bubble names a score while it waits
        var seconds = MathF.Max(MathF.Abs(end - m_fillAmount), .1f) * secondsForWholeLane;
        return Tween.To(() => m_fillAmount, Place, end, seconds)
            .SetEase(ease).SetDelay(StartDelay).SetTag(InstanceId).SetTarget(this).OnStart(StartCar);
    }

    private void DriveThroughFinish(float fill)
    {
        var crossed = false;
        Drive(fill + m_carOvershoot, 1, Ease.InCubic).OnUpdate(CheckCrossing).OnComplete(() => m_fillAmount = fill);

        void CheckCrossing()
        {
            if (crossed || m_fillAmount < 1) return;
            crossed = true;
            m_scoreBubble.SetActive(false);
            PlayFinishFx();
            RevealReward(drop: true);
            StopCar();
        }
    }

    private void Arrive(float fill)
    {
        StopCar();
        Place(fill);
        m_txtScore.Text = $"{m_score}";
        RevealReward(drop: false);
    }

    private void Place(float fill)
    {
        m_fillAmount = fill;
        m_imgCar.AnchoredPosition = m_imgCar.AnchoredPosition with { X = float.Lerp(CarStartX, CarGoalX, fill) };
        m_txtScore.Text = $"{Math.Min((int)MathF.Round(fill * m_maxScore), m_maxScore)}";
    }
}

/// <summary>The plate that drops onto the winner's lane: medal, chest, and for the player the button that claims it.</summary>
public sealed class RaceLaneUI_Reward : Component, INeedsRect
{
    private Image imgBg = null!;
    private Image imgChest = null!;
    private Label txtWinner = null!;

    public JustButton btnClaim { get; private set; } = null!;

    public static RaceLaneUI_Reward Build()
    {
        var plate = new RaceLaneUI_Reward { imgBg = new("race-plate") };
        Ui.Box("Reward", 392, 170).With([
            plate,
            plate.imgBg,
            plate.imgChest = Ui.Picture("coffer-gold", 130).Left(14).Shift(0, 10),
            RaceParts.Medal(76).Left().Top(),
            plate.txtWinner = ContestParts.NameLabel(48).FillWidth(152, 18).Shift(0, 6),
            plate.btnClaim = Theme.Button("", width: 236, height: 104).Named("Claim").Right(12).Shift(0, 4),
        ]);
        plate.btnClaim.Localize(LocalizationCommon.Claim).Owner.Add(new IdlePulse { Strength = .05f });
        return plate;
    }

    public void Show(string winner, bool mine, Sprite chest, bool claimable)
    {
        imgBg.Sprite = Art.Get(mine ? "race-plate-own" : "race-plate");
        imgChest.Sprite = chest;
        txtWinner.Text = winner;
        txtWinner.SetActive(!claimable);
        btnClaim.SetActive(claimable);
    }
}
