/*
 * Builds the collection bar's object tree: the progress display, the select button, the flight
 * component and a grey lock plate. Build creates the component first and then places it in the box
 * beside its parts, which the other methods reach through the shortcuts here.
 */
namespace LiveOps.UI;

public sealed partial class CollectionItemProgressBar
{
    private const float Width = 660, Height = 128;

    private readonly CollectionProgress m_main = CollectionProgress.Build(Width);
    private readonly JustButton m_btnSelect = new() { greyscaleEffect = false };
    private readonly Label m_txtLock = Ui.Text("", 30).FillWidth(110, 70).Shift(0, -21);

    public CollectionTweenComponent Flights { get; } = new();
    public Image ImgArchivedItem => m_main.m_imgArchivedItem;

    private ProgressBar m_progressBar => m_main.m_progressBar;
    private RewardView m_futureRwGroup => m_main.FutureReward;

    public static CollectionItemProgressBar Build()
    {
        var bar = new CollectionItemProgressBar();
        var plate = Ui.Picture("bar-plate", Width - 80, 100).Named("Lock");
        var icon = Ui.Picture("feature-collection", Height).Left(-40);
        plate.Look = Look.Grayscale;
        icon.Look = Look.Grayscale;
        var name = Ui.Text("", 38, TextStyle.Gold).FillWidth(110, 70).Shift(0, 19).Localize(LocalizationCommon.Collection_Title);
        // The lock text must stay a direct child of the plate, because CheckUnlock shows and hides
        // the whole plate through the text's parent.
        plate.Owner.With([icon, name, bar.m_txtLock, Ui.Picture("icon-lock", 84).Right(-24)]);
        Ui.Box("Collection bar", Width, Height)
            .With([bar, bar.m_btnSelect, bar.Flights, new Image { Visible = false }, bar.m_main, plate]);
        return bar;
    }
}
