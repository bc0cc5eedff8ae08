using LiveOps.UI;

namespace Runtime.UI;

public sealed partial class InitializerLoadingPanel
{
    private readonly RoundHole _cover = new() { Covers = true, RimColor = "#3B1430", RimWidth = 24 };
    private SceneObject _logo = null!;

    public static InitializerLoadingPanel Build()
    {
        var panel = new InitializerLoadingPanel { _logo = GameLogo.Build(620).At(0, 60) };
        Ui.Box("Loading").Off().With(panel, panel._cover, panel._logo);
        return panel;
    }

    /// <summary>Just wide enough for the corners.</summary>
    private float OpenRadius => Rect.Size.Length() / 2 + _cover.RimWidth;

    private async Task Close()
    {
        _logo.Transform.LocalScale = Vector3.Zero;
        Owner.SetActive(true);
        _cover.CatchesPointer = true;
        _cover.Radius = OpenRadius;
        await Tween.To(() => _cover.Radius, r => _cover.Radius = r, 0, MoveTime).SetUnscaled();
        await _logo.Transform.TweenScale(1, MoveTime).SetEase(Ease.OutBack).SetUnscaled();
    }

    /// <summary>What comes into sight answers at once.</summary>
    private async Task Open()
    {
        _cover.CatchesPointer = false;
        _ = _logo.Transform.TweenScale(0, MoveTime).SetEase(Ease.InBack).SetUnscaled();
        await Tween.To(() => _cover.Radius, r => _cover.Radius = r, OpenRadius, MoveTime).SetDelay(MoveTime / 2).SetUnscaled();
        Owner.SetActive(false);
    }
}
