/*
 * Shows one racer's record in two steps: Build lays out the box with empty views, and Init fills
 * them from a record. Init may be called again with another record, as it sets each part that
 * depends on one.
 */
namespace LiveOps.UI;

/// <summary>One participant in the mini view of the race: avatar, name, score, and a medal for the leader.</summary>
public sealed class ParticipantRecordUI : Component, INeedsRect
{
    private static readonly Color m_playerTextColor = "#FFF29A";
    private static readonly Color m_otherTextColor = Color.White;

    private Image m_imgRank = null!;
    private Label m_txtName = null!;
    private Label m_txtScore = null!;
    private Image m_imgName = null!;
    private AvatarView m_avatar = null!;

    public static ParticipantRecordUI Build()
    {
        var view = new ParticipantRecordUI
        {
            m_txtName = ContestParts.NameLabel(28).FillWidth(12).Shift(0, 3),
            m_txtScore = Ui.Text("", 34).FillWidth(6).Shift(0, 2),
            m_imgName = Ui.Picture("race-name", 172, 52).Bottom(),
        };
        // The avatar and the medal get their fields while this list is evaluated, so Init can't
        // run before it.
        Ui.Box("Participant", 176, 160).With([
            view,
            view.m_avatar = ContestParts.Avatar(120).Top(),
            view.m_imgName.Owner.With([view.m_txtName]),
            Ui.Picture("step-rank", 62).At(58, -2).Owner.With([view.m_txtScore]),
            view.m_imgRank = RaceParts.Medal(72).At(-56, 54),
        ]);
        return view;
    }

    public void Init(LeaderboardRecordData record, bool isMyRecord)
    {
        // Set for either outcome: a view that showed the leader must lose its medal when it gets
        // rank 2.
        m_imgRank.SetActive(record.Rank == 1);
        m_txtName.Text = record.ShownName();
        m_txtScore.Text = $"{record.Score}";
        m_txtName.Color = isMyRecord ? m_playerTextColor : m_otherTextColor;
        m_txtScore.Color = m_txtName.Color;
        m_imgName.Sprite = RaceParts.NamePlate(isMyRecord);
        m_avatar.Show(record);
    }
}
