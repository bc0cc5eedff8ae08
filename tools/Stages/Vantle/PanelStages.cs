using System.Collections;
using Runtime.UI;
using Toolkit;
using Vantle.UI;
using PushMode = Vantle.UI.PanelStack.PushMode;

namespace Stages;

/// <summary>
/// Popups that open each other: above, in place, or queued. Escape and a tap beside them close the highest. Each stage plays
/// its first steps by itself, and then leaves the buttons to the visitor.
/// </summary>
[Stages]
public static class PanelStages
{
    private const float Beat = .7f;

    private sealed class DemoRoot : PanelRoot;

    private sealed class DemoPopup : AnimatedPanelController
    {
        public JustButton OnTop = null!, Instead = null!, Queued = null!;
        public SimpleTextButton Locking = null!;
        public int Depth;

        protected override void OnCreated()
        {
            base.OnCreated();
            OnTop.Clicked += () => Open(PushMode.OnTop, Depth + 1);
            Instead.Clicked += () => Open(PushMode.Replacement, Depth + 1);
            Queued.Clicked += () => Open(PushMode.Queued, Depth + 1);
            Locking.Clicked += () => Lock(!IsLocked);
        }

        public override void Lock(bool pLock)
        {
            base.Lock(pLock);
            Locking.Label!.Text = pLock ? "UNLOCK" : "LOCK";
            ((JustButton)btnBack!).SetEnable(!pLock);
        }
    }

    private static DemoPopup Popup(int depth)
    {
        var popup = new DemoPopup { Depth = depth, useOnce = true };
        Theme.Popup(popup, "POPUP " + (depth + 1), 820, 920, [
            popup.OnTop = Theme.Button("ON TOP", width: 560).Top(160).Follows(2),
            popup.Instead = Theme.Button("IN ITS PLACE", ButtonColor.Blue, 560).Top(330).Follows(3),
            popup.Queued = Theme.Button("LATER", ButtonColor.Blue, 560).Top(500).Follows(4),
            popup.Locking = Theme.Button("LOCK", ButtonColor.Red, 560).Top(670).Follows(5),
        ]);
        popup.Owner.Find("Frame")!.At(depth % 3 * 50 - 50, 200 - depth % 3 * 200);
        return popup;
    }

    private static DemoPopup Open(PushMode mode, int depth) =>
        PanelRoot.PushOuterPanel(typeof(DemoRoot), Popup(depth), mode, pKeepCurrentAndReplace: true)!;

    /// <summary>Opens a popup, then takes one step in each beat.</summary>
    private static Stage Playing(float lookAfter, params Action<DemoRoot>[] steps) => new(() =>
    {
        var root = new DemoRoot();
        var open = Theme.Button("OPEN", width: 500).Bottom(200);
        Scenes.Active.Add(Ui.Screen("Screen")
            .With(new Image("bg-home-wide") { Covers = true }, Ui.Box("Root").With(new PictureUnits(), root, open)));
        open.Clicked += () => Open(PushMode.OnTop, 0);
        open.Click();
        foreach (var (index, step) in steps.Index()) root.After(Beat * (index + 1), () => step(root));
    })
    { LookAfter = lookAfter };

    private static DemoPopup Top(DemoRoot root) => (DemoPopup)root.TopPanel!;
    private static void Back(DemoRoot root) => Top(root).Back();

    public static Stage Opening => Playing(.25f);
    public static Stage Stack => Playing(2.2f, static r => Top(r).OnTop.Click(), static r => Top(r).OnTop.Click());

    /// <summary>The second popup takes the first one's place, and gives it back.</summary>
    public static Stage Replace => Playing(1.5f, static r => Top(r).Instead.Click(), static _ => { }, Back);

    /// <summary>The second popup comes only when the first is gone.</summary>
    public static Stage ReplaceInTurn => Playing(1.5f, static r => r.PushPanel(Popup(1), instantPopAndPush: false));

    /// <summary>Two popups close together, down to the first.</summary>
    public static Stage BackToFirst =>
        Playing(2.6f, static r => Top(r).OnTop.Click(), static r => Top(r).OnTop.Click(), static r => r.PopTillOneLeft());

    /// <summary>A popup with an enter animation of its own slides in from the side.</summary>
    public static Stage OwnAnimation => Playing(1.6f, Back, static r =>
    {
        var popup = Popup(1);
        popup.Identifier = "slide";
        popup.Animations.Enter["slide"] = SlideIn;
        r.PushPanelToTop(popup);
    });

    private static IEnumerator SlideIn(UiRect panel)
    {
        yield return panel.TweenAnchoredX(0, .6f).From(1080f).SetEase(Ease.OutCubic).SetUnscaled().Wait();
    }

    /// <summary>The second popup waits for the first one to close; the screen stays dark in between.</summary>
    public static Stage Queue => Playing(2.4f, static r => Top(r).Queued.Click(), Back);

    /// <summary>Neither going back nor closing everything takes a locked popup away.</summary>
    public static Stage Lock =>
        Playing(3.2f, static r => Top(r).Locking.Click(), Back, static r => Top(r).OnTop.Click(), static r => r.PopAllPanels());

    /// <summary>A popup's own popup takes the darkness along, and one that wants none leaves it where it is.</summary>
    public static Stage Dimmer => Playing(2.2f, static r => Top(r).PushPanelToTop(Popup(1)), static r =>
    {
        var bright = Popup(2);
        bright.needDimmerOverlay = false;
        r.GetHighestPanel().PushPanelToTop(bright);
    });

    /// <summary>What Escape does: one popup after the other goes, and the light comes back with the last.</summary>
    public static Stage BackKey => Playing(1.5f, static r => Top(r).OnTop.Click(), Back, Back);
}
