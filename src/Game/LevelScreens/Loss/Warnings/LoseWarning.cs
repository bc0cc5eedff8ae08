namespace Runtime.UI;

/// <summary>Shows one kind of thing that a player loses with the level.</summary>
public abstract class LoseWarning : Component, INeedsRect
{
    private const float tweenDuration = .1f;

    protected static DataManager Data => DataManager.Instance;

    /// <summary>Whether the player has something of the kind to lose.</summary>
    public virtual bool CanShow => true;
    protected abstract void Refresh();
    protected virtual Task AfterShowingAsync() => Task.CompletedTask;

    /// <summary>Lays the warning out on the pool of light that all of them stand in.</summary>
    protected void Lay(string name, params ReadOnlySpan<UiPart> parts) =>
        Ui.Box(name, 740, 470).With([this, Ui.Picture("light-pool", 700, 420).Top(-30), .. parts]);

    /// <summary>The sentence at the foot of a warning.</summary>
    protected internal static Label Sentence() => Ui.Text("", 44, TextStyle.Body).Height(120).FillWidth(20).Bottom();

    protected static readonly Vector2 ItemSize = new(226, 300);

    /// <summary>One thing that is lost, with its amount below it. Three of them fit side by side.</summary>
    protected internal static ImageWithTextLabel Item(string art, string text, float fontSize = 84)
    {
        var item = new ImageWithTextLabel
        {
            image = Ui.Picture(art, 210).Top(),
            label = Ui.Text(text, fontSize, TextStyle.Counter).Height(110).Top(194),
        };
        Ui.Box(art, ItemSize.X, ItemSize.Y).With([item, item.image, item.label]);
        return item;
    }

    public Task AppearStatic() => Appear(tween: false);
    public Task AppearTween() => Appear(tween: true);

    private async Task Appear(bool tween)
    {
        Refresh();
        Transform.LocalScale = tween ? Vector3.Zero : Vector3.One;
        Owner.SetActive(true);
        if (tween) await Transform.TweenScale(1, tweenDuration).SetEase(Ease.InSine).SetUnscaled();
        await AfterShowingAsync();
    }

    public async Task DisappearTween()
    {
        await Transform.TweenScale(0, tweenDuration).SetEase(Ease.InSine).SetUnscaled();
        Owner.SetActive(false);
    }
}
