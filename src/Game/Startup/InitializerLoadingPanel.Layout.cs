/*
 * Draws the cover and moves it: a round hole shrinks to nothing to close and grows past the
 * corners to open, with the logo in the middle. Close and PlayDisappearAsync are awaited by the
 * panel's loop, and both set the hole through SetRadius. Their tweens run on unscaled time, so a
 * stopped game still gets its cover opened.
 */
using LiveOps.UI;
using Runtime.Manager;

namespace Runtime.UI;

public sealed partial class InitializerLoadingPanel
{
    private const float MoveTime = .4f;

    private readonly RoundHole _circleCutout = new() { Covers = true, RimWidth = 36 };
    private readonly SceneObject _logo = GameLogo.Build(580).At(0, 14);

    public static InitializerLoadingPanel Build()
    {
        var panel = new InitializerLoadingPanel();
        Ui.Box("Loading").Off().With(panel, panel._circleCutout, Ui.Box("Units").With(new PictureUnits(), panel._logo));
        return panel;
    }

    /// <summary>Shows how hard a level is; below 1 the player's own.</summary>
    private void UpdateBackGround(int pBackgroundLevel)
    {
        // InitLoading passes -1, for example, and so gets the player's current level.
        var level = pBackgroundLevel < 1 ? DataManager.Instance.DataCurrentLevel : DataManager.Instance.DataLevelOf(pBackgroundLevel);
        var name = LevelManager.Instance.IsAlive() ? LevelManager.Instance.GetLevelDifficultType(level) : "";
        var (art, rim) = DifficultyNames.Choose(name, ("cover-normal", "#004998"), ("cover-hard", "#6D26C2"), ("cover-super", "#B11D3C"));
        _circleCutout.Sprite = Art.Get(art);
        _circleCutout.RimColor = rim;
    }

    /// <summary>The radius at which the hole just clears the screen's corners.</summary>
    private float OpenRadius => Rect.Size.Length() / 2 + _circleCutout.RimWidth;

    private async Task Close(bool hasIntro)
    {
        Owner.SetActive(true);
        // Without an intro the hole starts at 0, so the screen is covered at once with the logo at
        // full size.
        SetRadius(hasIntro ? OpenRadius : 0);
        _logo.Scale(hasIntro ? 0 : 1).SetActive(!hasIntro);
        if (!hasIntro) return;
        await TweenRadius(0);
        _logo.SetActive(true);
        await _logo.Transform.TweenScale(1, MoveTime).SetEase(Ease.OutBack).SetUnscaled();
    }

    /// <summary>Opens the cover. It keeps taps from the new screen until it is gone.</summary>
    private async Task PlayDisappearAsync()
    {
        _ = _logo.Transform.TweenScale(0, MoveTime).SetEase(Ease.InBack).SetUnscaled();
        // The logo starts shrinking first and is not awaited; the hole follows .2 s later and
        // takes .4 s, so the logo is gone before the panel is switched off.
        await TweenRadius(OpenRadius).SetDelay(MoveTime / 2);
        Owner.SetActive(false);
    }

    private Tween TweenRadius(float radius) => Tween.To(() => _circleCutout.Radius, SetRadius, radius, MoveTime).SetUnscaled();

    /// <summary>
    /// Every change of radius must pass here, or the canvas would go on hiding what lies below an
    /// open hole. The panel must already sit under a Canvas.
    /// </summary>
    private void SetRadius(float radius)
    {
        _circleCutout.Radius = radius;
        Owner.GetInParents<Canvas>()!.HidesAllBelow = radius <= 0;
    }
}
