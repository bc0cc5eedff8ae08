/*
 * Builds the screen on which the players of a new race gather. Heap() creates the avatars switched
 * off and adds them to m_playerAvatars in the order in which IE_ShowFX later reveals them, so the
 * order of creation is also the order of the animation. The ranks add up to 36 avatars, which caps
 * how many players are shown one by one.
 */
namespace LiveOps.UI;

public sealed partial class PopupWinStreakRaceReady
{
    /// <summary>How many stand in each rank of the heap, from the front to the back.</summary>
    private static readonly int[] s_ranks = [7, 8, 7, 6, 5, 3];

    private readonly List<AvatarView> m_playerAvatars = [];
    private Label m_txtPlayersCount = null!;
    private Label m_txtMessage = null!;

    public static SceneObject Build()
    {
        var popup = new PopupWinStreakRaceReady();
        popup.btnBack = Theme.Button("", width: 540, height: 170).Named("Continue").Localize(LocalizationCommon.Continue);
        return Ui.Box(nameof(PopupWinStreakRaceReady)).With([
            popup,
            Theme.NightGround(raysY: -60).With([new FadeIn()]),
            WinStreakParts.Sign().At(0, 760),
            popup.m_txtMessage = Ui.Text("", 56).Size(960, 150).At(0, 550),
            popup.m_txtPlayersCount = Ui.Text("", 150, TextStyle.Reward).Width(800).At(0, 390).Follows(1),
            Ui.Picture("streak-start", 1040).At(0, -420).Follows(1),
            popup.Heap(),
            popup.btnBack.At(0, -740).Follows(0),
        ]);
    }

    /// <summary>It grows from the player in the middle of the front rank outward and backward.</summary>
    private SceneObject Heap()
    {
        var heap = Ui.Box("Heap", 1, 1).At(0, -370);
        for (var rank = 0; rank < s_ranks.Length; rank++)
        {
            // Centres the rank on 0 and sorts by distance from the middle: seven places give 0,
            // -1, 1, -2, 2, -3, 3.
            var places = Enumerable.Range(0, s_ranks[rank]).Select(i => i - (s_ranks[rank] - 1) / 2f).OrderBy(MathF.Abs);
            foreach (var place in places)
            {
                // The first avatar made is the player's. It lands in the exact middle because the
                // front rank has an odd count.
                var isPlayer = m_playerAvatars.Count == 0;
                var view = ContestParts.Avatar(isPlayer ? 210 : 146 - 4 * rank).At(place * (rank == 0 ? 134 : 112), rank * 92).Off();
                // Gives a repeatable tilt from -6 to 6 degrees: avatars 1, 2 and 3 get 1, -5 and
                // 2.
                view.Angle(isPlayer ? 0 : m_playerAvatars.Count * 7 % 13 - 6);
                m_playerAvatars.Add(view);
            }
        }
        // Reversed so that the back ranks come first among the children and the player last.
        return heap.With([.. Enumerable.Reverse(m_playerAvatars).Select(static view => (UiPart)view)]);
    }
}
