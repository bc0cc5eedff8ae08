namespace Runtime.UI;

/// <summary>A video that puts boosters and power-ups into the next start of a level. It shows them.</summary>
public sealed class PlayWithAdsButton : SimpleTextButton
{
    private const int LongestRow = 3;
    private readonly SceneObject m_icons = Ui.Box("Boosts", 1, 1);
    private readonly List<Image> m_imgPlayWidthAds = [Ui.Icon(1)];
    private readonly Label m_txtCaption = Ui.Text("", 54, TextStyle.Button);
    private readonly List<string> m_playWidthAdBoosters = [];

    private static DataManager Data => DataManager.Instance;

    public static PlayWithAdsButton Build(int text)
    {
        var button = new PlayWithAdsButton();
        Ui.Box("Play with ads", 720, 150).With([
            button,
            new Image("btn-amber"),
            Ui.Box("Face").Fill(new Insets(30, 24, 30, 10)).With([
                new RowLayout { Spacing = 12 }, Ui.Picture("icon-video", height: 88), button.m_txtCaption.Localize(text),
                button.m_icons.With([button.m_imgPlayWidthAds[0]]),
            ]),
        ]);
        return button;
    }

    /// <summary>Shows what the video gives now. False if the player has no such offer.</summary>
    public bool Refresh()
    {
        var offer = Data.RemoteConfig.play_width_ad_boosters.value;
        var from = Data.UserSegmentConfig.reward_play_with_booster_lv;
        Owner.SetActive(offer.enabled && from >= 1 && Data.CurrentLevel >= from);
        // In Japanese and Korean, "with" follows the things that it names.
        if (LocalizationsManager.CurrentLanguage is "jp" or "ko") m_txtCaption.Owner.SetAsLastSibling();
        else m_txtCaption.Owner.SiblingIndex = 1;
        m_playWidthAdBoosters.Clear();
        m_imgPlayWidthAds.Free();
        foreach (var booster in offer.boosters ?? []) Add($"{booster}", AssetsCollection.Instance.GetBoosterIcon(booster));
        foreach (var powerUp in offer.powerUps ?? []) Add($"{powerUp}", AssetsCollection.Instance.GetPowerUpIcon(powerUp));
        PlaceIcons();
        return Owner.ActiveSelf;
    }

    private void Add(string boost, Sprite? icon)
    {
        var image = m_imgPlayWidthAds.Obtain(m_icons);
        image.Sprite = icon;
        image.SetActive(true);
        m_playWidthAdBoosters.Add(boost);
    }

    /// <summary>Many stand in two rows, so that the caption keeps its room.</summary>
    private void PlaceIcons()
    {
        var count = m_playWidthAdBoosters.Count;
        var (rows, side, step) = count > LongestRow ? (2, 60, 64) : (1, 92, 100);
        var columns = (count + rows - 1) / rows;
        m_icons.Size(columns * step, rows * side);
        for (var i = 0; i < count; i++)
            m_imgPlayWidthAds[i].Size(side, side).At((i % columns - (columns - 1) / 2f) * step, ((rows - 1) / 2f - i / columns) * side);
    }

    /// <summary>Plays the video, and begins the level once it has been watched.</summary>
    public void Watch(string placement, Action start) => AdsManager.ShowRewardVideo(() =>
    {
        var boosts = DataManager.Transitioned.LevelStarterBoosts;
        boosts.Clear();
        boosts.AddRange(m_playWidthAdBoosters);
        start();
    }, placement);
}
