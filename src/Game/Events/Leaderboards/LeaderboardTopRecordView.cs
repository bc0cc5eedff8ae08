/*
 * Builds one podium and fills it with a contest record. Build lays out the parts for a fixed place
 * and staggers their entrance; SetData then writes the player and passes the record's rank to
 * SetChestReward, which looks up the prize. Pressing the chest opens the reward bubble, whose
 * contents come from the latest prize found.
 */
namespace LiveOps.UI;

/// <summary>One of the three podiums of the weekly contest, with the player who stands on it and the chest that it wins.</summary>
public sealed class LeaderboardTopRecordView : Component, INeedsRect
{
    /// <summary>
    /// Ordered by place and read at place - 1, so Build throws for a place outside 1 to 3.
    /// </summary>
    private static readonly string[] s_metals = ["gold", "silver", "bronze"];

    private Label m_txtName = null!;
    private Image m_imgSelected = null!;
    private AvatarView m_avatarView = null!;
    private JustButton m_btnShowReward = null!;
    private BubbleReward m_bubbleReward = null!;

    /// <summary>The podiums rise from the third to the first, and their players drop onto them.</summary>
    public static LeaderboardTopRecordView Build(int place)
    {
        var view = new LeaderboardTopRecordView { m_btnShowReward = new(), m_bubbleReward = BubbleReward.Build() };
        var isWinner = place == 1;
        var podium = Ui.Picture($"podium-{place}", isWinner ? 364 : 326);
        var size = podium.Rect.Size;
        // Third place starts at 0 s, second at .12 s and first at .24 s. The player follows .3 s
        // later and the crown .6 s later, so the winner's crown drops last, at .84 s.
        var delay = .12f * (3 - place);
        var metal = s_metals[place - 1];
        var medal = Ui.Picture($"wreath-{metal}", isWinner ? 140 : 112).At(-size.X * .2f, 0).Bottom(isWinner ? 44 : 20);
        medal.Owner.With([Ui.Text($"{place}", medal.Rect.Width * .36f).Shift(0, 7)]);
        var chest = Ui.Picture($"coffer-{metal}", isWinner ? 140 : 116).Named("Chest").At(size.X * .2f, 0).Bottom(isWinner ? 54 : 28);
        // The button component is attached to this same object below, so the chest picture has to
        // receive the press.
        chest.CatchesPointer = true;
        view.m_avatarView = ContestParts.Avatar(isWinner ? 256 : 204).Top(isWinner ? -218 : -170);
        view.m_txtName = ContestParts.NameLabel(36).FillWidth(14).Shift(0, 2);
        view.m_imgSelected = Ui.Picture("label-green").Fill().Off();
        Ui.Box($"Podium {place}", size.X, size.Y).Pivot(.5f, 0).With([
            view,
            new PopIn { Delay = delay },
            podium,
            Dropping(view.m_avatarView, delay + .3f),
            isWinner ? Dropping(Ui.Picture("crown", 176).Top(-330), delay + .6f) : null,
            Ui.Picture("label-dark", 236, 56).Top(34).Owner.With([view.m_imgSelected, view.m_txtName]),
            medal,
            chest.Owner.With([view.m_btnShowReward]),
            Ui.Box("Bubble place", 1, 1).At(size.X * .2f, 0).Bottom(140).With([view.m_bubbleReward]),
        ]);
        return view;

        static SceneObject Dropping(Component part, float delay) =>
            part.Owner.With([new SlideIn { From = new(0, 200), Delay = delay }, new FadeIn { Delay = delay, Seconds = .1f }]);
    }

    /// <summary>Null leaves the podium to nobody.</summary>
    public void SetData(LeaderboardRecordData? record)
    {
        // An empty podium gets the text for an unknown player, avatar 0 and no highlight, which
        // clears whatever an earlier record left.
        m_txtName.Text = record?.ShownName() ?? CompetitionTexts.Unknown.Get();
        m_avatarView.Init(record?.AvatarFrame ?? 0, record?.Avatar ?? 0, 0);
        m_imgSelected.SetActive(record is { IsMyRecord: true });
        SetChestReward(record?.Rank ?? 0);
    }

    /// <summary>
    /// Without a prize for the rank, the button is turned off and the bubble keeps its old
    /// contents.
    /// </summary>
    public void SetChestReward(int rank)
    {
        var prize = DataConfigCollection.Instance.GetLeaderboardReward(rank);
        m_btnShowReward.SetActive(prize != null);
        if (prize != null) m_bubbleReward.SetData(prize.GetPrize());
    }

    /// <summary>
    /// Subscribed here and not in SetData, because each refill would otherwise add another handler.
    /// </summary>
    protected override void OnCreated() => m_btnShowReward.Clicked += m_bubbleReward.Show;
}
