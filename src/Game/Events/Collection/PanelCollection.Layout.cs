/*
 * Builds the ladder screen: a fixed head with sky, heroes, title and progress, and below it a
 * scrolling list of milestone rows threaded on a vertical line. Heights that depend on the number
 * of milestones are only placeholders of 1 here; Init sizes ladder and track, and
 * UpdateProgressFill sizes the coloured part of the line.
 */
namespace LiveOps.UI;

public sealed partial class PanelCollection
{
    /// <summary>
    /// Measured from the top: the sky ends at 470, the head at 750, and the list starts 16 below
    /// that. ListMargin is the space above the first row and below the last.
    /// </summary>
    private const float SkyFoot = 470, HeadFoot = 750, ListMargin = 24;

    private readonly JustButton m_btnInfo = Theme.InfoButton();
    private readonly CollectionProgress m_currentItemProgress = CollectionProgress.Build(760);
    /// <summary>
    /// Starts with one built row, already placed in the ladder by Build; Init frees the list and
    /// obtains a row for each milestone.
    /// </summary>
    private readonly List<CollectionItemView> m_archiveItemViews = [CollectionItemView.Build()];
    private readonly SceneObject m_ladder = Ui.Box("Ladder", 1080, 1);
    private readonly Image m_track = Line("#2A0E34", 44);
    private readonly Image progressImage = Line("#FFD25A", 26);
    /// <summary>This week's item.</summary>
    private readonly Image m_emblem = Ui.Icon(350).Top(36).Follows(1);
    private ScrollView m_scrollRectMask = null!;

    public static SceneObject Build()
    {
        var panel = new PanelCollection();
        // The track comes first, the fill over it, and the rows last, so that the step marks cover
        // the line.
        panel.m_ladder.With([panel.m_track, panel.progressImage, panel.m_archiveItemViews[0]]);
        panel.m_scrollRectMask = Ui.Scroll(panel.m_ladder, 1080, 1).FillHeight(0, HeadFoot + 16);
        panel.m_scrollRectMask.Owner.Add(new FadeIn());
        panel.m_emblem.Owner.Add(new Bobbing());
        return Theme.FullPanel(panel, Ground(), [
            panel.m_scrollRectMask,
            Theme.Hero("hero-cat", 320, order: 1).Top(150).Shift(-350, 0),
            Theme.Hero("hero-fox", 320, order: 2).Top(150).Shift(350, 0),
            Ui.Picture("counter", ContestParts.AcrossTheWindow, 48).Top(SkyFoot - 24).Owner.With([new FadeIn()]),
            panel.m_emblem,
            Theme.Ribbon("", 800).Top(SkyFoot - 90).Localize(LocalizationCommon.Collection_Title),
            panel.m_currentItemProgress.Top(SkyFoot + 88).Scale(1.15f).Follows(2),
            panel.m_btnInfo,
        ]).Owner;
    }

    /// <summary>It starts one step above the first milestone, so that a height of n steps ends at milestone n.</summary>
    private static Image Line(Color color, float width) => Ui.Block(color, width, 1)
        .Top(ListMargin - FILL_HEIGHT_PER_LEVEL / 2).Pivot(.5f, 1).Shift(CollectionItemView.LineX, 0);

    /// <summary>
    /// The backdrop, from top to bottom: the sky, clipped at its own box because its pictures start
    /// above it, then a plain block of 750 - 470 = 280 behind the progress, and a strip along the
    /// head's lower edge.
    /// </summary>
    private static SceneObject Ground()
    {
        var sky = Ui.Box("Sky", 0, SkyFoot).FillWidth().Top().With([
            new ClipRect(),
            ContestParts.Mirrored("sky-pass").Top(-110),
            Theme.Rays(1100).Top(-330),
            Theme.Fireworks(900, 160).Top(40),
        ]);
        return Theme.PageGround(lanternsAt: HeadFoot).With([
            sky,
            Ui.Block("#2A1466", 0, HeadFoot - SkyFoot).FillWidth().Top(SkyFoot),
            Ui.Picture("counter", 1, 36).FillWidth(-20).Top(HeadFoot - 16),
        ]);
    }
}
