/*
 * Builds a home screen with a panel root and pushes demo popups on it, whose buttons push further
 * ones in each mode. Ground has to run before Open, since PushOuterPanel is asked for the DemoRoot
 * that Ground adds to the scene. Popup builds a popup, Open pushes it, and its buttons call Open
 * again with a new depth.
 */
using Runtime.UI;
using Toolkit;
using Vantle.UI;
using PushMode = Vantle.UI.PanelStack.PushMode;

namespace Stages;

/// <summary>Popups that open each other: above, in place, or queued. Escape and a tap beside them close the highest.</summary>
[Stages]
public static class PanelStages
{
    private sealed class DemoRoot : PanelRoot;

    private sealed class DemoPopup : AnimatedPanelController
    {
        public JustButton? OnTop, Instead, Queued, Locking;
        public int Depth;

        protected override void OnCreated()
        {
            base.OnCreated();
            // The handlers read Depth when clicked. A queued popup starts again at depth 0, while
            // the other two modes go one deeper.
            OnTop!.Clicked += () => Open(PushMode.OnTop, Depth + 1);
            Instead!.Clicked += () => Open(PushMode.Replacement, Depth + 1);
            Queued!.Clicked += () => Open(PushMode.Queued, 0);
            Locking!.Clicked += () =>
            {
                Lock(!IsLocked);
                // IsLocked is read after the switch, so the label names what the next click does.
                Locking.Get<SimpleTextButton>()!.Label!.Text = IsLocked ? "UNLOCK" : "LOCK";
            };
        }
    }

    private static DemoPopup Popup(int depth)
    {
        var popup = new DemoPopup { Depth = depth, useOnce = true };
        // Depth 2 gives POPUP 3 at 780 by 940. The list is evaluated before Theme.Popup is
        // entered, so the button fields that OnCreated relies on are set by then.
        return Theme.Popup(popup, "POPUP " + (depth + 1), 860 - depth * 40, 1060 - depth * 60, [
            popup.OnTop = Theme.Button("ON TOP", width: 560).Top(180),
            popup.Instead = Theme.Button("IN ITS PLACE", ButtonColor.Blue, 560).Top(350),
            popup.Queued = Theme.Button("LATER", ButtonColor.Blue, 560).Top(520),
            popup.Locking = Theme.Button("LOCK", ButtonColor.Amber, 560).Top(690),
        ]);
    }

    private static DemoPopup? Open(PushMode mode, int depth) =>
        PanelRoot.PushOuterPanel(typeof(DemoRoot), Popup(depth), mode, pKeepCurrentAndReplace: true);

    private static void Ground() => Scenes.Active.Add(Ui.Screen("Screen").With([
        new Image("bg-home"),
        Ui.Box("Root").With([
            new DemoRoot(),
            Theme.Button("OPEN", width: 500).Bottom(400).Named("Open"),
        ]),
    ]));

    private static void GroundWithButton()
    {
        Ground();
        // Runs before a popup is opened, so that the first button found is OPEN and not one of a
        // popup.
        Scenes.FindFirst<JustButton>()!.Clicked += () => Open(PushMode.OnTop, 0);
    }

    public static Stage Opening => new(() =>
    {
        GroundWithButton();
        Open(PushMode.OnTop, 0);
    }) { LookAfter = .2f };

    public static Stage Stack => new(() =>
    {
        GroundWithButton();
        for (var i = 0; i < 3; i++) Open(PushMode.OnTop, i);
    }) { LookAfter = 1 };
}
