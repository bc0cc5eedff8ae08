/*
 * Builds scenes that show a snapping page view and the layout arrangers in motion. Each stage's
 * action creates its objects, puts them on the Backdrop and then starts the first movement itself,
 * so no tap is needed to see it. Table, Rows, Arcs and Walk get their contents from Gifts, which
 * only fills a box; the stage must call the arranger afterwards to place them. Buttons and taps
 * then call the arranger again.
 */
using Toolkit;
using Vantle.UI;

namespace Stages;

/// <summary>Things that find their places by themselves: pages, rows, tables, and rewards on arcs.</summary>
[Stages]
public static class ArrangerStages
{
    /// <summary>
    /// Runs past its goal to 1.08 at three quarters of the time, then settles at 1, so things
    /// overshoot by 8%.
    /// </summary>
    private static readonly Curve s_bouncy = Curve.Smooth((0, 0), (.75f, 1.08f), (1, 1));

    private sealed class Page : SnapScrollItem
    {
        protected override void Refresh() { }

        public override void Show()
        {
            base.Show();
            // Index 1 is the picture, because Pages fills Main with frame, picture and ribbon in
            // that order. Reordering them there would make another part pop.
            m_Main!.Children[1].Transform.TweenScale(1, .5f).From(new Vector3(.6f)).SetEase(Ease.OutBack);
        }
    }

    /// <summary>Swipe, or tap a tab below.</summary>
    public static Stage Pages => new(() =>
    {
        string[] names = ["SHOP", "HOME", "TEAM"], pictures = ["pile-4", "mascot-bear", "tab-team"];
        var view = new HorizontalSnapScrollView { m_StartIndex = 1 };
        var content = Ui.Box("Content");
        var tabs = Theme.Tabs(960, names);
        for (var i = 0; i < names.Length; i++)
        {
            var page = new Page();
            content.With([Ui.Box(names[i]).With([page, page.m_Main = Ui.Box("Main").With([
                Theme.Frame(900, 1200), Ui.Picture(pictures[i], 520), Theme.Ribbon(names[i]).At(0, 590),
            ])])]);
            // The loop shares one i among its closures, so each handler needs its own copy;
            // without it they would all ask for page 3, past the last.
            var index = i;
            tabs.toggles[i].Changed += on => { if (on) view.MoveToItem(index); };
        }
        view.Content = content.Rect;
        // Marks the tab silently, so a swipe does not run the Changed handler above and send the
        // view to the page again.
        view.onIndexChanged = i => tabs.toggles[i].SetSilently(true);
        Backdrop.With([
            Ui.Box("Pages").With([new Image { Color = Color.Clear }, view, content]), tabs.Bottom(120),
        ]);
        view.After(.8f, () => view.MoveToItem(2));
    })
    { LookAfter = 1.9f };

    /// <summary>
    /// Puts the arranger on the box itself and the pictures below it as children. Art repeats after
    /// eight: a ninth gift, i = 8, would be a coin again.
    /// </summary>
    internal static SceneObject Gifts(AlignmentUI arranger, int count)
    {
        string[] art = ["icon-coin", "icon-heart", "icon-hammer", "icon-wand", "icon-magnet", "icon-shuffle", "icon-tray", "icon-cart"];
        var box = Ui.Box("Gifts", 1, 1).With([arranger]);
        for (var i = 0; i < count; i++) box.With([Ui.Picture(art[i % art.Length], 150)]);
        return box;
    }

    /// <summary>The table closes its ranks when one of its things is tapped away.</summary>
    public static Stage Table => new(() =>
    {
        // Eight gifts in at most three columns need three rows, of 3, 3 and 2.
        var table = new TableAlignmentUI
        {
            maxColumn = 3,
            columnDistance = 190,
            rowDistance = 190,
            tweenTime = .4f,
            animCurve = s_bouncy,
            autoResizeContentX = true,
            autoResizeContentY = true,
            contentSizeBonus = new(120, 120),
        };
        var gifts = Gifts(table, 8);
        gifts.With([new Image("cell") { CatchesPointer = false }]);
        foreach (var gift in gifts.Children)
        {
            gift.Get<Image>()!.CatchesPointer = true;
            gift.Add(new JustButton
            {
                Clicked = () =>
                {
                    // The gift must be inactive before the table aligns, or it would still hold
                    // its place and no gap would close.
                    gift.SetActive(false);
                    table.AlignByTweener();
                },
            });
        }
        Backdrop.With(gifts);
        table.AlignByTweener();
    });

    /// <summary>Rows spread out from their middle: a straight one, one that is pressed together, and an arch.</summary>
    public static Stage Rows => new(() =>
    {
        // Seven gifts 190 apart span 6 * 190 = 1140, more than the 980 allowed, so the second row
        // is squeezed. In the third, the curve's points times the height of 160 give 0, 120, 160,
        // 120 and 0.
        HorizontalAlignmentUI[] rows =
        [
            new() { cellDistance = 190 },
            new() { cellDistance = 190, maxContainerWidth = 980 },
            new() { cellDistance = 180, height = 160, heightCurve = Curve.Smooth((0, 0), (.25f, .75f), (.5f, 1), (.75f, .75f), (1, 0)) },
        ];
        Backdrop.With([
            Gifts(rows[0], 3).At(0, 420), Gifts(rows[1], 7).At(0, 160), Gifts(rows[2], 5).At(0, -280),
            Theme.Button("AGAIN").Bottom(300),
        ]);
        var again = Scenes.FindFirst<JustButton>()!;
        foreach (var row in rows)
        {
            row.moveFromRoot = true;
            row.tweenTime = .6f;
            row.animCurve = s_bouncy;
            again.Clicked += () => row.AlignByTweener();
        }
        // Comes after the loop, since only then do all three rows listen to the click.
        again.Click();
    })
    { LookAfter = .7f };

    /// <summary>A chest lets its rewards out, again and again.</summary>
    public static Stage Arcs => new(() =>
    {
        var arcs = new UICircleArranger { radius = 560, radiusStep = 210 };
        Backdrop.With([
            Theme.Rays().At(0, -200), Gifts(arcs, 7).At(0, -160), Ui.Picture("coffer-royal", 400).At(0, -260),
            Theme.Button("AGAIN").Bottom(300).Named("Again"),
        ]);
        Scenes.FindFirst<JustButton>()!.Clicked += () => arcs.ArrangeFromCenterWithTween();
        arcs.ArrangeFromCenterWithTween();
    })
    { LookAfter = .5f };

    /// <summary>Rewards walk along their arcs. The buttons send them again, or take one away and let the others close up.</summary>
    public static Stage Walk => new(() =>
    {
        var arcs = new UICircleArranger { radius = 560, radiusStep = 210, tweenDuration = 1 };
        var gifts = Gifts(arcs, 8);
        var again = Theme.Button("AGAIN").Bottom(420);
        var fewer = Theme.Button("FEWER").Bottom(220);
        Backdrop.With([gifts.At(0, -160), again, fewer]);
        again.Clicked += () => arcs.ArrangeFromEdgeWithTween(leftToRight: true);
        fewer.Clicked += () =>
        {
            // Takes the last gift still showing, so repeated taps work backwards through the row.
            // With none left the result is null and nothing is hidden.
            gifts.Children.LastOrDefault(static gift => gift.ActiveSelf)?.SetActive(false);
            arcs.RefreshTargetPositionsWithTween();
        };
        again.Click();
    })
    { LookAfter = 1.3f };
}
