/*
 * Builds the banner strip and keeps the bottom offset of the safe area in step with it. Show makes
 * a screen that outlives scene changes; enabling the component reserves the room and slides the
 * strip in, and disabling it gives the room back.
 */
using System.Numerics;
using Engine;
using LiveOps;
using Vantle.UI;

namespace Desktop.Ads;

/// <summary>The strip at the foot of the screen. It slides in whenever it is shown.</summary>
public sealed class TestBanner : Component, INeedsRect
{
    private const float Height = 168;

    /// <summary>Puts one on the screen, above all scenes.</summary>
    public static SceneObject Show(Action clicked)
    {
        var strip = new TestBanner();
        var screen = Ui.Screen("Banner", order: 10000).With([
            Ui.Box("Strip", 1080, Height).Bottom().FillWidth().With([
                strip,
                new Image { Color = "#3B1430" },
                Ui.Box("Offer", 1080, Height).With([
                    new Image("ad-banner"),
                    new JustButton { Clicked = clicked },
                    Ui.Text("", 58, TextStyle.Title).Localize(TestAdTexts.TeaName).FillWidth(224, 290).Shift(0, 24),
                    Ui.Text("", 36).Localize(TestAdTexts.TeaWay).FillWidth(224, 290).Shift(0, -38),
                    Ui.Text("", 46, TextStyle.Button).Localize(TestAdTexts.Taste).FillWidth(850, 50).Shift(0, 8),
                ]),
            ]),
        ]);
        screen.KeepAcrossScenes();
        return screen;
    }

    protected override void OnEnabled()
    {
        // The offset depends on the canvas scale, so it is set again at each resize. OnDisabled
        // must unsubscribe, or a resize would reserve room for a hidden strip.
        Screen.Resized += TakeRoom;
        TakeRoom();
        // At rest the strip stands at 168 / 2 = 84; from there this moves it to -84, and the tween
        // brings it back.
        Rect.AnchoredPosition -= new Vector2(0, Height);
        Rect.TweenAnchoredY(Height / 2, .35f).SetEase(Ease.OutCubic).SetUnscaled();
    }
    protected override void OnDisabled()
    {
        Screen.Resized -= TakeRoom;
        ScreenSafeArea.SetBottomOffsetForBannerAd(0);
    }

    private static void TakeRoom() => ScreenSafeArea.SetBottomOffsetForBannerAd(Height * Canvas.ScaleFactor);
}
