/*
 * Builds the popup that shows a won race. The initializer creates the parts that need a field
 * before the tree exists, and the remaining fields are assigned while the tree is put together.
 * Init() may therefore be called only on a popup that came from Build().
 */
namespace LiveOps.UI;

public sealed partial class PopupWinStreakRaceReward
{
    private Label m_txtMessage = null!;
    private AvatarView m_myPlayerAva = null!;
    private HorizontalAlignmentUI m_otherPlayerAvatarsContainer = null!;
    /// <summary>
    /// Starts with a single avatar, switched off; Refresh frees the list and obtains from it as
    /// many as there are winners to show.
    /// </summary>
    private List<AvatarView> m_otherPlayerAvatars = [];
    /// <summary>
    /// Kept as a rectangle because the coins fly from it once the popup has hidden.
    /// </summary>
    private UiRect m_rwCoin = null!;
    private Label m_txtRwCoin = null!;
    private Label m_txtGrandPrize = null!;

    public static PopupWinStreakRaceReward Build()
    {
        var popup = new PopupWinStreakRaceReward
        {
            m_otherPlayerAvatars = [ContestParts.Avatar(124).Off()],
            m_otherPlayerAvatarsContainer = new() { cellDistance = 130, maxContainerWidth = 860 },
            m_rwCoin = Ui.Picture("icon-coin", 150).Rect,
            m_txtRwCoin = Ui.Text("", 130, TextStyle.Reward),
            btnBack = Theme.Button("", width: 540, height: 170).Named("Claim").Localize(LocalizationCommon.Claim),
        };
        Ui.Box(nameof(PopupWinStreakRaceReward)).With([
            popup,
            Theme.NightGround(raysY: 300).With([new FadeIn()]),
            WinStreakParts.Sign().At(0, 760),
            WinStreakParts.Steamer(out popup.m_txtGrandPrize).At(0, 380).Scale(1.4f).Follows(1),
            popup.m_myPlayerAva = ContestParts.Avatar(220).At(-230, -30).Follows(3),
            Ui.Row("Share", 16).At(130, -30).Follows(4).With([popup.m_rwCoin.Owner, popup.m_txtRwCoin]),
            popup.m_txtMessage = Ui.Text("", 52, TextStyle.Label with { WrapsFirst = true }).Size(900, 170).At(0, -270).Follows(5),
            Ui.Box("Winners", 1, 1).At(0, -470).Follows(6).With([popup.m_otherPlayerAvatarsContainer, popup.m_otherPlayerAvatars[0]]),
            popup.btnBack.At(0, -740).Follows(7),
            Theme.Confetti(),
        ]);
        return popup;
    }
}
