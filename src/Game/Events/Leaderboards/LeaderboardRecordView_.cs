/*
 * Builds and fills one competitor's cell. Build makes the scene objects and returns the component
 * with its references set; Init then writes a record into them and can be called again for another
 * record. Init also stores PlayerId and Rank, which CompareTo reads, so views sort meaningfully
 * only after Init.
 */
using System.Text.RegularExpressions;

namespace LiveOps.UI;

/// <summary>One competitor in a footer strip: avatar, name, score, and a medal on the podium places.</summary>
public sealed partial class LeaderboardRecordView_ : Component, INeedsRect, IComparable<LeaderboardRecordView_>
{
    private Image m_imgRank = null!;
    private Label m_txtRank = null!;
    private Label m_txtName = null!;
    private Label m_txtScore = null!;
    private Image m_togMyRecord = null!;
    private AvatarView m_avatarView = null!;

    public string PlayerId { get; private set; } = "";
    public int Rank { get; private set; }

    public static LeaderboardRecordView_ Build()
    {
        // The rank label becomes a child of the medal further down, so hiding the medal hides the
        // number too.
        var view = new LeaderboardRecordView_
        {
            m_txtRank = Ui.Text("", 22).Shift(0, 3),
            m_imgRank = Ui.Picture("wreath-gold", 58).Top(-16).Left(-10),
        };
        Ui.Box("Competitor", 100, 164).With([
            view,
            new CanvasGroup(),
            view.m_togMyRecord = Ui.Picture("row-own").Fill(-4),
            view.m_avatarView = ContestParts.Avatar(82).Top(0),
            view.m_txtName = ContestParts.NameLabel(26, TextStyle.Label with { WrapsFirst = true }).Height(46).FillWidth(1).Top(81),
            view.m_txtScore = Ui.Text("", 34, TextStyle.Gold).Height(36).Bottom(1),
            view.m_imgRank.Owner.With([view.m_txtRank]),
        ]);
        view.m_txtName.Wrap = true;
        view.m_txtName.LineSpacing = .95f;
        return view;
    }

    public CanvasGroup GetCanvasGroup() => Get<CanvasGroup>()!;

    public void Init(LeaderboardRecordData record, bool isMyRecord)
    {
        PlayerId = record.Id;
        Rank = record.Rank;
        // Rank 1 takes the first medal. A rank of 0 or one past the last medal yields null instead
        // of throwing, and the next line then hides the picture.
        m_imgRank.Sprite = LeaderboardRecordScrollItem.Medals.ElementAtOrDefault(Rank - 1);
        m_imgRank.SetActive(m_imgRank.Sprite != null);
        m_txtRank.Text = $"{Rank}";
        m_txtName.Text = LetCapitalsBeginLines(record.ShownName());
        // Floored first because the format alone would round: 12.7 shows as 12, not 13.
        m_txtScore.Text = $"{MathF.Floor(record.Score):0}";
        m_togMyRecord.SetActive(isMyRecord);
        m_avatarView.Init(record.AvatarFrame, record.Avatar, 0);
    }

    /// <summary>A name like "iAmHappyBanana" is one long word, and would shrink until nobody could read it.</summary>
    private static string LetCapitalsBeginLines(string name) => CapitalAfterSmall().Replace(name, "\u200B");

    /// <summary>
    /// Matches the empty spot between a small letter and a capital, so Replace inserts a zero-width
    /// space and removes nothing. "iAmHappyBanana" may break before A, H and B; "ABC" stays whole.
    /// </summary>
    [GeneratedRegex(@"(?<=\p{Ll})(?=\p{Lu})")]
    private static partial Regex CapitalAfterSmall();

    /// <summary>By rank, then by player id; null comes first.</summary>
    public int CompareTo(LeaderboardRecordView_? other)
    {
        if (other == null) return 1;
        return Rank != other.Rank ? Rank.CompareTo(other.Rank) : string.CompareOrdinal(PlayerId, other.PlayerId);
    }
}
